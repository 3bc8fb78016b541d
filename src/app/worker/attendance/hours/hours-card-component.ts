import { Component, computed, input } from '@angular/core';
import { formatTime } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { optimizeTime } from '@app/shifts/rules/shift-texts';
import { BusinessHeadingComponent } from '../business-heading-component';

/** The frame of a past shift whose hours are to be settled. The content stands at its foot. */
@Component({
  selector: 'app-hours-card',
  imports: [BusinessHeadingComponent],
  template: `
    <article class="card">
      <app-business-heading [shift]="shift()" />
      <hr />
      <dl>
        @if (rate()) {
          <div>
            <dt>Hourly Rate:</dt>
            <dd>{{ rate() }}</dd>
          </div>
        }
        <div>
          <dt>Date:</dt>
          <dd>{{ shiftStartTimeFormatted() }}</dd>
        </div>
        <div>
          <dt>Time:</dt>
          <dd class="figures">{{ times() }}</dd>
        </div>
        <div>
          <dt>{{ trackedLabel() }}&ngsp;</dt>
          <dd class="amount">{{ timeTracked() }}</dd>
        </div>
      </dl>
      <ng-content />
    </article>
  `,
  styles: `
    dl {
      display: grid;
      gap: 6px;
    }
    dl > div {
      display: flex;
      justify-content: space-between;
      align-items: baseline;
      gap: 8px;
    }
    dt {
      color: var(--r-text-2);
      font-size: 14px;
      white-space: nowrap;
    }
    dd {
      text-align: end;
    }
  `,
})
export class HoursCardComponent {
  readonly shift = input.required<Shift>();
  readonly rate = input<string>();
  readonly trackedLabel = input.required<string>();
  readonly timeTracked = input.required<string>();

  protected readonly shiftStartTimeFormatted = computed(() => formatTime(this.shift().shiftStartTime, 'dddd MMMM DD'));
  protected readonly times = computed(() =>
    [this.shift().shiftStartTime, this.shift().shiftEndTime].map(optimizeTime).join(' - '),
  );
}
