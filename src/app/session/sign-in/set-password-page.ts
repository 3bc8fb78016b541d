/*
 * Frames the shared password form for a first password of one's own. It differs from the recovery
 * page in its texts and in checksWhileTyping, which marks the fields and explains mistakes from
 * the first key on. The page itself only passes on the token from the route; the link below the
 * form leads to the login without changing anything.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { PasswordFormComponent } from './password-form-component';

/** Where a business whose account still has a given password chooses its own. */
@Component({
  selector: 'app-set-password',
  imports: [IonContent, PasswordFormComponent, RouterLink],
  template: `
    <ion-content>
      <div class="column">
        <h1 class="page-title">Welcome<br />to ROSTLY!</h1>
        <p>For your account's security, we ask that you set a new, unique password.</p>
        <p class="rule">
          Your new password must comprise a minimum of 8 characters, inclusive of upper &amp; lower case letters,
          numerals, and special characters (e.g., &#64;, #, $, %, &amp;).
        </p>
        <app-password-form
          [token]="token"
          [checksWhileTyping]="true"
          button="Set password"
          ruleText="Password must be minimum 8 characters long, with upper case & lower case letters, numbers and special characters"
        />
        <p class="ways"><a routerLink="/auth/login">Set it later</a></p>
      </div>
    </ion-content>
  `,
  styleUrl: './entry-page.scss',
  styles: `
    .rule {
      margin: 12px 0 16px;
      color: var(--r-strong);
      font-weight: 700;
      font-style: italic;
    }
  `,
})
export class SetPasswordPage {
  /**
   * The token comes from the route parameter id, as on the recovery page, and is not read again
   * while this page lives.
   */
  protected readonly token = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
}
