/*
 * Collects a new worker's details and proves the e-mail address before anything is created. A
 * valid form leads to a check that the address is still free, then to a popup for the code, and
 * only the code makes the component emit the finished account. It doesn't create the account
 * itself: the parent does so on `formSubmitted`. The parent also reads `account` and calls
 * `nextStep` from its own button, so both have to stay public.
 */
import { Component, inject, output } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { serverErrorText } from '@app/core/errors/error-text';
import type { WorkerAccount } from '@app/records/onboarding/worker-signup-request';
import { UserType } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { VerifyEmailPopupComponent } from '@app/session/verify-email/verify-email-popup-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { PopupService } from '@app/ui/popups/popup-service';
import { CODE_POPUP } from '../../step-basics';
import { accountForm } from './account-form';

/** Name, e-mail address, password and consents of a new worker, and then the code from the e-mail. */
@Component({
  selector: 'app-contractor-information-form',
  imports: [FormField, RouterLink, TextFieldComponent, TranslatePipe],
  template: `
    <form novalidate (submit)="$event.preventDefault(); nextStep()">
      <app-text-field
        isStep
        autocomplete="given-name"
        [label]="'*' + ('ONBOARDING_STAFFER_INFORMATION.firstName' | translate)"
        [field]="account.firstName"
      />
      <app-text-field
        isStep
        autocomplete="family-name"
        [label]="'*' + ('ONBOARDING_STAFFER_INFORMATION.lastName' | translate)"
        [field]="account.lastName"
      />
      <app-text-field
        isStep
        inputmode="email"
        autocomplete="username"
        [label]="'*' + ('ONBOARDING_COMPANY_INFORMATION.email' | translate)"
        [field]="account.email"
      />
      <app-text-field
        isStep
        type="password"
        autocomplete="new-password"
        [label]="'*' + ('ONBOARDING_COMPANY_INFORMATION.password' | translate)"
        [field]="account.password"
      />
      <app-text-field
        isStep
        type="password"
        autocomplete="new-password"
        [label]="'*' + ('ONBOARDING_COMPANY_INFORMATION.confirmPassword' | translate)"
        [field]="account.confirmPassword"
      />
      <label class="consent">
        <input type="checkbox" [formField]="account.privacyAcceptance" />
        <span>
          By proceeding you agree our <a routerLink="/shared/staffer-privacy-policy">Privacy Policy</a> and
          <b>Terms Of Use</b>
        </span>
      </label>
      <label class="consent">
        <input type="checkbox" [formField]="account.contactAcceptance" />
        I also agree that Rostly or its representatives may contact me by email, at the email address I provide,
        including for marketing purposes.
      </label>
      <button type="submit" hidden>Sign up</button>
    </form>
  `,
  styleUrl: '../consent.scss',
  styles: `
    form {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 20px 12px;
    }
    form > :nth-child(n + 3) {
      grid-column: span 2;
    }
    .consent + .consent {
      margin-top: -12px;
    }
    b {
      color: var(--r-strong);
      font-weight: 600;
    }
  `,
})
export class ContractorInformationFormComponent {
  readonly formSubmitted = output<WorkerAccount>();

  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly texts = inject(TranslateService);
  private readonly check = new FormCheck();

  /**
   * Passed as a function, so the translation is looked up when the two passwords differ and not
   * while the form is being built.
   */
  readonly account = accountForm(
    () => this.texts.instant('ONBOARDING_COMPANY_INFORMATION.password_match_error') as string,
  );

  /**
   * Reached from the parent's button and from the form's own submit, such as the Enter key.
   */
  async nextStep(): Promise<void> {
    // The parent's button is disabled while the form is invalid, but Enter doesn't go through that
    // button, so validity has to be checked here too.
    if (!this.check.passes(this.account)) return;
    // Both consents are true once the form is valid; they are taken out because they are no part
    // of the account.
    const { privacyAcceptance: _privacy, contactAcceptance: _contact, ...account } = this.account().value();
    const typed = { ...account, email: account.email.trim() };
    await this.actions.run('check-worker-email', {
      send: () => this.users.ensureEmailNotExists(typed.email, UserType.STAFFER),
      // Runs only after the address has passed the check, so no code is asked for an address that
      // is refused.
      done: () => this.launchVerifyEmailPopup(typed),
      failed: refusal,
      unknown: refusal,
    });
  }

  private async launchVerifyEmailPopup(typed: Omit<WorkerAccount, 'code'>): Promise<void> {
    // Joins the code to the values as they were checked. `typed` is a copy, so later edits in the
    // form can't slip an unchecked address into the account.
    const doSignupWithOtp = (code: string) => this.formSubmitted.emit({ ...typed, code });
    await this.popups.open({
      id: CODE_POPUP,
      label: 'Verify your e-mail',
      component: VerifyEmailPopupComponent,
      componentProps: { email: typed.email, allowClose: true, doSignupWithOtp },
    });
  }
}

/**
 * Serves both the `failed` and the `unknown` outcome, so the worker gets the same kind of popup
 * either way.
 */
function refusal(error: unknown): Message {
  const message = serverErrorText(error, 'Something went wrong, Please try again');
  return { heading: 'Error', message, btn: 'Got it!', imgURL: 'assets/images/sorry1.png' };
}
