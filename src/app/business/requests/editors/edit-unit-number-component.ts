/*
 * Shows one drop-down per shift of a request and sends the chosen units to the server itself,
 * unlike an editor that leaves the sending to its save input. Choices collect in picked until Save
 * turns them into a payload. After sending, save receives that payload together with the close
 * function, so the list can be updated before the modal goes away. Without any unit numbers there
 * is only a hint and a Cancel button.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { shiftClock } from '@app/core/places/clocks';
import type { UnitNumberChange } from '@app/records/requests/shift-requests';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import type { SavedUnitNumbers } from '@app/shifts/rules/posting-rules';
import { ActionRunner } from '@app/ui/page/action-runner';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { ownModal } from '@app/ui/popups/own-modal';
import { NOT_UPDATED, updated, type SaveResult } from './editor-messages';

/** A unit for each shift of a request. It stays open until the server has them. */
@Component({
  selector: 'app-edit-unit-number',
  imports: [DropDownComponent, IonButton, TranslatePipe],
  template: `
    <div class="fields in-modal">
      <h2>{{ action() }} Unit Number</h2>
      @if (unitNumbers().length) {
        <div class="side-by-side secondary titles"><span>Shift</span><span>Unit Number</span></div>
      } @else {
        <p>Your business has no unit numbers yet.</p>
      }
      @for (shift of unitNumbers().length ? jobItem() : []; track shift._id) {
        <div class="side-by-side">
          <p>
            <strong>{{ 'SKILLS.' + shift.skill | translate }}</strong><br />{{ timesOf(shift) }}
          </p>
          <app-drop-down [name]="'Unit Number, ' + timesOf(shift)" (chosen)="picked.set(shift._id, $event)">
            <option value="" disabled [selected]="!unitNumbers().includes(shift.unitNumber ?? '')">
              {{ (shiftUnitNumber() ? 'OPEN_REQUESTS.Edit Unit Number' : 'OPEN_REQUESTS.Add Unit Number') | translate }}
            </option>
            @for (unit of unitNumbers(); track $index) {
              <option [value]="unit" [selected]="unit === shift.unitNumber">{{ unit }}</option>
            }
          </app-drop-down>
        </div>
      }
      <div class="actions">
        <ion-button fill="outline" (click)="closeModal()">Cancel</ion-button>
        @if (unitNumbers().length) {
          <ion-button (click)="handleSaveUnitNumber()">Save</ion-button>
        }
      </div>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
  styles: `
    /* The second column shows "Edit Unit Number" whole. */
    .side-by-side {
      grid-template-columns: minmax(0, 1fr) 192px;
    }
    @media (max-width: 443px) {
      .side-by-side {
        grid-template-columns: minmax(0, 1fr);
        gap: 4px;
      }
      .titles {
        display: none;
      }
    }
  `,
})
export class EditUnitNumberComponent {
  readonly jobItem = input.required<readonly Shift[]>();
  readonly unitNumbers = input.required<readonly string[]>();
  /**
   * Affects only the wording of the disabled first option: "Edit Unit Number" if it has a value,
   * "Add Unit Number" if it is empty. The selected unit of a row comes from the shift.
   */
  readonly shiftUnitNumber = input('');
  readonly action = input.required<'Add' | 'Edit'>();
  readonly save = input.required<SaveResult<SavedUnitNumbers>>();
  /**
   * The input holds a function, so reading it with this.reloadList() yields that function and
   * doesn't reload yet. handleSaveUnitNumber passes it on as the reload of its action.
   */
  readonly reloadList = input.required<() => Promise<void>>();

  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);

  protected readonly closeModal = ownModal();
  /** By shift id. */
  protected readonly picked = new Map<string, string>();

  /**
   * The end is given as a clock time only, even if it lies on the next day. The text also goes
   * into the name of the row's drop-down, which tells the drop-downs of several shifts apart.
   */
  protected timesOf(shift: Shift): string {
    const { start, end } = shiftClock(shift);
    return `${start('MMM DD/YY, hh:mma')} - ${end('hh:mma')}`;
  }

  protected async handleSaveUnitNumber(): Promise<void> {
    // Only shifts with a choice are sent: if one of three drop-downs was used, the payload has one
    // entry. flatMap drops the others by returning an empty list for them.
    const payload = this.jobItem().flatMap(({ _id: jobId }): UnitNumberChange[] => {
      const unitNumber = this.picked.get(jobId);
      return unitNumber ? [{ isChanged: true, unitNumber, jobId }] : [];
    });
    // With nothing chosen there is nothing to send, so the modal just closes, without a message.
    if (!payload.length) return void this.closeModal();
    await this.actions.run('save-units', {
      send: () => this.jobs.editShiftUnitNumber(payload),
      // The modal is closed by the receiver of the payload, through the function passed here. A
      // receiver that doesn't call it leaves the modal open.
      after: () => this.save()({ payload }, this.closeModal),
      done: updated('unit number'),
      reload: this.reloadList(),
      failed: NOT_UPDATED,
    });
  }
}
