import { Service, inject, signal } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { isRefusal } from '@app/core/server/unanswered';
import { nowInSeconds, uncheckedReading } from '@app/core/time/present';
import type { Millis } from '@app/core/time/time';
import type { Shift, ShiftAssignment, UnsentEnd, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import type { Message } from '@app/ui/page/action-runner';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { assignmentOf } from '../rules/worker-shifts';
import { pressed } from './press-times';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { NoPosition, TalentLocationTrackingService } from './talent-location-tracking-service';
import { TalentSyncService } from './talent-sync-service';
import {
  type EntryChange,
  clockedOut,
  endAccepted,
  endRefused,
  isJustNow,
  stopped,
  wishingToGo,
  withOwnEntry,
} from './tracker-changes';
import { RefusedChange, UnsentWorkSender } from './unsent-work-sender';

/** "unsent": the server gave no answer, and the end waits on the device for a later pass. */
export type StopOutcome = 'ended' | 'unsent' | 'refused and told';

const UNSENT: Message = {
  heading: 'No answer',
  message:
    "Your clock-out is saved on this device with its time, but Rostly couldn't be reached. " +
    'Check your connection and pull down to send it.',
  imgURL: 'assets/images/think.png',
};

/** What a worker is told of the outcome; `ended` differs by screen. */
export function stopMessage(outcome: StopOutcome, ended: Message): Message | undefined {
  return { ended, unsent: UNSENT, 'refused and told': undefined }[outcome];
}

/** After this long a request has run into its time limit, and the next one most likely would, too. */
const PATIENCE: Millis = 25_000;
/** What the next one has all the same: the line may be good again. */
const A_MOMENT: Millis = 5000;

/** The key of every action that ends this shift. */
export function clockOutKey(shiftId: string): string {
  return `clock-out:${shiftId}`;
}

/** Clocks a worker out: on the device first, so that the moment outlasts a lost answer, a closed app and a login. */
@Service()
export class ShiftStop {
  private readonly location = inject(TalentLocationTrackingService);
  private readonly sender = inject(UnsentWorkSender);
  private readonly server = inject(TalentDashboardService);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly user = inject(SignedInUser).user;

  /** The shift that was ended last, which the server's list no longer holds. Whoever has shown it clears it. */
  readonly lastEnded = signal<Shift | undefined>(undefined);

  /**
   * Notes on the device that the worker wants to go, and where they are as soon as it knows. Within minutes it is the same
   * press, and counts from the first time. It never fails.
   */
  async noteWish(shiftId: string, button: WishToGo['button']): Promise<WishToGo> {
    const press: WishToGo = { at: nowInSeconds(), shown: uncheckedReading(), button };
    const isRepeated = ({ wishToGo }: ShiftAssignment) => wishToGo && isJustNow(wishToGo, press.at);
    const entry = await this.note(
      shiftId,
      pressed((stored, at) => (isRepeated(stored) ? stored : wishingToGo(stored, { ...press, at }))),
    );
    const wish = entry?.wishToGo ?? press;
    if (wish.place) return wish;
    // The server may have told its time since.
    const isIt = (now?: WishToGo): now is WishToGo => Boolean(now && (now.at === wish.at || isJustNow(wish, now.at)));
    this.location
      .findTrackerLocation()
      .then(
        (place) => this.note(shiftId, (e) => (isIt(e.wishToGo) ? wishingToGo(e, { ...e.wishToGo, place }) : e)),
        logError,
      );
    return wish;
  }

  /** The worker stays after all; an `earlier` press may still have been the end of the work. */
  async forgetWish(shiftId: string, earlier?: WishToGo): Promise<void> {
    await this.note(shiftId, (entry) => wishingToGo(entry, earlier));
  }

  /** Work went on after a press of the last minutes. One from long before stays: it may have been made without a signal. */
  async noteWork(shiftId: string): Promise<void> {
    const wish = this.wishOf(shiftId);
    if (wish && isJustNow(wish, nowInSeconds())) await this.forgetWish(shiftId);
  }

  /**
   * Rejects, and lets the clock run on, without a position and when the server refuses; with a `RefusedChange` when it
   * refused the breaks. An end that waits already is sent in place of a new one: it may have arrived.
   */
  async stop(shiftId: string, wanted: UnsentEnd): Promise<StopOutcome> {
    const worker = this.user();
    if (!worker) throw new Error('Nobody is signed in');
    const running = await this.stored(shiftId);
    const waiting = assignmentOf(running?.staffersAndShifts, worker._id)?.unsent?.end;

    const begun = Date.now();
    const isSent = !waiting && (await this.sender.inTurn(shiftId, () => this.send(shiftId, worker, wanted)));
    if (!isSent) {
      const pass = this.talentSync.sync().catch(logError);
      const isSilent = Date.now() - begun > PATIENCE;
      await (isSilent ? Promise.race([pass, new Promise((resolve) => setTimeout(resolve, A_MOMENT))]) : pass);
      const entry = await this.entry(shiftId);
      if (this.user()?._id !== worker._id) throw new Error('The worker has been signed out');
      if (entry?.unsent?.end) return 'unsent';
      if (entry && !entry.tracker?.end) return 'refused and told';
    }
    const last = (await this.stored(shiftId)) ?? running;
    const ended = (entry: ShiftAssignment) => (entry.tracker?.end ? entry : stopped(entry, waiting ?? wanted));
    this.lastEnded.set(last && withOwnEntry(last, worker._id, ended));
    return 'ended';
  }

  /** False when it is open what the server did, and the end is kept. */
  private async send(shiftId: string, worker: UserRecord, wanted: UnsentEnd): Promise<boolean> {
    await this.note(shiftId, (entry) => clockedOut(entry, wanted));
    try {
      const place = wanted.place ?? (await this.location.getTrackerLocation());
      await this.note(shiftId, (entry) => clockedOut(entry, { ...wanted, place }));
      await this.fetchBefore(shiftId, worker);
      await this.sender.sendWorkBeforeTheEnd(shiftId, worker);
      const pressed = (await this.entry(shiftId))?.unsent?.end ?? wanted;
      await this.server.stopTimer(shiftId, worker._id, { ...pressed, place });
    } catch (error) {
      const isDone = error instanceof NoPosition || error instanceof RefusedChange || isRefusal(error);
      if (isDone) await this.note(shiftId, endRefused);
      if ((await this.entry(shiftId))?.unsent?.end) {
        logError(error);
        return false;
      }
      // The reason of a refusal may be a change at the server.
      this.talentSync.syncSoon();
      throw error;
    }
    const isIt = ({ _id }: Shift) => _id === shiftId;
    await this.shifts
      .acknowledge(worker._id, isIt, (entry) => endAccepted(entry, entry.unsent?.end ?? wanted))
      .catch(logError);
    this.talentSync.syncSoon();
    return true;
  }

  /**
   * A break may have ended on another device, a start have arrived unnoticed, and the server's time is that of a press
   * which only this one has told. An end without any of these goes while the list can't be had, too.
   */
  private async fetchBefore(shiftId: string, worker: UserRecord): Promise<void> {
    try {
      await this.talentSync.fetch(worker);
    } catch (cause) {
      // Another answer may have told the time since the press: storing the entry anew sets it right.
      await this.note(shiftId, (entry) => entry);
      const { unsent, tracker } = (await this.entry(shiftId)) ?? {};
      const isAlone = uncheckedReading() === undefined && tracker?._id && !tracker.breaks.length;
      // What the device couldn't note waits for no later pass.
      if (unsent?.end && !isAlone) throw new Error('The shift could not be fetched', { cause });
      logError(cause);
    }
  }

  private async stored(shiftId: string): Promise<Shift | undefined> {
    return (await this.shifts.read()).find(({ _id }) => _id === shiftId);
  }

  private async entry(shiftId: string): Promise<ShiftAssignment | undefined> {
    return assignmentOf((await this.stored(shiftId))?.staffersAndShifts, this.user()?._id ?? '');
  }

  private wishOf(shiftId: string): WishToGo | undefined {
    const shift = this.shifts.shown().find(({ _id }) => _id === shiftId);
    return assignmentOf(shift?.staffersAndShifts, this.user()?._id ?? '')?.wishToGo;
  }

  /** Gives what it stored. A device that can't note it must not keep the worker on the clock. */
  private async note(shiftId: string, change: EntryChange): Promise<ShiftAssignment | undefined> {
    const worker = this.user()?._id ?? '';
    return this.shifts.saveShiftInLocalStorage(shiftId, worker, change).catch(logError);
  }
}
