import { SlicePipe } from '@angular/common';
import { Component, computed, effect, ElementRef, inject, input, signal, untracked, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import type { AvailableShiftsResult, OfferedShift } from '@app/records/requests/shift-requests';
import { LoadingService } from '@app/ui/popups/loading-service';
import { FILTER_OUT_CLIENTS } from '@app/core/storage/storage-keys';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { hiddenClients, hideClient, resetHiddenClients } from './client-filter-list';
import { ClientFilterPipe } from './client-filter-pipe';
import { AvailableShiftCardComponent } from './available-shift-card-component';
import { AvailableShiftList } from './available-shift-list';
import type { AvailableShiftView } from './available-shift-view';
import { ShiftListControlsComponent } from './shift-list-controls-component';
import { ShiftOffersService } from './shift-offers-service';

/** The shifts a worker may apply for, on their home. */
@Component({
  selector: 'app-home-available-shifts',
  imports: [
    AvailableShiftCardComponent,
    ClientFilterPipe,
    ListEndComponent,
    ListPartDirective,
    ShiftListControlsComponent,
    SlicePipe,
    TranslatePipe,
  ],
  providers: [AvailableShiftList],
  template: `
    <header>
      <h2>{{ 'HOME_TALENT.Available Shifts' | translate }}</h2>
      <p class="secondary">
        <span>{{ place() || ('HOME_TALENT.Update Location' | translate) }}</span>
        @if (userData()?.iWillWorkWithInThisRadius; as radius) {
          <span> · {{ 'HOME_TALENT.Within' | translate }} {{ radius }} Km</span>
        }
      </p>
    </header>
    <app-shift-list-controls />
    @if (filterOutClients().length; as count) {
      <p class="hidden-clients">
        <span>{{ count }} {{ 'HOME_TALENT.clients hidden' | translate }}</span>
        <button type="button" class="link" (click)="resetFilters()">
          {{ 'HOME_TALENT.Reset Filters' | translate }}
        </button>
      </p>
    }
    @if (list.isEmpty()) {
      <div class="empty-list" role="status">
        <img src="assets/images/noAvailableShift.png" alt="" width="50" height="50" />
        <strong>{{ 'HOME_TALENT.no-shifts' | translate }}</strong>
      </div>
    } @else {
      <div role="list">
        @for (part of list.parts(); track $index) {
          <div class="part" [appListPart]="part.length" #near="listPart">
            @for (shift of part | clientFilter: hiddenKey | slice: 0 : near.drawn(); track shift._id) {
              <app-available-shift-card
                role="listitem"
                [shift]="shift"
                [worker]="list.worker()"
                [isApproved]="!!userData()?.profile_approved"
                (details)="loadShiftDetails($event, shift)"
                (decline)="onJobDecline(shift)"
                (hideClient)="filterOutLocation(shift)"
                (blockClient)="blockLocation(shift)"
              />
            }
          </div>
        }
      </div>
      @if (list.hasMore()) {
        <app-list-end (reached)="showMore()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    header,
    app-shift-list-controls {
      margin-bottom: 12px;
    }
    .hidden-clients {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      margin-bottom: 8px;
      color: var(--r-text-2);
      font-size: 14px;
    }
    .part {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 340px), 1fr));
      gap: 12px;
      /* Nothing is painted outside a part: this is room for the cards' outlines. */
      margin: -4px -4px 8px;
      padding: 4px;
    }
  `,
})
export class HomeAvailableShiftsComponent {
  /** Without `results` while the page loads them again: what was there stays. */
  readonly availableShiftsData = input<Partial<AvailableShiftsResult> | null>();
  /** Changes when the list begins anew. Where it doesn't, the shifts are only brought up to date. */
  readonly begun = input(0);
  readonly userData = input<UserRecord | null>();
  readonly settings = input<readonly AppSettings[]>([]);
  readonly fetchAllAvailableShifts = input<() => Promise<unknown>>();

  private readonly offers = inject(ShiftOffersService);
  private readonly loading = inject(LoadingService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly list = inject(AvailableShiftList);
  private readonly parts = viewChildren(ListPartDirective);
  protected readonly hiddenKey = FILTER_OUT_CLIENTS;
  protected readonly filterOutClients = signal(hiddenClients());
  protected readonly place = computed(
    () => this.userData()?.iWillWorkInThisPostalCode || this.userData()?.address?.street,
  );
  private readonly reload = async (): Promise<unknown> => this.fetchAllAvailableShifts()?.();

  constructor() {
    let begun = -1;
    effect(() => {
      const results = this.availableShiftsData()?.results;
      const { _id = '', address } = untracked(this.userData) ?? {};
      if (!results) return;
      const isUpdate = begun === untracked(this.begun);
      begun = untracked(this.begun);
      untracked(() => this.list.load(results, { _id, address }, isUpdate));
    });
  }

  /** Asked again while the end stays in view: the cards of the last part come first. */
  protected showMore(): void {
    if (this.parts().at(-1)?.isComplete() ?? true) this.list.showMore();
  }

  protected async loadShiftDetails(currentJob: AvailableShiftView, shift: OfferedShift): Promise<void> {
    const userData = this.userData();
    if (!userData) return;
    const isDeclined = await this.offers.openDetails({
      currentJob,
      userData,
      settings: this.settings(),
      reload: this.reload,
    });
    if (isDeclined) this.list.dropFromView(shift);
  }

  protected async onJobDecline(shift: OfferedShift): Promise<void> {
    const worker = this.userData();
    if (!worker || !(await this.offers.decline(shift, worker, this.reload))) return;
    this.list.remove(shift);
    await this.element.closest('ion-content')?.scrollByPoint(0, -500, 0);
  }

  /** Hides the business on this device. */
  protected filterOutLocation({ entity }: OfferedShift): void {
    this.filterOutClients.set(hideClient(entity));
    this.list.filterClientFromAvailableDataSource(entity._id);
  }

  protected async blockLocation({ entity }: OfferedShift): Promise<void> {
    const worker = this.userData();
    if (worker && (await this.offers.blockClient(entity, worker, this.reload)))
      this.list.filterClientFromAvailableDataSource(entity._id);
  }

  protected async resetFilters(): Promise<void> {
    resetHiddenClients();
    this.filterOutClients.set([]);
    await this.loading.during(this.reload);
  }
}
