/*
 * Collects an e-mail and password and emits them once they pass the form's rules; logging in is
 * left to the parent that listens. Signals hold the typed values and whether the password is
 * readable, and the template shows an error under its field by translating the key of the failed
 * rule. Besides that, taps on the frame's panel are counted to switch between the default and the
 * demo server.
 */
import { Component, inject, output, signal } from '@angular/core';
import { FormField, FormRoot, email, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { ConfigService } from '@app/core/config-service';
import { shownFault } from '@app/ui/forms/shown-fault';
import { ionicFieldClasses } from '@app/ui/forms/ionic-field-classes';
import { FormCheck } from '@app/ui/page/form-check';
import { SlideshowFrameComponent } from '../slideshow-frame-component';
import type { LoginCredentials } from '@app/records/users/user-record';

const TAPS_TO_DEMO_MODE = 5;

@Component({
  selector: 'app-login-form',
  imports: [FormField, FormRoot, IonButton, IonInput, SlideshowFrameComponent, TranslatePipe],
  providers: [ionicFieldClasses],
  template: `
    <app-slideshow-frame (panelTapped)="switchDemoMode()">
      <img class="logo mobHidden" src="assets/images/genric-logo-orange.png" alt="Rostly" loading="lazy" />
      <h1 class="page-title">Login</h1>
      <form [formRoot]="loginForm" (submit)="submit()">
        <ion-input
          [formField]="loginForm.email"
          name="email"
          type="email"
          inputmode="email"
          autocomplete="username"
          fill="outline"
          labelPlacement="floating"
          label="*E-Mail"
          [errorText]="shownFault(loginForm.email) | translate"
        />
        <ion-input
          [formField]="loginForm.password"
          name="password"
          [type]="showPassword() ? 'text' : 'password'"
          autocomplete="current-password"
          [clearOnEdit]="false"
          fill="outline"
          labelPlacement="floating"
          label="*Password"
          [errorText]="shownFault(loginForm.password) | translate"
        >
          <button
            slot="end"
            type="button"
            class="icon-button"
            aria-label="Show password"
            [attr.aria-pressed]="showPassword()"
            (click)="showPassword.set(!showPassword())"
          >
            <i class="fa" [class]="showPassword() ? 'fa-eye-slash' : 'fa-eye'" aria-hidden="true"></i>
          </button>
        </ion-input>
        <button type="button" class="link" (click)="navigateTo('forgotPassword')">Forgot Password?</button>
        <ion-button type="submit" expand="block">
          Login
          <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      </form>
      <button type="button" class="link sign-up" (click)="navigateTo('signup')">
        Or sign up with your <b>e-mail.</b>
      </button>
    </app-slideshow-frame>
  `,
  styles: `
    .logo {
      align-self: flex-start;
      height: 40px;
      margin-bottom: 24px;
    }
    form {
      display: grid;
      gap: 18px;
      margin-top: 8px;
    }
    .icon-button {
      margin-inline-end: -12px;
      color: var(--r-text-2);
    }
    form .link {
      justify-self: start;
      margin: -18px -8px -12px;
      padding: 0 8px;
      outline-offset: -6px;
    }
    .sign-up {
      margin-top: auto;
      color: var(--r-text-2);
      font-weight: 400;
      text-align: center;
    }
    .sign-up b {
      color: var(--r-strong);
      font-weight: 650;
    }
    @media (min-width: 768px) {
      .sign-up {
        margin-top: 32px;
      }
    }
  `,
})
export class LoginFormComponent {
  private readonly config = inject(ConfigService);
  private readonly nav = inject(NavController);
  /**
   * Decides at submit whether the form may go out.
   */
  private readonly check = new FormCheck();

  readonly formSubmitted = output<LoginCredentials>();

  /**
   * The form writes what is typed straight into this signal, so it holds the current input at any
   * time.
   */
  private readonly credentials = signal<LoginCredentials>({ email: '', password: '' });
  /**
   * The messages are translation keys, which the template puts through the translate pipe.
   */
  protected readonly loginForm = form(this.credentials, (path) => {
    required(path.email, { message: 'LOGIN.email_required_error' });
    // Kept apart from the required rule, so that an empty field asks for an address while
    // 'maya.example.com' is called invalid.
    email(path.email, { message: 'LOGIN.invalid_email_error' });
    required(path.password, { message: 'LOGIN.password_required_error' });
  });
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly shownFault = shownFault;
  /**
   * Turns the field's type between text and password. The template also sets clearOnEdit to false,
   * because Ionic otherwise empties a password field when it is edited after getting the focus
   * again.
   */
  protected readonly showPassword = signal(false);
  /**
   * Belongs to this one form: four taps here and four on a form created later don't add up. No
   * signal is needed, as the template doesn't read it.
   */
  private clickCounter = 0;

  protected submit(): void {
    // Emits the input as typed, and nothing at all when a rule fails.
    if (this.check.passes(this.loginForm)) this.formSubmitted.emit(this.credentials());
  }

  protected navigateTo(page: string): void {
    // Any word other than 'forgotPassword' leads to the sign-up, so a misspelt one ends up there
    // without an error.
    void this.nav.navigateForward(page === 'forgotPassword' ? '/auth/forgot-password' : '/auth/onboarding-type');
  }

  /** Hidden on purpose: for the people who show the app around. */
  protected switchDemoMode(): void {
    // Asked first, so that a tap in demo mode switches it off at once and is not counted. That
    // holds also for a form opened while demo mode is already on.
    if (this.config.isDemoMode()) {
      window.alert('Demo Mode turning OFF');
      this.config.revertToDefault();
    } else if (++this.clickCounter === TAPS_TO_DEMO_MODE) {
      // The alert blocks, so the server changes only after it has been closed. It comes with the
      // fifth tap: the counter is raised before it is compared, and taps one to four do nothing
      // visible.
      window.alert('Demo Mode turning ON');
      this.config.useDemoServer();
      // Starts the count afresh: after switching off, it takes five more taps to switch on again,
      // not one.
      this.clickCounter = 0;
    }
  }
}
