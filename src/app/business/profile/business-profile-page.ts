import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { RunOnce } from '@app/core/async/run-once';
import { userInfoAction } from '@app/core/store/auth-actions';
import { selectToken, selectUser } from '@app/core/store/auth-selectors';
import {
  onBoardingCompanySignupAddLogoAction,
  onBoardingCompanyUploadMobilePictureAction,
} from '@app/onboarding/business/onboarding-company-actions';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { ChosenPicture } from '@app/ui/pictures/choose-picture-modal-component';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../business-frame-component';

@Component({
  selector: 'app-business-profile',
  imports: [BusinessFrameComponent, IonButton, RemoveUnderscoreWithSpacePipe],
  templateUrl: './business-profile-page.html',
  styleUrl: './business-profile-page.scss',
})
export class BusinessProfilePage {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly token = this.store.selectSignal(selectToken);

  protected readonly user = this.store.selectSignal(selectUser);
  protected readonly profileImage = computed(() => getProfilePic(this.user()?.profileUrl));

  protected readonly doRefresh = (): void => this.store.dispatch(userInfoAction({}));

  protected async showModal(): Promise<void> {
    const picture = await this.runOnce.run('choose-logo', () => this.choosePicture());
    if (!picture) return;
    this.store.dispatch(
      'filePath' in picture
        ? onBoardingCompanyUploadMobilePictureAction({ filePath: picture.filePath, token: this.token() ?? '' })
        : onBoardingCompanySignupAddLogoAction({ credentials: 'fd' in picture ? picture.fd : picture.formData }),
    );
  }

  protected navigateEdit(): void {
    void this.router.navigateByUrl('/company-dashboard/business-profile-edit');
  }

  protected navigateToUpdatePassword(): void {
    void this.router.navigateByUrl('/company-dashboard/edit-password');
  }

  private async choosePicture(): Promise<ChosenPicture | undefined> {
    const { ChoosePictureModalComponent } = await import('@app/ui/pictures/choose-picture-modal-component');
    const { data } = await this.popups.open<ChosenPicture>({
      label: 'Logo',
      component: ChoosePictureModalComponent,
      componentProps: { selectImage: true, type: this.user()?.type },
      cssClass: 'uploadImgModal',
      backdropDismiss: true,
    });
    return data;
  }
}
