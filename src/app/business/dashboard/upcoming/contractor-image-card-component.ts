/*
 * Draws a row of round worker pictures for a shift, each with a clock-in mark if the parent asks
 * for marks and the shift is ongoing. `shown` picks, limits and prepares the workers, so the
 * template only has to print names, pictures and icons. The job status also steers the circles:
 * 'open' draws no workers, and the dotted circle appears for 'open', or for 'partial' once
 * somebody is hired.
 */
import { Component, computed, input } from '@angular/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { CalendarJobStatus } from '@app/shifts/rules/calendar-job-status';
import { fullName } from '../../worker-names';
import { type CalendarStaffer, MOST_SHOWN } from './calendar-events';

/**
 * Icon and spoken words for each clock-in status; 'none' serves workers who have no status.
 * `shown` spreads the chosen entry into the worker, so these field names are the ones the template
 * reads.
 */
const MARKS = {
  'clocked-in': { icon: 'fa-circle', words: 'Clocked in' },
  'clocked-out': { icon: 'fa-check', words: 'Clocked out' },
  none: { icon: 'fa-exclamation', words: 'Not clocked in' },
};

/** Who is hired on a shift, and a dotted circle while places are open. The class `list-style` makes them larger. */
@Component({
  selector: 'app-contractor-image-card',
  template: `
    @for (worker of shown(); track $index) {
      <span class="circle" [title]="worker.name">
        @if (worker.picture) {
          <img [src]="worker.picture" alt="" loading="lazy" />
        }
        @if (showContractorStatus() && jobStatus() === 'ongoing') {
          <i class="fa" role="img" [class]="worker.icon" [attr.aria-label]="worker.name + ': ' + worker.words"></i>
        }
      </span>
    }
    @if (jobStatus() === 'open' || (jobStatus() === 'partial' && contractorInfo().length)) {
      <span class="circle dotted-circle"></span>
    }
    @if (!onlyPictures() && shown().length === maxSliceCount()) {
      <small>+{{ contractorInfo().length - maxSliceCount() }}</small>
    }
  `,
  styles: `
    :host {
      --size: 25px;
      --overlap: 8px;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      padding-inline-end: var(--overlap);
    }
    :host(.list-style) {
      --size: 30px;
      --overlap: 5px;
    }
    .circle {
      position: relative;
      width: var(--size);
      height: var(--size);
      margin-inline-end: calc(-1 * var(--overlap));
      border: 1px solid #fff;
      border-radius: 50%;
      background: var(--r-line);
    }
    .dotted-circle {
      border: 1px dashed var(--r-field);
      background: none;
    }
    .circle + .dotted-circle,
    small {
      margin-inline-start: calc(var(--overlap) + 2px);
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      border-radius: 50%;
      object-fit: cover;
    }
    .fa {
      position: absolute;
      bottom: -4px;
      left: -3px;
      width: 13px;
      border-radius: 50%;
      background: #fff;
      box-shadow: 0 1px 3px rgb(28 31 55 / 40%);
      font-size: 7px;
      line-height: 13px;
    }
    small {
      font-size: 11px;
    }
  `,
})
export class ContractorImageCardComponent {
  /**
   * Empty by default, so a shift without workers draws no pictures; an open one still gets its
   * dotted circle.
   */
  readonly contractorInfo = input<readonly CalendarStaffer[]>([]);
  readonly jobStatus = input.required<CalendarJobStatus>();
  /**
   * Limits the workers' circles only; the dotted circle comes on top. The event card passes 1 in
   * the month view and 7 elsewhere.
   */
  readonly maxSliceCount = input(MOST_SHOWN);
  /**
   * Off by default. Even when it is on, marks appear only while the job status is 'ongoing'.
   */
  readonly showContractorStatus = input(false);
  /** Leaves out the workers without a picture, and the count of the others. */
  readonly onlyPictures = input(false);

  /**
   * Filters before it cuts, so with `onlyPictures` a worker without a picture takes up no place:
   * with a limit of 1 and a first worker who has none, the second one is shown. For an open shift
   * the limit is 0, whoever is in the list. Without a `profileUrl` the picture stays falsy, and
   * the template draws a bare circle that still carries the name as its title.
   */
  protected readonly shown = computed(() =>
    this.contractorInfo()
      .filter(({ profileUrl }) => profileUrl || !this.onlyPictures())
      .slice(0, this.jobStatus() === 'open' ? 0 : this.maxSliceCount())
      .map((worker) => ({
        name: fullName(worker),
        picture: worker.profileUrl && getProfilePic({ url: worker.profileUrl }),
        ...MARKS[worker.clockInStatus ?? 'none'],
      })),
  );
}
