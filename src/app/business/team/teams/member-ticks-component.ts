import { Component, computed, inject, input, output, signal } from '@angular/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { DataSharingService } from '../../data-sharing-service';
import { fullName } from '../../worker-names';
import { WorkerBoxComponent } from '../worker-box-component';

/** Workers to tick, with a search by name. The ticks are the host's, so a search hides none from it. */
@Component({
  selector: 'app-member-ticks',
  imports: [SearchFieldComponent, WorkerBoxComponent],
  template: `
    <app-search-field [(query)]="query" />
    <app-worker-box aria-label="Rostlies" [workers]="found()">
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
      @if (!found().length && nobodyFound()) {
        <p class="row" role="status">{{ nobodyFound() }}</p>
      }
    </app-worker-box>
  `,
  styleUrl: '../worker-row.scss',
  styles: `
    app-search-field {
      margin-bottom: 12px;
    }
    p {
      justify-content: center;
    }
  `,
})
export class MemberTicksComponent {
  readonly workers = input.required<readonly UserRecord[]>();
  readonly ticked = input.required<ReadonlySet<string>>();
  readonly nobodyFound = input('');
  readonly tick = output<[id: string, isTicked: boolean]>();

  private readonly dataSharingService = inject(DataSharingService);

  protected readonly query = signal('');
  protected readonly found = computed(() => this.dataSharingService.searchTeamMembers(this.workers(), this.query()));
  protected readonly pictureOf = getProfilePic;
  protected readonly nameOf = fullName;
}
