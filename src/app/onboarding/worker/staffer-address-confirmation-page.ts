/*
 * Shows the signed-in worker's address in a map form, and moves those whom
 * unapprovedStafferFromPreviousApp picks out on to their personal information. The address is
 * derived from the user record and follows its changes, while the redirect is decided when
 * whileShown calls back.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { SignedInUser } from '@app/session/signed-in-user';
import { unapprovedStafferFromPreviousApp } from '@app/shifts/rules/worker-shifts';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { whileShown } from '@app/ui/page/while-shown';
import { addressEntry } from '@app/ui/places/address-entry';
import { AddressMapV2Component } from '@app/ui/places/address-map-v2-component';

/** The address step of older versions. Workers who stopped here go on at their personal information. */
@Component({
  selector: 'app-address-confirmation',
  imports: [AddressMapV2Component, HeaderComponent, IonContent],
  template: `
    <shared-header />
    <ion-content>
      <div class="page">
        <h1 class="visually-hidden">Your address</h1>
        <shared-address-map-v2 [value]="address()" />
      </div>
    </ion-content>
  `,
  styleUrl: '../column.scss',
})
export class StafferAddressConfirmationPage {
  private readonly nav = inject(NavController);
  private readonly user = inject(SignedInUser).user;
  /**
   * The record may be absent, and addressEntry is then given undefined.
   */
  protected readonly address = computed(() => addressEntry(this.user()?.address));

  constructor() {
    // Checked here and not directly in the constructor, so that it goes by the record at the time
    // the page is shown.
    whileShown(() => {
      if (!unapprovedStafferFromPreviousApp(this.user())) return;
      // In this page's place, or going back would lead forward again.
      void this.nav.navigateForward('/onboarding-staffer/personal-information', { replaceUrl: true });
    });
  }
}
