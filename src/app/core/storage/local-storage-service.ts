import { DOCUMENT, Service, inject } from '@angular/core';
import type { AppSettings } from '@app/records/app-settings';
import type { Shift } from '@app/records/shifts/shift';
import type { Picture, UserRecord } from '@app/records/users/user-record';
import { DeviceStore } from './device-store';
import { logError } from '../errors/log-error';
import { FILTER_OUT_CLIENTS, StorageKeys } from './storage-keys';
import { restoreUnsentWork, setUnsentWorkAside, type UnsentWork } from '@app/records/shifts/unsent-work';
import { completeShifts } from '@app/records/shifts/complete-shifts';

/** What was typed and isn't saved yet. */
export interface TypedText {
  text: string;
  /** The saved text that it was typed over, or a hash of it where that text has to stay off the device. */
  over: string;
}

/** The only way into the device store: what must survive a restart lives there. */
@Service()
export class LocalStorageService {
  private readonly store = inject(DeviceStore);
  private readonly document = inject(DOCUMENT);

  setLoggedInUserToken(token: string): void {
    this.put(StorageKeys.TOKEN, token);
  }
  getLoggedInUserToken(): Promise<string | null> {
    return this.read(StorageKeys.TOKEN, null);
  }

  setLoggedInUserInfo(user: UserRecord): void {
    this.put(StorageKeys.USER, user);
  }
  getLoggedInUserInfo(): Promise<UserRecord | null> {
    return this.read(StorageKeys.USER, null);
  }

  setLanguage(code: string): void {
    this.put(StorageKeys.LANGUAGE, code);
  }
  getLanguage(): Promise<string | null> {
    return this.read(StorageKeys.LANGUAGE, null);
  }

  setExpertise(value: string): void {
    this.put(StorageKeys.EXPERTISE, value);
  }
  getExpertise(): Promise<string | null> {
    return this.raw(StorageKeys.EXPERTISE);
  }

  setBio(typed: TypedText | null): void {
    this.put(StorageKeys.BIO, typed);
  }
  getBio(): Promise<TypedText | null> {
    return this.getTypedText(StorageKeys.BIO);
  }

  setApparel(record: StoredApparel): void {
    this.put(StorageKeys.APPAREL, record);
  }
  getApparel(): Promise<StoredApparel | null> {
    return this.read(StorageKeys.APPAREL, null);
  }

  setFAQs(list: unknown[]): void {
    this.put(StorageKeys.FAQS, list);
  }
  getFAQs<T>(): Promise<T[]> {
    return this.read<T[]>(StorageKeys.FAQS, []);
  }

  storeUserSetting(settings: AppSettings): void {
    this.put(StorageKeys.SETTING, settings);
  }
  getSetiings(): Promise<AppSettings | null> {
    return this.read(StorageKeys.SETTING, null);
  }

  setRemoveReferralBannerPopup(flag: boolean): void {
    this.put(StorageKeys.HIDE_REFERRAL_BANNER, flag);
  }
  async getRemoveReferralBannerPopup(): Promise<boolean> {
    return Boolean(await this.read(StorageKeys.HIDE_REFERRAL_BANNER, false));
  }

  setShiftInProgress(flag: boolean): void {
    this.put(StorageKeys.SHIFT_IN_PROGRESS, flag);
  }
  async getShiftInProgress(): Promise<boolean> {
    return Boolean(await this.read(StorageKeys.SHIFT_IN_PROGRESS, false));
  }

  /** For `StoredShifts` alone, as is the next. Rejects when the list can't be written. */
  setTalentUpcomingShifts(shifts: Shift[]): Promise<void> {
    return this.store.set(StorageKeys.UPCOMING_SHIFTS, shifts);
  }
  /** Rejects when the list can't be read: taken for an empty one, it would cost the hours in it. */
  async getTalentUpcomingShifts(): Promise<Shift[]> {
    return completeShifts(await this.store.get<Shift[]>(StorageKeys.UPCOMING_SHIFTS)) ?? [];
  }

  setCompletionStatusOfOnboarding(record: object): void {
    this.put(StorageKeys.ONBOARDING_STEP, record);
  }
  getCompletionStatusOfOnboarding<T extends object>(): Promise<T | null> {
    return this.read<T | null>(StorageKeys.ONBOARDING_STEP, null);
  }

