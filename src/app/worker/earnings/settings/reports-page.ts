/*
 * Lets the worker pick one of the last six calendar years and asks the server for that year's
 * report. The choice is kept in a signal that also enables the button, so generate is reached from
 * the page with a year chosen. Success and failure are both told through the action runner's
 * messages.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { HOME_ZONE } from '@app/core/places/clocks';
import { ServerErrorCode } from '@app/core/server/api-error';
import { nowInSeconds } from '@app/core/time/present';
import { wallClock } from '@app/core/time/time';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { WorkerFrameComponent } from '../../worker-frame-component';

/**
 * Serves as both the failed and the unknown handler of the report action, so it has to accept an
 * error of any kind.
 */
function failure(error: unknown): Message {
  // The response body itself is compared with the code, not a field inside it. Errors that are not
  // HTTP responses fall through to the general message.
  const isEmptyYear = error instanceof HttpErrorResponse && error.error === ServerErrorCode.INVOICES_NOT_FOUND_FOR_YEAR;
  const message = isEmptyYear ? 'No invoices found.' : 'Failed to generate report.';
  return { heading: 'Oops!', message, imgURL: 'assets/images/sorry1.png' };
}

/** Orders a year's earnings, which the server sends by e-mail. */
@Component({
  selector: 'app-reports',
  imports: [WorkerFrameComponent, IonButton, IonSelect, IonSelectOption, TranslatePipe],
  template: `
    <app-worker-frame subTitle="Reports">
      <div class="card">
        <ion-select
          fill="outline"
          label="Select Year"
          labelPlacement="floating"
          okText="Select"
          (ionChange)="selectedYear.set($event.detail.value)"
        >
          @for (year of years; track year) {
            <ion-select-option [value]="year">{{ year }}</ion-select-option>
          }
        </ion-select>
        <ion-button [disabled]="!selectedYear()" (click)="generate()">{{ 'REPORTS.generate' | translate }}</ion-button>
      </div>
    </app-worker-frame>
  `,
  styleUrl: './settings-page.scss',
})
export class ReportsPage {
  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(TalentDashboardService);
  private readonly user = inject(SignedInUser).user;

  /**
   * Runs oldest first and ends with the current year: in 2024 it gives "2019" to "2024". The year
   * is taken in HOME_ZONE, so around New Year the device's own zone does not change the list. It
   * is worked out once, when the page is created.
   */
  protected readonly years = [5, 4, 3, 2, 1, 0].map((ago) => String(wallClock(nowInSeconds(), HOME_ZONE).year - ago));
  /**
   * Empty until a choice is made, which keeps the button disabled.
   */
  protected readonly selectedYear = signal('');

  protected generate(): Promise<boolean> {
    return this.actions.run('yearly-report', {
      send: () => this.calls.generateYearlyReport(this.user()?._id ?? '', { year: this.selectedYear() }),
      done: { heading: 'Report generated!', message: 'Please check your inbox.', imgURL: 'assets/images/clap.png' },
      failed: failure,
      unknown: failure,
    });
  }
}
