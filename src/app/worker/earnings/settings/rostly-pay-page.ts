/*
 * Holds a single switch for automatic RostlyPay. Its position comes from the signed-in user's
 * record, and a change is saved back there, with a question about the fee put first when it is
 * being turned on.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Question } from '@app/ui/page/questions';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { SignedInUser } from '@app/session/signed-in-user';
import { WorkerFrameComponent } from '../../worker-frame-component';

/**
 * By these terms an invoice of $200.00 costs $5.00 and one of $300.00 costs $9.00. The amounts are
 * plain text and nothing here calculates them, so they must be kept in step with the real fee by
 * hand.
 */
const FEE_DISCLAIMER: Question = {
  heading: 'RostlyPay',
  message:
    'Please note, you are enabling RostlyPay for every invoice, automatically. The fee will be $5.00 for invoices ' +
    "up to $200.00, and 3% for any invoices more than $200.00. Please confirm you'd like to enable this on your account.",
  yes: 'Confirm',
  no: 'Reject',
  imgURL: 'assets/images/think.png',
  specificClass: 'certificatesModal',
};

/** The standing choice to have every invoice paid at once. */
@Component({
  selector: 'app-rostly-pay',
  imports: [WorkerFrameComponent, ToggleComponent, TranslatePipe],
  template: `
    <app-worker-frame subTitle="RostlyPay" [refresh]="me.reload">
      <div class="card">
        <div class="line">
          @let label = 'ROSTLY_PAY.enable' | translate;
          <b aria-hidden="true">{{ label }}</b>
          <shared-toggle
            [label]="label"
            [checked]="automatic.position()"
            (toggleChange)="automatic.set($event.value)"
          />
        </div>
      </div>
    </app-worker-frame>
  `,
  styleUrl: './settings-page.scss',
})
export class RostlyPayPage {
  protected readonly me = inject(SignedInUser);
  protected readonly automatic = new SavedSwitch(
    () => Boolean(this.me.user()?.rostlyPayImmediate),
    (isOn) => ({
      // Consent is written with the choice and takes the same value, so switching off withdraws
      // both. No question is asked in that case.
      send: () => this.me.save({ rostlyPayImmediate: isOn, consentForRostlyPayImmediate: isOn }),
      ask: isOn ? FEE_DISCLAIMER : undefined,
    }),
  );
}
