/*
 * Shows the two ways on from the sign-up page, registering or logging in, inside the slideshow
 * frame. A click passes a key to submit, which looks up its route. The reloadAnimation input is
 * handed through to the frame untouched.
 */
import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SlideshowFrameComponent } from '../slideshow-frame-component';

/**
 * The keys are also the type of submit's parameter, so a choice in the template that has no route
 * here fails to compile.
 */
const pages = { register: '/auth/onboarding-type', login: '/auth/login' };

@Component({
  selector: 'app-signup-form',
  imports: [SlideshowFrameComponent],
  template: `
    <app-slideshow-frame [reloadAnimation]="reloadAnimation()">
      <h1 class="page-title">Sign up</h1>
      <button type="button" class="link" (click)="submit('register')">Register with your <b>e-mail</b>.</button>
      <button type="button" class="link" (click)="submit('login')">Already registered? <b>Login</b></button>
    </app-slideshow-frame>
  `,
  styles: `
    .link {
      color: var(--r-text-2);
      font-weight: 400;
    }
    b {
      color: var(--r-strong);
      font-weight: 650;
    }
  `,
})
export class SignupFormComponent {
  private readonly nav = inject(NavController);

  readonly reloadAnimation = input(false);

  protected submit(choice: keyof typeof pages): void {
    void this.nav.navigateForward(pages[choice]);
  }
}
