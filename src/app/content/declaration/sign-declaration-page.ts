/*
 * Takes a signed-in user's declaration and sends it to the server under their own id. The action
 * runner is handed the request, the refresh of the user and the success message, and its answer
 * decides whether the page goes back. The refreshed user comes from the same session object that
 * the page reads.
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
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';

/** The yearly declaration of those who work with vulnerable people. */
@Component({
  selector: 'app-sign-declaration',
  imports: [HeaderComponent, IonButton, IonContent, SignatureLineComponent],
  templateUrl: './sign-declaration-page.html',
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
  private readonly router = inject(Router);
  private readonly me = inject(SignedInUser);

  protected readonly nav = inject(NavController);
  /**
   * This is the session's own signal, not a copy, so a reload of the user shows here too. It has
   * to stand below the field it reads, because field initialisers run from top to bottom.
   */
  protected readonly user = this.me.user;
  protected readonly mailbox = settings.disclosureMailbox;
  protected readonly schedule = settings.criminalRecordsScheduleUrl;

  protected async signDeclaration(): Promise<void> {
    // Taken before the wait, since the user can leave while the request or the message is open.
    // Going back is right only if the address is still this one and no navigation is under way;
    // otherwise a second step back would skip a page.
    const here = this.router.url;
    const isSigned = await this.actions.run('sign-declaration', {
      // A function rather than a started request, so the user's id is read when the runner sends,
      // not when the button is pressed.
      send: () =>
        this.declarations.updateDeclarationSignedDate(this.user()?._id ?? '', {
          type: 'vsc-declaration',
          certificateType: 'Vulnerable Sector Check',
        }),
      reload: () => this.me.reload(),
      done: {
        heading: 'Success',
        message:
          'Thank you for your declaration and your commitment to providing safe quality of care to our most vulnerable population.',
        imgURL: 'assets/images/thumbs-up.png',
      },
    });
    // Whoever closed the message by going back has left already.
    if (isSigned && this.router.url === here && !this.router.currentNavigation()) this.nav.back();
  }
}
