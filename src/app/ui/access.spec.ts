import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import axe from 'axe-core';
import { IonHeader } from '@ionic/angular/ion-header';
import { expect, it, vi } from 'vitest';
import { AutocompleteSearchComponent } from './autocomplete-search-component';
import { ContractorHeaderComponent } from './contractor-header-component';
import { CountryPhoneNumbersComponent } from './country-phone-numbers-component';
import { FormCheckboxComponent } from './form-checkbox-component';
import { FormCircularCheckboxComponent } from './form-circular-checkbox-component';
import { FormDatePickerComponent } from './form-date-picker-component';
import { FormInputComponent } from './form-input-component';
import { FormRadioButtonsComponent } from './form-radio-buttons-component';
import { FormSelectV2Component } from './form-select-v2-component';
import { FormSubmitButtonComponent } from './form-submit-button-component';
import { FormTextareaComponent } from './form-textarea-component';
import { HeaderComponent } from './header-component';
import { HomeStafferBadgesComponent } from './home-staffer-badges-component';
import { NoContextFoundComponent } from './no-context-found-component';
import { PaginationComponent } from './pagination-component';
import { ProgressRingComponent } from './progress-ring-component';
import { SearchableSelectComponent } from './searchable-select-component';
import { SearchableSelectModalComponent } from './searchable-select-modal-component';
import { SelectExperienceComponent } from './select-experience-component';
import { SharedToggleBarComponent } from './shared-toggle-bar-component';
import { SignalsIndicatorsComponent } from './signals-indicators-component';
import { SliderComponent } from './slider-component';
import { StarRatingComponent } from './star-rating-component';
import { SuccessPopupComponent } from './success-popup-component';
import { uiTestProviders } from './test-providers';
import { ToggleComponent } from './toggle-component';

const worker = {
  _id: 'u1',
  type: 'staffer' as const,
  firstName: 'Maya',
  lastName: 'Lindqvist',
  profile_approved: true,
  isStafferVerified: true,
  profileUrl: { url: 'assets/images/human.png' },
  badges: ['covid-19-vaccine', 'Punctual', 'Student'],
  shifts_completed: 52,
  shiftsCanceled: 1,
};

@Component({
  imports: [ContractorHeaderComponent, HeaderComponent, IonHeader],
  template: `
    <ion-header><app-contractor-header [userData]="worker" heading="Maya!" [showImg]="true" /></ion-header>
    <app-contractor-header [userData]="worker" subTitle="Time Tracker" [showImg]="true" />
    <app-contractor-header [userData]="pending" />
    <app-contractor-header [userData]="null" />
    <shared-header [showBackButton]="true" />
    <shared-header [showBackButton]="true" subTitle="Upload a document" />
    <shared-header [isCompany]="true" [showBackButton]="true" [showMenuOption]="true" />
  `,
})
class Headers {
  readonly worker = worker;
  readonly pending = { ...worker, profile_approved: false, isSignupProcessComplete: true };
}

@Component({
  imports: [
    HomeStafferBadgesComponent,
    NoContextFoundComponent,
    ProgressRingComponent,
    SharedToggleBarComponent,
    SignalsIndicatorsComponent,
    StarRatingComponent,
    ToggleComponent,
  ],
  template: `
    <shared-toggle label="Weekly" [checked]="true" />
    <shared-toggle label="Daily" [disabled]="true" />
    <app-shared-toggle-bar [data]="{ leftText: 'Upcoming shifts', rightText: 'Past shifts' }" />
    <app-shared-toggle-bar userType="client" [data]="{ allText: 'All', leftText: 'Regular', rightText: 'Recurring' }" />
    <shared-home-staffer-badges [userData]="worker" />
    <shared-home-staffer-badges class="client-view" [userData]="worker" />
    <shared-signals-indicators [userData]="worker" [showTotalShifts]="true" />
    <app-star-rating [rating]="3.6" [readonly]="true" /> <app-star-rating [rating]="4" label="Rate the app" />
    <app-progress-ring style="width: 160px" [percent]="62" label="Time worked"><h2>04:57:36</h2></app-progress-ring>
    <app-no-context-found
      [noShiftsData]="{ text: 'No shifts', imageUrl: 'assets/images/alarm.png', buttonText: 'See available shifts' }"
    />
  `,
})
class Pieces {
  readonly worker = worker;
}

