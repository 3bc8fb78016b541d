import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SignupFormComponent } from './signup-form-component';

@Component({
  selector: 'app-signup',
  imports: [IonContent, SignupFormComponent],
  template: `<ion-content><app-signup-form [reloadAnimation]="reloadAnimation()" /></ion-content>`,
})
export class SignupPage {
  protected readonly reloadAnimation = signal(false);

  ionViewWillEnter(): void {
    this.reloadAnimation.update((flipped) => !flipped);
  }
}
