import {
  Component,
  DestroyRef,
  type ElementRef,
  type OnInit,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { Store } from '@ngrx/store';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { updateUserStateSuccessAction } from '@app/core/store/auth-actions';
import { UserService } from '../user-service';

const SECONDS_BETWEEN_CODES = 60;

/**
 * Proves that an e-mail address is the user's own, with a code sent to it. Before there is an account the opener gets
 * the code; a signed-in worker's payouts go to the address by e-transfer.
 */
@Component({
  selector: 'app-verify-email-popup',
  imports: [IonButton],
  templateUrl: './verify-email-popup-component.html',
  styleUrl: './verify-email-popup-component.scss',
})
export class VerifyEmailPopupComponent implements OnInit {
  private readonly users = inject(UserService);
  private readonly store = inject(Store);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly modals = inject(ModalController);
  private readonly runOnce = inject(RunOnce);

  readonly email = input('');
  readonly allowClose = input(false);
  readonly isUserAuthenticated = input(false);
  readonly doSignupWithOtp = input<(code: string) => unknown>();

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');
  protected readonly code = signal('');
  protected readonly countdown = signal(0);
  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  ngOnInit(): void {
    this.sendCode();
  }

  protected sendCode(): void {
    clearInterval(this.timer);
    this.countdown.set(SECONDS_BETWEEN_CODES);
    this.timer = setInterval(() => {
      this.countdown.update((seconds) => seconds - 1);
      if (this.countdown() <= 0) clearInterval(this.timer);
    }, 1000);
    const sent = this.isUserAuthenticated()
      ? this.users.sendCodeToVerifyEmail(this.email())
      : this.users.sendCodeToVerifyEmailSignup(this.email());
    // Nothing to tell the user: a new code can be asked for in a minute.
    sent.catch(logError);
  }

  protected typed(index: number): void {
    const box = this.boxes()[index].nativeElement;
    const wasErased = box.value === '';
    if (!/^\d$/u.test(box.value)) box.value = '';
    this.code.set(
      this.boxes()
        .map(({ nativeElement }) => nativeElement.value)
        .join(''),
    );
    if (box.value) this.focus(index + 1);
    else if (wasErased) this.focus(index - 1);
  }

  /** Erasing in an empty field changes nothing, so no input event tells of it. */
  protected keyPressed(event: KeyboardEvent, index: number): void {
    const isErasing = event.key === 'Backspace' || event.key === 'Delete';
    if (!isErasing || this.boxes()[index].nativeElement.value) return;
    event.preventDefault();
    this.focus(index - 1);
  }

  protected async submit(): Promise<void> {
    if (this.code().length !== this.boxes().length) return;
    if (this.isUserAuthenticated()) await this.runOnce.run('verify-email', () => this.setUpETransfer());
    else this.doSignupWithOtp()?.(this.code());
  }

  protected close(): void {
    void this.modals.dismiss();
  }

  private focus(index: number): void {
    this.boxes()[index]?.nativeElement.focus();
  }

  private async setUpETransfer(): Promise<void> {
    try {
      const { message } = await this.loading.during(() => this.users.setupETransferWithCode(this.code()));
      if (message !== 'verified') return;
    } catch (error) {
      await this.tell('Error', serverErrorText(error, 'Something went wrong, please try again.'));
      return;
    }
    const berkeleyFinancialAccount = { id: '', email: this.email() };
    this.store.dispatch(
      updateUserStateSuccessAction({ partialUserState: { paymentMethod: 'e-transfer', berkeleyFinancialAccount } }),
    );
    await this.modals.dismiss();
    await this.tell('Success', 'Your email has been verified and e-Transfer setup successfully.');
  }

  private tell(heading: string, message: string): Promise<void> {
    return this.popups.showModal({ heading, message, btn: 'Dismiss', imgURL: '', navigateRoute: '' });
  }
}
