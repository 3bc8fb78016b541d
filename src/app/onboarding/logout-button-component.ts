import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SignOut } from '@app/session/sign-out';

/** The way out of a sign-up, whose pages have no menu. For a page's toolbar. */
@Component({
  selector: 'app-logout-button',
  imports: [TranslatePipe],
  template: `<button type="button" (click)="signOut.signOut()">{{ 'SIDE_MENU.Logout' | translate }}</button>`,
  styles: `
    button {
      min-height: 44px;
      padding: 0 16px;
      background: none;
      color: var(--r-strong);
      font-weight: 600;
    }
  `,
})
export class LogoutButtonComponent {
  protected readonly signOut = inject(SignOut);
}
