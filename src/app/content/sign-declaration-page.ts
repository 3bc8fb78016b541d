/*
 * Shows a declaration with fixed wording, puts the signed-in user's name on its two signature
 * lines and records the signing on the server. The page keeps no state of its own: the names come
 * from the shared user signal, the mailbox and the link from the settings. Signing is handed to
 * the action runner as one action made up of the request, a reload of the user and the success
 * message. When that action reports success, the page leaves through the same back() that the Back
 * button calls.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Router } from '@angular/router';
import { settings } from '@app/core/environment';
import { SignedInUser } from '@app/session/signed-in-user';
import { AttestationAndDeclarationService } from '@app/shifts/credentials/attestation-and-declaration-service';
import { SignatureLineComponent } from '@app/ui/documents/signature-line-component';
import { goBack } from '@app/ui/headers/go-back';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';

/** The yearly declaration of those who work with vulnerable people. */
@Component({
  selector: 'app-sign-declaration',
  imports: [HeaderComponent, IonButton, IonContent, SignatureLineComponent],
  template: `
    <shared-header backPath="talent-dashboard/home" [showBackButton]="true" />
    <ion-content>
      <article class="page reading" lang="en">
        <h1 class="page-title">Declaration form for<br />Vulnerable Sector Checks</h1>
        <div class="card prose">
          <p>
            Every independent contractor who must hold a current Vulnerable Sector Check completes and signs this form,
            and renews it each year. Report any change in your criminal record to {{ mailbox }} within 48 hours. A false
            statement can lead to the revocation of your approval, to criminal charges and to your removal from Rostly.
          </p>
          <hr />
          <p>
            I declare that I have no conviction, and have done nothing, that makes me unsuitable to work with vulnerable
            persons.
          </p>
          <p>
            I understand that my position requires a current Vulnerable Sector Check, and that I must disclose any
            change in my record.
          </p>
          <p><b>I attest that:</b></p>
          <p>I have not been convicted of an offence listed in Schedule 1 of the Criminal Records Act (Canada).</p>
          <p>
            No charge for such an offence is outstanding against me. The offences are listed at
            <a target="_blank" rel="noopener noreferrer" [href]="schedule">{{ schedule }}</a>
          </p>
          <p>
            I have not been found guilty outside Canada of an act that in Canada would be an offence listed at
            <a target="_blank" rel="noopener noreferrer" [href]="schedule">{{ schedule }}</a>
          </p>
          <p>No employer or regulator has disciplined me for conduct that harmed a vulnerable person.</p>
          <p>No court or authority has prohibited me from working with vulnerable persons.</p>
          <p>I know that a false or misleading statement here can bring disciplinary action against me.</p>
          <p>I will report any change in my criminal record to {{ mailbox }} within 48 hours.</p>
          <p>
            I accept that a false statement may also end my approval, lead to criminal charges and remove me from the
            app.
          </p>
          <p><b>My full name below confirms this attestation.</b></p>
          <div class="signatures">
            <app-signature-line caption="Name">{{ user()?.firstName }} {{ user()?.lastName }}</app-signature-line>
            <app-signature-line class="signature" caption="Signature"
              >{{ user()?.firstName }} {{ user()?.lastName }}</app-signature-line
            >
          </div>
        </div>
        <div class="actions">
          <ion-button fill="outline" (click)="back()">Back</ion-button>
          <ion-button (click)="signDeclaration()">Sign the document</ion-button>
        </div>
      </article>
    </ion-content>
  `,
  styles: `
    .signatures {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 24px;
    }
  `,
})
export class SignDeclarationPage {
  private readonly declarations = inject(AttestationAndDeclarationService);
  private readonly actions = inject(ActionRunner);
  /**
   * Tells whether this page is still the current one after signing; the leaving itself goes
   * through the NavController below.
   */
  private readonly router = inject(Router);
  private readonly me = inject(SignedInUser);
  private readonly nav = inject(NavController);

  /**
   * Holds the signal itself, not a copy of the user, so the names on the form follow a reload. It
   * may hold no user, which is why the template reads it with ?. and then leaves both signature
   * lines blank.
   */
  protected readonly user = this.me.user;
  /**
   * Appears in the introduction and again in the attestation, so both passages name the same
   * mailbox.
   */
  protected readonly mailbox = settings.disclosureMailbox;
  /**
   * Serves both as the target and as the visible text of the two links, so it has to be an address
   * that people can read.
   */
  protected readonly schedule = settings.criminalRecordsScheduleUrl;

  /**
   * Shared by the button and by signDeclaration(), which calls it at most once for each signing.
   */
  protected back(): void {
    goBack(this.nav);
  }

  /**
   * Leaves the page after a success on two conditions: the address is still the one noted at the
   * start, and no navigation is under way. The second is needed because router.url can still give
   * the old address while a navigation runs. Without these checks, a user who had already gone
   * back would be taken back one page too far.
   */
  protected async signDeclaration(): Promise<void> {
    // Must be read before the await: afterwards router.url may already belong to another page, and
    // the comparison below would hold for any page.
    const here = this.router.url;
    const isSigned = await this.actions.run('sign-declaration', {
      // A function, so the user's id is read when the runner sends the request and not when the
      // action is put together.
      send: () =>
        this.declarations.updateDeclarationSignedDate(this.user()?._id ?? '', {
          type: 'vsc-declaration',
          certificateType: 'Vulnerable Sector Check',
        }),
      // Given apart from send, so that the request and the refresh of the signed-in user remain
      // two steps for the runner.
      reload: () => this.me.reload(),
      done: {
        heading: 'Success',
        message:
          'Thank you for your declaration and your commitment to providing safe quality of care to our most vulnerable population.',
        imgURL: 'assets/images/thumbs-up.png',
      },
    });
    // Whoever closed the message by going back has left already.
    if (isSigned && this.router.url === here && !this.router.currentNavigation()) this.back();
  }
}
