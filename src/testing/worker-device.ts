import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { EnvironmentProviders, Provider, ProviderToken } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { vi } from 'vitest';
import type { TestMarketplace } from '@marketplace/tests/testing';
import { DeviceLocation } from '@app/core/device/device-location';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { nowInSeconds } from '@app/core/time/present';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { JobService } from '@app/shifts/calls/job-service';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalClose, ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from './providers';

const takeTurn = navigator.locks.request.bind(navigator.locks);

/** A worker's phone with the real services on it; only its screen and its position are played. */
export class WorkerDevice {
  worker!: UserRecord;
  /** The shift that begins now. */
  shift!: Shift;
  /** The messages and questions that were shown. */
  readonly shown: ModalOptions[] = [];
  /** How the next questions and modals are closed; a message that only has to be read takes none. */
  readonly answers: ModalClose[] = [];
  readonly getPosition = vi.fn(() => Promise.resolve({ latitude: 45, longitude: -75 }));

  constructor(
    private readonly marketplace: TestMarketplace,
    private readonly providers: (Provider | EnvironmentProviders)[] = [],
    private readonly email = 'worker@rostly.example',
  ) {}

  /** On an empty device, with the first pass made. */
  async setUp(): Promise<this> {
    await this.open(true);
    await this.sync();
    [this.shift] = await this.stored();
    return this;
  }

  /** Starts the app anew: only what is stored is left of the run before. */
  async open(isWiped = false): Promise<void> {
    await this.start([
      ...uiTestProviders(),
      provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
      { provide: DeviceLocation, useValue: { getPosition: this.getPosition, openSettings: vi.fn() } },
      { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      ...this.providers,
    ]);
    // Every message, question and modal comes this way; one that nobody closes would stop the test without a hint.
    vi.spyOn(this.get(PopupService), 'present').mockImplementation(({ componentProps = {} }) => {
      const { data, question } = componentProps as { data?: ModalOptions; question?: ModalOptions };
      const message = data ?? question;
      if (message) this.shown.push(message);
      const isAsked = !message || message === question || message.rejectBtnText;
      const close = (isAsked && this.answerTo(message, componentProps)) || {};
      const modal = Object.assign(document.createElement('div'), { onDidDismiss: () => Promise.resolve(close) });
      return Promise.resolve(modal as unknown as HTMLIonModalElement);
    });
    const [store, storage] = [this.get(Store), this.get(LocalStorageService)];
    if (isWiped) {
      await storage.removeSingleKey(StorageKeys.UNSENT_WORK);
      await this.get(StoredShifts).change(() => []);
    }
    const token = await this.marketplace.token(this.email);
    store.dispatch(setAuthStoreAction({ token, user: null }));
    this.worker = await this.get(UserService).getUser();
    store.dispatch(setAuthStoreAction({ token, user: this.worker }));
    storage.setLoggedInUserInfo(this.worker);
    await this.get(StoredShifts).restore(this.worker._id);
  }

  /** As after a start without a network: how wrong its clock is can't be known. One that runs backwards tells as little. */
  forgetClock(): void {
    const { now } = Date;
    Date.now = () => 0;
    nowInSeconds();
    Date.now = now;
  }

  get<T>(token: ProviderToken<T>): T {
    return TestBed.inject(token);
  }

  sync(): Promise<void> {
    return this.get(TalentSyncService).sync();
  }

  stored(): Promise<Shift[]> {
    return this.get(StoredShifts).read();
  }

  async entry(shiftId = this.shift._id): Promise<ShiftAssignment | undefined> {
    return this.entryAmong(await this.stored(), shiftId);
  }

  async entryAtServer(shiftId = this.shift._id): Promise<ShiftAssignment | undefined> {
    const jobs = this.get(JobService);
    const upcoming = await jobs.findUpcomingShifts(this.worker._id, 'Ontario', true);
    const past = await jobs.findPreviousShifts(this.worker._id, 'Ontario');
    return this.entryAmong([...upcoming.jobs, ...past.jobs], shiftId);
  }

  /** How often a call such as "POST /api/tracker/stop" has reached the server. */
  count(call: string): number {
    return this.marketplace.seen.filter((seen) => seen.startsWith(call.replace(' ', ' /main'))).length;
  }

  /** Holds back the next such request, or its answer, until `release` is called. */
  hold(call: string, what: 'request' | 'answer' = 'request'): { reached: Promise<void>; release: () => void } {
    const [method, path] = call.split(' ');
    const before = globalThis.fetch;
    let [reach, release] = [(): void => undefined, (): void => undefined];
    const reached = new Promise<void>((resolve) => (reach = resolve));
    const released = new Promise<void>((resolve) => (release = resolve));
    vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
      if (init?.method !== method || !url.includes(path)) return before(url, init);
      vi.stubGlobal('fetch', before);
      const answer = what === 'answer' ? await before(url, init) : undefined;
      reach();
      await released;
      return answer ?? before(url, init);
    });
    return { reached, release };
  }

  protected start(providers: (Provider | EnvironmentProviders)[]): Promise<void> {
    TestBed.resetTestingModule().configureTestingModule({ providers });
    // A browser takes the turns at the server from an app that has gone; what that one stores still comes before.
    const begun = performance.now();
    const request = (name: string, step: LockGrantedCallback<unknown>) =>
      takeTurn(name === 'storedShifts' ? name : `${name} ${begun}`, step);
    vi.spyOn(navigator.locks, 'request').mockImplementation(request as typeof takeTurn);
    return Promise.resolve();
  }

  /** A modal that is no question comes with its inputs. */
  protected answerTo(_question: ModalOptions | undefined, _inputs: object): ModalClose | undefined {
    return this.answers.shift();
  }

  private entryAmong(shifts: Shift[], shiftId: string): ShiftAssignment | undefined {
    return assignmentOf(shifts.find(({ _id }) => _id === shiftId)?.staffersAndShifts, this.worker._id);
  }
}
