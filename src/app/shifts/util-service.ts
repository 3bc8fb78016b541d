import { Service, inject, injectAsync } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject } from 'rxjs';
import { selectToken } from '@app/core/store/auth-selectors';
import type { UserRecord, UserType } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { Shift } from '@app/records/shifts/shift';
import * as dates from '@app/core/time/date-texts';
import { AppStore } from '@app/core/device/app-store';
import { isAndroid, isIos, isNativeShell } from '@app/core/device/platform';
import * as distances from '@app/core/places/distances';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import * as money from '@app/core/money/money';
import { NetworkService } from '@app/core/server/network-service';
import { PopupService } from '@app/ui/popups/popup-service';
import * as regions from '@app/core/places/regions';
import * as shiftLists from '@app/records/shifts/shift-lists';
import * as skills from '@app/core/skills/skill-rules';
import * as texts from '@app/core/text/texts';
import { formatDuration, nowInSeconds, setDefaultZone, type Millis, type Seconds } from '@app/core/time/time';
import * as timeChecks from '@app/core/time/time-checks';
import * as pay from '@app/core/money/worker-pay';

/**
 * Small operations that screens of every area share, under one name. What computes lies in the rule files beside
 * it; code outside the screens calls those directly.
 */
@Service()
export class UtilService {
  private readonly appStore = inject(AppStore);
  private readonly network = inject(NetworkService);
  private readonly popups = inject(PopupService);
  private readonly storage = inject(LocalStorageService);
  private readonly users = inject(UserService);
  private readonly token = inject(Store).selectSignal(selectToken);
  private readonly skillsService = injectAsync(() =>
    import('@app/core/skills/skills-service').then((m) => m.SkillsService),
  );

  /** "true" tells the worker's home to drop its cached shifts. */
  readonly clearCashedJobs = new BehaviorSubject('true');
  private availableShift: Shift | undefined;

  readonly getTimezone = regions.getTimezone;
  readonly getTimezoneByCity = regions.getTimezoneByCity;
  readonly otherCityUser = regions.otherCityUser;
  readonly findCountryFromState = regions.findCountryFromState;
  readonly updateCountryFlag = regions.updateCountryFlag;
  readonly formatTitleByRegion = regions.formatTitleByRegion;

  readonly stringifyRecurringShifts = dates.stringifyRecurringShifts;
  readonly stringifyRecurringShiftsForClient = dates.stringifyRecurringShiftsForClient;
  readonly formatDateRange = dates.formatDateRange;
  readonly getDateRange = dates.getDateRange;
  readonly formatRecurrentShiftDates = dates.formatRecurrentShiftDates;
  readonly convertDaysToShortFormat = dates.convertDaysToShortFormat;
  readonly parse29HourFormat = dates.parse29HourFormat;
  readonly not14daysPast = timeChecks.not14daysPast;

  readonly bigDeci = money.bigDeci;
  readonly removeExtraDecimalsPlaces = money.removeExtraDecimalsPlaces;
  readonly calculateRostlyPayFee = pay.calculateRostlyPayFee;
  readonly contractorTaxes = pay.contractorTaxes;
  readonly contractorShiftTax = pay.contractorShiftTax;

  readonly deg2rad = distances.deg2rad;
  readonly round = distances.round;
  readonly calculateDistanceFromShift = distances.calculateDistanceFromShift;
  readonly evaluateClosestShiftLocation = distances.evaluateClosestShiftLocation;
  readonly fetchAddressesFromPatientList = distances.fetchAddressesFromPatientList;

  readonly isHCNursingSkill = skills.isHCNursingSkill;
  readonly doesContractorHasHCSkill = skills.isHCNursingSkill;
  readonly isVSCRequired = skills.isVSCRequired;
  readonly doesSkillRequirePhysicalBadge = skills.doesSkillRequirePhysicalBadge;
  readonly checkNursingSkills = skills.checkNursingSkills;
  readonly getSkillAbbreviation = skills.getSkillAbbreviation;
  readonly checkRequiredCertificates = skills.checkRequiredCertificates;

  readonly isStaffersConfirmedShifts = shiftLists.isStaffersConfirmedShifts;
  readonly pendingStaffersInShifts = shiftLists.pendingStaffersInShifts;
  readonly filterInterestedStaffers = shiftLists.filterInterestedStaffers;
  readonly isStatPayAvailable = shiftLists.isStatPayAvailable;
  readonly replaceEncryptedCareNotes = shiftLists.replaceEncryptedCareNotes;
  readonly evaluateProfilePictureUrl = shiftLists.evaluateProfilePictureUrl;

  readonly getUserName = texts.getUserName;
  readonly pluralizeText = texts.pluralizeText;
  readonly capitalizeFirstCharacter = texts.capitalizeFirstCharacter;
  readonly getKeyByValue = texts.getKeyByValue;
  readonly isStringDefined = texts.isStringDefined;
  readonly parseNavParams = texts.parseNavParams;

  /** Makes the region's zone that of every date shown without a zone of its own, also after a restart. */
  setTimeZone(region: string | null | undefined): void {
    const zone = regions.getTimezone(region);
    setDefaultZone(zone);
    this.storage.setUserTimeZoneAndCity(zone);
  }

  getTimeTracked(milliseconds: Millis | string | null | undefined): string {
    return formatDuration(Number(milliseconds ?? 0));
  }
  isShiftOngoing(start: Seconds, end: Seconds): boolean {
    return timeChecks.isShiftOngoing(start, end, nowInSeconds());
  }
  evaluateOngoingTimeBounds(): [Seconds, Seconds] {
    return timeChecks.evaluateOngoingTimeBounds(nowInSeconds());
  }
  checkTime(time: Seconds): boolean {
    return Date.now() < time * 1000;
  }
  not12monthsPassed(time: Seconds): boolean {
    return timeChecks.not12monthsPassed(time, nowInSeconds());
  }
  isAvailableToday(user: UserRecord): boolean | undefined {
    return timeChecks.isAvailableToday(user, nowInSeconds());
  }
  checkDisputeButtonCondition(shift?: Shift | null, user?: UserRecord | null): boolean | undefined {
    return timeChecks.checkDisputeButtonCondition(shift, user, nowInSeconds());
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
  isMobileNetworkAvailable(): boolean {
    return navigator.onLine && this.network.appNetworkStatus.value === 'online';
  }
  /** Whether calls to the server can succeed: there is a network and somebody is signed in. */
  isConnected(): boolean {
    const isOnline = isNativeShell() ? this.isMobileNetworkAvailable() : navigator.onLine;
    return isOnline && Boolean(this.token());
  }

  /** The signed-in user, without a network the stored copy; null when the server doesn't answer. */
  async getUserFromServerOrLocal(): Promise<UserRecord | null> {
    if (!this.isConnected()) {
      return this.storage.getLoggedInUserInfo();
    }
    try {
      const user = await this.users.getUser();
      this.setTimeZone(user.address?.province);
      return user;
    } catch (error) {
      console.error('error in user/me', error);
      return null;
    }
  }

  /** Shows the store's rating prompt; a browser has none. */
  showAppRating(isRated: boolean): void {
    if (!isRated) {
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
  async showStatPayShifts(group: Shift, userType: UserType): Promise<void> {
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
