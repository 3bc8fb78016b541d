/*
 * Walks a worker through two steps inside one modal: a table of the group's shifts, then a
 * confirmation with a way to the upcoming shifts. The table is filled by a loader that asks the
 * job service for the group, and the load state shown below it follows the same loader. Confirming
 * flips a local signal, which swaps the table for the second step without any call to the server.
 * Leaving for the upcoming shifts closes the modal before the router moves.
 */
import { Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { formatTime, parseIso } from '@app/core/time/time';
import { JobService } from '../calls/job-service';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';

/** Shows a worker the shifts of a recurring group. It sends no application: whoever opens it does that. */
@Component({
  selector: 'app-contractor-recurrent-shift',
  imports: [IonButton, LoadStateComponent, ScrollAreaDirective],
  template: `
    <button type="button" class="icon-button close" aria-label="Close" (click)="close()">
      <i class="fa fa-times" aria-hidden="true"></i>
    </button>
    <h2>{{ isConfirmed() ? 'Your recurring shift has been confirmed!' : 'This is a recurring shift' }}</h2>
    <p>You are applying to all the upcoming shifts.</p>
    @if (isConfirmed()) {
      <ion-button expand="block" (click)="viewUpcoming()">See upcoming shifts</ion-button>
    } @else {
      <div class="shifts" appScrollArea>
        <table class="figures">
          <thead>
            <tr>
              <th>Date</th>
              <th>Start Time</th>
              <th>End Time</th>
            </tr>
          </thead>
          <tbody>
            @for (shift of shifts.value(); track $index) {
              <tr>
                <th scope="row">{{ time(read(shift.shiftDate), 'DD MMM', shift.timeZone) }}</th>
                <td>{{ time(shift.shiftStartTime, 'hh:mm A', shift.timeZone) }}</td>
                <td>{{ time(shift.shiftEndTime, 'hh:mm A', shift.timeZone) }}</td>
              </tr>
            }
          </tbody>
        </table>
        <app-load-state [of]="shifts" [shapes]="1" />
      </div>
      <ion-button expand="block" (click)="isConfirmed.set(true)">Confirm</ion-button>
      <button type="button" class="link" (click)="close()">Go back to shift details</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
      padding: 44px 20px 12px;
      text-align: center;
      text-wrap: balance;
    }
    .close {
      position: absolute;
      top: 8px;
      inset-inline-end: 8px;
    }
    .shifts {
      max-height: 40vh;
      overflow-y: auto;
    }
    table {
      width: 100%;
    }
    th,
    td {
      padding: 8px 4px;
      border-bottom: 1px solid var(--r-line);
    }
    .link {
      text-align: center;
    }
  `,
})
export class ContractorRecurrentShiftComponent {
  readonly groupJobId = input.required<string>();

  private readonly jobs = inject(JobService);
  private readonly modals = inject(ModalController);
  private readonly router = inject(Router);
  /**
   * The id is read inside the loader because a required input throws when read before it has been
   * set, as it would be in a field initialiser. A response without data counts as an empty list.
   */
  protected readonly shifts = new Load(
    async () => (await this.jobs.getRecurringShiftsV2({ groupJobId: this.groupJobId() })).data ?? [],
  );
  /**
   * Nothing sets this back to false, so after Confirm the table does not return while the modal is
   * open.
   */
  protected readonly isConfirmed = signal(false);
  /**
   * Templates reach members of the class, not imports, so the two functions are put on fields. The
   * template passes the shift's date through read first, while the start and end times go to the
   * formatter as they are.
   */
  protected readonly time = formatTime;
  protected readonly read = parseIso;

  protected close(): Promise<boolean> {
    return this.modals.dismiss();
  }

  protected async viewUpcoming(): Promise<void> {
    // Goes first because the modal lies over the page and would otherwise still cover the one
    // navigated to.
    await this.close();
    await this.router.navigateByUrl('/talent-dashboard/upcoming-shifts');
  }
}
