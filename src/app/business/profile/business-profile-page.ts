/*
 * Shows the company's profile as the store has it and offers the ways to change it. Text and logo
 * are read from the selected user, so a new record in the store updates the page without further
 * steps. Refreshing and sending a logo just dispatch actions and wait for no answer. Editing the
 * profile and changing the password happen on pages of their own.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { RunOnce } from '@app/core/async/run-once';
import { addressLine } from '@app/core/places/address-line';
import { userInfoAction } from '@app/core/store/auth-actions';
import { selectToken, selectUser } from '@app/core/store/auth-selectors';
import {
  onBoardingCompanySignupAddLogoAction,
  onBoardingCompanyUploadMobilePictureAction,
} from '@app/onboarding/business/onboarding-company-actions';
import type { BusinessEntity } from '@app/records/users/user-record';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { ChosenPicture } from '@app/ui/pictures/choose-picture-modal-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../business-frame-component';

/**
 * The site notes stand in the template twice, under `hidden-desktop` and under `mobHidden`, so a
 * change to them belongs in both places. From 768px on, the first list has two columns and `order:
 * -1` pulls the shaded rows ahead: address and phone number fill the first row, email and post
 * code the second. Taking `shaded` off one of them would shift the others.
 */
@Component({
  selector: 'app-business-profile',
  imports: [BusinessFrameComponent, IonButton],
  template: `
    <app-business-frame heading="BUSINESS PROFILE" [refresh]="doRefresh">
      @let business = user()?.entityId;
      <section class="card">
        <header>
          <button type="button" aria-label="Change the logo" (click)="showModal()">
            <img class="picture" [src]="profileImage()" alt="" />
            <i class="fa fa-camera" aria-hidden="true"></i>
          </button>
          <h2>{{ business?.name }}</h2>
        </header>
        <dl>
          <div class="shaded">
            <dt>Address:</dt>
            <dd>{{ addressOf(business) }}</dd>
          </div>
          <div>
            <dt>Email:</dt>
            <dd>{{ user()?.email }}</dd>
          </div>
          <div class="shaded">
            <dt>Phone No:</dt>
            <dd>{{ business?.phoneNumber }}</dd>
          </div>
          <div [class.hidden-desktop]="!business?.address?.code">
            <dt>Post Code:</dt>
            <dd>{{ business?.address?.code }}</dd>
          </div>
          <div class="hidden-desktop">
            <dt>SITE NOTES:</dt>
            <dd>{{ business?.siteNotes }}</dd>
          </div>
        </dl>
      </section>
      <section class="card">
        <h2 class="about">COMPANY DESCRIPTION</h2>
        <dl>
          <div>
            <dt class="mobHidden">COMPANY DESCRIPTION</dt>
            <dd>{{ business?.description }}</dd>
          </div>
          <div class="mobHidden">
            <dt>SITE NOTES</dt>
            <dd>{{ business?.siteNotes }}</dd>
          </div>
        </dl>
      </section>
      <div class="actions">
        <ion-button fill="outline" (click)="navigateToUpdatePassword()">UPDATE PASSWORD</ion-button>
        <ion-button (click)="navigateEdit()">EDIT PROFILE</ion-button>
      </div>
    </app-business-frame>
  `,
  styles: `
    header {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px 20px;
      margin-bottom: 12px;
    }
    button {
      position: relative;
      display: flex;
      flex: none;
      padding: 0;
      border-radius: 24px;
      background: none;
    }
    .picture {
      width: 96px;
      height: 96px;
      border-radius: 24px;
    }
    .fa-camera {
      position: absolute;
      right: -6px;
      bottom: -6px;
      padding: 8px;
      border: 2px solid #fff;
      border-radius: 50%;
      background: var(--r-strong);
      color: #fff;
      font-size: 14px;
    }
    .about {
      font-size: 17px;
    }
    dl > div {
      padding: 8px 0;
    }
    dt {
      color: var(--r-text-2);
      font-size: 13px;
      font-weight: 600;
    }
    dd {
      white-space: pre-line;
    }
    @media (min-width: 768px) {
      header {
        flex-direction: row;
        margin-bottom: 20px;
      }
      dl {
        display: grid;
        grid-template-columns: 1fr 1fr;
      }
      dl > div {
        padding: 12px 16px;
      }
      .about {
        padding-inline: 16px;
      }
      .shaded {
        order: -1;
        background: var(--ion-background-color);
      }
    }
  `,
})
export class BusinessProfilePage {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  /**
   * Needed for the upload by file path alone; the other upload action isn't given it.
   */
  private readonly token = this.store.selectSignal(selectToken);

  protected readonly user = this.store.selectSignal(selectUser);
  /**
   * Hands over street and city and leaves out the rest, as the post code has a row of its own.
   * Without a business both parts are undefined.
   */
  protected readonly addressOf = (business?: BusinessEntity) =>
    addressLine({ street: business?.address?.street, city: business?.address?.city });
  /**
   * Follows the user in the store, so a new `profileUrl` changes the picture without a reload.
   */
  protected readonly profileImage = computed(() => getProfilePic(this.user()?.profileUrl));

  /**
   * An arrow function because the template passes it to the frame as a value; a method handed over
   * like that would lose `this`. It returns as soon as the action is dispatched, not when the
   * fresh record is there.
   */
  protected readonly doRefresh = (): void => this.store.dispatch(userInfoAction({}));

  protected async showModal(): Promise<void> {
    // The key covers both loading the dialog's code and the time it is open, so a second tap
    // during the download falls under it too.
    const picture = await this.runOnce.run('choose-logo', () => this.choosePicture());
    // Closing the dialog without a choice ends here, and the present logo stays.
    if (!picture) return;
    // The picture comes in one of three shapes, told apart by the property it has. One with
    // `filePath` goes to the mobile upload together with the token; one with `fd` or, failing
    // that, `formData` goes to the logo action as credentials. A fourth shape would fall into the
    // last case, so it needs a branch before that.
    this.store.dispatch(
      'filePath' in picture
        ? onBoardingCompanyUploadMobilePictureAction({ filePath: picture.filePath, token: this.token() ?? '' })
        : onBoardingCompanySignupAddLogoAction({ credentials: 'fd' in picture ? picture.fd : picture.formData }),
    );
  }

  protected navigateEdit(): void {
    // `void` marks the promise as deliberately not awaited: nothing here depends on the
    // navigation's end.
    void this.router.navigateByUrl('/company-dashboard/business-profile-edit');
  }

  protected navigateToUpdatePassword(): void {
    void this.router.navigateByUrl('/company-dashboard/edit-password');
  }

  private async choosePicture(): Promise<ChosenPicture | undefined> {
    // Loaded when the dialog is first wanted, which keeps it out of the page's own code. The
    // import of `ChosenPicture` at the top doesn't undo this, because a type import leaves nothing
    // behind at run time.
    const { ChoosePictureModalComponent } = await import('@app/ui/pictures/choose-picture-modal-component');
    const { data } = await this.popups.open<ChosenPicture>({
      label: 'Logo',
      component: ChoosePictureModalComponent,
      componentProps: { selectImage: true, type: this.user()?.type },
      cssClass: 'uploadImgModal',
      backdropDismiss: true,
    });
    // Undefined when the dialog is dismissed by a tap on the backdrop, which passes no data.
    return data;
  }
}
