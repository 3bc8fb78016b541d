import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { UserRecord } from '@app/records/users/user-record';
import { ContractorHistoryStatsComponent } from './contractor-history-stats-component';

/** What a worker has done for the business so far, on request. */
@Component({
  selector: 'app-contractor-history',
  imports: [ContractorHistoryStatsComponent, IonButton],
  templateUrl: './contractor-history-component.html',
  styleUrl: './contractor-history-component.scss',
})
export class ContractorHistoryComponent {
  readonly staffer = input.required<UserRecord>();
  readonly userData = input.required<UserRecord>();
  readonly viewShiftDetails = output<boolean>();

  protected readonly isAskedFor = signal(false);
}
