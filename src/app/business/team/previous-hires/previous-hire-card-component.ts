/*
 * Shows one worker's part in one past shift, with either the stars to rate it or the worker's
 * rating if that is done. The texts are computed together in `lines` from the two inputs, and the
 * template only translates and prints them. Ratings and additions to a team go up to the parent as
 * outputs, while credentials and care notes are opened from here through services.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { addressLine } from '@app/core/places/address-line';
import { nowInSeconds } from '@app/core/time/present';
import { formatSpan, formatTime } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { CareNotesService } from '../../requests/home-care/care-notes-service';
import { nameLine } from '../../worker-names';
import { CredentialsViewerService } from '@app/shifts/credentials/viewer/credentials-viewer-service';
import { RateNowComponent } from '../rating/rate-now-component';
import type { StafferRatingChoice, WorkerAssignment } from '../rating/staffer-rating';
import { WorkerPictureComponent } from '../worker-picture-component';
import { calculateClockOut } from './hire-lines';

/** One worker on one past shift. */
@Component({
  selector: 'app-previous-hire-card',
  imports: [IonButton, RateNowComponent, TranslatePipe, WorkerPictureComponent],
  template: `
    @let shift = jobItem();
    @let worker = stafferData().staffer;
    <header class="card-head">
      <app-worker-picture [worker]="worker" />
      <div>
        <h2>{{ lines().name }}</h2>
        <p class="secondary">{{ lines().skill | translate }}</p>
      </div>
    </header>
    <dl>
      @for (fact of lines().facts; track fact[0]) {
        <div>
          <dt class="caption">{{ 'PREVIOUS_HIRES.' + fact[0] | translate }}</dt>
          <dd class="figures">{{ fact[1] }}</dd>
        </div>
      }
    </dl>
    @if (lines().address; as address) {
      <p class="secondary"><i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ address }}</p>
    }
    @if (stafferData().comments?.staffer?.rating) {
      <p class="rated">
        {{ 'PREVIOUS_HIRES.Rating' | translate }} <strong>{{ worker.aggregated_rating }}</strong>
        <i class="fa fa-star" aria-hidden="true"></i>
      </p>
    } @else {
      <app-rate-now
        [subject]="{ stafferId: worker._id, name: lines().name, jobId: shift._id, skill: shift.skill }"
        (rateNow)="rateNow.emit($event)"
      />
    }
    <div class="actions">
      <ion-button size="small" fill="outline" (click)="addStafferToTeam.emit(worker._id)">Add to Team</ion-button>
      <ion-button size="small" fill="outline" (click)="credentials.viewStafferCertificates(worker._id, false)">
        {{ 'PREVIOUS_HIRES.View Credentials' | translate }}
      </ion-button>
      @if (hasCareNotes()) {
        <ion-button
          size="small"
          fill="outline"
          [disabled]="careNotes.isFetching(shift._id)"
          (click)="careNotes.viewCareNotes(shift)"
        >
          View Care Notes
        </ion-button>
      }
    </div>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(11ch, 40%), 1fr));
      gap: 8px 12px;
    }
    dd {
      min-height: 24px;
      font-weight: 600;
    }
    .rated {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 44px;
    }
    .fa-star {
      color: var(--r-brand);
    }
  `,
  host: { class: 'card' },
})
export class PreviousHireCardComponent {
  /**
   * Gives the skill, the address, the break and the time zone. The times worked come from
   * `stafferData`.
   */
  readonly jobItem = input.required<Shift>();
  /**
   * A rating in `comments.staffer` replaces the stars. The figure then shown is the worker's
   * `aggregated_rating`, not the one given for this shift.
   */
  readonly stafferData = input.required<WorkerAssignment>();
  /**
   * Passes on what the stars hand over. The card itself sends no rating.
   */
  readonly rateNow = output<StafferRatingChoice>();
  /** The worker's id. */
  readonly addStafferToTeam = output<string>();

  protected readonly careNotes = inject(CareNotesService);
  protected readonly credentials = inject(CredentialsViewerService);

  /**
   * Each fact is a key under PREVIOUS_HIRES and its text. The key also tracks the row, so no two
   * facts may share one. Clock Out is the tracker's end plus the unpaid break: an end at 6 PM with
   * '45 minutes' shows 06:45 PM, and a break of unknown length leaves the text empty.
   */
  protected readonly lines = computed(() => {
    // The default keeps `charAt` from failing on a shift without a skill. `break` is a reserved
    // word, so it needs another name as a variable.
    const { skill = '', companyAddress, break: pause } = this.jobItem();
    const entry = this.stafferData();
    const { zone, start } = shiftClock(this.jobItem());
    // A time that is missing, null or 0 gives an empty text instead of a formatted one. The others
    // are shown in the shift's zone, not the device's.
    const clock = (time?: number | null): string => (time ? formatTime(time, 'hh:mm A', zone) : '');
    return {
      name: nameLine(entry.staffer),
      skill: skill.charAt(0).toUpperCase() + skill.slice(1),
      address: addressLine(companyAddress),
      facts: [
        ['Total Time Worked', `${formatSpan(totalTimeWorked(entry, nowInSeconds()), 'hh:mm')} Hours`],
        ['Date', start('MMM.DD.YYYY')],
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
