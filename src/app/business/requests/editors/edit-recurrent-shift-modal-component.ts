/*
 * A modal that edits either a whole recurrence or some of its shifts, with a toggle deciding which
 * of two child forms is rendered. Saving goes by whichever child exists. A whole recurrence is
 * handed to `save` as soon as its form passes; changed shifts take two presses, the first
 * switching to a question with the late fee and the second handing them over. In both cases the
 * caller gets a `payload` function to call with the present records, and the function that closes
 * the modal.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { shiftClock } from '@app/core/places/clocks';
import { thisMinute } from '@app/core/time/this-minute';
import type { RecurrentShiftTemplateEdit, RecurringShiftsBulkEdit } from '@app/records/requests/posting-requests';
import type { ShiftRequestItem, Shift, RecurrentShiftTemplate } from '@app/records/shifts/shift';
import { FormCheck } from '@app/ui/page/form-check';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { ownModal } from '@app/ui/popups/own-modal';
import { lateFee } from '../late-fee';
import { EditRecurrentFullRecurrenceComponent } from './edit-recurrent-full-recurrence-component';
import { EditRecurrentSpecificShiftsComponent } from './edit-recurrent-specific-shifts-component';
import { type ChosenShifts, INCOMPLETE, type SaveResult } from './editor-messages';

/** A whole recurrence; still to be confirmed, by its first dates. `payload` goes by what it is now. */
export interface TemplateEdit {
  isFullRecurrence: true;
  dates: string[];
  payload: (now: RecurrentShiftTemplate) => RecurrentShiftTemplateEdit;
}

/** Confirmed in the modal. */
export interface ShiftsEdit extends ChosenShifts {
  isFullRecurrence: false;
  payload: (now: readonly Shift[]) => RecurringShiftsBulkEdit;
}

/**
 * Test `isFullRecurrence` to tell the two apart: true comes with the first dates, false with the
 * chosen shifts and their fee, and each `payload` takes a different argument.
 */
export type RecurrenceEdit = TemplateEdit | ShiftsEdit;

@Component({
  selector: 'app-edit-recurrent-shift-modal',
  imports: [
    EditRecurrentFullRecurrenceComponent,
    EditRecurrentSpecificShiftsComponent,
    IonButton,
    SharedToggleBarComponent,
  ],
  template: `
    <div class="fields in-modal">
      <h2 aria-live="polite">{{ submitView() ? 'Are you sure you want to save the changes?' : 'Edit recurrence' }}</h2>
      @if (!submitView()) {
        <app-shared-toggle-bar [data]="views" (toggleBar)="onRecurrentToggleChange($event === true)" />
      }
      @if (toggleView()) {
        <app-edit-recurrent-specific-shifts [shifts]="shifts()" [timeZone]="timeZone()" [submitView]="submitView()" />
      } @else if (jobItem().recurrentShiftTemplateId; as template) {
        <app-edit-recurrent-full-recurrence class="fields" [template]="template" [timeZone]="timeZone()" />
      }
      @if (submitView() && fee()) {
        <p role="status">
          <b>{{ fee() }}</b>
        </p>
      }
      @if (unChangeView()) {
        <p class="field-error" role="alert">No changes has been made yet</p>
      }
      <div class="actions">
        <ion-button fill="outline" (click)="tap($event) && dismiss()">{{
          submitView() ? 'Discard' : 'Go back'
        }}</ion-button>
        <ion-button (click)="tap($event) && onSave()">{{ submitView() ? 'Yes, proceed' : 'Save' }}</ion-button>
      </div>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
})
export class EditRecurrentShiftModalComponent {
  readonly jobItem = input.required<ShiftRequestItem>();
  readonly save = input.required<SaveResult<RecurrenceEdit>>();

  private readonly popups = inject(PopupService);
  private readonly check = new FormCheck();
  /**
   * Undefined while its branch of the template is not rendered. The branches exclude each other,
   * so at most one of the two children is there.
   */
  private readonly full = viewChild(EditRecurrentFullRecurrenceComponent);
  private readonly specific = viewChild(EditRecurrentSpecificShiftsComponent);

  protected readonly dismiss = ownModal();
  protected readonly views = { leftText: 'Change full recurrence', rightText: 'Change specific shifts' };
  protected readonly toggleView = signal(false);
  /**
   * Nothing sets this back to false. While it is true the toggle bar is hidden, and the outlined
   * button discards the edit by closing the modal.
   */
  protected readonly submitView = signal(false);
  protected readonly unChangeView = signal(false);
  protected readonly shifts = computed(() => this.jobItem().jobs ?? []);
  /**
   * Taken from the first shift, or from the job item itself when it has no shifts.
   */
  protected readonly timeZone = computed(() => shiftClock(this.shifts()[0] ?? this.jobItem()).zone);

  /**
   * The child reports changed rows; they are matched by `_id` to the full shifts, which the fee
   * and the caller need. Without that child the list is empty.
   */
  private readonly changedShifts = computed(() => {
    const changed = this.specific()?.changes() ?? [];
    return this.shifts().filter(({ _id }) => changed.some((row) => row._id === _id));
  });
  protected readonly fee = computed(() => lateFee('editing', this.changedShifts(), thisMinute()));

  /** "Yes, proceed" takes the place of "Save": the second half of a double tap must not press it. */
  protected tap({ detail }: MouseEvent): boolean {
    // For a click, `detail` is the number of clicks in a row: 1 passes and the second of a double
    // click, 2, does not. A press from the keyboard has 0 and passes.
    return detail < 2;
  }

  protected onRecurrentToggleChange(showsShifts: boolean): void {
    this.toggleView.set(showsShifts);
    // The message is about the shifts form, so it must not stay when the view changes.
    this.unChangeView.set(false);
  }

  protected async onSave(): Promise<void> {
    const full = this.full();
    const specific = this.specific();
    if (full) await this.saveRecurrence(full);
    else if (specific) await this.saveShifts(specific);
  }

  private async saveRecurrence(full: EditRecurrentFullRecurrenceComponent): Promise<void> {
    // The popup only informs and is awaited first; it is the check on the next line that ends the
    // save.
    if (full.fields().invalid()) await this.popups.showModal(INCOMPLETE);
    if (!this.check.passes(full.fields)) return;
    // Wrapped in a function so that the method keeps its `this`, and so that the merge waits until
    // the caller has the present template.
    const payload = (now: RecurrentShiftTemplate) => full.payload(now);
    await this.save()({ isFullRecurrence: true, dates: full.dates(), payload }, this.dismiss);
  }

  private async saveShifts(specific: EditRecurrentSpecificShiftsComponent): Promise<void> {
    const jobs = specific.changes();
    // Set on each press, so the message goes away once there is a change to save.
    this.unChangeView.set(!jobs.length);
    if (!jobs.length) return this.check.showFirstFault();
    // One press takes one branch: invalid rows show the popup and go no further, the first valid
    // press asks for confirmation, and only a press made after that saves.
    if (specific.rows().invalid()) await this.popups.showModal(INCOMPLETE);
    else if (!this.submitView()) this.submitView.set(true);
    else {
      const payload = (now: readonly Shift[]) => specific.payload(now);
      // The fee is worked out from these same changed shifts, so the two always belong together.
      const chosen = { shifts: this.changedShifts(), fee: this.fee() };
      await this.save()({ isFullRecurrence: false, ...chosen, payload }, this.dismiss);
    }
  }
}