@Component({
  imports: [SuccessPopupComponent],
  template: `<shared-success-popup [data]="data" />`,
})
class Popup {
  readonly data = {
    heading: 'Are you sure you want to clock out?',
    message: 'If you are taking a break you do not have to clock out, this time is included in your shift.',
    btn: 'Yes',
    rejectBtnText: 'No',
    imgURL: 'assets/images/alarm.png',
    iconClass: 'fa fa-exclamation-circle',
    list: ['Keep your phone on', 'Wait for the call'],
  };
}

@Component({
  imports: [
    FormCheckboxComponent,
    FormCircularCheckboxComponent,
    FormDatePickerComponent,
    FormInputComponent,
    FormRadioButtonsComponent,
    FormSelectV2Component,
    FormSubmitButtonComponent,
    FormTextareaComponent,
    ReactiveFormsModule,
    SearchableSelectComponent,
  ],
  template: `
    <app-form-input labelText="Title" [formControl]="empty" [control]="empty" />
    <app-form-select-v2 labelText="Rate" placeholder="Select Rate" [options]="[1, 2]" [formControl]="filled" />
    <app-form-select-v2 labelText="Time" [options]="[1, 2]" [formControl]="empty" [control]="empty" />
    <app-form-select-v2 labelText="Locked" [disableList]="true" [options]="[1, 2]" [formControl]="filled" />
    <app-form-date-picker
      placeholder="Start date"
      [dateConfig]="{ format: 'MM/DD/YYYY' }"
      [showEditIcon]="true"
      [formControl]="day"
    />
    <app-searchable-select labelText="Skill" [options]="['cook']" />
    <app-form-circular-checkbox labelText="Days" [options]="days" />
    <app-form-checkbox [options]="[{ label: 'Training Shift' }]" />
    <app-form-radio-buttons labelText="Ends" [options]="[{ label: 'Never', value: 1 }]" />
    <app-form-textarea labelText="Disclaimer" [rows]="2" [formControl]="filled" />
    <app-form-submit-button labelText="Send" />
  `,
})
class Form {
  readonly empty = touched(new FormControl('', Validators.required));
  readonly filled = new FormControl('1');
  readonly day = new FormControl('03/14/2027');
  readonly days = [
    { label: 'M', value: 'Monday', checked: true },
    { label: 'T', value: 'Tuesday' },
  ];
}

function touched(control: FormControl): FormControl {
  control.markAsTouched();
  return control;
}

@Component({
  imports: [
    AutocompleteSearchComponent,
    CountryPhoneNumbersComponent,
    PaginationComponent,
    SearchableSelectModalComponent,
    SelectExperienceComponent,
    SliderComponent,
  ],
  template: `
    <app-slider [sliderItems]="['14 March 2027', '17 March 2027']" />
    <app-pagination [totalRecords]="9" />
    <app-autocomplete-search placeHolder="Search by patient" [options]="['P-104', 'P-105']" />
    <app-country-phone-numbers />
    <app-select-experience
      [data]="{ heading: 'Length of Service', activated: 2, list: [{ name: 2, value: '2 months' }] }"
    />
    <app-searchable-select-modal
      style="display: flex; flex-direction: column; height: 360px"
      [options]="['line cook', 'prep cook']"
      selectedOptions="line cook"
    />
  `,
})
class Pickers {}

it.each<[string, Type<unknown>, 'staffer' | 'employer']>([
  ['headers', Headers, 'staffer'],
  ['pieces', Pieces, 'staffer'],
  ['form', Form, 'employer'],
  ['pickers', Pickers, 'employer'],
  ['popup for a worker', Popup, 'staffer'],
  ['popup for a business', Popup, 'employer'],
])('%s can be used by everybody', async (_name, host, type) => {
  TestBed.configureTestingModule({ providers: uiTestProviders({ type }) });
  const fixture = TestBed.createComponent(host);
  await fixture.whenStable();
  // The framework's controls draw themselves a little later.
  await vi.waitFor(async () => {
    const { violations } = await axe.run(fixture.nativeElement as HTMLElement);
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  }, 3000);
});
