/*
 * Draws the tab of one request from a single input, through computed signals that follow it. Two
 * facts steer the template: whether the request stems from a recurrence template, and whether it
 * is a group with jobs in it. Without a template it shows the kind of hire and one date or a
 * range; with a template and a last job it shows the interval, the weekdays, the range and an info
 * button. With a template but no last job the text stays empty, though the tab keeps its template
 * colour.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { convertDaysToShortFormat, formatShiftInterval, shiftInformation } from '@app/shifts/rules/recurring-shifts';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import type { ListedShiftRequest } from '../requests-contract';

/** The tab on top of a request's card: what kind of request it is, and its dates. */
@Component({
  selector: 'app-shift-tag',
  imports: [TranslatePipe],
  template: `
    @let item = jobItem();
    @if (showTrainingStyle()) {
      <img src="assets/images/book.png" alt="" width="28" height="28" />
    }
    <div>
      @if (!template()) {
        @if (showTrainingStyle()) {
          <p class="line">{{ 'OPEN_REQUESTS.Training Shift' | translate }}</p>
        }
        @if (!isGroup() || lastShift()) {
          <h2>
            {{
              (item.isABroadcastRequest.isTrue ? 'OPEN_REQUESTS.Shift Request' : 'OPEN_REQUESTS.Direct hire')
                | translate
            }}
          </h2>
        }
        @if (item.shiftStartTime) {
          <p class="line">
            <time>{{ startOf(item) }}</time>
            @if (lastShift(); as last) {
              - <time>{{ startOf(last) }}</time>
            }
          </p>
        }
      } @else if (lastShift()) {
        <h2><i class="fa fa-repeat" aria-hidden="true"></i> {{ 'OPEN_REQUESTS.Recurring shift' | translate }}</h2>
        <p class="line">{{ shiftInterval() }} on {{ shiftIntervalDays() }}</p>
        <p class="line">
          <time>{{ startOf({ shiftStartTime: template()!.startDate, timeZone: item.timeZone }) }}</time> -
          <time>{{ startOf(lastShift()!) }}</time>
        </p>
      }
    </div>
    @if (template() && lastShift()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'This is a recurring shift that will be available for ' + shiftInformation()"
      >
        <i class="fa fa-info-circle" aria-hidden="true"></i>
        <span class="tip" aria-hidden="true">
          <b>This is a recurring shift</b> that will be available for {{ shiftInformation() }}
        </span>
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 12px;
      max-width: 100%;
      min-height: 48px;
      padding: 8px 18px;
      border-radius: 16px 16px 0 0;
      background: #fff;
      /* The card's hairline, open at the bottom. */
      box-shadow: 0 0 0 1px rgb(28 31 55 / 5%);
      clip-path: inset(-1px -1px 0);
    }
    :host(.template-made) {
      background: var(--r-dark);
      color: #fff;
    }
    :host(.training) {
      background: var(--r-strong);
      color: #fff;
    }
    :host(:is(.template-made, .training)) .line {
      color: inherit;
    }
    :host(:hover),
    :host(:focus-within) {
      z-index: 2;
      clip-path: none;
    }
    h2 {
      font-size: 14px;
      line-height: 20px;
    }
    .line {
      color: var(--r-text-2);
      font-size: 12px;
      line-height: 16px;
    }
    .icon-button {
      margin: -4px -12px -4px -8px;
      color: inherit;
      font-size: 16px;
    }
    .tip {
      position: absolute;
      inset: calc(100% + 4px) auto auto 0;
      width: 240px;
      padding: 12px;
      border-radius: 12px;
      background: #fff;
      box-shadow: var(--r-float);
      color: var(--r-ink);
      font-size: 14px;
      line-height: 20px;
      text-align: start;
      visibility: hidden;
    }
    .icon-button:is(:hover, :focus) .tip {
      visibility: visible;
    }
  `,
  host: { '[class.template-made]': 'template()', '[class.training]': 'showTrainingStyle()' },
})
export class ShiftTagComponent {
  /**
   * A required input throws when read before the parent has bound it, so everything below reads it
   * inside a computed or a function that the template calls.
   */
  readonly jobItem = input.required<ListedShiftRequest>();

  /**
   * Asks for just these two fields, so the template can also pass a pair of its own: the start
   * date of the recurrence template with the time zone of the request.
   */
  protected readonly startOf = (shift: Pick<Shift, 'shiftStartTime' | 'timeZone'>) => shiftClock(shift).start('MMM DD');
  /**
   * Also sets the host's training class. That style rule comes after the template-made one with
   * equal weight, so a training request made from a template gets the training background.
   */
  protected readonly showTrainingStyle = computed(() => Boolean(this.jobItem().isTrainingShift));
  /**
   * Despite its name this holds the template's record, not a bare id: startDate and days are read
   * from it. Any truthy value switches the tab to the recurring layout.
   */
  protected readonly template = computed(() => this.jobItem().recurrentShiftTemplateId);
  protected readonly isGroup = computed(() => Boolean(this.jobItem().recurringShift.isTrue));
  /**
   * Takes the last job in the order of the array, without sorting, so the range ends on the right
   * day when jobs run from earliest to latest. It is undefined for a single request, and also for
   * a group whose jobs are missing or empty; the heading and the end date then drop out.
   */
  protected readonly lastShift = computed(() => (this.isGroup() ? this.jobItem().jobs?.at(-1) : undefined));

  /**
   * Passes a missing template through instead of formatting it. The template reads this in the
   * recurring branch, where one exists.
   */
  protected readonly shiftInterval = computed(() => {
    const template = this.template();
    return template && formatShiftInterval(template);
  });
  protected readonly shiftIntervalDays = computed(() => convertDaysToShortFormat(this.template()?.days));
  /**
   * The call inside reaches the imported function of the same name, since a class member needs
   * "this." in front. The value is computed once for both readers, the button's label and the
   * visible tip.
   */
  protected readonly shiftInformation = computed(() => shiftInformation(this.jobItem()));
}
