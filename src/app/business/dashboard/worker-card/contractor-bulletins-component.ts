/*
 * Lists the bulletins that concern one worker, with the date on which each was acknowledged, and
 * opens a bulletin in the viewer on a click. The list is derived from the worker and from the
 * business of `userData`. When it is empty, the template draws nothing and the host is hidden as
 * well, so no empty section is left.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { BulletinViewerService } from '@app/shifts/views/bulletins/bulletin-viewer-service';
import { bulletinsFor, type WorkerBulletin } from './worker-bulletins';

/** Which of the business's bulletins a worker has acknowledged. */
@Component({
  selector: 'app-contractor-bulletins',
  template: `
    @if (bulletins().length) {
      <h5>Bulletins</h5>
      <ul>
        @for (bulletin of bulletins(); track bulletin._id) {
          <li>
            <button type="button" class="link" (click)="showBulletin(bulletin)">
              <i class="fa fa-file-alt" aria-hidden="true"></i>{{ bulletin.name }}
              @if (bulletin.acknowledgedOn) {
                <i class="fa fa-check-circle" aria-hidden="true"></i>
              }
            </button>
            <p class="caption">
              {{ bulletin.acknowledgedOn ? 'Acknowledge on ' + bulletin.acknowledgedOn : 'Not acknowledge yet' }}
            </p>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './section.scss',
  styles: `
    li + li {
      margin-top: 8px;
    }
    .link {
      min-height: 28px;
      font-size: 14px;
    }
    .fa {
      margin-inline-end: 8px;
    }
    .fa-check-circle {
      margin-inline: 4px 0;
      color: var(--r-success);
    }
    .caption {
      padding-inline-start: 24px;
    }
  `,
  host: { '[hidden]': '!bulletins().length' },
})
export class ContractorBulletinsComponent {
  readonly staffer = input.required<UserRecord>();
  /**
   * Supplies the business's entity twice: to select the bulletins and to open one of them.
   */
  readonly userData = input.required<UserRecord>();

  private readonly viewer = inject(BulletinViewerService);

  /**
   * Read several times by the template and by the host's `hidden` binding, so it is computed once
   * per change of input. The rows are tracked by `_id`, which must therefore be unique within the
   * list.
   */
  protected readonly bulletins = computed(() => bulletinsFor(this.staffer(), this.userData().entityId));

  /**
   * Hands the viewer the entity of the business's user, not one of the worker. The viewer's
   * promise is returned, but the click in the template does not wait for it.
   */
  protected showBulletin(bulletin: WorkerBulletin): Promise<void> {
    return this.viewer.show(bulletin, { entityId: this.userData().entityId?._id ?? '' });
  }
}
