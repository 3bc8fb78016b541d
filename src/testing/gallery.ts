/*
 * Lays out the shared components in groups, each group a small host component whose template puts
 * them into different states. The hosts have fixed data and no methods, so a state is chosen by
 * the inputs that a template passes. The same `worker` serves the headers, the badges and the list
 * of hired workers, and leftEmpty() supplies controls that are in error from the start. To add a
 * state, add another element to the fitting template, with a field for any data that it can't
 * write inline.
 */
import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { form } from '@angular/forms/signals';
import { LocalCheckoutComponent } from '@app/ui/checkout/local-checkout-component';
import type { StatPayShift } from '@app/records/shifts/shift-lists';
import { AddressMapComponent } from '@app/ui/places/address-map-component';
import { AddressMapV2Component } from '@app/ui/places/address-map-v2-component';
import { AutocompleteSearchComponent } from '@app/ui/pickers/autocomplete-search-component';
import { ChoosePictureComponent } from '@app/ui/pictures/choose-picture-component';
import { CodeBoxesComponent } from '@app/ui/forms/code-boxes-component';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { ContractorRecurrentShiftComponent } from '@app/spare/contractor-recurrent-shift-component';
import { CopyPopoverComponent } from '@app/ui/popups/copy-popover-component';
import { CountryPhoneNumbersComponent } from '@app/ui/pickers/country-phone-numbers-component';
import { DetailPopupComponent } from '@app/ui/popups/detail-popup-component';
import { ExpiryDateComponent } from '@app/spare/expiry-date-component';
import { FilledRequestContractorListComponent } from '@app/spare/filled-request-contractor-list-component';
import { FormCheckboxComponent } from '@app/spare/form-checkbox-component';
import { FormCircularCheckboxComponent } from '@app/ui/forms/form-circular-checkbox-component';
import { FormDatePickerComponent } from '@app/ui/forms/form-date-picker-component';
import { FormGooglePlacesInputComponent } from '@app/ui/places/form-google-places-input-component';
import { FormInputComponent } from '@app/spare/form-input-component';
import { FormRadioButtonsComponent } from '@app/spare/form-radio-buttons-component';
import { FormSelectComponent } from '@app/spare/form-select-component';
import { FormSelectV2Component } from '@app/spare/form-select-v2-component';
import { FormSubmitButtonComponent } from '@app/ui/forms/form-submit-button-component';
import { FormTextareaComponent } from '@app/ui/forms/form-textarea-component';
import { GroupedShiftsWarningComponent } from '@app/spare/grouped-shifts-warning-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { LoadFailedComponent } from '@app/ui/page/load-failed-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PaginationComponent } from '@app/ui/lists/pagination-component';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { PhoneTemplatePopoverComponent } from '@app/ui/pickers/phone-template-popover-component';
import { addressEntry } from '@app/ui/places/address-entry';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { ProgressRingComponent } from '@app/ui/badges/progress-ring-component';
import { SearchableSelectComponent } from '@app/ui/pickers/searchable-select-component';
import { SearchableSelectModalComponent } from '@app/ui/pickers/searchable-select-modal-component';
import { SelectExperienceComponent } from '@app/ui/pickers/select-experience-component';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { SignalsIndicatorsComponent } from '@app/ui/badges/signals-indicators-component';
import { SliderComponent } from '@app/ui/lists/slider-component';
import { SocialSignupComponent } from '@app/spare/social-signup-component';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';
import { StatPayComponent } from '@app/shifts/views/stat-pay-component';
import { SuccessPopupComponent } from '@app/ui/popups/success-popup-component';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { VideoPlayerComponent } from '@app/ui/documents/video-player-component';

// Every shared component in its states, for the test of access. A new component gets its place here.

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

/**
 * Shows the worker's header with a heading, with a subtitle, for a worker who isn't approved and
 * without any user, then the general header with a back button, a subtitle and a company's menu.
 * Every header after the first has role="none", which takes its landmark away; a further one needs
 * the same.
 */
@Component({
  imports: [ContractorHeaderComponent, HeaderComponent],
  template: `
    <app-contractor-header [userData]="worker" heading="Maya!" [showImg]="true" />
    <!-- A page has one banner. -->
    <app-contractor-header role="none" [userData]="worker" subTitle="Time Tracker" [showImg]="true" />
    <app-contractor-header role="none" [userData]="pending" />
    <app-contractor-header role="none" [userData]="null" />
    <shared-header role="none" [showBackButton]="true" />
    <shared-header role="none" [showBackButton]="true" subTitle="Upload a document" />
    <shared-header role="none" [isCompany]="true" [showBackButton]="true" [showMenuOption]="true" />
  `,
})
export class Headers {
  /**
   * A template reads the fields of its class and not the constants of the module, so the shared
   * worker is repeated as a field.
   */
  readonly worker = worker;
  /**
   * The changes follow the spread, so `profile_approved` ends up false here while the shared
   * worker keeps true. The completed sign-up is a field that the shared worker doesn't have.
   */
  readonly pending = { ...worker, profile_approved: false, isSignupProcessComplete: true };
}

