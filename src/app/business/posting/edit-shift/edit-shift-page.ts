import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormField, form, min } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { logError } from '@app/core/errors/log-error';
import type { Address } from '@app/records/users/user-record';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { whileShown } from '@app/ui/page/while-shown';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../../business-frame-component';
import { DataSharingService } from '../../data-sharing-service';
import { ShiftTasksComponent } from '../../requests/home-care/shift-tasks-component';
import { NotesBoxComponent } from '../broadcast-card/notes-box-component';
import { OPEN_REQUESTS } from '../posting-messages';
import { PostingSetupService } from '../posting-setup-service';
import { type EditedShift, editOf, lowestRate, shiftEditRequest, withEdit } from './shift-edit';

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
  private readonly streetField = viewChild(PlacesAutocompleteComponent);

  /** What the server has. The page stays open after a save, and the next one builds on it. */
  private saved: EditedShift | undefined;

  protected readonly business = inject(PostingSetupService);
  protected readonly hours = Array.from({ length: 11 }, (_, hours) => String(hours));
  /** A new copy at each entry, which fills the form anew. */
  protected readonly item = signal<EditedShift | undefined>(undefined);
  private readonly typed = linkedSignal(() => editOf(this.item()));
  protected readonly fields = form(this.typed, ({ vacancies, rate }) => {
    min(vacancies, 1);
    min(rate, 1);
  });
  protected readonly selectedCompanyAddress = linkedSignal<Address | undefined>(() => this.item()?.companyAddress);
  /** Null while one of the business's own addresses is meant. */
  protected readonly newAddress = signal<{ street?: string; postalCode?: string } | null>(null);
  protected readonly homeCare = computed(() => this.business.user()?.entityId?.homecareClient);
  protected readonly hasTaskBlock = computed(() => {
    const shifts = [this.item(), this.item()?.jobs?.[0]];
    return (
      this.homeCare()?.isTrue &&
      shifts.some((shift) => shift?.homecareShift?.isTrue) &&
      !shifts.some((shift) => shift?.isMultiAddressShift)
    );
  });

  constructor() {
    whileShown(() => {
      this.saved = [this.shared.jobItem].flat().at(0);
      this.item.set(this.saved && { ...this.saved });
      this.newAddress.set(null);
      if (!this.saved) void this.nav.navigateRoot(OPEN_REQUESTS, { replaceUrl: true });
    });
  }

  protected changeNewAddress(change: { street?: string; postalCode?: string }): void {
    this.newAddress.update((address) => ({ ...address, ...change }));
  }

  protected async save(): Promise<void> {
    const [item, edit] = [this.saved, this.typed()];
    if (!item) return;
    const groupId = groupIdOf(item);
    const id = groupId ?? (item._id as string);
    let address: Address = { street: '' };
    await this.actions.run(`edit-shift:${id}`, {
      ask: async () => {
        if (!(edit.rate >= lowestRate(item)))
          return this.refuse('Sorry', `Minimum allowed rate is $${lowestRate(item)}`);
        address = (await this.addressToUse()) ?? address;
        if (!address.street) return this.refuse('Error', 'Enter the new Address and Postal Code', 'incomplete');
        return edit.vacancies >= 1 || this.refuse('Error', 'Enter valid number of vacancies');
      },
      send: async () => {
        const request = shiftEditRequest(item, edit, address, Boolean(this.homeCare()?.isTrue));
        await (groupId ? this.jobs.editShiftRecurring(id, request) : this.jobs.editShift(id, request));
        return request;
      },
      after: (request) => {
        // Another shift may be on show by now.
        if (item === this.saved) this.saved = this.shared.jobItem = withEdit(item, request, address);
      },
      done: () => this.offerRebroadcast(id, groupId ? 'recurring' : 'nonRecurring'),
      failed: { heading: 'Error', imgURL: 'assets/images/profile.png' },
    });
  }

  private async addressToUse(): Promise<Address | undefined> {
    const typed = this.newAddress();
    if (!typed) return this.selectedCompanyAddress();
    if (!typed.postalCode || !typed.street || this.streetField()?.text() !== typed.street) return undefined;
    const place = await this.dashboard.getGeocodeFromGoogleApi(typed.postalCode).catch(logError);
    if (!place) return undefined;
    const { postalCode: code, latitude, longitude } = place;
    return { code, latitude, longitude, city: this.business.user()?.address?.city, street: typed.street };
  }

  private async refuse(heading: string, message: string, picture = 'sorry1'): Promise<false> {
    await this.popups.tell(heading, message, picture);
    return false;
  }

  private async offerRebroadcast(id: string, kind: string): Promise<void> {
    const message = 'Do you want to rebroadcast the shift?';
    const answer = await this.questions.ask({ heading: 'Rebroadcast Shift!', message, yes: 'Yes', no: 'No' });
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
