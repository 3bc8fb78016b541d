/*
 * A modal that lists a group's coming shifts, under a heading for either a change or an extension.
 * `rows` fetches the shifts and turns each into plain texts with `rowOf`, while the template shows
 * the state of loading and then the list. `COLUMNS` ties the two ends together: its names are both
 * the list's columns and the keys of each row.
 */
import { Component, inject, input } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { shiftClock } from '@app/core/places/clocks';
import { ownModal } from '@app/ui/popups/own-modal';
import type { GroupShift } from '@app/records/requests/shift-requests';
import { JobService } from '@app/shifts/calls/job-service';
import { RecurrentShiftListComponent } from '@app/shifts/views/recurrent-shift-list-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';

/**
 * `as const` keeps the exact names, so `rowOf` must give a text for each of them; a column added
 * here alone doesn't compile.
 */
const COLUMNS = ['Date', 'Start Time', 'End Time', 'Unpaid Break', 'Transit Allowance'] as const;

function rowOf(shift: GroupShift): Record<(typeof COLUMNS)[number], string> {
  // Each shift gets a clock of its own, so a row doesn't borrow the time zone of another.
  const { start, end } = shiftClock(shift);
  return {
    Date: start('DD MMM, YYYY'),
    'Start Time': start('hh:mm A'),
    'End Time': end('hh:mm A'),
    'Unpaid Break': shift.break?.unpaid ?? 'No break',
    'Transit Allowance': String(shift.travelTime || 0),
  };
}

/** The coming shifts of a group that its business has changed or extended. */
@Component({
  selector: 'app-contractor-shift-modified',
  imports: [LoadStateComponent, ModalHeadComponent, RecurrentShiftListComponent, ScrollAreaDirective],
  template: `
    <app-modal-head (closed)="close()">
      <h2>{{ shiftExtended() ? 'This shift has been extended' : 'This shift has been modified' }}</h2>
    </app-modal-head>
    <div class="text" appScrollArea>
      <p class="secondary">
        {{
          shiftExtended()
            ? 'Your client has extended this shift on these dates:'
            : 'Your client has made the following changes to your shifts:'
        }}
      </p>
      <app-load-state [of]="rows" [shapes]="1" />
      @if (rows.value(); as shifts) {
        <app-recurrent-shift-list [config]="columns" [data]="shifts" />
      }
    </div>
  `,
  styleUrl: './details-modal.scss',
})
export class ContractorShiftModifiedComponent {
  readonly groupJobId = input.required<string>();
  readonly shiftExtended = input(false);

  protected readonly close = ownModal();
  private readonly jobs = inject(JobService);

  protected readonly columns = COLUMNS;
  /**
   * The group's id is read inside the function, since the required input isn't set yet while the
   * fields are being created.
   */
  protected readonly rows = new Load(async () => {
    // Counting from now leaves out shifts that have already started. A single page of up to 93 is
    // asked for.
    const query = { groupJobId: this.groupJobId(), shiftStartTimeFrom: nowInSeconds(), pageSize: 93 };
    // An answer without `data` counts as an empty list, so the mapping still works.
    const { data = [] } = await this.jobs.getRecurringShiftsV2({ ...query, format: 'simple' });
    return data.map(rowOf);
  });
}
