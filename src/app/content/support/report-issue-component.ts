/*
 * Shows a modal form in which a user reports a problem to support. The type of the user passed in
 * decides which subjects are offered and whether their names are translated. The letter starts
 * with the user's name, sends itself on submit and calls close() after a success, the same method
 * that the modal head calls when the user gives up.
 */
import { Component, type OnInit, computed, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { ownModal } from '@app/ui/popups/own-modal';
import { type UserRecord, UserType } from '@app/records/users/user-record';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { SupportMessage, type SupportSubject } from './support-message';

/**
 * Fills in the support mailbox unless another is given: subject('Other issues') goes there, while
 * the subject about skills names the onboarding mailbox.
 */
const subject = (name: string, email = settings.supportMailbox): SupportSubject => ({ name, email });
/**
 * The three shared subjects are the same objects in both lists, so a new wording reaches both
 * kinds of user. Workers see the translation under 'HELP.' plus the name, for example 'HELP.Other
 * issues', so a changed name needs a changed translation key as well. A dot inside a name would be
 * read as a further level of that key.
 */
const bug = subject('Bug or glitch issue in the app');
const payment = subject('Payment or invoice issue');
const other = subject('Other issues');
const employerBugList = [bug, payment, other];
/**
 * The order here is the order of the options in the select.
 */
const stafferBugList = [
  bug,
  payment,
  subject('Update the skills in my account', settings.onboardingMailbox),
  subject('Logged hours issue'),
  other,
];

/** A report to support. It closes only once the report has been sent. */
@Component({
  selector: 'app-report-issue',
  imports: [FormErrorsComponent, FormField, IonButton, ModalHeadComponent, TranslatePipe],
  template: `
    @let fields = letter.fields;
    <form class="fields" novalidate (submit)="$event.preventDefault(); submit()">
      <app-modal-head class="inset" (closed)="close()">
        <h2>{{ 'HELP.Contact Us' | translate }}</h2>
      </app-modal-head>
      <div>
        @let name = 'HELP.Name' | translate;
        <input class="field" [placeholder]="name" [attr.aria-label]="name" [formField]="fields.name" />
        <app-form-errors [control]="fields.name" />
      </div>
      <div>
        @let prompt = 'HELP.Choose Subject' | translate;
        <select class="field" [attr.aria-label]="prompt" [formField]="fields.issue">
          <option value="" disabled hidden>{{ prompt }}</option>
          @for (subject of subjects(); track subject.name) {
            <option [value]="subject.name">
              {{ isWorker() ? ('HELP.' + subject.name | translate) : subject.name }}
            </option>
          }
        </select>
        <app-form-errors [control]="fields.issue" />
      </div>
      <div>
        @let message = 'HELP.Your Message' | translate;
        <textarea
          class="field"
          rows="4"
          [placeholder]="message"
          [attr.aria-label]="message"
          [formField]="fields.message"
        ></textarea>
        <app-form-errors [control]="fields.message" />
      </div>
      <input #chooser type="file" hidden (change)="letter.processFile(chooser)" />
      <button type="button" class="upload" (click)="chooser.click()">
        {{ letter.selectedFile()?.name ?? ('HELP.Click here to select file for upload!' | translate) }}
      </button>
      <ion-button type="submit">{{ 'SHARED_BTN_TEXT.Submit' | translate }}</ion-button>
    </form>
  `,
  styleUrl: './support-form.scss',
  styles: `
    form {
      padding: 20px;
      overflow-y: auto;
    }
  `,
})
export class ReportIssueComponent implements OnInit {
  /**
   * Has no value while the fields below are initialized, and reading it then throws. That is why
   * they read it inside computed(), and ngOnInit reads it directly.
   */
  readonly userData = input.required<UserRecord>();

  private readonly dismiss = ownModal();
  /**
   * Any type other than STAFFER counts as an employer here and gets the shorter list with
   * untranslated names.
   */
  protected readonly isWorker = computed(() => this.userData().type === UserType.STAFFER);
  protected readonly subjects = computed(() => (this.isWorker() ? stafferBugList : employerBugList));
  /**
   * Passes the signal uncalled. Writing this.subjects() here would read userData before Angular
   * has set it.
   */
  protected readonly letter = new SupportMessage(this.subjects);

  /**
   * The first hook in which the input is certain to be set. The name is copied once and stays
   * editable, so a later change of userData does not overwrite what was typed.
   */
  ngOnInit(): void {
    this.letter.signAs(this.userData());
  }

  protected submit(): Promise<boolean> {
    return this.letter.submit('Success', () => this.close());
  }

  /**
   * Returns a promise, which submit() passes on through the letter, so the runner is able to wait
   * for the closing.
   */
  protected async close(): Promise<void> {
    await this.dismiss();
  }
}
