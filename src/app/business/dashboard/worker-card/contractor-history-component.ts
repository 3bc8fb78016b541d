/*
 * Puts the business's name over a button and shows a worker's figures once somebody presses it.
 * The press sets a signal, and the template then swaps the button for the stats component. That
 * component holds the request, so a card whose button is left alone never asks for the history.
 * Its wish to see shift details is passed on to the parent.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { UserRecord } from '@app/records/users/user-record';
import { fullName } from '../../worker-names';
import { ContractorHistoryStatsComponent } from './contractor-history-stats-component';

/** What a worker has done for the business so far, on request. */
@Component({
  selector: 'app-contractor-history',
  imports: [ContractorHistoryStatsComponent, IonButton],
  template: `
    <p class="heading">History with {{ userData().entityId?.name }}</p>
    @if (isAskedFor()) {
      <app-contractor-history-stats [workerId]="staffer()._id" (viewShiftDetails)="viewShiftDetails.emit($event)" />
    } @else {
      <ion-button fill="outline" size="small" (click)="isAskedFor.set(true)">
        Show history<span class="visually-hidden"> {{ fullName(staffer()) }}</span>
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 4px 12px;
    }
    .heading {
      flex: 1 1 120px;
      color: var(--r-text-2);
      font-size: 14px;
      line-height: 18px;
    }
    app-contractor-history-stats {
      flex: 1 0 100%;
    }
  `,
})
export class ContractorHistoryComponent {
  readonly staffer = input.required<UserRecord>();
  readonly userData = input.required<UserRecord>();
  readonly viewShiftDetails = output<boolean>();

  protected readonly fullName = fullName;
  /**
   * Nothing here sets this back to false, so the figures stay for as long as the component lives.
   */
  protected readonly isAskedFor = signal(false);
}