/**
 * Small display pieces, several of them more than once: toggles switched on and disabled, a toggle
 * bar with two texts and one with three, badges in three arrangements, and stars both read-only at
 * 3.6 and open to choice at 4. The ring takes its width from the style and its middle from the
 * content. Its 62 percent and the time written inside are separate values, and nothing here ties
 * them together.
 */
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
    <shared-home-staffer-badges [userData]="worker" [isDirectHire]="true" [horizontalOnly]="true" />
    <shared-home-staffer-badges class="client-view" [userData]="worker" />
    <shared-signals-indicators [userData]="worker" [showTotalShifts]="true" />
    <app-star-rating [rating]="3.6" [readonly]="true" /> <app-star-rating [rating]="4" label="Rate the app" />
    <app-progress-ring style="width: 160px" [percent]="62" label="Time worked"><h2>04:57:36</h2></app-progress-ring>
    <app-no-context-found
      [noShiftsData]="{ text: 'No shifts', imageUrl: 'assets/images/alarm.png', buttonText: 'See available shifts' }"
    />
  `,
})
export class Pieces {
  readonly worker = worker;
}

/**
 * The failure notice takes its text as content, and the end of a list needs no input. In the list
 * of hired workers the viewer and the one who is hired are the same person, as `userData` and the
 * entry's `staffer` are both `worker`.
 */
@Component({
  imports: [FilledRequestContractorListComponent, ListEndComponent, LoadFailedComponent],
  template: `
    <app-load-failed>The shifts could not be loaded.</app-load-failed>
    <app-list-end />
    <app-filled-request-contractor-list [jobItem]="{ staffersAndShifts: hired }" [userData]="worker" />
  `,
})
export class Lists {
  readonly worker = worker;
  /**
   * A single entry with just the fields given here. `profileImage` is the plain address of the
   * picture, so `url` is taken out of the worker's `profileUrl` object.
   */
  readonly hired = [{ staffer: worker, profileImage: worker.profileUrl.url, isProvinceNY: false }];
}

/**
 * One popup with picture, icon, list, dismiss button and both answers at the same time. It stands
 * directly in the template and isn't opened as an overlay, so a test has nothing to open or
 * dismiss.
 */
@Component({
  imports: [SuccessPopupComponent],
  template: `<shared-success-popup [data]="data" />`,
})
export class Popup {
  readonly data = {
    heading: 'Are you sure you want to clock out?',
    message: 'If you are taking a break you do not have to clock out, this time is included in your shift.',
    btn: 'Yes',
    rejectBtnText: 'No',
    imgURL: 'assets/images/alarm.png',
    iconClass: 'fa fa-exclamation-circle',
    showDismissButton: true,
    list: ['Keep your phone on', 'Wait for the call'],
  };
}

/**
 * Form fields that are empty and in error, filled, or locked. `formControl` connects a field with
 * its value, and `control` hands the same control over a second time. That second binding is made
 * only where the control is `empty`, the one with an error; the filled fields go without it.
 */
@Component({
  imports: [
    CodeBoxesComponent,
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
      [dateConfig]="{ format: 'MM/DD/YYYY', showGoToCurrent: true }"
      [showEditIcon]="true"
      [formControl]="day"
    />
    <app-form-date-picker
      placeholder="End date"
      [dateConfig]="{ format: 'MM/DD/YYYY' }"
      [formControl]="empty"
      [control]="empty"
    />
    <app-searchable-select labelText="Skill" [options]="['cook']" />
    <app-form-circular-checkbox labelText="Days" [options]="days" />
    <app-form-circular-checkbox labelText="Locked days" [options]="days" [disableList]="true" />
    <app-form-checkbox [options]="[{ label: 'Training Shift' }]" />
    <app-form-radio-buttons labelText="Ends" [options]="[{ label: 'Never', value: 1 }]" />
    <app-form-textarea labelText="Disclaimer" [rows]="2" [formControl]="filled" />
    <app-code-boxes [digitsOnly]="true" />
    <app-form-submit-button labelText="Send" />
  `,
})
export class Form {
  /**
   * One control behind the title, the time and the end date. Validity belongs to the control, so a
   * value entered in one of them ends the required error for all three.
   */
  readonly empty = leftEmpty();
  /**
   * Shared by the rate, the locked list and the disclaimer, which therefore start with the same
   * text.
   */
  readonly filled = new FormControl('1');
  /**
   * Written in the MM/DD/YYYY that the picker's `dateConfig` asks for, here March 14, 2027. If the
   * format there changes, this text has to follow.
   */
  readonly day = new FormControl('03/14/2027');
  /**
   * Monday starts checked and Tuesday doesn't, so one group shows both looks. The open and the
   * locked group get this same array and not copies, so an option changed in place by one would be
   * changed for the other too.
   */
  readonly days = [
    { label: 'M', value: 'Monday', checked: true },
    { label: 'T', value: 'Tuesday' },
  ];
}

