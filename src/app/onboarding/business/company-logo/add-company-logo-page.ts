/*
 * Shows one of three views for the logo step: the picture chooser, the stored logo with buttons to
 * change it or finish, or a placeholder with an upload button. Which one appears follows from
 * `showImageOption` and from the logo in the signed-in user's record. A picked picture leaves as
 * an action, `CompanyLogoEffects` does the upload, and the page sees the result when the user's
 * record changes. Finishing saves the completed flag through the session and is offered only while
 * a logo is on record.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ChoosePictureComponent } from '@app/ui/pictures/choose-picture-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { LogoutButtonComponent } from '../../logout-button-component';
import { onBoardingCompanySignupAddLogoAction } from '../onboarding-company-actions';
import { TRY_AGAIN } from '../sign-up-rules';

/** The last step of a business's sign-up; there is no way on without a logo. */
@Component({
  selector: 'app-add-company-logo',
  imports: [ChoosePictureComponent, HeaderComponent, IonButton, IonContent, LogoutButtonComponent, TranslatePipe],
  template: `
    <shared-header><app-logout-button /></shared-header>
    <ion-content>
      <div class="page">
        <h1 class="page-title capitals">{{ 'ADD_COMPANY_LOGO.title' | translate }}</h1>
        <p class="secondary">{{ 'ADD_COMPANY_LOGO.tag-line' | translate }}</p>
        @if (showImageOption()) {
          <shared-choose-picture [user]="user()" (formSubmitted)="upload($event)" />
        } @else if (logo()) {
          <img class="card logo" [src]="logo()" [alt]="'ADD_COMPANY_LOGO.title' | translate" />
          <div class="foot">
            <ion-button fill="outline" (click)="showImageOption.set(true)">
              {{ 'ADD_COMPANY_LOGO.change' | translate }}
            </ion-button>
            <ion-button (click)="finish()">{{ 'ADD_COMPANY_LOGO.submit' | translate }}</ion-button>
          </div>
        } @else {
          <img class="card" src="assets/images/rostly-gray.png" alt="" />
          <div class="foot">
            <ion-button color="dark" (click)="showImageOption.set(true)">
              {{ 'ADD_COMPANY_LOGO.upload-photo' | translate }}
            </ion-button>
          </div>
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../step-page.scss',
  styles: `
    img {
      width: 100%;
      height: 300px;
      padding: 80px;
      object-fit: contain;
    }
    .logo {
      padding: 0;
      object-fit: cover;
    }
  `,
})
export class AddCompanyLogoPage {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);

  private readonly me = inject(SignedInUser);
  protected readonly user = this.me.user;
  /**
   * Undefined while the user, the `profileUrl` or its `url` is missing; the template then falls
   * through to the placeholder.
   */
  protected readonly logo = computed(() => this.user()?.profileUrl?.url);
  /** A new logo closes the chooser. */
  protected readonly showImageOption = linkedSignal({ source: this.logo, computation: () => false });

  /**
   * Closes the chooser at once, because the reset in `showImageOption` runs only when the logo's
   * address changes. A failed upload leaves that address as it was, so the page goes back to the
   * old logo or the placeholder, with the button to try again.
   */
  protected upload(credentials: FormData): void {
    this.showImageOption.set(false);
    this.store.dispatch(onBoardingCompanySignupAddLogoAction({ credentials }));
  }

  protected finish(): Promise<boolean> {
    // Sends the flag alone and leaves `currentNavStep` as it is. The route to the dashboard stands
    // under `done`, so a failed save shows the popup and names no route.
    return this.actions.run('finish-business-sign-up', {
      send: () => this.me.save({ isSignupProcessComplete: true }),
      done: {
        heading: 'YOU ARE ALL SET!',
        message: 'Great Job! your profile has been created. Your are ready to hire your first Rostly!',
        btn: 'Continue',
        imgURL: 'assets/images/thumbs-up.png',
        navigateRoute: 'company-dashboard/home',
      },
      failed: () => this.popups.showPopup('Error', TRY_AGAIN),
    });
  }
}
