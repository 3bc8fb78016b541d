/*
 * Lets a business edit one posted shift, or all shifts of a group at once, and send the changes to
 * the server. The shift comes in through the shared service each time the page is shown, and is
 * kept twice: as the server's state, which a save moves on, and as the copy that fills the form.
 * Saving first asks and checks, then sends only the differences, then takes the edit over as the
 * new state and offers to rebroadcast. New addresses go through a form of their own, and every
 * change of address has to keep the shift's starting hour.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormField, form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address } from '@app/records/users/user-record';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { shownFault } from '@app/ui/forms/shown-fault';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { Questions } from '@app/ui/page/questions';
import { whileShown } from '@app/ui/page/while-shown';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { addressEntry, addressOf } from '@app/ui/places/address-entry';
import { addressRule, postalCodeRule } from '@app/ui/places/address-rule';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { isSame } from '@app/core/server/merged';
import { shiftClock, zoneOfAddress } from '@app/core/places/clocks';
import { type Zone, formatTime } from '@app/core/time/time';
import { dollars } from '@app/core/money/money';
import { BusinessFrameComponent } from '../../business-frame-component';
import { DataSharingService } from '../../data-sharing-service';
import { ShiftTasksComponent } from '../../requests/home-care/shift-tasks-component';
import { NotesBoxComponent } from '../broadcast-card/notes-box-component';
import { withAddress } from '../company-addresses';
import { OPEN_REQUESTS } from '../posting-messages';
import { PostingSetupService } from '../posting-setup-service';
import { isAmount, isCount, NO_AMOUNT, NO_COUNT } from '../rate-options';
import {
  type EditedShift,
  editOf,
  lowestRate,
  patientOf,
  shiftEditRequest,
  withEdit,
  tasksRequest,
} from './shift-edit';
import { PresentRequests } from '../../requests/present-requests';
import { meansRate } from '../../requests/request-questions';

/** Changes a posted shift or a whole group, but not its times. */
@Component({
  selector: 'app-edit-shift',
  imports: [
    BusinessFrameComponent,
    DropDownComponent,
    FormField,
    IonButton,
    NotesBoxComponent,
    PlacesAutocompleteComponent,
    ShiftTasksComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './edit-shift-page.html',
  styleUrl: '../../shift-editor.scss',
})
export class EditShiftPage {
  private readonly shared = inject(DataSharingService);
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(CompanyDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  private readonly present = inject(PresentRequests);
  private readonly check = new FormCheck();

  /** What the server has. The page stays open after a save, and the next one builds on it. */
  private readonly saved = signal<EditedShift | undefined>(undefined);

  protected readonly business = inject(PostingSetupService);
  /**
   * The choices "0" to "10", as texts because the edit holds the travel time as a text.
   */
  protected readonly hours = Array.from({ length: 11 }, (_, hours) => String(hours));
  /** A new copy for each shift that is opened, which fills the form anew. */
  protected readonly item = signal<EditedShift | undefined>(undefined);
  /**
   * Filled again only when another copy is put into the item. A save leaves the item alone, so
   * what was typed while it ran isn't overwritten.
   */
  private readonly typed = linkedSignal(() => editOf(this.item()));
  /**
   * The form writes straight into the typed edit, which is why saving can read that signal without
   * asking the form.
   */
  protected readonly fields = form(this.typed, ({ vacancies, rate }) => {
    validate(vacancies, ({ value }) => (isCount(value()) ? null : { kind: 'count', message: NO_COUNT }));
    validate(rate, ({ value }) => (isAmount(value()) ? null : { kind: 'amount', message: NO_AMOUNT }));
  });
  protected readonly shownFault = shownFault;
  protected readonly noCount = NO_COUNT;
  protected readonly noAmount = NO_AMOUNT;
  /** The shift's own comes first, so that a tap on another can be taken back. */
  protected readonly addresses = computed(() => {
    const own = this.saved()?.companyAddress;
    // The shift's own address is often one of the business's too. Leaving out the same street
    // keeps it from being listed twice.
    const others = this.business.addresses().filter(({ street }) => street !== own?.street);
    return withAddress(others, own);
  });
  /**
   * Both this choice and the switch to a new address start over whenever the saved shift changes.
   * After a save at a new address, that address is therefore the shift's own and is the one
   * selected.
   */
  protected readonly selectedCompanyAddress = linkedSignal<Address | undefined>(() => this.saved()?.companyAddress);
  /** Else one of the business's own is meant. */
  protected readonly hasNewAddress = linkedSignal({ source: this.saved, computation: () => false });
  protected readonly newAddress = form(signal(addressEntry()), (address) => {
    addressRule(address, 'Enter the new address');
    postalCodeRule(address);
    // The message depends on the saved shift as well as on the address, so the rule is worked out
    // again when another shift is opened.
    validate(address, ({ value }) => {
      const message = this.clockFault(addressOf(value()));
      return message ? { kind: 'clock', message } : null;
    });
  });
  protected readonly homeCare = computed(() => this.business.user()?.entityId?.homecareClient);
  protected readonly hasTaskBlock = computed(() => {
    const item = this.item();
    // The mark may stand on the shift or on the first job of its group, so both are looked at.
    const isMultiAddress = [item, item?.jobs?.[0]].some((shift) => shift?.isMultiAddressShift);
    return this.homeCare()?.isTrue && patientOf(item) && !isMultiAddress;
  });

  constructor() {
    whileShown(() => {
      // The shared item may be one shift or a list of them. Flattening handles both, and nothing
      // at all gives undefined.
      const opened = [this.shared.jobItem].flat().at(0);
      // Back from another page: what was typed and chosen stays.
      if (opened && opened === this.saved()) return;
      // This must come together with the copy below: the saved object keeps its identity for the
      // comparison above, while the copy is what makes the form fill itself.
      this.saved.set(opened);
      this.item.set(opened && { ...opened });
      this.newAddress().reset(addressEntry());
      // Without a shift there is nothing to edit, for instance after the page was loaded afresh.
      // Replacing the URL keeps the empty page out of the history.
      if (!opened) void this.nav.navigateRoot(OPEN_REQUESTS, { replaceUrl: true });
    });
  }

  protected async save(): Promise<void> {
    // The shift and the edit are read once, before anything is awaited. What is checked, sent and
    // taken over is then the same edit, even if someone types on or opens another shift meanwhile.
    const item = this.saved();
    const edit = this.typed();
    if (!item) return;
    // A group is edited under its group id and a lone shift under its own. The same id later
    // serves for the rebroadcast.
    const groupId = groupIdOf(item);
    const id = groupId ?? (item._id as string);
    // Only a stand-by until the questions below have settled the address; sending and taking over
    // both read it afterwards.
    let address: Address = { street: '' };
    await this.actions.run(`edit-shift:${id}`, {
      ask: async () => {
        // Written as "not at least" so that NaN is refused too; a plain "less than" would let it
        // through.
        if (!(edit.rate >= lowestRate(item)))
          return this.refuse('Sorry', `Minimum allowed rate is ${dollars(lowestRate(item))}`);
        if (!isAmount(edit.rate)) return this.refuse('Error', NO_AMOUNT);
        // For a new address this can wait for a postal code lookup. Either way an empty result
        // means that no address was settled, and the save stops.
        const chosen = this.hasNewAddress() ? await this.addressToAdd() : this.selectedCompanyAddress();
        if (!chosen) return false;
        // The business's stored addresses never pass through the new address form, so the clock
        // rule is applied here to whichever address was chosen.
        if (this.clockFault(chosen)) {
          this.check.showFirstFault();
          return false;
        }
        address = chosen;
        if (!isCount(edit.vacancies)) return this.refuse('Error', NO_COUNT);
        // What a number field can't read never reaches the model, which then still holds an older number.
        if (!this.check.passes(this.fields)) return false;
        // The question about the rate comes after all the checks, so nobody has to confirm an edit
        // that would then be refused.
        return meansRate(this.questions, edit.rate, lowestRate(item));
      },
      // The shift as it is now is fetched only when the tasks were changed, since only they are
      // merged with what others did meanwhile.
      send: async () => {
        const request = {
          ...shiftEditRequest(item, edit, address),
          ...(!isSame(edit.tasks, editOf(item).tasks) && tasksRequest(item, edit, await this.present.find(item))),
        };
        // With no difference left there is nothing to send, and the server isn't called.
        if (!Object.keys(request).length) return;
        await (groupId ? this.jobs.editShiftRecurring(id, request) : this.jobs.editShift(id, request));
      },
      after: () => {
        // Another shift may be on show by now.
        if (item === this.saved()) this.saved.set((this.shared.jobItem = withEdit(item, edit, address)));
      },
      done: () => this.offerRebroadcast(id, groupId ? 'recurring' : 'nonRecurring'),
      failed: { heading: 'Error', imgURL: 'assets/images/profile.png' },
    });
  }

  /**
   * The server keeps the shift's times and its clock: at a new address by another clock it would begin at another hour
   * than agreed.
   */
  protected clockFault(address: Address): string {
    // An unchanged address passes without a look at the clocks. An empty text means no objection.
    const item = this.saved();
    if (!item || isSame(address, item.companyAddress)) return '';
    // The one starting moment is read by both clocks. A start at 09:00 in Toronto reads 06:00 in
    // Vancouver and is refused, while New York also reads 09:00 and passes, though its zone has
    // another name.
    const time = (zone: Zone) => formatTime(item.shiftStartTime, 'HH:mm', zone);
    return time(zoneOfAddress(address)) === time(shiftClock(item).zone)
      ? ''
      : 'This address is in another time zone. Please post a new shift there.';
  }

  /** A postal code that the place didn't bring is looked up: the server may not know it. */
  private async addressToAdd(): Promise<Address | null> {
    // The form's own rules come first, so an incomplete address is never looked up.
    if (!this.check.passes(this.newAddress)) return null;
    const { code } = this.newAddress().value();
    const address = addressOf(this.newAddress().value());
    // The code is still the one that came with the place, so no lookup is needed.
    if (code === address.code) return address;
    try {
      await this.dashboard.getGeocodeFromGoogleApi(code);
      // The lookup's result isn't used; that it succeeded is enough. The typed code then replaces
      // the place's.
      return { ...address, code };
    } catch (error) {
      // An answer from 400 to 499 is taken as a refusal of the code. Anything else, such as a
      // broken connection with status 0, says nothing about the code, so trying again is
      // suggested.
      const isUnknown = error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
      const message = isUnknown
        ? `The postal code ${code} is not known. Please check it.`
        : 'The postal code could not be checked. Please try again.';
      await this.popups.tell('Error', message, 'incomplete');
      return null;
    }
  }

  /**
   * Always resolves to false, so that a check can return it directly and thereby stop the save.
   */
  private async refuse(heading: string, message: string, picture = 'sorry1'): Promise<false> {
    await this.popups.tell(heading, message, picture);
    return false;
  }

  private async offerRebroadcast(id: string, kind: string): Promise<void> {
    const message = 'Do you want to rebroadcast the shift?';
    const answer = await this.questions.ask({ heading: 'Rebroadcast Shift!', message, yes: 'Yes', no: 'No' });
    // Only a clear "no" leaves for the open requests. A question closed without an answer keeps
    // the page open.
    if (answer === 'no') await this.nav.navigateBack(OPEN_REQUESTS);
    if (answer !== 'yes') return;
    await this.actions.run(`rebroadcast:${id}`, {
      send: () => this.jobs.rebroadcastShift(id, { everyone: 'false' }, kind),
      done: {
        heading: 'Success',
        message: 'Shift had been rebroadcasted successfully.',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed: {
        heading: 'Sorry!',
        message: 'We weren’t able to rebroadcast this shift, please try again at a later time.',
      },
    });
  }
}
