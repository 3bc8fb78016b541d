/*
 * Takes a new password twice, explains what is wrong with it and sends it with the token of the
 * page around it. The passwords signal is the one source: the form writes to it, and the marks and
 * the message are computed from it. A second signal, isRuleApplied, decides whether the password
 * rule counts yet. Submitting turns the rule on, checks the form and only then sends; success or
 * leaving the page brings everything back to the start.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormField, FormRoot, form, required, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { ionicFieldClasses } from '@app/ui/forms/ionic-field-classes';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { afterLeaving } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { RegexService } from '@app/core/text/regex-service';
import { AuthenticationService } from '../authentication-service';
import { MISMATCH, breaksRule, passwordFault, passwordMarks } from './password-checks';

const MISSING = 'LOGIN.password_required_error';

/** Gives the account behind a password token a new password. */
@Component({
  selector: 'app-password-form',
  imports: [FormField, FormRoot, IonButton, IonInput, TranslatePipe],
  providers: [ionicFieldClasses],
  template: `
    <form [formRoot]="passwordForm" (submit)="processForm()">
      <ion-input
        [formField]="passwordForm.password"
        [class.invalidInput]="marked().password"
        name="new-password"
        type="password"
        autocomplete="new-password"
        [clearOnEdit]="false"
        fill="outline"
        labelPlacement="floating"
        label="*New Password"
        aria-describedby="password-message"
        (ionInput)="passwordEdited()"
      />
      <ion-input
        [formField]="passwordForm.confirmPassword"
        [class.invalidInput]="marked().confirmPassword"
        name="confirm-password"
        type="password"
        autocomplete="new-password"
        [clearOnEdit]="false"
        fill="outline"
        labelPlacement="floating"
        label="*Repeat Password"
        aria-describedby="password-message"
      />
      <p id="password-message" class="field-error" role="alert">{{ message() | translate }}</p>
      <ion-button type="submit" expand="block">
        {{ button() }}
        <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
      </ion-button>
    </form>
  `,
  styleUrl: './entry-page.scss',
  styles: `
    /* The message comes when the field is left, and must not push the button from under the pointer that leaves it. */
    .field-error {
      min-height: 1lh;
    }
  `,
})
export class PasswordFormComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly check = new FormCheck();
  /**
   * Read once and used in three places, the validator, the marks and the message, so that they
   * judge a password alike.
   */
  private readonly rule = inject(RegexService).passwordRegex();

  readonly token = input.required<string>();
  readonly button = input.required<string>();
  readonly ruleText = input.required<string>();
  /** Marks and explains mistakes from the first key on, not only once the form was tried. */
  readonly checksWhileTyping = input(false);

  private readonly passwords = signal({ password: '', confirmPassword: '' });
  /**
   * Starts off so that a password typed for the first time isn't blamed halfway. A submit or a
   * later edit of the first field turns it on, and clear turns it off.
   */
  private readonly isRuleApplied = signal(false);
  private readonly areDifferent = computed(() => {
    const { password, confirmPassword } = this.passwords();
    return password !== confirmPassword;
  });

  protected readonly passwordForm = form(this.passwords, (path) => {
    required(path.password);
    required(path.confirmPassword);
    // While the rule is off this finds no fault, so processForm must turn it on before it asks
    // whether the form passes. An empty text doesn't break the rule either; that case belongs to
    // required above.
    validate(path.password, ({ value }) =>
      this.isRuleApplied() && breaksRule(value(), this.rule) ? { kind: 'rule' } : null,
    );
    // The fault lies with the repeat, whichever field was edited last. The repeat needs no rule
    // check of its own: once it equals the first password, the check there covers both.
    validate(path.confirmPassword, () => (this.areDifferent() ? { kind: 'mismatch' } : null));
  });

  /**
   * Without checksWhileTyping neither field gets this mark, and the message alone explains.
   */
  protected readonly marked = computed(() =>
    this.checksWhileTyping() ? passwordMarks(this.passwords(), this.rule) : { password: false, confirmPassword: false },
  );

  /**
   * The order decides which fault is told: a difference first, then a missing password, then the
   * rule. With 'abc' typed and the repeat not begun, there is no mismatch yet, so the rule text
   * comes at once if checksWhileTyping is set, and otherwise once the rule applies.
   */
  protected readonly message = computed(() => {
    const { password } = this.passwords();
    const repeated = this.passwordForm.confirmPassword();
    const fault = passwordFault(this.passwords(), this.rule, repeated.dirty() || repeated.touched());
    if (fault === 'mismatch') {
      // A repeat that is still being typed differs nearly all the way, so the quiet mode waits
      // until the field is left. Returning '' here also keeps the checks below from speaking in
      // the meantime.
      return this.checksWhileTyping() || repeated.touched() ? MISMATCH : '';
    }
    if (!password && (repeated.touched() || this.passwordForm.password().touched())) return MISSING;
    const isBroken = this.checksWhileTyping()
      ? fault === 'rule'
      : this.isRuleApplied() && breaksRule(password, this.rule);
    return isBroken ? this.ruleText() : '';
  });

  constructor() {
    afterLeaving(() => this.clear());
  }

  protected passwordEdited(): void {
    // Somebody who changes the first password when a repeat already stands is correcting, so from
    // then on the rule is explained without another submit.
    if (this.passwords().confirmPassword) this.isRuleApplied.set(true);
  }

  protected async processForm(): Promise<void> {
    // Must come before the check: with the rule still off, a weak password repeated correctly
    // would pass and be sent.
    this.isRuleApplied.set(true);
    if (!this.check.passes(this.passwordForm)) return;
    // The fields are cleared in after and not before sending, so a refused password stays in them
    // for another try. A request without an answer gets its own text, because the server may have
    // set the password all the same.
    await this.actions.run('reset-password', {
      send: () => this.authentication.resetPassword({ ...this.passwords(), token: this.token() }),
      after: () => this.clear(),
      done: {
        heading: 'Success',
        message: 'Password successfully updated',
        imgURL: 'assets/images/thumbs-up.png',
        navigateRoute: '/auth/login',
      },
      failed: (error) => this.popups.showPopup('Error', serverErrorText(error)),
      unknown: {
        message:
          'We got no answer from Rostly. Please try again. If the link is no longer valid by then, your new password ' +
          'is set: log in with it.',
      },
    });
  }

  private clear(): void {
    // reset also takes back touched and dirty. Emptying the texts alone would leave touched
    // fields, and the message would then ask for the missing password.
    this.passwordForm().reset({ password: '', confirmPassword: '' });
    this.isRuleApplied.set(false);
  }
}