  setSignupCode(code: string): void {
    this.put(StorageKeys.SIGNUP_CODE, code);
  }
  getSignupCode(): Promise<string | null> {
    return this.read(StorageKeys.SIGNUP_CODE, null);
  }

  setSingleKey(key: string, value: unknown): void {
    this.put(key, value);
  }
  getSingleKey<T = string>(key: string): Promise<T | null> {
    return this.read<T | null>(key, null);
  }
  /** Earlier versions kept the text alone: it counts as typed over nothing. */
  async getTypedText(key: string): Promise<TypedText | null> {
    const typed = await this.getSingleKey<TypedText | string>(key);
    return typeof typed === 'string' ? { text: typed, over: '' } : typed;
  }
  async removeSingleKey(key: string): Promise<void> {
    await this.store.remove(key).catch(logError);
  }

  async setRostlyLogoAndIcon(logo: string, textLogo: string, icon: string, orangeIcon: string): Promise<void> {
    try {
      await this.store.set(StorageKeys.LOGO, logo);
      await this.store.set(StorageKeys.ICON, icon);
      await this.store.set(StorageKeys.TEXT_LOGO, textLogo);
      await this.store.set(StorageKeys.ORANGE_ICON, orangeIcon);
    } catch (error) {
      logError(error);
    }
  }
  getRostlyLogo(): Promise<string | null> {
    return this.raw(StorageKeys.LOGO);
  }
  getRostlyTextLogo(): Promise<string | null> {
    return this.raw(StorageKeys.TEXT_LOGO);
  }
  getRostlyIcon(variant?: string): Promise<string | null> {
    return this.raw(variant === 'orange' ? StorageKeys.ORANGE_ICON : StorageKeys.ICON);
  }

  resetLogoStyles(): void {
    const style = this.document.documentElement.style;
    for (const name of ['--rostly-logo', '--rostly-logo-icon', '--rostly-icon-orange']) style.removeProperty(name);
  }

  /**
   * Clears the device at sign-out. Worked hours and codes that the server hasn't got yet stay, set aside for their
   * owner, and a banner that was sent away doesn't come back.
   */
  async logout(): Promise<void> {
    try {
      const aside = setUnsentWorkAside(
        await this.store.get<UnsentWork>(StorageKeys.UNSENT_WORK),
        await this.store.get<UserRecord>(StorageKeys.USER),
        await this.getTalentUpcomingShifts(),
      );
      // Before anything goes: the app may be closed at any moment.
      await this.store.set(StorageKeys.UNSENT_WORK, aside);
      await this.store.clearAllBut([
        StorageKeys.UNSENT_WORK,
        StorageKeys.UNREDEEMED_CODES,
        StorageKeys.HIDE_REFERRAL_BANNER,
      ]);
    } catch (error) {
      logError(error);
      // The hours stay where they are, the session ends all the same.
      await this.removeSingleKey(StorageKeys.TOKEN);
      await this.removeSingleKey(StorageKeys.USER);
    }
    localStorage.setItem(FILTER_OUT_CLIENTS, '[]');
    this.resetLogoStyles();
  }

  /** Gives a worker back the hours that were set aside at an earlier sign-out; false when there are none. */
  async takeBackUnsentWork(userId: string): Promise<boolean> {
    const aside = await this.store.get<UnsentWork>(StorageKeys.UNSENT_WORK);
    if (!aside?.[userId]) return false;
    const { shifts, rest } = restoreUnsentWork(aside, userId, await this.getTalentUpcomingShifts());
    await this.setTalentUpcomingShifts(shifts);
    await this.store.set(StorageKeys.UNSENT_WORK, rest);
    return true;
  }

  private put(key: string, value: unknown): void {
    this.store.set(key, value).catch(logError);
  }

  /** The stored value, or `otherwise` when nothing (or an empty text, false or 0) is stored. */
  private async read<T>(key: string, otherwise: T): Promise<T> {
    try {
      return (await this.store.get<T>(key)) || otherwise;
    } catch (error) {
      logError(error);
      return otherwise;
    }
  }

  private async raw<T = string>(key: string): Promise<T | null> {
    return (await this.store.get<T>(key).catch(logError)) ?? null;
  }
}

export interface StoredApparel {
  name: string;
  /** Shown in place of the name. */
  label?: string;
  url?: Picture;
  status: string;
}
