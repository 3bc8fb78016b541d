/*
 * A modal for choosing which shifts of a recurrence to cancel and giving a reason. The set of
 * selected ids is the state that the rest derives from: it picks the chosen shifts, and the late
 * fee is worked out from those. The table rows are display texts made from the same shifts in the
 * same order. Pressing the button hands the shifts, fee and reason to the `save` input together
 * with the function that closes the modal.
 */
import { Component, computed, input, signal } from '@angular/core';
import { FormField, form, pattern, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { shiftClock } from '@app/core/places/clocks';
import { thisMinute } from '@app/core/time/this-minute';
import { isRefused } from '@app/ui/forms/shown-fault';
import type { Shift } from '@app/records/shifts/shift';
import { RecurrentShiftListComponent } from '@app/shifts/views/recurrent-shift-list-component';
import { FormTextareaComponent } from '@app/ui/forms/form-textarea-component';
import { FormCheck } from '@app/ui/page/form-check';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '@app/ui/popups/own-modal';
import { lateFee } from '../late-fee';
import type { ChosenShifts, SaveResult } from './editor-messages';

/** The shifts to cancel, if any, and why. */
export interface ShiftsCancellation extends ChosenShifts {
  /**
   * Can be empty when no shift was chosen, as the reason is not checked then.
   */
  cancellationReason: string;
}

@Component({
  selector: 'app-cancel-recurrent-shifts',
  imports: [FormField, FormTextareaComponent, IonButton, ModalHeadComponent, RecurrentShiftListComponent],
  template: `
    <div class="fields in-modal">
      <app-modal-head class="inset" (closed)="close()">
        <h2>Select the recurrences you want to cancel</h2>
      </app-modal-head>
      <p class="secondary" role="status">{{ selectedShifts().size }} shifts selected</p>
      <app-recurrent-shift-list [config]="['Date', 'Start Time', 'End Time', '']" [data]="rows()">
        <ng-template #head let-column>
          @if (column === 'Date') {
            <label class="choice">
              <input
                #all
                type="checkbox"
                aria-label="All shifts"
                [checked]="selectedShifts().size === rows().length"
                (change)="select(all.checked, 0)"
              />
              Date
            </label>
          } @else {
            {{ column }}
          }
        </ng-template>
        <ng-template #cell let-column let-index="index">
          @let row = rows()[index];
          @let isSelected = selectedShifts().has(row['_id']);
          @if (column === 'Date') {
            <label class="choice">
              <input type="checkbox" [checked]="isSelected" (change)="select(!isSelected, index, index + 1)" />
              {{ row['Date'] }}
            </label>
          } @else if (column) {
            {{ row[column] }}
          } @else {
            <button type="button" class="link" (click)="select(!isSelected, index)">
              {{ isSelected ? 'Deselect all from here' : 'Select all from here' }}
            </button>
          }
        </ng-template>
      </app-recurrent-shift-list>
      <div>
        <app-form-textarea placeholder="Please provide a cancellation reason" [rows]="3" [formField]="reason" />
        @if (isRefused(reason)) {
          <p class="field-error">Please provide a cancellation reason</p>
        }
      </div>
      @if (fee()) {
        <p role="status">
          <b>{{ fee() }}</b>
        </p>
      }
      <div class="actions">
        <ion-button color="danger" (click)="onCancelShifts()">Cancel Shifts</ion-button>
      </div>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
  styles: `
    .link {
      font-size: 12px;
      line-height: 16px;
      text-align: start;
      overflow-wrap: normal;
    }
    .choice {
      gap: 8px;
    }
    @media (max-width: 374px) {
      .choice {
        gap: 4px;
      }
    }
  `,
})
export class CancelRecurrentShiftsComponent {
  readonly shifts = input.required<readonly Shift[]>();
  readonly save = input.required<SaveResult<ShiftsCancellation>>();

  private readonly check = new FormCheck();

  /**
   * The template can reach only members of the class, so the imported function is made one.
   */
  protected readonly isRefused = isRefused;
  protected readonly close = ownModal();
  protected readonly selectedShifts = signal<ReadonlySet<string>>(new Set());
  /**
   * Filtering the shifts, and not mapping the ids, keeps the shifts' own order whatever order they
   * were ticked in, and skips ids that are not among them.
   */
  private readonly chosen = computed(() => this.shifts().filter(({ _id }) => this.selectedShifts().has(_id)));
  protected readonly fee = computed(() => lateFee('deleting', this.chosen(), thisMinute()));
  /**
   * Two rules are needed: `required` refuses an empty text, and the pattern refuses one of blanks
   * only, such as three spaces, by asking for at least one character that is not white space.
   */
  protected readonly reason = form(signal(''), (reason) => {
    required(reason);
    pattern(reason, /\S/u);
  });
  /**
   * Row n must stay shift n: the template takes a row by its index and passes that index to
   * `select`, which applies it to the shifts.
   */
  protected readonly rows = computed(() =>
    this.shifts().map((shift): Record<string, string> => {
      const { start, end } = shiftClock(shift);
      // The keys are the column names given to the list in the template, so renaming one means
      // renaming both. `_id` has no column and serves to look up the selection.
      return { _id: shift._id, Date: start('DD MMM'), 'Start Time': start('hh:mm A'), 'End Time': end('hh:mm A') };
    }),
  );

  /**
   * Selects or deselects the shifts from index `from` up to but not including `until`, or to the
   * end without it. With five shifts, (true, 2, 3) adds only the third, (true, 2) adds the third
   * to the fifth, and (false, 0) clears them all.
   */
  protected select(isSelected: boolean, from: number, until?: number): void {
    // A copy, because a signal compares by identity: changing the present set and setting it again
    // would update nothing.
    const selected = new Set(this.selectedShifts());
    for (const { _id } of this.shifts().slice(from, until)) {
      if (isSelected) selected.add(_id);
      else selected.delete(_id);
    }
    this.selectedShifts.set(selected);
  }

  protected onCancelShifts(): void {
    const shifts = this.chosen();
    // The reason is demanded only when shifts are chosen. With none, `save` is still called, with
    // an empty list, so the caller must handle that.
    if (shifts.length && !this.check.passes(this.reason)) return;
    void this.save()({ shifts, fee: this.fee(), cancellationReason: this.reason().value() }, this.close);
  }
}
