/*
 * Puts together the page of posted shifts: a date slider, two search boxes and the cards of the
 * chosen date. `ShiftRequestList` holds the state; the template reads its signals and sends date
 * choices, searches, reloads and calls for more back to it. The cards get their request as input
 * and reach the same list through injection. They are drawn in part, as far as `drawn()` of the
 * list directive allows. When a load fails although a list is there, the message sticks to the top
 * over the cards.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { AutocompleteSearchComponent } from '@app/ui/pickers/autocomplete-search-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { SliderComponent } from '@app/ui/lists/slider-component';
import { isPhone } from '@app/core/device/platform';
import { ApplicantActions } from '../applicant-actions';
import { keyOf } from '../listed-requests';
import { ShiftEditors } from '../editors/shift-editors';
import { ShiftRequestActions } from '../shift-request-actions';
import { ShiftRequestList } from '../shift-request-list';
import { ShiftRequestCardComponent } from './shift-request-card-component';

/**
 * States whose heading differs from the default stand here, and any other, 'open' included, falls
 * back in `heading`. The keys are plain strings that the compiler does not check against the kinds
 * of list, so a misspelt one would quietly show the default.
 */
const HEADINGS = new Map([
  ['filled', 'SIDE_MENU.Filled Requests'],
  ['ongoing-shifts', 'SIDE_MENU.Ongoing shifts'],
]);

/** The shifts a business has posted: open, filled or under way. */
@Component({
  selector: 'app-shift-requests',
  imports: [
    AutocompleteSearchComponent,
    IonButton,
    IonContent,
    ListPartDirective,
    LoadStateComponent,
    NoContextFoundComponent,
    PullDownComponent,
    ShiftRequestCardComponent,
    SlicePipe,
    SliderComponent,
    TranslatePipe,
  ],
  providers: [ShiftEditors, ShiftRequestList, ApplicantActions, ShiftRequestActions],
  template: `
    <ion-content>
      <app-pull-down [refresh]="() => list.requests.reload()" />
      <div class="page">
        <!-- On desktops the frame shows the heading. -->
        @if (isPhone()) {
          <h1 class="page-title">{{ heading() | translate }}</h1>
        }
        <app-load-state
          [of]="list.requests"
          [isEmpty]="!list.broadcastedJobs().length"
          [failed]="
            (list.requests.value() ? 'OPEN_REQUESTS.List not updated' : 'OPEN_REQUESTS.List not loaded') | translate
          "
          [class.over-list]="list.requests.value() && list.requests.hasFailed()"
        >
          <app-no-context-found [noShiftsData]="noShifts()" />
        </app-load-state>
        @if (list.dateSlider().length) {
          <app-slider
            [sliderItems]="list.dateSlider()"
            [lastSelectedDateIndex]="list.lastSelectedDateIndex()"
            (onSelect)="list.handleSliderTabSelection($event)"
          />
          <div class="search">
            <app-autocomplete-search
              [placeHolder]="'OPEN_REQUESTS.Search by patient' | translate"
              [options]="list.availablePatients()"
              [(searchQuery)]="list.patientText"
              (selected)="list.handlePatientChange($event)"
            />
            <app-autocomplete-search
              [placeHolder]="'OPEN_REQUESTS.Search by worker' | translate"
              [options]="list.availableStaffers()"
              [(searchQuery)]="list.stafferText"
              (selected)="list.handleStafferChange($event)"
            />
          </div>
        }
        <div class="cards" [appListPart]="list.selectedDateShifts().length" #part="listPart">
          @for (item of list.selectedDateShifts() | slice: 0 : part.drawn(); track keyOf(item)) {
            <app-shift-request-card [jobItem]="item" />
          }
        </div>
        @if (list.dateSlider().length && !list.selectedDateShifts().length) {
          <div class="empty-list" role="status">
            <strong>{{ 'OPEN_REQUESTS.No match' | translate }}</strong>
            <img src="assets/images/search.png" alt="" width="50" height="50" />
          </div>
        }
        @if (list.canLoadMore() && part.drawn()) {
          <ion-button class="more" fill="outline" (click)="list.loadMoreShifts()">
            {{ 'OPEN_REQUESTS.Load More' | translate }}
          </ion-button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .search {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(280px, 100%), 1fr));
      gap: 12px;
      margin: 12px 0 16px;
    }
    .more {
      display: block;
      width: fit-content;
      margin: 0 auto;
    }
    @media (min-width: 768px) {
      .page {
        padding: 14px 28px 24px;
      }
    }
    /* A reload after an action can fail far down the list. */
    app-load-state.over-list {
      position: sticky;
      top: 8px;
      z-index: 3;
      display: block;
      filter: drop-shadow(0 4px 8px rgb(28 31 55 / 20%));
    }
    /* Cards out of sight cost nothing to lay out. That clips them: the padding is room for their hairline. */
    app-shift-request-card {
      display: block;
      padding: 1px;
      content-visibility: auto;
      contain-intrinsic-height: auto 500px;
    }
    .cards {
      margin-inline: -1px;
    }
  `,
})
export class ShiftRequestsPage {
  /**
   * The page provides this list itself, together with the editors and the action services. The
   * cards below therefore share one instance, and a new page component begins with a new one.
   * Provided for the whole app, the list would carry its state, such as the search texts, from one
   * page component to the next.
   */
  protected readonly list = inject(ShiftRequestList);
  /**
   * Held as a member because a template can reach only what its class offers. The key tracks the
   * cards: while a request keeps its key, its card stays and receives the new data, so an unfolded
   * schedule can survive a reload. A key that changed with every load would build all cards anew
   * and lose what the user had opened.
   */
  protected readonly keyOf = keyOf;
  protected readonly isPhone = isPhone;
  /**
   * Gives a translation key and not a text; the template translates it, and shows it on phones
   * only. 'filled' gives 'SIDE_MENU.Filled Requests', while 'open' is not in the map and gets the
   * default.
   */
  protected readonly heading = computed(() => HEADINGS.get(this.list.state()) ?? 'SIDE_MENU.Open Requests');

  /**
   * The state is read inside the function and not when the page is built, so the message can name
   * the list that is shown now.
   */
  private readonly nothingFound = translate('OPEN_REQUESTS.No requests found', () => ({ status: this.list.state() }));
  private readonly createBroadcast = translate('OPEN_REQUESTS.Create new broadcast');
  /**
   * Both texts are called within the computed, so the content for an empty list can follow them
   * when they change. The casts satisfy the type checker and convert nothing: a key that led to a
   * group of texts instead of a single one would pass through unnoticed.
   */
  protected readonly noShifts = computed<EmptyStateContent>(() => ({
    text: this.nothingFound() as string,
    imageUrl: 'assets/images/alarm.png',
    subText: '',
    buttonText: this.createBroadcast() as string,
    navigateRoute: ['all', 'true'].includes(this.list.isRecurrent())
      ? 'company-dashboard/broadcast-request'
      : 'company-dashboard/recurrent-shifts',
  }));
}
