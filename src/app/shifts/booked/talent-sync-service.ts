import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { SerialQueue } from '@app/core/async/serial-queue';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { selectUser } from '@app/core/store/auth-selectors';
import { setFutureShiftsCountAction } from '@app/core/store/talent-dashboard-actions';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { UpcomingShiftsReply } from '@app/records/requests/shift-requests';
import type { Shift } from '@app/records/shifts/shift';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { JobService } from '../calls/job-service';
import { assignmentOf, filterUserUpcomingJobs } from '../rules/worker-shifts';
import { UtilService } from '../util-service';
import { CalendarService } from './calendar-service';
import { mergeServerShifts } from './merged-shifts';
import { byServersClock } from './press-times';
import { StoredShifts } from './stored-shifts';
import { UnsentWorkSender } from './unsent-work-sender';

/** Keeps the worker's upcoming shifts on the device in step with the server, in both directions. */
@Service()
export class TalentSyncService {
  private readonly calendarService = inject(CalendarService);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly sender = inject(UnsentWorkSender);
  private readonly stored = inject(StoredShifts);
  private readonly util = inject(UtilService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly passes = new SerialQueue();
  /** The pass that hasn't begun yet: whoever asks meanwhile joins it. */
  private next?: { skipCalendar: boolean; done: Promise<void> };

  /**
   * Returns after a pass that began after this call. Rejects when the server's list can't be fetched or stored; the
   * stored shifts are then as they were.
   */
  sync(skipCalendar = false): Promise<void> {
    const pass: NonNullable<typeof this.next> = (this.next ??= {
      skipCalendar,
      done: this.passes.run(() => {
        this.next = undefined;
        return this.runPass(pass.skipCalendar);
      }),
    });
    pass.skipCalendar &&= skipCalendar;
    return pass.done;
  }

  /** For whoever doesn't wait for the pass. */
  syncSoon(): void {
    this.sync().catch(logError);
  }

  /**
   * No answer is not a no: then the shift is fetched anew, and the request has failed only if that doesn't show its
   * deed.
   */
  async sendOrFindOut(
    shiftId: string,
    send: () => Promise<unknown>,
    isDone: (shift: Shift | undefined) => boolean,
  ): Promise<void> {
    const user = this.user();
    try {
      await send();
    } catch (error) {
      if (!user || !isUnanswered(error)) throw error;
      const isFound = await this.fetchAnew(shiftId, user).then(isDone).catch(logError);
      if (!isFound || !this.isSignedIn(user)) throw error;
    }
  }

  /** The shifts beyond the days that the device keeps. */
  async getFurtherShifts(user: UserRecord): Promise<Shift[]> {
    return (await this.getShiftsFromRemote(user, false)).jobs;
  }

  /** Nothing when the shift is no longer the worker's to work. */
  private async fetchAnew(shiftId: string, user: UserRecord): Promise<Shift | undefined> {
    const isIt = ({ _id }: Shift) => _id === shiftId;
    const wasStored = (await this.stored.read()).some(isIt);
    await this.sync();
    const near = (await this.stored.read()).find(isIt);
    return wasStored || near ? near : (await this.getFurtherShifts(user)).find(isIt);
  }

  private async runPass(skipCalendar: boolean): Promise<void> {
    const user = this.user();
    if (!user) return;
    if (!this.util.isConnected()) {
      // Another tab may have changed them.
      await this.stored.change((shifts) => shifts);
      return;
    }
    const unsent = (await this.fetch(user)).filter((shift) => hasUnsentWork(shift, user._id));
    for (const { _id } of unsent) await this.sender.sendAll(_id, user);
    // Shows what the server has made of it: a refused break goes, and so does a shift that was only kept for sending.
    if (unsent.length && this.isSignedIn(user)) await this.fetch(user).catch(logError);
    // Not awaited: the phone may ask for permission, and no hours wait for that answer.
    if (!skipCalendar && this.calendarService.isDevice()) this.refreshCalendar(user).catch(logError);
  }

  /**
   * The first half of a pass: brings the device up to date, sends nothing, and gives the shifts that it then holds. For
   * whoever sends by themselves; a pass would wait for their turn to end.
   */
  async fetch(user: UserRecord): Promise<Shift[]> {
    const before = await this.stored.read();
    const { jobs, futureCount } = await this.getShiftsFromRemote(user, true);
    if (!this.isSignedIn(user)) return [];
    const kept = filterUserUpcomingJobs(jobs, user._id, nowInSeconds());
    this.store.dispatch(setFutureShiftsCountAction({ futureUpcomingShiftsCount: kept.length + (futureCount || 0) }));
    const shifts = await this.stored.change((stored) => {
      const told = stored.map((shift) => byServersClock(shift, user._id));
      return mergeServerShifts(told, kept, user._id, before);
    });
    void this.calendarService.removeOutdatedEvents(before, shifts);
    this.tellWhichEndCounts(before, shifts, user).catch(logError);
    return shifts;
  }

  /** Of a shift that has left the device: the business may have stopped the clock before the worker did. */
  private async tellWhichEndCounts(before: Shift[], after: Shift[], { _id }: UserRecord): Promise<void> {
    const endOf = (shift?: Shift) => {
      const { unsent, wishToGo, tracker } = assignmentOf(shift?.staffersAndShifts, _id) ?? {};
      return tracker?.end || (tracker?._id && (unsent?.end?.end ?? wishToGo?.at));
    };
    const ended = before.filter((shift) => endOf(shift) && !after.some((other) => other._id === shift._id));
    const { jobs } = ended.length ? await this.jobs.getEmploymentHistory(_id, 0) : { jobs: [] };
    for (const shift of ended) {
      const ends = [shift, jobs.find((job) => job._id === shift._id)].map(endOf);
      const [yours, counting] = ends.map((end) => end && formatTime(end, 'hh:mm A', shiftClock(shift).zone));
      if (!counting || counting === yours || this.user()?._id !== _id) continue;
      const message =
        `The clock of this shift was stopped at ${counting}. That counts, not your clock-out at ${yours}. ` +
        'If it is wrong, choose "Edit hours" when you verify your hours.';
      this.popups.tell('Shift ended', message, 'alarm').catch(logError);
    }
  }

  private async refreshCalendar(user: UserRecord): Promise<void> {
    if (!this.isSignedIn(user)) return;
    const further = await this.getFurtherShifts(user);
    const withDeleted = await this.getShiftsFromRemote(user, false, true);
    const shifts = await this.stored.read();
    if (this.isSignedIn(user)) await this.calendarService.syncShifts(withDeleted.jobs, [...shifts, ...further]);
  }

  private async getShiftsFromRemote(
    { _id, address }: UserRecord,
    storeShifts: boolean,
    withDeleted = false,
  ): Promise<UpcomingShiftsReply> {
    const reply = await this.jobs.findUpcomingShifts(_id, address?.province ?? 'Ontario', storeShifts, withDeleted);
    // Taken for "no shifts", it would wipe one that is running.
    if (!Array.isArray(reply.jobs)) throw new Error('The reply holds no list of shifts');
    return reply;
  }

  /** An answer that comes after the sign-out must not reach the next user. */
  private isSignedIn({ _id }: UserRecord): boolean {
    return this.user()?._id === _id;
  }
}
