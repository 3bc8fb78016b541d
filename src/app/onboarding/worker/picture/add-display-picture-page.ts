import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationStep, readNavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { ChoosePictureComponent } from '@app/ui/pictures/choose-picture-component';
import { onBoardingStafferAddProfileImageAction } from '../onboarding-staffer-actions';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';

/** A worker who isn't approved yet adds or changes the profile's picture. */
@Component({
  selector: 'app-add-display-picture',
  imports: [
    ChoosePictureComponent,
    ContractorHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    BottomBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-contractor-header subTitle="Edit Picture" [userData]="user()" [showImg]="showImageOption()" />
    </ion-header>
    <ion-content>
      <div class="page">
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
          <ion-button (click)="showImageOption.set(true)">{{
            'ADD_PROFILE_PHOTO.upload-photo' | translate
          }}</ion-button>
        }
      </div>
    </ion-content>
    <ion-footer class="ion-no-border"><app-bottom-bar /></ion-footer>
  `,
  styleUrl: '../../column.scss',
  styles: `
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
  protected readonly picture = computed(() => this.user()?.profileUrl?.url);
  /** On a phone the chooser tells nothing: a new picture closes it. */
  protected readonly showImageOption = linkedSignal({ source: this.picture, computation: () => false });

  protected onImageSubmit(credentials: FormData): void {
    this.showImageOption.set(false);
    this.store.dispatch(onBoardingStafferAddProfileImageAction({ credentials }));
  }

  protected save(): Promise<boolean> {
    const { profile_approved, isSignupProcessComplete, currentNavStep } = this.user() ?? {};
    if (profile_approved) return this.nav.navigateForward('/talent-dashboard/home');
    const isThrough =
      isSignupProcessComplete || readNavigationStep(currentNavStep) === NavigationStep.STAFFER_PENDING_STEPS;
    return this.nav.navigateForward(`/onboarding-staffer/${isThrough ? 'get-ready' : 'add-resume'}`);
  }
}
