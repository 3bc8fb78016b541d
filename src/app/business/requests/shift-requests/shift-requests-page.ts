import { Component, computed, DestroyRef, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type RefresherCustomEvent } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { AutocompleteSearchComponent } from '@app/ui/pickers/autocomplete-search-component';
import { LoadFailedComponent } from '@app/ui/page/load-failed-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { SliderComponent } from '@app/ui/lists/slider-component';
import { ApplicantActions } from '../applicant-actions';
import { keyOf } from '../listed-requests';
import { RequestOutcomes } from '../request-outcomes';
import { ShiftRequestActions } from '../shift-request-actions';
import { ShiftRequestList } from '../shift-request-list';
import { ShiftRequestCardComponent } from './shift-request-card-component';

/** The shifts a business has posted: open, filled or under way. */
@Component({
  selector: 'app-shift-requests',
  imports: [
    AutocompleteSearchComponent,
    IonButton,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoadFailedComponent,
    NoContextFoundComponent,
    ShiftRequestCardComponent,
    SliderComponent,
    TranslatePipe,
  ],
  providers: [ShiftRequestList, RequestOutcomes, ApplicantActions, ShiftRequestActions],
  templateUrl: './shift-requests-page.html',
  styleUrl: './shift-requests-page.scss',
})
export class ShiftRequestsPage {
  private readonly route = inject(ActivatedRoute);
  protected readonly list = inject(ShiftRequestList);
  protected readonly keyOf = keyOf;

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

  constructor() {
    inject(DestroyRef).onDestroy(() => this.list.leave());
  }

  async ionViewWillEnter(): Promise<void> {
    const { paramMap } = this.route.snapshot;
    await this.list.open(paramMap.get('status') ?? 'open', paramMap.get('isRecurrent') ?? 'all');
  }

  ionViewWillLeave(): void {
    this.list.leave();
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.list.getJobs();
    await target.complete();
  }
}
