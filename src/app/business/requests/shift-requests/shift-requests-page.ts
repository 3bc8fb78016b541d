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
  templateUrl: './shift-requests-page.html',
  styleUrl: './shift-requests-page.scss',
})
export class ShiftRequestsPage {
  protected readonly list = inject(ShiftRequestList);
  protected readonly keyOf = keyOf;
  protected readonly isPhone = isPhone;
  protected readonly heading = computed(() => HEADINGS.get(this.list.state()) ?? 'SIDE_MENU.Open Requests');

  private readonly nothingFound = translate('OPEN_REQUESTS.No requests found', () => ({ status: this.list.state() }));
  private readonly createBroadcast = translate('OPEN_REQUESTS.Create new broadcast');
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
