import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { PasswordFormComponent } from './password-form-component';

@Component({
  selector: 'app-reset-password',
  imports: [IonContent, PasswordFormComponent],
  template: `
    <ion-content>
      <div class="column">
        <h1 class="page-title">Set new<br />password</h1>
        <app-password-form
          [token]="token"
          button="Reset password"
          ruleText="Password must be 8 characters long, having alphabets, numbers and special characters"
        />
      </div>
    </ion-content>
  `,
  styleUrl: './entry-page.scss',
})
export class ResetPasswordPage {
  protected readonly token = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
}
