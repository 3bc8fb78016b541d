/*
 * Renders the facts of one listed item, which may be a single shift or a group. The derived values
 * are computed signals, so they follow when the parent hands in another item. The number of jobs
 * decides the layout: one job shows its unit number and times directly, several put them behind
 * links that call TalentJobFormatService, and with none the time is left out. Adding a unit number
 * is left to the parent, which hears of the wish through an output.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { skillName } from '@app/core/skills/skill-name';
import { shiftClock } from '@app/core/places/clocks';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { asShift, patientIdsOf } from './listed-requests';

/** What a business's shift is about: skill, unit, patients, time and rate. */
@Component({
  selector: 'app-shift-basic-info',
  imports: [DollarsPipe, TranslatePipe],
  template: `
    @let item = jobItem();
    <div>
      <h2>{{ skill() }}</h2>
      <p class="secondary">
        @if (doesRecurringShiftHasUnitNumber()) {
          @if (shiftCount() > 1) {
            <button type="button" class="link" (click)="viewRecurringPropertiesOfShift('Unit Numbers', true)">
              {{ 'OPEN_REQUESTS.View Unit' | translate }}
            </button>
          } @else if (shiftCount() === 1) {
            <span>{{ 'OPEN_REQUESTS.Unit' | translate }} {{ item.unitNumber }}</span>
          }
        } @else if (canAddUnit()) {
          <button type="button" class="link" (click)="addUnitNumber.emit()">
            {{ 'OPEN_REQUESTS.Add Unit' | translate }}
          </button>
        }
        @if (patientId() && !item.isMultiSkills) {
          <span
            >{{ 'OPEN_REQUESTS.Patient Id' | translate }} <b>{{ patientId() }}</b></span
          >
        }
      </p>
    </div>
    <div class="terms">
      @if (shiftCount() === 1) {
        <p class="time">
          <i class="fa fa-clock" aria-hidden="true"></i>
          <time>{{ clock().start('hh:mma') }} - {{ clock().end('hh:mma') }}</time>
        </p>
        @if (readOnly()) {
          <p>
            <i class="fa fa-calendar" aria-hidden="true"></i>
            <time>{{ clock().start('MMM DD') }}</time>
          </p>
        }
      } @else if (shiftCount() > 1) {
        <p class="time">
          <i class="fa fa-clock" aria-hidden="true"></i>
          <button type="button" class="link" (click)="viewRecurringPropertiesOfShift('Timings', false)">
            {{ 'OPEN_REQUESTS.Multiple Schedules' | translate }}
          </button>
        </p>
      }
      <p class="pay">
        <i class="fa fa-coins" aria-hidden="true"></i>
        <span
          >{{ 'OPEN_REQUESTS.Paying' | translate }}
          <b class="figures">{{ item.rate | dollars }}{{ 'OPEN_REQUESTS.per hour' | translate }}</b></span
        >
      </p>
    </div>
  `,
  styleUrl: './inline-link.scss',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 4px 16px;
    }
    h2 {
      text-transform: capitalize;
    }
    .secondary {
      --above: 20px;
      --below: 4px;
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
    }
    .terms p {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--r-text-2);
      font-size: 14px;
      line-height: 24px;
    }
    .terms .fa {
      min-width: 16px;
      color: var(--r-text-3);
      font-size: 14px;
    }
    .terms .time {
      --above: 0px;
      --below: 20px;
      color: var(--r-ink);
      font-size: 15px;
      font-weight: 600;
    }
    b {
      color: var(--r-ink);
    }
    @media (min-width: 768px) {
      :host {
        flex-direction: column;
      }
    }
    @media (max-width: 767px) {
      :host > :first-child {
        flex: 1 1 12ch;
      }
      .terms {
        flex: none;
      }
      .terms p {
        justify-content: flex-end;
      }
      .pay .fa {
        display: none;
      }
    }
    /* No room for a long word beside the times. */
    @media (max-width: 374px) {
      :host {
        flex-direction: column;
      }
      :host > :first-child {
        flex: none;
      }
      .terms p {
        justify-content: flex-start;
      }
      .pay .fa {
        display: inline-block;
      }
    }
  `,
})
export class ShiftBasicInfoComponent {
  /**
   * Required, so it has no value yet while the class is being built. The fields below therefore
   * read it inside functions that run later; reading it directly in an initializer would throw.
   */
  readonly jobItem = input.required<ShiftRequestItem>();
  /** In a worker's history: names the day. */
  readonly readOnly = input(false);
  /**
   * Matters only while the shift has no unit number: the template looks for an existing one first
   * and offers the link to add one otherwise.
   */
  readonly canAddUnit = input(false);
  /** The business wants to give the shift a unit number. */
  readonly addUnitNumber = output<void>();

  private readonly formats = inject(TalentJobFormatService);

  /**
   * Start, end and date in the template all come from this one clock, so they can't disagree about
   * the zone.
   */
  protected readonly clock = computed(() => shiftClock(this.jobItem()));
  protected readonly skill = skillName(() => this.jobItem().skill);
  /**
   * A missing jobs array counts as 0, and then neither branch for the time applies. One job gives
   * a line such as "09:00am - 05:00pm", three give the link to the schedules.
   */
  protected readonly shiftCount = computed(() => this.jobItem().jobs?.length ?? 0);
  /**
   * Either source is enough: what unitNumberByShift finds for the item, or the item's own number.
   * Once this is true, the link to add a unit is gone, even if canAddUnit is set.
   */
  protected readonly doesRecurringShiftHasUnitNumber = computed(() =>
    Boolean(unitNumberByShift(this.jobItem()) || this.jobItem().unitNumber),
  );
  /**
   * Several ids become one text such as "12, 15". Without ids the text is empty, which hides the
   * line; the template hides it for an item with several skills as well.
   */
  protected readonly patientId = computed(() => patientIdsOf(this.jobItem()).join(', '));

  /**
   * Serves both links of a group: the units call it with true, the times with false. The item is
   * turned into a shift first, because that is what the service is given.
   */
  protected viewRecurringPropertiesOfShift(heading: string, showUnitNumber: boolean): Promise<void> {
    return this.formats.viewRecurringProperties(asShift(this.jobItem()), heading, showUnitNumber);
  }
}
