/*
 * Hosts the sign-up form and makes its entrance play again when the page is shown.
 */
import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { whileShown } from '@app/ui/page/while-shown';
import { SignupFormComponent } from './signup-form-component';

@Component({
  selector: 'app-signup',
  imports: [IonContent, SignupFormComponent],
  template: `<ion-content><app-signup-form [reloadAnimation]="reloadAnimation()" /></ion-content>`,
})
export class SignupPage {
  protected readonly reloadAnimation = signal(false);

  constructor() {
    // Neither value means "on": the frame switches between two equal animations, and the change
    // itself starts the entrance anew.
    whileShown(() => this.reloadAnimation.update((flipped) => !flipped));
  }
}
