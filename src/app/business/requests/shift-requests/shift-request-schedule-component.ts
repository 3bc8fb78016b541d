/*
 * Lists the times, breaks and units of a request's single shifts and folds a group of more than
 * three down to its first three. `jobItem` supplies the shifts, `viewAll` chooses between the
 * whole list and its start, and the button flips it. A change of `begun` folds the list again,
 * whereas a refreshed `jobItem` leaves it as the user set it.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shiftClock } from '@app/core/places/clocks';
import type { ListedShiftRequest } from '../requests-contract';

/**
 * The template compares `count()` with a literal 3, so the two have to change together; otherwise
 * the button could appear with nothing folded, or be missing when something is.
 */
const SHOWN_AT_FIRST = 3;

/** The single shifts of a request, of a long group the first few. */
@Component({
  selector: 'app-shift-request-schedule',
  imports: [TranslatePipe],
  template: `
    @for (job of shown(); track job._id) {
      @if (!$first) {
        <span aria-hidden="true"> | </span>
      }
      @let clock = shiftClock(job);
      <span>
        <b>{{ clock.start('MMM DD') }}:</b>
        {{ 'OPEN_REQUESTS.From' | translate }}
        <time>
          {{ clock.start('hh:mma') }}
          {{ 'OPEN_REQUESTS.to' | translate }}
          {{ clock.end('hh:mma') }}</time
        >
        @if (job.break) {
          <span>, {{ 'OPEN_REQUESTS.Unpaid Break of' | translate }} {{ job.break.unpaid }}</span>
        }
        @if (job.unitNumber && !jobItem().recurrentShiftTemplateId) {
          <span class="unit">
            , {{ 'OPEN_REQUESTS.Unit' | translate }} {{ job.unitNumber }}
            <button
              type="button"
              class="link"
              [attr.aria-label]="'OPEN_REQUESTS.Edit Unit Number' | translate"
              (click)="editUnitNumber.emit()"
            >
              <i class="fa fa-pen" aria-hidden="true"></i>
            </button>
          </span>
        }
      </span>
    }
    @if (count() > 3) {
      <p>
        @if (!viewAll()) {
          {{ 'OPEN_REQUESTS.Viewing some' | translate: { count: count() } }}
        }
        <button type="button" class="link" (click)="viewAllShifts()">
          {{ (viewAll() ? 'OPEN_REQUESTS.View Less' : 'OPEN_REQUESTS.See More') | translate }}
        </button>
      </p>
    }
  `,
  styleUrl: '../inline-link.scss',
  styles: `
    :host {
      display: block;
      margin-block: 8px 2px;
      font-size: 13px;
      line-height: 20px;
    }
    .unit {
      margin-inline-start: -0.3em;
    }
    .unit .link {
      margin-inline: -12px;
      padding-inline: 12px;
    }
    p {
      margin-top: 24px;
      color: var(--r-text-2);
    }
  `,
})
export class ShiftRequestScheduleComponent {
  readonly jobItem = input.required<ListedShiftRequest>();
  /** Another number whenever the list begins anew: a long group then shows its first few again. */
  readonly begun = input(0);
  /**
   * The pen button just emits, and the unit is not changed here. No shift goes with the event, so
   * a listener cannot tell from it which one was clicked.
   */
  readonly editUnitNumber = output<void>();

  protected readonly shiftClock = shiftClock;
  /**
   * Writable by the button, yet set back to false when `begun` takes another value. A computed
   * signal could not be flipped, and an ordinary signal would stay unfolded for a new list.
   */
  protected readonly viewAll = linkedSignal({ source: this.begun, computation: () => false });
  protected readonly count = computed(() => this.jobItem().jobs?.length ?? 0);
  /**
   * Of four jobs, three are shown while folded; with three or fewer `slice` returns them all. A
   * request without `jobs` shows none and counts 0.
   */
  protected readonly shown = computed(() => {
    const jobs = this.jobItem().jobs ?? [];
    return this.viewAll() ? jobs : jobs.slice(0, SHOWN_AT_FIRST);
  });

  protected viewAllShifts(): void {
    this.viewAll.update((all) => !all);
  }
}
