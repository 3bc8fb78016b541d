/*
 * Lets a signed-in business replace its password. One signal holds the three entries; the form
 * writes into it, and the marks, the message below the fields and the request are all derived from
 * it. Submitting first checks the entries again and then sends the old and the new password
 * through the action runner. The entries are wiped after a change and on leaving the page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { RegexService } from '@app/core/text/regex-service';
import { MISMATCH, passwordFault, passwordMarks } from '@app/session/sign-in/password-checks';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { afterLeaving } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../business-frame-component';

/**
 * Serves as the starting value and as the state that a reset returns to. Its keys also name the
 * form's fields, so the `key` values in `fields` must match them.
 */
const EMPTY = { currentPassword: '', newPassword: '', confirmPassword: '' };
/**
 * Keyed by what `passwordFault` returns, so a new kind of fault needs its text here.
 */
const FAULTS = {
  mismatch: MISMATCH,
  rule: 'Password must be minimum 8 characters long, with upper case & lower case letters, numbers and special characters',
};
const error = (message: string): Message => ({
  heading: 'Error',
  message,
  btn: 'Ok',
  imgURL: 'assets/images/profile.png',
});

@Component({
  selector: 'app-business-edit-password',
  imports: [BusinessFrameComponent, FormField, FormRoot, IonButton, IonInput, RouterLink, TranslatePipe],
  template: `
    <app-business-frame column="narrow" heading="Update Password" [showBackButton]="true">
      <form [formRoot]="updatePassowrdForm" (submit)="save()">
        <div class="card fields">
          @for (field of fields(); track field.key) {
            <ion-input
              type="password"
              fill="outline"
              labelPlacement="floating"
              aria-describedby="password-message"
              [label]="('ONBOARDING_COMPANY_INFORMATION.' + field.key | translate) + '*'"
              [autocomplete]="field.kind"
              [clearOnEdit]="false"
              [class.invalidInput]="field.isMarked"
              [formField]="updatePassowrdForm[field.key]"
            />
          }
          <p id="password-message" class="field-error" role="alert">{{ message() | translate }}</p>
        </div>
        <div class="actions">
          <a routerLink="/company-dashboard/business-profile">Cancel</a>
          <ion-button type="submit">Save</ion-button>
        </div>
      </form>
    </app-business-frame>
  `,
  styles: `
    .field-error:empty {
      margin-top: -16px;
    }
    a {
      display: grid;
      place-items: center;
      min-height: 48px;
    }
  `,
})
export class BusinessEditPasswordPage {
  private readonly company = inject(CompanyDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly user = inject(SignedInUser).user;
  /**
   * The marks, the message and the check before sending share this one rule, so they can't
   * disagree about what a valid password is.
   */
  private readonly rule = inject(RegexService).passwordRegex();
  private readonly check = new FormCheck();

  private readonly passwords = signal(EMPTY);
  /**
   * Has no rules of its own: the checks run beside it, in `fields`, `message` and `maySend`.
   */
  protected readonly updatePassowrdForm = form(this.passwords);
  /**
   * The shared password checks read the new password as `password`, so it is added under that
   * name.
   */
  private readonly pair = computed(() => ({ ...this.passwords(), password: this.passwords().newPassword }));
  /**
   * The current password is marked for being empty and nothing else, since whether it is right
   * can't be known here. Every keystroke builds new objects, but the template tracks them by
   * `key`, so the inputs stay in place. `as const` keeps the keys literal, which lets the template
   * index the form with them.
   */
  protected readonly fields = computed(() => {
    const marks = passwordMarks(this.pair(), this.rule);
    return [
      { key: 'currentPassword', kind: 'current-password', isMarked: !this.passwords().currentPassword },
      { key: 'newPassword', kind: 'new-password', isMarked: marks.password },
      { key: 'confirmPassword', kind: 'new-password', isMarked: marks.confirmPassword },
    ] as const;
  });
  /**
   * Passes on whether the confirmation has been edited, so that the check can tell a pair still
   * being typed from a finished one.
   */
  protected readonly message = computed(() => {
    const fault = passwordFault(this.pair(), this.rule, this.updatePassowrdForm.confirmPassword().dirty());
    return fault ? FAULTS[fault] : '';
  });

  constructor() {
    // The Cancel link is a plain route link that clears nothing, so this callback has to cover
    // that way out too.
    afterLeaving(() => this.empty());
  }

  protected save(): Promise<boolean> {
    // Read once, before anything is awaited: the request carries what was submitted even if the
    // form is emptied meanwhile.
    const { currentPassword: oldPassword, newPassword } = this.passwords();
    return this.actions.run('update-password', {
      ask: () => this.maySend(),
      send: () => this.company.updatePassword(this.user()?._id ?? '', { oldPassword, newPassword }),
      after: () => this.empty(),
      done: {
        heading: 'Success',
        message: 'Password successfully updated',
        imgURL: 'assets/images/thumbs-up.png',
        navigateRoute: '/company-dashboard/business-profile',
      },
      // Also without an answer that anybody has seen: a browser sends a request again by itself.
      failed: () =>
        error(
          'Unable to update password, Please try again with correct password. ' +
            'If an earlier try got no answer, your new password may already hold.',
        ),
      unknown: {
        message:
          'We got no answer from Rostly, so your new password may already hold. ' +
          'It does if your current one is refused at the next try.',
      },
    });
  }

  private async maySend(): Promise<boolean> {
    // An empty entry gets a popup and ends the check, so it isn't reported as a broken password
    // rule as well. A single space counts as filled.
    if (Object.values(this.passwords()).includes('')) {
      await this.popups.showModal(error('Please fill all required fields'));
      return false;
    }
    // Passing true judges the confirmation as finished, whatever its edit state. No popup is
    // needed here, as the text already stands below the fields.
    const fault = passwordFault(this.pair(), this.rule, true);
    if (fault) this.check.showFirstFault();
    return !fault;
  }

  /** Ionic keeps the page behind the next one: no password must stay in it. */
  private empty(): void {
    // Resetting through the form also clears the edited state. Setting the signal alone would
    // leave the confirmation dirty, and the empty pair would be judged as if the user had typed
    // it.
    this.updatePassowrdForm().reset(EMPTY);
  }
}
