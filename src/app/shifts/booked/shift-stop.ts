import { Service, inject, signal } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { isRefusal } from '@app/core/server/unanswered';
import { nowInSeconds } from '@app/core/time/present';
import type { Shift, UnsentEnd, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import type { Message } from '@app/ui/page/action-runner';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { assignmentOf } from '../rules/worker-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { NoPosition, TalentLocationTrackingService } from './talent-location-tracking-service';
import { TalentSyncService } from './talent-sync-service';
import {
  type EntryChange,
  clockedOut,
  endAccepted,
  endRefused,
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

  /** Notes on the device that the worker wants to go, and where they are as soon as it knows. It never fails. */
  async noteWish(shiftId: string, button: WishToGo['button']): Promise<WishToGo> {
    const wish = { at: nowInSeconds(), button };
    await this.note(shiftId, (entry) => wishingToGo(entry, wish));
    this.location
      .findTrackerLocation()
      .then(
        (place) => this.note(shiftId, (e) => (e.wishToGo?.at === wish.at ? wishingToGo(e, { ...wish, place }) : e)),
        logError,
      );
    return wish;
  }

  /** The worker stays after all. */
  forgetWish(shiftId: string): Promise<void> {
    return this.note(shiftId, (entry) => wishingToGo(entry));
  }

  /**
   * Rejects, and lets the clock run on, without a position and when the server refuses; with a `RefusedChange` when it
   * refused the breaks. An end that waits already is sent in place of a new one: it may have arrived.
   */
  async stop(shiftId: string, pressed: UnsentEnd): Promise<StopOutcome> {
    const worker = this.user();
    if (!worker) throw new Error('Nobody is signed in');
    const entryOf = (shift?: Shift) => assignmentOf(shift?.staffersAndShifts, worker._id);
    const stored = async () => (await this.shifts.read()).find(({ _id }) => _id === shiftId);
    const running = await stored();
    const waiting = entryOf(running)?.unsent?.end;

    const isSent = !waiting && (await this.sender.inTurn(shiftId, () => this.send(shiftId, worker, pressed)));
    if (!isSent) {
      await this.talentSync.sync().catch(logError);
      const entry = entryOf(await stored());
      if (this.user()?._id !== worker._id) throw new Error('The worker has been signed out');
      if (entry?.unsent?.end) return 'unsent';
      if (entry && !entry.tracker?.end) return 'refused and told';
    }
    this.lastEnded.set(running && withOwnEntry(running, worker._id, (entry) => stopped(entry, waiting ?? pressed)));
    return 'ended';
  }

  /** False when it is open what the server did, and the end is kept. */
  private async send(shiftId: string, worker: UserRecord, pressed: UnsentEnd): Promise<boolean> {
    const isIt = ({ _id }: Shift) => _id === shiftId;
    await this.note(shiftId, (entry) => clockedOut(entry, pressed));
    try {
      const place = pressed.place ?? (await this.location.getTrackerLocation());
      await this.note(shiftId, (entry) => clockedOut(entry, { ...pressed, place }));
      await this.sender.sendWorkBeforeTheEnd(shiftId, worker);
      const { end, start, isTyped, isForced } = pressed;
      await this.server.stopTimer(shiftId, end, worker._id, place, start, isTyped, isForced);
    } catch (error) {
      const isDone = error instanceof NoPosition || error instanceof RefusedChange || isRefusal(error);
      if (isDone) await this.note(shiftId, endRefused);
      const kept = (await this.shifts.read()).find(isIt);
      if (assignmentOf(kept?.staffersAndShifts, worker._id)?.unsent?.end) {
        logError(error);
        return false;
      }
      // The reason of a refusal may be a change at the server.
      this.talentSync.syncSoon();
      throw error;
    }
    await this.shifts.acknowledge(worker._id, isIt, (entry) => endAccepted(entry, pressed)).catch(logError);
    this.talentSync.syncSoon();
    return true;
  }

  /** A device that can't note it must not keep the worker on the clock. */
  private async note(shiftId: string, change: EntryChange): Promise<void> {
    await this.shifts.saveShiftInLocalStorage(shiftId, this.user()?._id ?? '', change).catch(logError);
  }
}
