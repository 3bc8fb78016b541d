/*
 * Reads a type from the address and shows one of three things for it: controls for the profile
 * picture, the chosen apparel item, or the credential component for any other type. The heading,
 * the note, the help button and the back path all derive from that type, so they follow when the
 * address changes under the same page. Pictures go from the controls to PictureUploadsService,
 * while the credential component does its own sending. The apparel item isn't in the address but
 * in local storage, so it has to be stored before the page is opened.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { RunOnce } from '@app/core/async/run-once';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { credentialTitle } from '@app/shifts/credentials/certificate-catalogue';
import { credentialTypeOf } from '@app/shifts/credentials/upload-address';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { Load } from '@app/ui/page/load';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { COVID } from './credential-files-service';
import { CredentialUploadComponent } from './credential-upload-component';
import { PictureUploadsService } from './picture-uploads-service';
import { UploadControlsComponent } from './upload-controls-component';

/**
 * Serves both as the way back from an apparel photo and as the target of the button that is shown
 * when no item is stored.
 */
const APPAREL_PAGE = '/talent-dashboard/upload-equipment';

/** Takes a worker's picture, a photo of apparel or the files of a credential, as its address says. */
@Component({
  selector: 'app-upload-file',
  imports: [
    CredentialUploadComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    NoContextFoundComponent,
    UploadControlsComponent,
  ],
  template: `
    <shared-header [showBackButton]="true" [backPath]="backPath()" />
    <ion-content>
      <div class="page">
        <header>
          <h1 class="page-title">{{ heading() }}</h1>
          @if (isCredential()) {
            <button type="button" class="icon-button" aria-label="Help" (click)="detailModal()">
              <i class="fa fa-question-circle" aria-hidden="true"></i>
            </button>
          }
        </header>
        @switch (fileType()) {
          @case ('profilePic') {
            <p class="note">Upload your most professional, clear headshot.</p>
            <app-upload-controls (chosen)="pictures.uploadProfilePicture($event, backPath())" />
          }
          @case ('apparel') {
            @if (stafferApparel.value(); as item) {
              <p class="note">Upload photos of your uniform/apparel.</p>
              @if (item.url && !isRetaking()) {
                <figure class="card">
                  <img [src]="item.url.url" [alt]="heading()" />
                  @if (item.status === 'fail' || item.status === 'pending') {
                    <ion-button [fill]="item.status === 'fail' ? 'solid' : 'outline'" (click)="isRetaking.set(true)"
                      >Retake photo</ion-button
                    >
                  }
                </figure>
              } @else {
                <app-upload-controls (chosen)="pictures.uploadApparel($event, item.name, backPath())" />
              }
            } @else if (!stafferApparel.isWaiting()) {
              <app-no-context-found [noShiftsData]="noItem" />
            }
          }
          @default {
            <p class="note">{{ credentialNote() }}</p>
            @if (userData(); as worker) {
              <app-credential-upload [userData]="worker" [fileType]="fileType()" [backPath]="backPath()" />
            }
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      max-width: 640px;
    }
    header {
      display: flex;
      align-items: start;
    }
    h1 {
      margin-block: 7px 16px;
      text-transform: capitalize;
    }
    .icon-button {
      color: var(--r-text-2);
    }
    .note {
      margin-bottom: 16px;
      color: var(--r-text-2);
    }
    figure {
      display: grid;
      gap: 16px;
    }
    img {
      width: 100%;
      height: min(400px, 45vh);
      border-radius: 12px;
      background: var(--r-sunk);
      object-fit: contain;
    }
  `,
})
export class UploadFilePage {
  private readonly storage = inject(LocalStorageService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  /**
   * The snapshot gives the signal a value from the start, so the type can be read before the
   * stream has delivered anything. Both inject() calls rely on running in a field initialiser.
   */
  private readonly parameters = toSignal(inject(ActivatedRoute).paramMap, {
    initialValue: inject(ActivatedRoute).snapshot.paramMap,
  });
  protected readonly pictures = inject(PictureUploadsService);
  protected readonly userData = inject(SignedInUser).user;

  /** "profilePic", "apparel" or a type of credential. */
  protected readonly fileType = computed(() => credentialTypeOf(this.parameters().get('type') ?? ''));
  /**
   * Anything but the two fixed words counts as a credential, which matches the default case of the
   * template. A new kind of picture would need an entry in both places.
   */
  protected readonly isCredential = computed(() => !['profilePic', 'apparel'].includes(this.fileType()));
  /**
   * Holds the item as it was when it was tapped, with the url and status of that moment. The
   * template waits for the load to end before it says that nothing was chosen.
   */
  protected readonly stafferApparel = new Load(() => this.storage.getApparel());
  /**
   * Swaps a picture that is there for the controls, though the item keeps its url. The button that
   * sets it appears only for "fail" and "pending", so an approved photo can't be retaken from
   * here.
   */
  protected readonly isRetaking = signal(false);

  protected readonly heading = computed(() => {
    const type = this.fileType();
    if (type === 'profilePic') return 'Profile Picture';
    if (type !== 'apparel') {
      // A text pattern replaces the first match only: "A/B" becomes "A / B", but "A/B/C" becomes
      // "A / B/C".
      return credentialTitle(type, this.userData()?.address?.province, type.replace('/', ' / '));
    }
    const item = this.stafferApparel.value();
    // Prefers the label, then the name. The general title also covers the time while the item is
    // still being read.
    return item?.label ?? item?.name ?? 'Apparel/Equipment';
  });
  /**
   * The COVID sentence goes in front of the general one and brings its own space at the end, so
   * the two can be joined as they are.
   */
  protected readonly credentialNote = computed(
    () =>
      (this.fileType() === COVID ? 'Please upload your Covid 19 Vaccination Proof (with QR Code). ' : '') +
      'Be sure that your credential is fully legible',
  );
  protected readonly backPath = computed(() => {
    // Comes before the look at the type: without approval, or while there is no user yet, each
    // type leads back to the sign-up's dashboard.
    if (!this.userData()?.profile_approved) return '/onboarding-staffer/onboarding-dashboard';
    // For an approved worker "apparel" leads back to the list of items, and "profilePic" or a
    // credential leads to the profile.
    return this.fileType() === 'apparel' ? APPAREL_PAGE : '/talent-dashboard/profile';
  });
  /**
   * Offers the way to the page where an item is chosen and stored, as this page can't tell what a
   * photo would be for without one.
   */
  protected readonly noItem = {
    text: 'Choose the item that you want to show us first.',
    imageUrl: 'assets/images/think.png',
    buttonText: 'Apparel/Equipment',
    navigateRoute: APPAREL_PAGE,
  };

  constructor() {
    // Left on from an earlier visit, the flag would hide an existing picture behind the controls.
    whileShown(() => this.isRetaking.set(false));
  }

  protected detailModal(): void {
    // Only COVID has a message of its own. For other types the property is absent, and the details
    // consist of the page's heading and the shared line below.
    const subject =
      this.fileType() === COVID
        ? {
            heading: 'Covid 19 Vaccination Proof with QR Code',
            message: 'All contractors must be fully vaccinated against COVID-19.',
          }
        : { heading: this.heading() };
    const listHead = 'Make sure your credential is fully legible.';
    // The heading and the type are read at the tap, so the help fits the address that is open
    // then. The outcome isn't needed, so nothing waits for it.
    void this.runOnce.run('step-help', () =>
      this.popups.showDetails({ ...subject, listHead, btnText: 'Got it', certificate: true }, 'get-ready'),
    );
  }
}
