/*
 * Leads a business through three form steps and then asks for the e-mailed code. `nextStep` checks
 * the current form, and the first two steps also ask the server whether the company name or the
 * e-mail is still free before `show` moves on. The third opens the code popup, whose callback
 * emits the answers of all three forms together with the code. The parent gets nothing before
 * that, so the three forms must keep their values while the user moves between steps.
 */
import { Component, type ElementRef, computed, inject, output, signal, viewChild } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { serverErrorText } from '@app/core/errors/error-text';
import type { BusinessSignupCredentials } from '@app/records/requests/user-requests';
import { UserType } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { VerifyEmailPopupComponent } from '@app/session/verify-email/verify-email-popup-component';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { PhoneTemplatePopoverComponent } from '@app/ui/pickers/phone-template-popover-component';
import { addressToSend } from '@app/ui/places/address-entry';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { CODE_POPUP } from '../../step-basics';
import { venueTypes } from '../sign-up-rules';
import {
  accountInformationForm,
  additionalInformationForm,
  basicInformationForm,
  plainEmail,
  refusalOf,
} from './company-information-forms';

/**
 * The omitted keys are not the user's to answer; `CompanyInformationPage` adds them before it
 * dispatches.
 */
export type CompanyInformation = Omit<
  BusinessSignupCredentials,
  'type' | 'currentNavStep' | 'policyVersion' | 'contractVersion' | 'contractSignedLanguage'
>;

const STEP = 'business-sign-up-step';

/** The three steps of a business's sign-up and the code from the e-mail. */
@Component({
  selector: 'app-company-information-form',
  imports: [
    FormErrorsComponent,
    FormField,
    IonButton,
    PhoneFieldComponent,
    PlacesAutocompleteComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  providers: [PopoverController],
  templateUrl: './company-information-form-component.html',
  styleUrl: '../step-page.scss',
  styles: `
    :host {
      display: contents;
    }
    h2 {
      outline: none;
    }
  `,
})
export class CompanyInformationFormComponent {
  readonly formSubmitted = output<CompanyInformation>();

  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly popovers = inject(PopoverController);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  private readonly check = new FormCheck();
  private readonly stepHeading = viewChild.required<ElementRef<HTMLElement>>('stepHeading');

  protected readonly headings = ['basic-info', 'account-info', 'additional-info'];
  /**
   * Counts from 1 to 3. `nextStep` treats whatever is neither 1 nor 2 as the last step, so a
   * further step needs a branch of its own there.
   */
  protected readonly step = signal(1);
  protected readonly companyInformationForm1 = basicInformationForm();
  protected readonly companyInformationForm2 = accountInformationForm();
  protected readonly companyInformationForm3 = additionalInformationForm();
  protected readonly companyTypes = [...venueTypes.keys()];
  /**
   * Follows the company type chosen in the third form, and is undefined while that value is no key
   * of the map.
   */
  protected readonly venueTypes = computed(() => venueTypes.get(this.companyInformationForm3.companyType().value()));

  protected nextStep(): Promise<boolean> {
    if (this.step() === 1) {
      const { companyName } = this.companyInformationForm1().value();
      return this.leave(this.companyInformationForm1, () => this.users.ensureCompanyNameNotExists(companyName));
    }
    if (this.step() === 2) {
      const email = this.email();
      return this.leave(this.companyInformationForm2, () => this.users.ensureEmailNotExists(email, UserType.EMPLOYER));
    }
    // The last step has no `done`: the counter stays at 3 and the popup takes over.
    const ask = () => this.passes(this.companyInformationForm3);
    return this.actions.run(STEP, { ask, send: () => this.launchVerifyEmailPopup(), overlay: false });
  }

  /**
   * Going back checks nothing and clears no form. From step 1 it leaves for the choice of
   * onboarding type.
   */
  protected stepBack(): void {
    if (this.step() === 1) void this.nav.navigateBack('/auth/onboarding-type');
    else this.show(this.step() - 1);
  }

  protected async presentPhoneTemplate(event: Event): Promise<void> {
    const hint = { component: PhoneTemplatePopoverComponent, event, translucent: true, cssClass: 'my-custom-class' };
    // Creating the popover takes time, so it runs under a `RunOnce` key together with its
    // presentation.
    await this.runOnce.run('phone-template', async () => (await this.popovers.create(hint)).present());
  }

  /**
   * Checks the form through `ask`, sends the server check, and shows the next step when that
   * succeeds. A refusal or an unclear outcome shows the server's error text and leaves the step as
   * it is.
   */
  private leave<T>(form: FieldTree<T>, ensureFree: () => Promise<unknown>): Promise<boolean> {
    // Worked out before the request, so the target stays fixed while the answer is awaited:
    // leaving step 1 leads to 2.
    const next = this.step() + 1;
    const tell = (error: unknown) => this.popups.showPopup('Error', serverErrorText(error));
    const ask = () => this.passes(form);
    return this.actions.run(STEP, { ask, send: ensureFree, done: () => this.show(next), failed: tell, unknown: tell });
  }

  private async passes<T>(form: FieldTree<T>): Promise<boolean> {
    // The alert is extra: the answer to the caller comes from `FormCheck` below, for valid and
    // invalid forms alike.
    if (form().invalid()) await this.popups.showPopup('Error', refusalOf(form().errorSummary()));
    return this.check.passes(form);
  }

  private show(step: number): void {
    this.step.set(step);
    // Moves keyboard and screen reader focus to the heading, since the step changes without a page
    // navigation that would do so.
    this.stepHeading().nativeElement.focus();
  }

  /**
   * The same normalised address serves the availability check, the popup and the emitted record,
   * so the three can't differ in case or outer blanks.
   */
  private email(): string {
    return plainEmail(this.companyInformationForm2.email().value());
  }

  private launchVerifyEmailPopup(): Promise<unknown> {
    // The address entry is taken out of the spread because the record carries it in another shape:
    // a street to send and the text as `formattedAddress`.
    const { address, ...basic } = this.companyInformationForm1().value();
    const email = this.email();
    const record = {
      ...basic,
      address: { street: addressToSend(address).street },
      formattedAddress: address.text,
      ...this.companyInformationForm2().value(),
      email,
      ...this.companyInformationForm3().value(),
    };
    // Called by the popup with the code. The record was built when the popup opened, so it holds
    // the answers as they stood then.
    const doSignupWithOtp = (code: string) => this.formSubmitted.emit({ ...record, code });
    return this.popups.open({
      id: CODE_POPUP,
      label: 'Verify your e-mail',
      component: VerifyEmailPopupComponent,
      componentProps: { email, allowClose: true, doSignupWithOtp },
    });
  }
}
