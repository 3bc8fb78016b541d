/*
 * Shows one shift on the tracker page: a heading with a link to the details, the clock, and below
 * it a card for each patient while the worker is clocked in. The shift and the worker come in as
 * inputs and go on to the child components, so a changed shift reaches the heading, the clock and
 * the patients together.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import { isClockedIn } from '@app/records/shifts/unsent-work';
import type { UserRecord } from '@app/records/users/user-record';
import { patientsOf } from '@app/shifts/rules/visit-tasks';
import { InvoiceDetailService } from '../../earnings/invoice-detail/invoice-detail-service';
import { BusinessHeadingComponent } from '../business-heading-component';
import { PatientCardComponent } from './patient-card-component';
import { TimeTrackerComponent } from './time-tracker-component';

/** A running shift: its clock and, on a home-care visit, its patients. */
@Component({
  selector: 'app-clock-in-out-card',
  imports: [BusinessHeadingComponent, PatientCardComponent, TimeTrackerComponent],
  template: `
    <article class="card">
      <app-business-heading [shift]="jobItem()">
        <button type="button" class="link" (click)="showDetails()">See full details</button>
      </app-business-heading>
      <shared-time-tracker [jobItem]="jobItem()" [userData]="userData()" />
    </article>
    @for (patient of patients(); track patient.id) {
      <app-patient-card [shift]="jobItem()" [patient]="patient" />
    }
  `,
  styles: `
    .link {
      font-size: 14px;
    }
  `,
})
export class ClockInOutCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly userData = input.required<UserRecord>();

  private readonly details = inject(InvoiceDetailService);

  /**
   * The page may still hand in a shift that has just ended, so `isClockedIn` is asked again here:
   * once it is false the patient cards go, while the clock stays.
   */
  protected readonly patients = computed(() =>
    isClockedIn(this.jobItem(), this.userData()._id) ? patientsOf(this.jobItem()) : [],
  );

  protected showDetails(): Promise<void> {
    return this.details.fullDetailModal({ job: this.jobItem(), user: this.userData(), currentInvoice: null });
  }
}
