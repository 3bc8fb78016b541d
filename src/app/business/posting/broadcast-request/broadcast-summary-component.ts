/*
 * Lists the composed cards in short form, with job, vacancies, rate and one block of date and
 * times for each row. It holds no state of its own: the cards come in as an input, `rows` derives
 * the lines from a card whenever the template asks, and a press on the delete button only hands
 * the card back to the parent, which has to remove it.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BroadcastCardState } from '../broadcast-card-state';
import { dateText } from '../card-dates';

/**
 * One block in the template. The times are already formatted, whereas the date is still raw and
 * goes through `dateText` when it is shown.
 */
interface ShiftRow {
  /** Counted from 1; the only date of a shift has no number. */
  day?: number;
  date: string;
  /**
   * May be missing, in which case the cell stays empty.
   */
  start?: string;
  end?: string;
}

/** The composed shifts at a glance. */
@Component({
  selector: 'app-broadcast-summary',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'BROADCAST_REQUEST.SHIFTS TO BROADCAST' | translate }}</h2>
    @for (card of cards(); track card.key) {
      <section>
        <div class="head">
          <h3>
            <span class="caption">{{ 'BROADCAST_REQUEST.Job Position' | translate }}</span>
            <span class="title">{{ 'SKILLS.' + card.selectedSkill | translate }} ({{ card.noOfVacancy }})</span>
          </h3>
          <button type="button" (click)="deleteShifts.emit(card)">
            <i class="fa fa-trash-alt" aria-hidden="true"></i>
            {{ 'BROADCAST_REQUEST.DELETE SHIFTS' | translate }}
          </button>
        </div>
        <p class="rate secondary">
          {{ 'BROADCAST_REQUEST.Rate' | translate }} <b class="figures">{{ card.rate.label }}</b>
        </p>
        @for (row of rows(card); track row.day) {
          <dl class="figures">
            <div>
              <dt class="caption">
                @if (row.day) {
                  {{ 'BROADCAST_REQUEST.Day' | translate }} {{ row.day }}
                } @else {
                  {{ 'BROADCAST_REQUEST.Date' | translate }}
                }
              </dt>
              <dd>{{ dateText(row.date) }}</dd>
            </div>
            <div>
              <dt class="caption">{{ 'BROADCAST_REQUEST.Start Time' | translate }}</dt>
              <dd>{{ row.start }}</dd>
            </div>
            <div>
              <dt class="caption">{{ 'BROADCAST_REQUEST.End Time' | translate }}</dt>
              <dd>{{ row.end }}</dd>
            </div>
          </dl>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 20px;
    }
    h2 {
      font-size: 14px;
      line-height: 20px;
      font-weight: 650;
    }
    section {
      margin-top: 14px;
      padding-top: 14px;
      border-top: 1px solid var(--r-line);
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0 12px;

      .caption {
        display: block;
      }
    }
    /* Skills are written in lower case. */
    .title {
      text-transform: capitalize;
    }
    button {
      min-height: 44px;
      background: none;
      color: var(--r-danger);
      font-size: 14px;
      font-weight: 650;

      .fa {
        margin-inline-end: 4px;
      }
    }
    .rate {
      margin: 4px 0 8px;

      b {
        margin-inline-start: 4px;
        color: var(--r-ink);
        font-weight: 650;
      }
    }
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 8px;
    }
    dl div {
      flex: 1 1 7ch;

      &:first-child {
        flex: 1.7 1 10.5ch;
      }
    }
    dd {
      font-size: 14px;
      line-height: 20px;
      font-weight: 650;
    }
  `,
  host: { class: 'card' },
})
export class BroadcastSummaryComponent {
  readonly cards = input.required<readonly BroadcastCardState[]>();
  /**
   * Emits the card itself, not its key. The row disappears only when the parent passes in a list
   * without it.
   */
  readonly deleteShifts = output<BroadcastCardState>();

  /**
   * Templates can reach only members of their component, so the imported function is put on the
   * class.
   */
  protected readonly dateText = dateText;

  /**
   * Picks one of three shapes. With dates 03/10/2027 and 03/12/2027 and shared times, it gives day
   * 1 and day 2 with the same start and end; with different times, each day takes its own pair.
   */
  protected rows(card: BroadcastCardState): ShiftRow[] {
    const start = card.singleDayStartTime.formatted;
    const end = card.singleDayEndTime.formatted;
    // `day` is left out on purpose: the template then writes "Date" instead of "Day 1". Tracking
    // by `row.day` still works, as this is the only row.
    if (card.eventType === 'single') return [{ date: card.selectedSingleDate, start, end }];
    const dates = card.selectedMultipleDates ?? [];
    // With no dates chosen this gives no rows, even if different times are switched on and timings
    // are still stored on the card.
    if (!card.setDifferentTime || !dates.length)
      return dates.map((date, index) => ({ day: index + 1, date, start, end }));
    // Here the dates come from the timings themselves, not from `selectedMultipleDates`, and the
    // day number is the position in that list.
    return (card.multipleTimingsValues ?? []).map(({ date, startTime, endTime }, index) => ({
      day: index + 1,
      date,
      start: startTime.formatted,
      end: endTime.formatted,
    }));
  }
}
