/*
 * Lists the vacancies of a request and, for a broadcast in the open list, how many workers are
 * hired, pending and interested. The numbers are taken from the request as they stand; `vacancies`
 * and `showsWorkers` decide which rows are drawn, and the host is hidden when neither calls for
 * one.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ListedShiftRequest, ShiftRequestListKind } from '../requests-contract';

/** How far a request is from being filled. */
@Component({
  selector: 'app-shift-request-counts',
  imports: [TranslatePipe],
  template: `
    @let item = jobItem();
    <ul>
      @if (vacancies()) {
        <li>
          <i class="fa fa-users" aria-hidden="true"></i>
          {{ 'OPEN_REQUESTS.Vacancies' | translate: { count: vacancies() } }}
        </li>
      }
      @if (showsWorkers()) {
        <li>
          <i class="fa fa-user-check" aria-hidden="true"></i>
          {{
            'OPEN_REQUESTS.Hired of vacancies'
              | translate: { count: item.confirmedStaffers, vacancies: vacancies() || 1 }
          }}
        </li>
        <li>
          <i class="fa fa-hourglass-half" aria-hidden="true"></i>
          {{ 'OPEN_REQUESTS.Pending confirmation' | translate: { count: item.pendingStaffers } }}
        </li>
        <li>
          <i class="fa fa-hand-paper" aria-hidden="true"></i>
          {{ 'OPEN_REQUESTS.Interested contractors' | translate: { count: item.interestedStaffers } }}
        </li>
      }
    </ul>
  `,
  styleUrl: './shift-request-facts-component.scss',
  host: { '[hidden]': '!vacancies() && !showsWorkers()' },
})
export class ShiftRequestCountsComponent {
  readonly jobItem = input.required<ListedShiftRequest>();
  readonly status = input.required<ShiftRequestListKind>();

  /**
   * Zero or a missing number leaves out the vacancies row. The hired row then falls back to 1, so
   * one confirmed worker is counted as 1 of 1.
   */
  protected readonly vacancies = computed(() => this.jobItem().isABroadcastRequest.vacancies);
  /**
   * Both conditions are needed: a direct hire in the open list shows no worker counts, nor does a
   * broadcast in the filled list.
   */
  protected readonly showsWorkers = computed(
    () => this.status() === 'open' && Boolean(this.jobItem().isABroadcastRequest.isTrue),
  );
}
