import { Component, DestroyRef, computed, inject, signal, viewChild } from '@angular/core';
import { type RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { userInfoAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { Address } from '@app/records/users/user-record';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { filterUserUpcomingJobs } from '@app/shifts/rules/worker-shifts';
import { isAndroid, isIos, onResume } from '@app/core/device/platform';
import { ErrorReports } from '@app/core/outside/error-reports';
import { Latest } from '@app/core/async/latest';
import { BottomBarComponent } from '../../bottom-bar-component';
import { logError } from '@app/core/errors/log-error';
import { HOME_ZONE, otherCityUser } from '@app/core/places/regions';
import { SupportChat } from '@app/core/outside/support-chat';
import { formatIso, nowInSeconds } from '@app/core/time/time';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { LoadFailedComponent } from '@app/ui/page/load-failed-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { HomeAvailableShiftsComponent } from '../available/home-available-shifts-component';
import { HomeArrivalService } from './home-arrival-service';
import { HomeRegionService, needsTemporaryAddress } from './home-region-service';
import { HomeShiftsService } from './home-shifts-service';
import { HomeUpcomingShiftsComponent } from './home-upcoming-shifts-component';

const ABOVE_ALL_OTHERS = 9999;

/** Where workers land: what waits for them, and the shifts they can apply for. */
@Component({
  selector: 'app-talent-home',
  imports: [
    BottomBarComponent,
    ContractorHeaderComponent,
    HomeAvailableShiftsComponent,
    HomeUpcomingShiftsComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LoadFailedComponent,
    NoContextFoundComponent,
    TranslatePipe,
  ],
  providers: [HomeArrivalService, HomeShiftsService],
  templateUrl: './home-page.html',
  styles: `
    /* Who goes through the list by keyboard sees its end, which loads more. */
    ion-content::part(scroll) {
      scroll-padding-bottom: 80px;
    }
    app-load-failed {
      display: block;
      margin-bottom: 24px;
    }
  `,
})
export class HomePage {
  private readonly store = inject(Store);
  private readonly region = inject(HomeRegionService);
  private readonly chat = inject(SupportChat);
  private readonly platform = inject(Platform);
  protected readonly arrival = inject(HomeArrivalService);
  protected readonly shifts = inject(HomeShiftsService);
  private readonly content = viewChild.required(IonContent);

  protected readonly user = this.store.selectSignal(selectUser);
  private readonly storedShifts = this.store.selectSignal(selectUpcomingShifts);
  private readonly temporaryAddress = signal<Address | undefined>(undefined);
  /** The signed-in worker, at the device's place while they have no address of their own. */
  protected readonly userData = computed(() => {
    const [user, address] = [this.user(), this.temporaryAddress()];
    return user && address && needsTemporaryAddress(user) ? { ...user, address } : user;
  });
  protected readonly upcomingShiftsData = computed(() => {
    const user = this.user();
    return user ? filterUserUpcomingJobs(this.storedShifts(), user._id, nowInSeconds()) : [];
  });
  /** The worker's region is served; assumed until their address has been looked at. */
  protected readonly otherCity = signal(true);
  protected readonly noShifts = signal<EmptyStateContent | null>(null);
  protected readonly manualActiveTab = signal('home');

  private readonly visit = new Latest();
  private isChatShown = false;
  private backButton?: Subscription;

  constructor() {
    const destroyRef = inject(DestroyRef);
    const user = this.user();
    if (user) {
      inject(ErrorReports).nameUser({ id: user._id, email: user.email });
      this.arrival.checkfForUnverifiedHours(user, () => !destroyRef.destroyed).catch(logError);
    }
    const stopListening = onResume(() => {
      if (isIos() || isAndroid()) void this.getAllAvailableShifts();
    });
    destroyRef.onDestroy(() => {
      stopListening();
      this.visit.end();
      this.ionViewDidLeave();
    });
  }

  async ionViewWillEnter(): Promise<void> {
    this.visit.begin();
    this.manualActiveTab.set('home');
    this.arrival.refreshCounts();
    await this.fetchForWorker();
  }

  async ionViewDidEnter(): Promise<void> {
    const isHere = this.visit.follow();
    this.backButton = this.platform.backButton.subscribeWithPriority(ABOVE_ALL_OTHERS, () => undefined);
    try {
      await this.arrival.arrive(this.otherCity, isHere);
      if (isHere()) this.showChat(true);
    } catch (error) {
      logError(error);
    }
  }

  ionViewWillLeave(): void {
    this.visit.end();
    void this.content().scrollToTop();
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
    if (this.isChatShown) this.showChat(false);
  }

  async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.reload();
    await target.complete();
  }

  /** Never fails. The settings come along: who arrived without a network has none, and applying is checked by them. */
  protected async reload(): Promise<void> {
    try {
      await this.arrival.refreshSettings();
      await this.fetchForWorker();
      this.arrival.refreshCounts();
      this.store.dispatch(userInfoAction());
    } catch (error) {
      logError(error);
      this.shifts.hasFailed.set(true);
    }
  }

  readonly getAllAvailableShifts = async (): Promise<void> => {
    const user = this.userData();
    if (user) await this.shifts.load(user);
  };

  updateActiveTab(view: string): void {
    this.manualActiveTab.set(view);
  }

  private async fetchForWorker(): Promise<void> {
    const user = this.user();
    if (!user) return;
    const found = needsTemporaryAddress(user) ? await this.updateTemporaryAddress() : undefined;
    const address = this.userData()?.address;
    const isServed = otherCityUser(address);
    if (!isServed) this.noShifts.set(await this.region.otherCityIdentified(address));
    this.otherCity.set(isServed);
    if (address?.street) await this.getAllAvailableShifts();
    else this.shifts.offerNothing();
    if (found) await this.region.updateStafferAddress(user._id, found);
  }

  private async updateTemporaryAddress(): Promise<Address | undefined> {
    const found = await this.region.findAddress();
    if (found) this.temporaryAddress.set(found);
    return found;
  }

  private showChat(isShown: boolean): void {
    this.isChatShown = isShown;
    const user = this.user();
    if (!user) return;
    this.chat.boot({
      email: user.email,
      user_hash: user.intercomHash,
      hide_default_launcher: !isShown,
      created_at: formatIso(nowInSeconds(), HOME_ZONE),
    });
  }
}
