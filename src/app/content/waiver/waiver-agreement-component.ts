import { Component, input } from '@angular/core';
import { InitialsFieldComponent } from './initials-field-component';

/** The text of the waiver, with a place for the worker's initials after each part. */
@Component({
  selector: 'app-waiver-agreement',
  imports: [InitialsFieldComponent],
  template: `
    <h2>RELEASE OF LIABILITY, WAIVER OF CLAIMS, ASSUMPTION OF RISKS AND INDEMNITY AGREEMENT (THE “AGREEMENT”)</h2>
    <p class="warning">
      <b>
        WARNING: BY SIGNING THIS AGREEMENT YOU GIVE UP LEGAL RIGHTS, INCLUDING THE RIGHT TO SUE OR TO CLAIM COMPENSATION
        IF YOU ARE EXPOSED TO A COMMUNICABLE DISEASE.
      </b>
    </p>
    <app-initials-field [initials]="initials()" />

    <h3>PLEASE READ CAREFULLY!</h3>
    <p>
      <b>IN CONSIDERATION</b> of being given access to the Rostly marketplace, through which I can obtain shifts with
      Rostly's clients (the “Work”), I agree to the terms of this Agreement. It binds me, my heirs, next of kin,
      executors, administrators and representatives.
    </p>

    <h3>1.&#9;ACKNOWLEDGMENT AND ASSUMPTION OF RISK</h3>
    <p><b>I ACKNOWLEDGE</b> and agree that:</p>
    <ol>
      <li>
        I take part in the Work of my own free will, and know that it may expose me to communicable diseases, COVID-19
        among them (the “Diseases”);
      </li>
      <li>
        I am in good health, and know of no condition that would make the Work unsafe for me or for the people around
        me;
      </li>
      <li>
        I look after my own safety during the Work. If I believe that I have been exposed to any of the Diseases, I will
        stop working at once and tell the client and Rostly;
      </li>
      <li>
        I have not relied on anything that the Released Parties, as defined below, have said or written about the safety
        of the Work; and
      </li>
      <li>
        this Agreement is legally binding, and I was free to take advice from a lawyer of my choice before signing it.
      </li>
    </ol>
    <p>
      <b>THE RISKS</b> of the Work include contact with people, surfaces, air or goods that carry one of the Diseases,
      and passing it on to members of my household and others (together with all other dangers of the Work, the
      “Risks”).
    </p>
    <p>
      <b>THE CAUSES</b> of the Risks may lie in what I do or fail to do, in what others do or fail to do, in the state
      of the places where I work, or in the <b>NEGLIGENCE OF THE RELEASED PARTIES</b>, including a failure to protect me
      from the Risks.
    </p>
    <p>
      <b>THE RESULTS</b> of the Risks may be illness, injury, lasting disability, death, loss of income, and costs of
      treatment or of quarantine.
    </p>
    <p>
      <b>I FREELY ACCEPT AND FULLY ASSUME</b> all of the Risks, whether I know of them or not, and everything that may
      follow from them.
    </p>
    <app-initials-field [initials]="initials()" />

    <h3>2.&#9;RELEASE OF LIABILITY, WAIVER OF CLAIMS AND INDEMNITY</h3>
    <p>
      <b>I WAIVE ALL CLAIMS</b> that I have or may have in future (the “Claims”) against the Corporation, its parent,
      subsidiary and affiliated companies, its clients, and their directors, officers, employees, agents, insurers,
      successors and assigns (the “Released Parties”), that arise from the Risks or from my part in the Work, whatever
      their cause, <b>INCLUDING NEGLIGENCE, BREACH OF CONTRACT AND BREACH OF ANY STATUTORY OR OTHER DUTY OF CARE</b>.
    </p>
    <p>
      <b>I RELEASE</b> the Released Parties from the Claims and will not sue them for any of the Claims. If I, or
      somebody in my name, should make such a claim anyway, I will indemnify the Released Parties for what it costs
      them, legal fees included.
    </p>
    <p>
      <b>I WILL INDEMNIFY</b> the Released Parties and hold them harmless from all liability for damage to the property
      of, or injury or illness of, any third party that results from my part in the Work.
    </p>
    <app-initials-field [initials]="initials()" />

    <h3>3.&#9;ADDITIONAL TERMS</h3>
    <ol>
      <li>I am of lawful age and legally competent to sign this Agreement.</li>
      <li>
        This Agreement is governed by the laws of the Province of Ontario, whose courts alone decide any dispute about
        it.
      </li>
      <li>If a court finds any part of this Agreement to be invalid, the other parts stay in force.</li>
    </ol>
    <app-initials-field [initials]="initials()" />

    <p>
      <b>
        I HAVE READ THIS AGREEMENT AND UNDERSTAND IT. I KNOW THAT BY SIGNING IT I GIVE UP LEGAL RIGHTS THAT I, MY HEIRS
        AND MY REPRESENTATIVES MAY HAVE AGAINST THE RELEASED PARTIES. I SIGN IT FREELY, AND INTEND IT TO BE A COMPLETE
        AND UNCONDITIONAL RELEASE OF ALL LIABILITY TO THE GREATEST EXTENT THAT THE LAW ALLOWS.
      </b>
    </p>
  `,
  styles: `
    h3 {
      white-space: pre-wrap;
      tab-size: 3;
    }
    ol {
      padding: 0;
      list-style: none;
      counter-reset: item;
    }
    li {
      position: relative;
      padding-inline-start: 36px;
      counter-increment: item;
    }
    li + li {
      margin-top: 12px;
    }
    li::before {
      content: '(' counter(item, lower-alpha) ')';
      position: absolute;
      inset-inline-start: 0;
    }
    .warning {
      padding: 12px 16px;
      border-radius: 12px;
      background: var(--r-warning-ground);
    }
  `,
  host: { class: 'prose' },
})
export class WaiverAgreementComponent {
  /** Empty until the waiver is signed. */
  readonly initials = input('');
}
