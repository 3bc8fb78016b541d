import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { formatDuration, formatTime, nowInSeconds } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { CareNotesService } from '../../requests/home-care/care-notes-service';
import { nameLine } from '../../worker-names';
import { CredentialsViewerService } from '@app/shifts/credentials/viewer/credentials-viewer-service';
import { RateNowComponent } from '../rating/rate-now-component';
import type { StafferRatingChoice, WorkerAssignment } from '../rating/staffer-rating';
import { WorkerPictureComponent } from '../worker-picture-component';
import { addressLine, calculateClockOut } from './hire-lines';

const clock = (time?: number | null): string => (time ? formatTime(time, 'hh:mm A') : '');

/** One worker on one past shift. */
@Component({
  selector: 'app-previous-hire-card',
  imports: [IonButton, RateNowComponent, TranslatePipe, WorkerPictureComponent],
  templateUrl: './previous-hire-card-component.html',
  styleUrl: './previous-hire-card-component.scss',
  host: { class: 'card' },
})
export class PreviousHireCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly stafferData = input.required<WorkerAssignment>();
  readonly rateNow = output<StafferRatingChoice>();
  /** The worker's id. */
  readonly addStafferToTeam = output<string>();

  protected readonly careNotes = inject(CareNotesService);
  protected readonly credentials = inject(CredentialsViewerService);

  protected readonly lines = computed(() => {
    const { skill = '', shiftStartTime, companyAddress, break: pause } = this.jobItem();
    const entry = this.stafferData();
    return {
      name: nameLine(entry.staffer),
      skill: skill.charAt(0).toUpperCase() + skill.slice(1),
      address: companyAddress ? addressLine(companyAddress) : '',
      facts: [
        ['Total Time Worked', `${formatDuration(totalTimeWorked(entry, nowInSeconds()), 'hh:mm')} Hours`],
        ['Date', formatTime(shiftStartTime, 'MMM.DD.YYYY')],
        ['Clock In', clock(entry.tracker?.start)],
        ['Clock Out', clock(calculateClockOut(entry.tracker?.end, pause?.unpaid))],
      ],
    };
  });
  protected readonly hasCareNotes = computed(() => {
    const care = this.jobItem().homecareShift;
    return care?.isTrue && care.patients?.some(({ careNotes }) => careNotes);
  });
}
