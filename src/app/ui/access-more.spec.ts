/*
 * Runs the axe accessibility checker over many small components, gathered into three host
 * components so that each test checks a whole page of them. The hosts only supply markup and
 * sample inputs. The test replaces the camera and two services, renders the host, waits for its
 * maps and then expects axe to find no violations.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import axe from 'axe-core';
import { expect, it, vi } from 'vitest';
import { LocalCheckoutComponent } from '../shell/checkout/local-checkout-component';
import { LoadingService } from '../shell/loading-service';
import type { StatPayShift } from '../shell/shift-lists';
import { AddressMapComponent } from './address-map-component';
import { AddressMapV2Component } from './address-map-v2-component';
import { ChoosePictureComponent } from './choose-picture-component';
import { ContractorRecurrentShiftComponent } from './contractor-recurrent-shift-component';
import { CopyPopoverComponent } from './copy-popover-component';
import { DetailPopupComponent } from './detail-popup-component';
import { ExpiryDateComponent } from './expiry-date-component';
import { FormGooglePlacesInputComponent } from './form-google-places-input-component';
import { FormSelectComponent } from './form-select-component';
import { GroupedShiftsWarningComponent } from './grouped-shifts-warning-component';
import { PdfViewerComponent } from './pdf-viewer-component';
import { PhoneTemplatePopoverComponent } from './phone-template-popover-component';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';
import { SocialSignupComponent } from './social-signup-component';
import { StatPayComponent } from './stat-pay-component';
import { uiTestProviders } from './test-providers';
import { VideoPlayerComponent } from './video-player-component';
import { JobService } from '../shifts/job-service';

/**
 * The autocomplete appears with a placeholder, with an empty one and with an error text, as each
 * gives axe something else to judge. The label 'Patient Id' matters: it makes the select draw its
 * "Add New" button as well.
 */
@Component({
  imports: [
    AddressMapComponent,
    AddressMapV2Component,
    FormGooglePlacesInputComponent,
    FormSelectComponent,
    PlacesAutocompleteComponent,
  ],
  template: `
    <shared-address-map [address]="{ street: '100 Kettle Street, Toronto' }" />
    <shared-address-map-v2 [address]="{ street: '7 Care Court, Ottawa' }" />
    <app-places-autocomplete placeholder="Address*" formatedAddress="7 Care Court" />
    <app-places-autocomplete class="reusable-form" placeholder="" />
    <app-places-autocomplete errorText="This field is required" />
    <app-form-google-places-input labelText="Street" />
    <app-form-select labelText="Patient Id" icon="fa fa-plus" [options]="['P-104']" />
  `,
})
class Addresses {}

/**
 * Covers both user types of the picture chooser, and the expiry dates once with an empty reference
 * and once without a user. The copy popover is opened from the start, so that its content can be
 * checked too.
 */
@Component({
  imports: [
    ChoosePictureComponent,
    CopyPopoverComponent,
    ExpiryDateComponent,
    PdfViewerComponent,
    PhoneTemplatePopoverComponent,
    VideoPlayerComponent,
  ],
  template: `
    <shared-choose-picture [user]="{ type: 'staffer' }" />
    <shared-choose-picture [user]="{ type: 'employer' }" />
    <app-video-player /> <app-pdf-viewer /> <app-phone-template-popover />
    <app-expiry-date [user]="{ references: [{}] }" /> <app-expiry-date />
    <app-copy-popover text="maya@example.com" [showPopover]="true" />
  `,
})
class Pictures {}

/**
 * The 20 jobs are one object repeated, since fill() doesn't copy, and they carry just two fields
 * behind a cast. A component that changed one of them would change them all.
 */
@Component({
  imports: [
    ContractorRecurrentShiftComponent,
    DetailPopupComponent,
    GroupedShiftsWarningComponent,
    LocalCheckoutComponent,
    SocialSignupComponent,
    StatPayComponent,
  ],
  template: `
    <app-detail-popup [data]="help" />
    <app-stat-pay [statPayJobs]="{ jobs }" />
    <app-social-signup [data]="{ message: 'Join us' }" />
    <app-grouped-shifts-warning />
    <app-contractor-recurrent-shift groupJobId="g1" />
    <app-local-checkout [data]="{ name: 'Card Details', email: 'boss@rostly.example' }" />
  `,
})
class Popups {
  /** Enough to scroll. */
  readonly jobs = Array(20).fill({ type: 'staffer', shiftStartTime: 1_800_000_000 }) as StatPayShift[];
  readonly help = { heading: 'Photo', btnText: 'Got it', certificate: true, listPoints: [{ head: 'Front' }] };
}

// Each row gives a name for the test title and the host to render.
it.each<[string, Type<unknown>]>([
  ['address fields and maps', Addresses],
  ['pictures and documents', Pictures],
  ['small popups', Popups],
])('%s can be used by everybody', async (_name, host) => {
  // Set before the host is created, so that a request for the camera during rendering is refused
  // at once and the result doesn't depend on the machine.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('refused'));
  const jobs = {
    // 1,800,000,000 seconds are 8 a.m. UTC on January 15, 2027, the same day as shiftDate.
    getRecurringShiftsV2: () => Promise.resolve({ data: [{ shiftStartTime: 1_800_000_000, shiftDate: '2027-01-15' }] }),
  };
  // Runs the work right away and returns its result, in place of the real loading service.
  const loading = { during: (work: () => unknown) => work() };
  TestBed.configureTestingModule({
    providers: [
      ...uiTestProviders(),
      { provide: JobService, useValue: jobs },
      { provide: LoadingService, useValue: loading },
    ],
  });
  const fixture = TestBed.createComponent(host);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  // A map view counts as ready once it holds a button, which may come after the page has settled.
  // On a host without maps, every() is true for the empty list, so the wait ends at once.
  await vi.waitUntil(() => [...page.querySelectorAll('app-map-view')].every((map) => map.querySelector('button')));
  // The whole check is repeated until it passes or 3 seconds are over, so a violation in a
  // half-rendered state doesn't fail the test, but one that stays does.
  await vi.waitFor(async () => {
    const { violations } = await axe.run(page);
    // Turns each affected element into a text of rule id and HTML, so that a failure shows which
    // elements broke which rule instead of just a count.
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  }, 3000);
});
