/*
 * Shows a dialog in two steps: first a table of the group's shifts, then a confirmation with a
 * link to the upcoming shifts. The group id feeds a load, the loaded shifts become table rows, and
 * one flag decides which step is on screen. Leaving for the upcoming shifts closes the dialog
 * before the route changes.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { shiftClock } from '@app/core/places/clocks';
import { ownModal } from '@app/ui/popups/own-modal';
import { JobService } from '@app/shifts/calls/job-service';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { RecurrentShiftListComponent } from '@app/shifts/views/recurrent-shift-list-component';

/** Shows a worker the shifts of a recurring group. It sends no application: whoever opens it does that. */
@Component({
  selector: 'app-contractor-recurrent-shift',
  imports: [IonButton, LoadStateComponent, ModalCloseComponent, RecurrentShiftListComponent, ScrollAreaDirective],
  template: `
    <app-modal-close (closed)="close()" />
    <h2>{{ isConfirmed() ? 'Your recurring shift has been confirmed!' : 'This is a recurring shift' }}</h2>
    <p>You are applying to all the upcoming shifts.</p>
    @if (isConfirmed()) {
      <ion-button expand="block" (click)="viewUpcoming()">See upcoming shifts</ion-button>
    } @else {
      <div class="shifts" appScrollArea>
        <app-recurrent-shift-list [config]="['Date', 'Start Time', 'End Time']" [data]="rows()" />
        <app-load-state [of]="shifts" [shapes]="1" />
      </div>
      <ion-button expand="block" (click)="isConfirmed.set(true)">Confirm</ion-button>
      <button type="button" class="link" (click)="close()">Go back to shift details</button>
    }
  `,
  styles: `
    .shifts {
      max-height: 40vh;
      overflow-y: auto;
    }
    .link {
      text-align: center;
    }
  `,
  host: { class: 'dialog centred' },
})
export class ContractorRecurrentShiftComponent {
  readonly groupJobId = input.required<string>();

  private readonly jobs = inject(JobService);
  private readonly dismiss = ownModal();
  private readonly router = inject(Router);
  /**
   * The id is read inside the function because a required input throws when it is read before it
   * has been set, as it would be while the fields are initialized. A response without data counts
   * as an empty list.
   */
  protected readonly shifts = new Load(
    async () => (await this.jobs.getRecurringShiftsV2({ groupJobId: this.groupJobId() })).data ?? [],
  );
  /**
   * Set by the Confirm button and never set back, so the table does not return while this dialog
   * is open.
   */
  protected readonly isConfirmed = signal(false);
  /**
   * The keys must match the column names that the template passes as config, letter for letter.
   * Until the load has a value there are no rows. A start at 5 PM on 5 March gives "05 Mar" and
   * "05:00 PM".
   */
  protected readonly rows = computed(() =>
    (this.shifts.value() ?? []).map((shift) => {
      const { start, end } = shiftClock(shift);
      return { Date: start('DD MMM'), 'Start Time': start('hh:mm A'), 'End Time': end('hh:mm A') };
    }),
  );

  protected close(): Promise<boolean> {
    return this.dismiss();
  }

  /**
   * Waits for the dialog to close, then navigates whatever close resolved to.
   */
  protected async viewUpcoming(): Promise<void> {
    await this.close();
    await this.router.navigateByUrl('/talent-dashboard/upcoming-shifts');
  }
}
