/*
 * Sends a code to an e-mail address as soon as the popup shows, then takes the typed code and uses
 * it in one of two ways. With `isUserAuthenticated` set, the code goes to the server to set up
 * e-transfer, and the signed-in user's record is changed to match; otherwise it is handed to the
 * opener's callback. A countdown holds back the next code, and a failed send ends it early.
 * `isSetUp` and `keepAccount` work on the same two fields of that record, so they must change
 * together.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CodeBoxesComponent, EMPTY_CODE } from '@app/ui/forms/code-boxes-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { ownModal } from '@app/ui/popups/own-modal';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { SignedInUser } from '../signed-in-user';
import { UserService } from '../user-service';

const SECONDS_BETWEEN_CODES = 60;
const NOT_SENT = 'We could not send you an email. Please check your connection, then press "Resend Code".';
const SET_UP = {
  heading: 'Success',
  message: 'Your email has been verified and e-Transfer setup successfully.',
  imgURL: '',
};

/**
 * Proves that an e-mail address is the user's own, with a code sent to it. Before there is an account the opener gets
 * the code; a signed-in worker's payouts go to the address by e-transfer.
 */
@Component({
  selector: 'app-verify-email-popup',
  imports: [CodeBoxesComponent, IonButton, ModalCloseComponent],
  template: `
    @if (allowClose()) {
      <app-modal-close (closed)="close()" />
    }
    <h2>Verify Email</h2>
    @if (fault()) {
      <p class="fault" role="alert">{{ fault() }}</p>
    } @else {
      <p>
        We have sent you an email at <b>{{ email() }}</b>, please check your inbox and enter the verification code
        below. If you do not see it in your inbox, please check your spam folder.
      </p>
    }
    <form novalidate (submit)="$event.preventDefault(); submit()">
      <fieldset>
        <legend>Enter Code</legend>
        <app-code-boxes [digitsOnly]="true" [(code)]="typed" />
      </fieldset>
      <ion-button type="submit" expand="block" [disabled]="!isComplete()">Submit</ion-button>
      <button type="button" class="link" [disabled]="countdown() > 0" (click)="sendCode()">
        {{ countdown() > 0 ? 'Resend Code in ' + countdown() + 's' : 'Resend Code' }}
      </button>
    </form>
  `,
  styles: `
    p {
      color: var(--r-text-2);
    }
    .fault {
      color: var(--r-danger);
    }
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
    }
    fieldset {
      width: 100%;
      max-width: 294px;
      margin: 0 auto 16px;
    }
    legend {
      margin: 0 auto 8px;
      font-size: 14px;
      font-weight: 600;
    }
    .link {
      text-align: center;
    }
    .link:disabled {
      color: var(--r-text-2);
      font-weight: 400;
      text-decoration: none;
    }
  `,
  host: { class: 'dialog centred' },
})
export class VerifyEmailPopupComponent {
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly me = inject(SignedInUser);
  protected readonly close = ownModal();

  readonly email = input('');
  readonly allowClose = input(false);
  readonly isUserAuthenticated = input(false);
  /**
   * Used in the signup case alone. Without it a complete code is dropped silently, since the call
   * is optional.
   */
  readonly doSignupWithOtp = input<(code: string) => unknown>();

  protected readonly typed = signal(EMPTY_CODE);
  /**
   * One empty box is enough to block submitting. This relies on `typed` being an array: on a
   * string, `includes('')` is true for every text.
   */
  protected readonly isComplete = computed(() => !this.typed().includes(''));
  private readonly code = computed(() => this.typed().join(''));
  protected readonly countdown = signal(0);
  /** Why there is no e-mail. */
  protected readonly fault = signal('');
  private timer?: ReturnType<typeof setInterval>;

  /**
   * The first code needs no tap. The returned function stops the interval, which would otherwise
   * go on ticking after the popup has gone.
   */
  constructor() {
    whileShown(() => {
      this.sendCode();
      return () => clearInterval(this.timer);
    });
  }

  protected sendCode(): void {
    // A second interval beside a running one would count down twice as fast, and the handle of the
    // first would be lost.
    clearInterval(this.timer);
    this.fault.set('');
    // Set before the server answers, so the resend button is already disabled while the request is
    // under way. From 60 it takes 60 ticks to reach 0 and enable the button again.
    this.countdown.set(SECONDS_BETWEEN_CODES);
    this.timer = setInterval(() => {
      this.countdown.update((seconds) => seconds - 1);
      if (this.countdown() <= 0) clearInterval(this.timer);
    }, 1000);
    const sent = this.isUserAuthenticated()
      ? this.users.sendCodeToVerifyEmail(this.email())
      : this.users.sendCodeToVerifyEmailSignup(this.email());
    // The failure is handled here because `sendCode` does not return the promise. Setting the
    // countdown to 0 lets the user retry at once, and the fault text replaces the sentence that
    // says an e-mail was sent.
    sent.catch((error: unknown) => {
      logError(error);
      clearInterval(this.timer);
      this.countdown.set(0);
      this.fault.set(serverErrorText(error, NOT_SENT));
    });
  }

  protected async submit(): Promise<void> {
    if (!this.isComplete()) return;
    // The popup closes itself only on the e-transfer path; after a signup code it stays open until
    // something else closes it.
    if (this.isUserAuthenticated()) await this.setUpETransfer();
    else this.doSignupWithOtp()?.(this.code());
  }

  private setUpETransfer(): Promise<boolean> {
    return this.actions.run('verify-email', {
      // Any message other than "verified" becomes false, not an error. Then the record is left
      // alone, `done` returns undefined and the popup stays open for another code.
      send: async () => (await this.users.setupETransferWithCode(this.code())).message === 'verified',
      after: (isVerified) => isVerified && this.keepAccount(),
      done: async (isVerified) => {
        if (!isVerified) return undefined;
        await this.close();
        return SET_UP;
      },
      failed: { heading: 'Error', message: 'Something went wrong, please try again.', imgURL: '' },
      // After a success the record is at hand.
      reload: () => this.isSetUp() || this.me.reload(),
      // Here the record decides, as there is no answer to go by: if it already shows e-transfer to
      // this address, the outcome is the same as after a success.
      unknown: async () => {
        if (!this.isSetUp()) return {};
        await this.close();
        return SET_UP;
      },
    });
  }

  private isSetUp(): boolean {
    // Both must match: e-transfer to another address does not count. Without a user both fields
    // are undefined and the result is false.
    const { paymentMethod, berkeleyFinancialAccount } = this.me.user() ?? {};
    return paymentMethod === 'e-transfer' && berkeleyFinancialAccount?.email === this.email();
  }

  private keepAccount(): void {
    // After this change `isSetUp` is true, as it compares the method and the address but not the
    // id.
    const berkeleyFinancialAccount = { id: '', email: this.email() };
    this.me.change({ paymentMethod: 'e-transfer', berkeleyFinancialAccount });
  }
}
