/*
 * Works out what the head of a worker's page shows and handles its navigation. The user record,
 * the inputs and the store's count of shifts feed computed signals, so a record that arrives late
 * updates the header by itself. `workerHeaderForm` chooses the form of the header, on which the
 * menu and the count depend in turn. Opening a view both navigates and tells the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import type { UserRecord } from '@app/records/users/user-record';
import { selectFutureUpcomingShiftsCount } from '@app/core/store/talent-dashboard-store';
import { PortraitComponent } from '../badges/portrait-component';
import { goBack } from './go-back';
import { MenuButtonComponent } from './menu-button-component';
import { IN_WORKER_FRAME, menuSwitch } from './menu-switch';
import { isApproved, upcomingCountText, workerHeaderForm } from './worker-header-form';

/**
 * The keys are the names that `navigateToView` accepts; `WorkerHeaderView` is derived from them,
 * so a new entry here widens that type too.
 */
const pages = {
  upcoming: 'talent-dashboard/upcoming-shifts',
  instruction: 'onboarding-staffer/instruction',
  'onboarding-dashboard': 'onboarding-staffer/onboarding-dashboard',
};
export type WorkerHeaderView = keyof typeof pages;

/** The head of the worker's own pages, to be placed above their `ion-content`. */
@Component({
  selector: 'app-contractor-header',
  imports: [MenuButtonComponent, PortraitComponent],
  templateUrl: './contractor-header-component.html',
  styleUrl: './contractor-header-component.scss',
  host: { role: 'banner' },
})
export class ContractorHeaderComponent {
  readonly userData = input<UserRecord | null>();
  /** Second line of the greeting. */
  readonly heading = input<string>();
  readonly subTitle = input<string>();
  readonly showImg = input<boolean>();
  readonly showUpcomingCount = input<boolean>();
  readonly showMenuOption = input<boolean>();
  /** Says where the header stands; it looks the same everywhere. */
  readonly isHome = input<boolean>();
  /** The view that the header has just opened. */
  readonly updateActiveTab = output<WorkerHeaderView>();

  private readonly router = inject(Router);
  private readonly count = inject(Store).selectSignal(selectFutureUpcomingShiftsCount);

  private readonly nav = inject(NavController);
  protected readonly isInFrame = inject(IN_WORKER_FRAME);
  protected readonly form = computed(() => workerHeaderForm(this.userData(), this.subTitle()));
  /**
   * False as well while there is no user record yet.
   */
  protected readonly isBusiness = computed(() => this.userData()?.type === 'employer');
  protected readonly menu = menuSwitch(
    this.showMenuOption,
    computed(() => this.isBusiness() || this.form() === 'banner'),
  );
  /** Null until it is known; its place is kept, so that nothing moves under a finger. */
  protected readonly countText = computed(() => {
    const count = this.count();
    // Compared with null on purpose: 0 is a known count and gets its text like the others.
    return count === null ? null : upcomingCountText(count);
  });
  protected readonly approved = computed(() => isApproved(this.userData()));
  /**
   * Approval is needed in either case. The greeting then shows the count whatever
   * `showUpcomingCount` says; other forms need that input and a subtitle other than
   * "Notifications". The subtitle is compared literally, so rewording it at the caller changes the
   * outcome.
   */
  protected readonly showsCount = computed(
    () =>
      this.approved() &&
      (this.form() === 'greeting' || (this.showUpcomingCount() && this.subTitle() !== 'Notifications')),
  );
  /**
   * Needs `showImg` and a user who has either finished the sign-up or been approved. Otherwise it
   * is undefined, just as for a user without a picture.
   */
  protected readonly picture = computed(() => {
    const user = this.userData();
    const isAllowed = this.showImg() && (user?.isSignupProcessComplete || user?.profile_approved);
    return isAllowed ? user?.profileUrl?.url : undefined;
  });
  protected readonly isVaccinated = computed(() => isVaccinated(this.userData()));

  protected navBack(): void {
    goBack(this.nav);
  }

  navigateToView(name: WorkerHeaderView): void {
    // "instruction" replaces the current history entry, so going back does not return to the page
    // it was opened from. The other views add an entry.
    void this.router.navigateByUrl(pages[name], { replaceUrl: name === 'instruction' });
    // Does not wait for the navigation, so the parent hears of the view even if the router ends up
    // not opening it.
    this.updateActiveTab.emit(name);
  }
}
