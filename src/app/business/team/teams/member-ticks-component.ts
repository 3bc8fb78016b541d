/*
 * Draws a checkbox, picture and name for each worker inside the searchable box, and holds no state
 * of its own. The ids in `ticked` decide which boxes are checked, and a change goes out as an id
 * with the new state, for the host to record.
 */
import { Component, input, output } from '@angular/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { fullName } from '../../worker-names';
import { WorkerBoxComponent } from '../worker-box-component';

/** Workers to tick. The ticks are the host's, so a search hides none from it. */
@Component({
  selector: 'app-member-ticks',
  imports: [WorkerBoxComponent],
  template: `
    <app-worker-box [workers]="workers()">
      <ng-template let-worker>
        <label class="row worker">
          <input
            #box
            type="checkbox"
            [checked]="ticked().has(worker._id)"
            (change)="tick.emit([worker._id, box.checked])"
          />
          <img class="picture" [src]="pictureOf(worker.profileUrl)" alt="" />
          <span class="grow">{{ nameOf(worker) }}</span>
        </label>
      </ng-template>
    </app-worker-box>
  `,
  styleUrl: '../worker-row.scss',
})
export class MemberTicksComponent {
  readonly workers = input.required<readonly UserRecord[]>();
  /**
   * Must reflect an emitted change once the host has recorded it, since a row that is drawn anew
   * after a search takes its check mark from here.
   */
  readonly ticked = input.required<ReadonlySet<string>>();
  readonly tick = output<[id: string, isTicked: boolean]>();

  protected readonly pictureOf = getProfilePic;
  protected readonly nameOf = fullName;
}
