/*
 * Gathers helpers that mostly hand their work on to a service or a rule module. Whether the app
 * counts as connected is decided from the network state and the session token together, and
 * reading the user branches on that answer. The skill lookups go through one service that is
 * imported separately, and the holiday pay popup loads its component at the moment it is shown.
 * The one piece of state kept here is a shift that one screen leaves for another to pick up.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { injectLate } from '@app/core/async/inject-late';
import { selectToken } from '@app/core/store/auth-selectors';
import type { UserRecord, UserType } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { Shift } from '@app/records/shifts/shift';
import { AppStore } from '@app/core/device/app-store';
import { isAndroid, isIos, isNativeShell } from '@app/core/device/platform';
import * as distances from '@app/core/places/distances';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NetworkService } from '@app/core/server/network-service';
import { PopupService } from '@app/ui/popups/popup-service';
import * as shiftLists from '@app/records/shifts/shift-lists';
import * as skills from '@app/core/skills/skill-rules';
import { nowInSeconds } from '@app/core/time/present';
import { formatSpan, type Millis, type Seconds } from '@app/core/time/time';

/** Small operations that screens of every area share and that need the device, the session or the server. */
@Service()
export class UtilService {
  private readonly appStore = inject(AppStore);
  private readonly network = inject(NetworkService);
  private readonly popups = inject(PopupService);
  private readonly storage = inject(LocalStorageService);
  private readonly users = inject(UserService);
  private readonly token = inject(Store).selectSignal(selectToken);
  /**
   * The dynamic import keeps the skills code in a chunk of its own. Calling this field gives a
   * promise of the service, hence the double await in the two skill methods.
   */
  private readonly skillsService = injectLate(() =>
    import('@app/core/skills/skills-service').then((m) => m.SkillsService),
  );

  /**
   * Kept in memory alone, so it is undefined until set and again after a page reload.
   */
  private availableShift: Shift | undefined;

  /**
   * Null and undefined count as 0, and a numeric string is converted, so '90000' is formatted as
   * 90000 milliseconds.
   */
  getTimeTracked(milliseconds: Millis | string | null | undefined): string {
    return formatSpan(Number(milliseconds ?? 0));
  }
  /**
   * True while the time still lies ahead; the very second itself already gives false. The argument
   * is in seconds, not in milliseconds as for getTimeTracked.
   */
  checkTime(time: Seconds): boolean {
    return nowInSeconds() < time;
  }

  launchAddressOnMap(latitude: number, longitude: number, label: string): void {
    const platform = isAndroid() ? 'android' : isIos() ? 'ios' : 'web';
    window.open(distances.mapAddress(platform, latitude, longitude, label), '_blank', 'noopener');
  }

  async isHCSkill(name: string): Promise<boolean> {
    const view = { industriesToInclude: ['Healthcare'], outputFormat: 'names' } as const;
    return (await (await this.skillsService()).getListOfAllSkills(view)).includes(name);
  }
  async getIndustryBySkillName(name: string): Promise<string | undefined> {
    return skills.industryOfSkill(await (await this.skillsService()).getAllSkills(), name);
  }

  isMobile(): boolean {
    return isNativeShell();
  }
  /**
   * Both the browser's flag and the app's own status have to say online; either one alone can
   * veto.
   */
  isMobileNetworkAvailable(): boolean {
    return navigator.onLine && this.network.appNetworkStatus.value === 'online';
  }
  /** Whether calls to the server can succeed: there is a network and somebody is signed in. */
  isConnected(): boolean {
    // In a plain browser appNetworkStatus is not consulted.
    const isOnline = isNativeShell() ? this.isMobileNetworkAvailable() : navigator.onLine;
    return isOnline && Boolean(this.token());
  }

  /** The signed-in user, without a network the stored copy; null when the server doesn't answer. */
  async getUserFromServerOrLocal(): Promise<UserRecord | null> {
    // This branch is also taken with a working network when there is no token.
    if (!this.isConnected()) {
      return this.storage.getLoggedInUserInfo();
    }
    try {
      // The await is needed here: returning the bare promise would let a rejection bypass the
      // catch below.
      return await this.users.getUser();
    } catch (error) {
      console.error('error in user/me', error);
      return null;
    }
  }

  /** Shows the store's rating prompt; a browser has none. */
  showAppRating(isRated: boolean): void {
    if (!isRated) {
      // Not awaited, so the caller goes on while the prompt is being requested.
      void this.appStore.askForRating();
    }
  }

  setAvailableShift(shift: Shift | undefined): void {
    this.availableShift = shift;
  }
  getAvailableShift(): Shift | undefined {
    return this.availableShift;
  }

  /** Lists the group's shifts with holiday pay, with the rates that the viewer may see (`statPayShifts`). */
  async showStatPayShifts(group: Pick<Shift, 'jobs'>, userType: UserType): Promise<void> {
    const { StatPayComponent } = await import('./views/stat-pay-component');
    const statPayJobs = { jobs: shiftLists.statPayShifts(group, userType) };
    await this.popups.present({
      label: 'Stat Holiday Pay',
      component: StatPayComponent,
      componentProps: { statPayJobs },
      cssClass: 'forgotPassModal',
    });
  }
}
