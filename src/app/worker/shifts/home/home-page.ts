/*
 * Draws the worker's home and runs two paths beside each other: a load that brings the shifts, and
 * an arrival that starts after the first drawing and brings settings, notices, the recorded step
 * and the chat. Both write the settings signal, the arrival on entering and the load when it is
 * repeated. A visit lasts while the page is shown; its abort signal is checked after waits in the
 * arrival, so that a worker who has left gets no notices and no step. Two flags tell a first visit
 * and a first load from later ones.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLate } from '@app/core/async/inject-late';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { filterUserUpcomingJobs } from '@app/shifts/rules/worker-shifts';
import { ErrorReports } from '@app/core/outside/error-reports';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { logError } from '@app/core/errors/log-error';
import { HOME_ZONE } from '@app/core/places/clocks';
import { SupportChat } from '@app/core/outside/support-chat';
import { nowInSeconds } from '@app/core/time/present';
import { formatIso } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { LateBlock } from '@app/ui/page/late-block';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import type { AppSettings } from '@app/records/app-settings';
import type { AvailableShiftsResult } from '@app/records/requests/shift-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { whileShown } from '@app/ui/page/while-shown';
import { HomeAvailableShiftsComponent } from '../available/home-available-shifts-component';
import { HomeShiftsService } from './home-shifts-service';
import { HomeUpcomingShiftsComponent } from './home-upcoming-shifts-component';
import { ReferralBannerComponent } from './referral-banner-component';

/** What lies over the home goes first: a phone's back button leaves a question or the menu, never the home. */
const BELOW_OVERLAYS = 98;

/** Where workers land: what waits for them, and the shifts they can apply for. */
@Component({
  selector: 'app-talent-home',
  imports: [
    BottomBarComponent,
    ContractorHeaderComponent,
    HomeAvailableShiftsComponent,
    HomeUpcomingShiftsComponent,
    IonContent,
    LoadStateComponent,
    NoContextFoundComponent,
    PullDownComponent,
    ReferralBannerComponent,
    TranslatePipe,
  ],
  providers: [HomeShiftsService],
  template: `
    <app-contractor-header
      [showMenuOption]="true"
      [userData]="userData()"
      [isHome]="true"
      [heading]="(userData()?.firstName ?? '') + '!'"
      [showImg]="true"
      (updateActiveTab)="updateActiveTab($event)"
    />
    <ion-content>
      <app-pull-down [refresh]="getAllAvailableShifts" />
      @if (offers.noShifts(); as noShifts) {
        <app-no-context-found [noShiftsData]="noShifts" />
      } @else {
        <div class="page">
          <app-home-upcoming-shifts [userData]="user()" [upcomingShiftsData]="upcomingShiftsData()" />
          <app-load-state [of]="shifts" [failed]="'HOME_TALENT.Shifts not loaded' | translate" />
          @defer (when cards.isHere()) {
            @if (shifts.value(); as availableShiftsData) {
              <app-referral-banner />
              <app-home-available-shifts
                [userData]="userData()"
                [availableShiftsData]="availableShiftsData"
                [begun]="shifts.begun()"
                [fetchAllAvailableShifts]="getAllAvailableShifts"
                [settings]="settings()"
              />
            }
          }
        </div>
      }
    </ion-content>
    @if (userData()?.isSignupProcessComplete) {
      <app-bottom-bar [manualActiveTab]="manualActiveTab()" />
    }
  `,
  styles: `
    /* Who goes through the list by keyboard sees its end, which loads more. */
    ion-content::part(scroll) {
      scroll-padding-bottom: 80px;
    }
  `,
})
export class HomePage {
  private readonly signedIn = inject(SignedInUser);
  private readonly chat = inject(SupportChat);
  private readonly platform = inject(Platform);
  /** The app starts here, and the home shows without it. */
  private readonly arrival = injectLate(() => import('./home-arrival-service').then((m) => m.HomeArrivalService));
  /**
   * Provided by this component, so the temporary address and the reason for an empty home last as
   * long as the page does.
   */
  protected readonly offers = inject(HomeShiftsService);
  private readonly content = viewChild.required(IonContent);

  protected readonly user = this.signedIn.user;
  protected readonly userData = this.offers.userData;
  private readonly storedShifts = inject(Store).selectSignal(selectUpcomingShifts);
  protected readonly upcomingShiftsData = computed(() => {
    const user = this.user();
    return user ? filterUserUpcomingJobs(this.storedShifts(), user._id, thisMinute()) : [];
  });
  /** Only the first element counts. */
  protected readonly settings = signal<AppSettings[]>([]);
  protected readonly manualActiveTab = signal('home');

