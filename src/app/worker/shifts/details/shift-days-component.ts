import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';

const SHOWN_AT_FIRST = 6;

/** On which days the shifts of a group are, of a long group the first few. */
@Component({
  selector: 'app-shift-days',
  imports: [TranslatePipe],
  template: `
    <ul class="figures">
      @for (day of shown(); track $index) {
        <li>{{ day }}</li>
      }
    </ul>
    @if (days().length > shown().length || viewAll()) {
      <button type="button" class="link" (click)="viewAll.set(!viewAll())">
        {{ (viewAll() ? 'OPEN_REQUESTS.View Less' : 'OPEN_REQUESTS.See More') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      flex: 1;
    }
    ul {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(max(92px, 12ch), 1fr));
      gap: 4px 12px;
      padding: 0;
      list-style: none;
    }
  `,
})
export class ShiftDaysComponent {
  readonly jobs = input.required<readonly Pick<Shift, 'shiftStartTime' | 'timeZone'>[]>();

  protected readonly viewAll = signal(false);
  protected readonly days = computed(() => this.jobs().map((job) => shiftClock(job).start('ddd, MMM D')));
  protected readonly shown = computed(() => (this.viewAll() ? this.days() : this.days().slice(0, SHOWN_AT_FIRST)));
}
