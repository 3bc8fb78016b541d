/*
 * Lets a signed-in user write to support by choosing one of three subjects, typing a message and,
 * if wanted, adding a file. The page supplies the subjects and the layout, while a SupportMessage
 * holds the fields and the file and does the checking and sending. The form has no field for the
 * name although the letter requires one, so submit() fills it in from the user just before
 * sending.
 */
import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { SignedInUser } from '@app/session/signed-in-user';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { SupportMessage } from './support-message';

/** A business writes to support. */
@Component({
  selector: 'app-contact-us',
  imports: [FormErrorsComponent, FormField, HeaderComponent, IonButton, IonContent, TranslatePipe],
  template: `
    <shared-header />
    <ion-content>
      <div class="page reading">
        <h1 class="page-title">{{ 'CONTACT_US.title' | translate }}</h1>
        <form class="card fields" novalidate (submit)="$event.preventDefault(); submit()">
          <fieldset>
            <legend class="field-label">{{ 'CONTACT_US.CHOOSE SUBJECT' | translate }} :</legend>
            <div class="chips">
              @for (subject of employerBugList; track subject.name) {
                <label class="pill">
                  <input type="radio" [value]="subject.name" [formField]="letter.fields.issue" />
                  {{ subject.name }}
                </label>
              }
            </div>
            <app-form-errors [control]="letter.fields.issue" />
          </fieldset>
          <div>
            <label class="field-label" for="support-message">
              <i class="fa fa-pencil-alt" aria-hidden="true"></i> {{ 'CONTACT_US.Message' | translate }}
            </label>
            <textarea id="support-message" class="field" rows="4" [formField]="letter.fields.message"></textarea>
            <app-form-errors [control]="letter.fields.message" />
          </div>
          <input #chooser type="file" hidden (change)="letter.processFile(chooser)" />
          <button type="button" class="upload" (click)="chooser.click()">
            <img src="assets/images/camera.png" alt="" width="32" height="32" />
            {{ (letter.selectedFile() ? 'CONTACT_US.CHANGE PHOTO' : 'CONTACT_US.UPLOAD PHOTO') | translate }}
          </button>
          <ion-button type="submit">{{ 'CONTACT_US.SEND EMAIL' | translate }}</ion-button>
        </form>
      </div>
    </ion-content>
  `,
  styleUrl: './support-form.scss',
  styles: `
    .pill {
      height: auto;
      min-height: 44px;
      white-space: normal;
    }
    .pill:has(:checked) {
      border-color: var(--r-strong);
      background: var(--r-tint);
    }
  `,
})
export class ContactUsPage {
  private readonly user = inject(SignedInUser).user;

  /**
   * Each name becomes a subject with the same support mailbox. The name is label, radio value and
   * tracking key at once, and the letter finds the mailbox by it, so no two entries may share a
   * name.
   */
  protected readonly employerBugList = [
    'Glitches,Bugs and App Issues',
    'Payment or Invoice Issues',
    'Other Issues/Feedback',
  ].map((name) => ({ name, email: settings.supportMailbox }));
  /**
   * Built in a field initializer because SupportMessage calls inject(), which works only in an
   * injection context; creating it later, in a click handler, would throw.
   */
  protected readonly letter = new SupportMessage(() => this.employerBugList);

  /**
   * Sets the name at every submit and not once at creation, because the user signal may be filled
   * or changed after the page was built. With no user the name stays as it was, at first empty,
   * which the required rule on that field does not accept.
   */
  protected submit(): Promise<boolean> {
    const user = this.user();
    if (user) this.letter.signAs(user);
    return this.letter.submit('Successs');
  }
}
