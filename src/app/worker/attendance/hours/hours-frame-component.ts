/*
 * Puts a list of shifts into the worker's page frame. One load drives both parts of it: the
 * frame's refresh reloads it, and the load state above the cards is given it together with the
 * empty text. The cards are projected by the page that uses this.
 */
import { Component, input } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import type { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { WorkerFrameComponent } from '../../worker-frame-component';

/** A page of shifts whose hours are to be settled, around their cards. */
@Component({
  selector: 'app-hours-frame',
  imports: [LoadStateComponent, NoContextFoundComponent, WorkerFrameComponent],
  template: `
    <app-worker-frame [subTitle]="subTitle()" [refresh]="() => shifts().reload()">
      <app-load-state [of]="shifts()" [shapes]="2">
        <app-no-context-found [noShiftsData]="{ text: emptyText(), imageUrl: 'assets/images/sorry1.png' }" />
      </app-load-state>
      <ng-content />
    </app-worker-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class HoursFrameComponent {
  readonly subTitle = input.required<string>();
  /**
   * The load itself is handed over, not its value, because the refresh has to call reload on it.
   */
  readonly shifts = input.required<Load<Shift[]>>();
  readonly emptyText = input.required<string>();
}
