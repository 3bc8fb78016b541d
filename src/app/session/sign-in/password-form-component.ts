import { ChangeDetectorRef, Component, computed, inject, input, signal } from '@angular/core';
import { FormField, FormRoot, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { RegexService } from '@app/core/text/regex-service';
import { RunOnce } from '@app/core/async/run-once';
import { AuthenticationService } from '../authentication-service';

const MISMATCH = 'ONBOARDING_COMPANY_INFORMATION.password_match_error';

/** Gives the account behind a password token a new password. */
@Component({
  selector: 'app-password-form',
  imports: [FormField, FormRoot, IonButton, IonInput, TranslatePipe],
  templateUrl: './password-form-component.html',
  styleUrl: './entry-page.scss',
})
export class PasswordFormComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly rule = inject(RegexService).passwordRegex();

  readonly token = input.required<string>();
  readonly button = input.required<string>();
  readonly ruleText = input.required<string>();
  /** Marks and explains mistakes from the first key on, not only once the form was tried. */
  readonly checksWhileTyping = input(false);

  private readonly passwords = signal({ password: '', confirmPassword: '' });
  protected readonly passwordForm = form(this.passwords, (path) => {
    required(path.password);
    required(path.confirmPassword);
  });
  private readonly isRuleApplied = signal(false);

  private readonly areDifferent = computed(() => {
    const { password, confirmPassword } = this.passwords();
    return password !== confirmPassword;
  });

  protected readonly marked = computed(() => {
    const { password, confirmPassword } = this.passwords();
    const mark = (text: string) => this.checksWhileTyping() && (this.areDifferent() || this.breaksRule(text));
    return { password: mark(password), confirmPassword: mark(confirmPassword) };
  });

  protected readonly message = computed(() => {
    const { password, confirmPassword } = this.passwords();
    const repeated = this.passwordForm.confirmPassword();
    if (repeated.dirty() && this.areDifferent()) {
      return this.checksWhileTyping() || repeated.touched() ? MISMATCH : '';
    }
    const isBroken = this.checksWhileTyping()
      ? this.breaksRule(password) || this.breaksRule(confirmPassword)
      : this.isRuleApplied() && this.breaksRule(password);
    return isBroken ? this.ruleText() : '';
  });

  protected passwordEdited(): void {
    if (this.passwords().confirmPassword) this.isRuleApplied.set(true);
  }

  protected async processForm(): Promise<void> {
    const { password } = this.passwords();
    if (!password || this.areDifferent()) return;
    if (this.breaksRule(password)) {
      this.isRuleApplied.set(true);
      return;
    }
    await this.runOnce.run('reset-password', () => this.send());
  }

  private breaksRule(text: string): boolean {
    return text !== '' && !this.rule.test(text);
  }

  private async send(): Promise<void> {
    try {
      await this.loading.during(() => this.authentication.resetPassword({ ...this.passwords(), token: this.token() }));
    } catch (error) {
      await this.popups.showPopup('Error', serverErrorText(error));
      return;
    }
    await this.popups.showModal({
      heading: 'Success',
      message: 'Password successfully updated',
      btn: 'Dismiss',
      imgURL: 'assets/images/thumbs-up.png',
      navigateRoute: '/auth/login',
    });
    // Ionic keeps the page behind the next one and no longer updates it; the new password must not stay in it.
    this.passwordForm().reset({ password: '', confirmPassword: '' });
    this.changes.detectChanges();
  }
}