  protected readonly shifts = new Load(
    async () => {
      // Both run at once, but the shifts are held until the cards are there: shifts that come
      // after 50 ms still wait for the 200 ms pause and the imports on a first load. If either
      // promise rejects, the load fails.
      const [shifts] = await Promise.all([this.fetchShifts(), this.cards.fetch()]);
      return shifts;
    },
    { per: () => this.user()?._id },
  );
  /**
   * An arrow function in a field, because the template hands it on as a value and it must keep its
   * this.
   */
  protected readonly getAllAvailableShifts = (): Promise<void> => this.shifts.reload();

  /** The app starts here: what needs the server's answer comes after the first drawing. */
  protected readonly cards = new LateBlock(async () => {
    await new Promise((resolve) => setTimeout(resolve, 200));
    await Promise.all([import('../available/home-available-shifts-component'), import('./referral-banner-component')]);
  });
  /**
   * Never set back, so the question about unverified hours is asked once in the page's life. An
   * arrival broken off before that point leaves it true for the next one.
   */
  private isFirstVisit = true;
  /**
   * True again whenever a visit ends, so that the first load of the next one doesn't fetch the
   * settings beside the arrival.
   */
  private isFirstLoadOfVisit = true;

  constructor() {
    const user = this.user();
    if (user) inject(ErrorReports).nameUser({ id: user._id, email: user.email });
    whileShown((visit) => {
      this.manualActiveTab.set('home');
      this.arrive(visit).catch(logError);
      return () => {
        this.isFirstLoadOfVisit = true;
        // Scrolls on leaving, so the worker finds the top of the home when they return.
        void this.content().scrollToTop();
      };
    });
    // The empty handler swallows the back button: it doesn't pass the event on, so handlers of
    // lower priority don't run. Ionic's overlays and menu register above 98 and still get it
    // first.
    whileShown(() => this.platform.backButton.subscribeWithPriority(BELOW_OVERLAYS, () => undefined));
  }

  updateActiveTab(view: string): void {
    this.manualActiveTab.set(view);
  }

  private async arrive(visit: AbortSignal): Promise<void> {
    // A timeout set inside an animation frame runs after that frame, so the import below doesn't
    // delay the first drawing.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    if (visit.aborted) return;
    const arrival = await this.arrival();
    // Read after the waits, as the worker may have signed out meanwhile.
    const user = this.user();
    if (!user || visit.aborted) return;
    // Not awaited, so an open question about hours holds back neither the settings nor the
    // notices.
    if (this.isFirstVisit) arrival.checkfForUnverifiedHours(user, visit).catch(logError);
    this.isFirstVisit = false;
    arrival.refreshCounts();
    // If this fails, the error ends the arrival: no notices, no step and no chat in this visit.
    this.settings.set(await arrival.fetchSettings());
    if (visit.aborted) return;
    // Where there are no shifts for the worker, the settings are withheld, which leaves out the
    // contract notice but not the one about the fee.
    await arrival.showNotices(this.offers.noShifts() ? undefined : this.settings().at(0), visit);
    if (visit.aborted) return;
    arrival.recordStep();
    this.showChat(true);
    // Keep awaits out from between the last check and this line: a listener added to a signal that
    // has already aborted is never called, and the launcher would stay visible.
    visit.addEventListener('abort', () => this.showChat(false));
  }

  /** A reload brings the settings along: who arrived without a network has none, and applying is checked by them. */
  private async fetchShifts(): Promise<AvailableShiftsResult> {
    const isReload = !this.isFirstLoadOfVisit && this.user() !== null;
    // Cleared before the first wait, so a second load that begins meanwhile already counts as a
    // reload.
    this.isFirstLoadOfVisit = false;
    if (isReload) {
      const arrival = await this.arrival();
      // Awaited before the shifts, so a reloaded list appears with fresh settings; if they fail,
      // the shifts aren't asked for.
      this.settings.set(await arrival.refreshSettings());
      arrival.refreshCounts();
      // Not awaited: the shifts below may still be fetched for the user as known before.
      this.signedIn.reload().catch(logError);
    }
    return this.offers.fetch();
  }

  private showChat(isShown: boolean): void {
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