/**
 * Makes a required control that is both invalid and touched, the state of a field that someone
 * left blank. Each call gives a new control, so the one in Form and the one in Addresses don't
 * influence each other.
 */
function leftEmpty(): FormControl {
  // The empty text fails Validators.required at once, so the control has a `required` error before
  // anyone types.
  const control = new FormControl('', (empty) => Validators.required(empty));
  // A new control is untouched however invalid it is, and form fields commonly hold their message
  // back until they are touched. Nobody has visited this one, so it is marked by hand.
  control.markAsTouched();
  return control;
}

/**
 * Pickers with short lists written straight into the template, so the class needs no fields. The
 * searchable modal stands in the page with no modal around it, and its column layout and height of
 * 360px come from the style given here. In the experience picker `activated: 2` matches the `name`
 * of the single option and not its value "2 months".
 */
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
export class Pickers {}

/**
 * Maps and address fields. The autocomplete field appears three times: filled, blank, and touched
 * with an error passed in as plain data, which needs no form behind it. The street field is bound
 * to a signal form, whereas the patient select belongs to a reactive form group, so both kinds of
 * form are at work in one template.
 */
@Component({
  imports: [
    AddressMapComponent,
    AddressMapV2Component,
    FormGooglePlacesInputComponent,
    FormSelectComponent,
    PlacesAutocompleteComponent,
    ReactiveFormsModule,
  ],
  template: `
    <shared-address-map [address]="{ street: '100 Kettle Street, Toronto' }" />
    <shared-address-map-v2 [value]="careCourt" />
    <app-places-autocomplete placeholder="Address*" [value]="careCourt" />
    <app-places-autocomplete class="reusable-form" placeholder="" />
    <app-places-autocomplete touched [errors]="[{ kind: 'required', message: 'This field is required' }]" />
    <app-form-google-places-input labelText="Street" [field]="street" />
    <form [formGroup]="form">
      <app-form-select
        labelText="Patient Id"
        icon="fa fa-plus"
        placeholder="Select Patient"
        name="patient"
        formControlName="patient"
        [options]="['P-104']"
      />
    </form>
  `,
})
export class Addresses {
  /**
   * The key `patient` must equal the `formControlName` in the template, or Angular finds no
   * control for the select. The control comes from leftEmpty(), so the select starts touched and
   * invalid.
   */
  readonly form = new FormGroup({ patient: leftEmpty() });
  /**
   * Has to stay above `street`, which reads it: fields are initialized from top to bottom, and the
   * other way round the signal would begin with undefined. The longitude is negative because
   * Ottawa lies west of Greenwich.
   */
  readonly careCourt = addressEntry({ street: '7 Care Court, Ottawa', latitude: 45.4, longitude: -75.7 });
  /**
   * form() needs an injection context, which a field initializer has. Its model is the signal made
   * here, so edits go there, and `careCourt`, which the map and the first autocomplete field also
   * show, stays as it is.
   */
  readonly street = form(signal(this.careCourt));
}

/**
 * Pieces for pictures, documents and copying. The picture chooser is shown for a worker and for a
 * business. The video player, PDF viewer and phone popover get no inputs, so they have to render
 * without any data. The expiry date appears with a user whose only reference is blank and again
 * with no user at all. The copy popover is opened by its input, so no click is needed.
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
export class Pictures {}

/**
 * Popup contents and notices, drawn in place without an overlay. The twenty jobs are one and the
 * same object, since fill() repeats the reference and doesn't copy; a change to one would change
 * them all. They hold just a type and a start time, and the cast lets them pass as full entries,
 * so a component that comes to read another field will find it undefined here.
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
export class Popups {
  /** Enough to scroll. */
  readonly jobs = Array(20).fill({ type: 'staffer', shiftStartTime: 1_800_000_000 }) as StatPayShift[];
  /**
   * The single list point has a head and nothing else, so the popup is shown with the least that a
   * point can hold here.
   */
  readonly help = { heading: 'Photo', btnText: 'Got it', certificate: true, listPoints: [{ head: 'Front' }] };
}
