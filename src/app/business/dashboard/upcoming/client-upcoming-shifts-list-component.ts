/*
 * Draws the grouped shifts as headed sections of cards, or an empty state when there are none at
 * all. `groups` turns the three lists of the input into sections, and whether it returns any
 * decides between the two. Inside a section, the list part's `drawn()` count limits how many cards
 * are on the page.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import type { GroupedClientShifts } from '@app/shifts/rules/client-shifts';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { UpcomingShiftCardComponent } from './upcoming-shift-card-component';

@Component({
  selector: 'app-client-upcoming-shifts-list',
  imports: [ListPartDirective, NoContextFoundComponent, SlicePipe, UpcomingShiftCardComponent],
  template: `
    @for (group of groups(); track group.heading) {
      <h3>{{ group.heading }}</h3>
      @if (group.jobs.length) {
        <div [appListPart]="group.jobs.length" #part="listPart">
          @for (job of group.jobs | slice: 0 : part.drawn(); track $index) {
            <app-upcoming-shift-card [job]="job" />
          }
        </div>
      } @else {
        <p class="secondary">No Jobs Found</p>
      }
    } @empty {
      <app-no-context-found [noShiftsData]="noShiftsConfig" />
    }
  `,
  styles: `
    h3 {
      margin-bottom: 6px;
      font-size: 14px;
    }
    /* Room for the cards' hairline, which the part clips. */
    div,
    p {
      margin-bottom: 8px;
      padding: 1px;
    }
  `,
})
export class ClientUpcomingShiftsListComponent {
  readonly groupedJobs = input.required<GroupedClientShifts>();

  protected readonly noShiftsConfig: EmptyStateContent = {
    text: 'No upcoming shifts',
    imageUrl: 'assets/images/noAvailableShift.png',
    buttonText: 'Create new broadcast',
    navigateRoute: 'company-dashboard/broadcast-request',
  };
  /**
   * The order here is the order on the page. The template tracks sections by heading, so the
   * headings must stay distinct.
   */
  protected readonly groups = computed(() => {
    const { today, inWeek, inMonth } = this.groupedJobs();
    const groups = [
      { heading: 'Today', jobs: today },
      { heading: 'Later this week', jobs: inWeek },
      { heading: 'Later this month', jobs: inMonth },
    ];
    return groups.some(({ jobs }) => jobs.length) ? groups : [];
  });
}
