/*
 * Lets somebody with a recovery link choose a new password. The page takes the token from its
 * route and hands it to the password form, which does the checking and sending.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { PasswordFormComponent } from './password-form-component';

@Component({
  selector: 'app-reset-password',
  imports: [IonContent, PasswordFormComponent, RouterLink],
  template: `
    <ion-content>
      <div class="column">
        <h1 class="page-title">Set new<br />password</h1>
        <app-password-form
          [token]="token"
          button="Reset password"
          ruleText="Password must be 8 characters long, having alphabets, numbers and special characters"
        />
        <p class="ways">
          <a routerLink="/auth/login">Login</a>
          <a routerLink="/auth/forgot-password">Send a new link</a>
        </p>
      </div>
    </ion-content>
  `,
  styleUrl: './entry-page.scss',
})
export class ResetPasswordPage {
  /**
   * Read once, when the page is created. Without an id in the route it falls back to an empty
   * string, since the form's token input takes a string and not null.
   */
  protected readonly token = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
}
