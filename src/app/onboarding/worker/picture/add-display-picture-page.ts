/*
 * Lets a worker preview, choose and confirm a profile picture. The template has three states: the
 * chooser, the present picture with buttons to change or confirm it, and a placeholder with an
 * upload button. A form from the chooser is dispatched as an action for the picture effects to
 * upload, and the stored user's new address then comes back through the picture signal. Confirming
 * uploads nothing; it only picks the next page.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationStep, readNavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { ChoosePictureComponent } from '@app/ui/pictures/choose-picture-component';
import { StepFrameComponent } from '../../step-frame-component';
import { onBoardingStafferAddProfileImageAction } from '../onboarding-staffer-actions';

/** A worker who isn't approved yet adds or changes the profile's picture. */
@Component({
  selector: 'app-add-display-picture',
  imports: [ChoosePictureComponent, IonButton, StepFrameComponent, TranslatePipe],
  template: `
    <app-step-frame subTitle="Edit Picture" button="" [showImg]="showImageOption()">
      <h2 class="page-title">{{ 'ADD_PROFILE_PHOTO.title' | translate }}</h2>
      <p class="secondary">{{ 'ADD_PROFILE_PHOTO.tag-line' | translate }}</p>
      @if (showImageOption()) {
        <shared-choose-picture [user]="user()" (formSubmitted)="onImageSubmit($event)" />
      } @else if (picture(); as source) {
        <img [src]="source" alt="Your picture" />
        <ion-button fill="outline" [disabled]="!!user()?.profile_approved" (click)="showImageOption.set(true)">
          {{ 'ADD_PROFILE_PHOTO.change' | translate }}
        </ion-button>
        <ion-button (click)="save()">{{ 'ADD_PROFILE_PHOTO.submit' | translate }}</ion-button>
      } @else {
        <img class="placeholder" src="assets/images/human.png" alt="" />
        <ion-button (click)="showImageOption.set(true)">{{ 'ADD_PROFILE_PHOTO.upload-photo' | translate }}</ion-button>
      }
    </app-step-frame>
  `,
  styles: `
    h2 {
      margin: 0;
    }
    img {
      justify-self: center;
      width: 200px;
      height: 200px;
      margin-block: 8px;
      border-radius: 50%;
      background: var(--r-sunk);
      object-fit: cover;
    }
    .placeholder {
      padding: 32px 32px 0;
    }
  `,
})
export class AddDisplayPicturePage {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);

  protected readonly user = inject(SignedInUser).user;
  /**
   * Undefined without a user or picture, which leads to the placeholder. It is also the source of
   * showImageOption, so a changed address resets that to false.
   */
  protected readonly picture = computed(() => this.user()?.profileUrl?.url);
  /** On a phone the chooser tells nothing: a new picture closes it. */
  protected readonly showImageOption = linkedSignal({ source: this.picture, computation: () => false });

  /**
   * Closes the chooser before dispatching, because the picture's address changes only after the
   * upload and can't close it at this point. If the upload fails, the former picture or the
   * placeholder is what remains.
   */
  protected onImageSubmit(credentials: FormData): void {
    this.showImageOption.set(false);
    this.store.dispatch(onBoardingStafferAddProfileImageAction({ credentials }));
  }

  /**
   * Picks the page after the picture. Approval is tested first, so an approved worker goes to the
   * dashboard whatever step is recorded.
   */
  protected save(): Promise<boolean> {
    // With no user all three values are undefined, and the route ends at add-resume.
    const { profile_approved, isSignupProcessComplete, currentNavStep } = this.user() ?? {};
    if (profile_approved) return this.nav.navigateForward('/talent-dashboard/home');
    // Either sign is enough: a finished signup, or a recorded step that reads as
    // STAFFER_PENDING_STEPS. Such a worker goes to get-ready, another to add-resume.
    const isThrough =
      isSignupProcessComplete || readNavigationStep(currentNavStep) === NavigationStep.STAFFER_PENDING_STEPS;
    return this.nav.navigateForward(`/onboarding-staffer/${isThrough ? 'get-ready' : 'add-resume'}`);
  }
}
