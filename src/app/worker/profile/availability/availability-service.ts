/*
 * Lays a worker's unconfirmed changes to their available days over the days in the signed-in
 * user's record. A toggle is noted and saved at once, while a slider move is noted and saved after
 * a pause that each further move restarts. Both end in a send that merges the pending changes of
 * one mode, weekly or dated, into the record it is handed. The changes it took then leave the
 * list, whether it succeeded or failed.
 */
import { Service, computed, inject, linkedSignal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { OwnClock } from '@app/session/own-clock';
import type { AvailabilityUpdate } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import {
  type AvailabilityEntry,
  type Calendar,
  type DayChange,
  availabilityUpdate,
  keyOf,
  storedEntries,
  withChanges,
} from './availability-rules';

/** Milliseconds after a slider's last move. */
const PAUSE = 800;

type Change = DayChange & { isWeekly: boolean };

/**
 * The worker's days as stored, with the changes that the server hasn't confirmed yet. It outlives the page: leaving
 * loses nothing.
 */
@Service()
export class AvailabilityService {
  private readonly me = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);

  /**
   * One timer for each mode, with true for weekly, so a move in one mode doesn't put off the save
   * of the other.
   */
  private readonly pauses = new Map<boolean, ReturnType<typeof setTimeout>>();
  private saves = 0;
  private readonly workerId = computed(() => this.me.user()?._id);
  /**
   * Starts empty again when the worker's id changes, so one worker's changes are never merged into
   * another's days.
   */
  private readonly changes = linkedSignal({ source: this.workerId, computation: (): readonly Change[] => [] });
  private readonly stored = computed((): AvailabilityUpdate => this.me.user() ?? {});

  readonly zone = inject(OwnClock).zone;
  /** Whether the stored days are weekdays. It waits out a run of changes, in which the list may be empty for a moment. */
  readonly isWeekly = linkedSignal<{ isStored: boolean; isBusy: boolean }, boolean>({
    source: () => ({
      isStored: Boolean(this.stored().schedule?.availability.length),
      isBusy: this.changes().length > 0,
    }),
    // While changes are pending the earlier answer holds: if the last weekday is switched off and
    // another switched on, the mode doesn't flip in between.
    computation: ({ isStored, isBusy }, before) => (isBusy && before ? before.value : isStored),
  }).asReadonly();

  entries(calendar: Calendar): AvailabilityEntry[] {
    return withChanges(storedEntries(this.stored(), calendar), this.changesOf(calendar.isWeekly), calendar.isWeekly);
  }

  toggleAvailability(change: DayChange, isWeekly: boolean): void {
    this.note({ ...change, isWeekly });
    this.save(isWeekly);
  }

  setNewTime(availability: AvailabilityEntry, isWeekly: boolean): void {
    this.note({ isActive: true, availability, isWeekly });
    clearTimeout(this.pauses.get(isWeekly));
    this.pauses.set(
      isWeekly,
      setTimeout(() => this.save(isWeekly), PAUSE),
    );
  }

  /** Saves the moves that are waiting out their pause. */
  flush(): void {
    for (const isWeekly of [...this.pauses.keys()]) this.save(isWeekly);
  }

  private changesOf(isWeekly: boolean): Change[] {
    return this.changes().filter((change) => change.isWeekly === isWeekly);
  }

  /**
   * A later change with the same key replaces the earlier one and goes to the end, so three moves
   * of one slider leave one change.
   */
  private note(change: Change): void {
    const key = ({ availability, isWeekly }: Change) => keyOf(availability, isWeekly);
    this.changes.update((changes) => [...changes.filter((other) => key(other) !== key(change)), change]);
  }

  private save(isWeekly: boolean): void {
    // Stops the waiting timer first: a toggle takes a pending move of its mode along, and the
    // timer would only save a second time.
    clearTimeout(this.pauses.get(isWeekly));
    this.pauses.delete(isWeekly);
    void this.actions.run(`availability:${++this.saves}`, {
      overlay: false,
      send: () => this.send(isWeekly),
    });
  }

  private async send(isWeekly: boolean): Promise<void> {
    let sent: Change[] = [];
    try {
      await this.me.saveAvailability((now) => {
        // Read when the callback runs, not when the save was asked for, so changes noted in
        // between go along too.
        sent = this.changesOf(isWeekly);
        // An earlier save took them along.
        if (!sent.length) return {};
        const stored = storedEntries(now, { isWeekly, now: nowInSeconds(), zone: this.zone() });
        return availabilityUpdate(withChanges(stored, sent, isWeekly), isWeekly);
      });
    } finally {
      // Compares by identity: if a day is moved again during the request, its new change is
      // another object and stays for the next save.
      this.changes.update((changes) => changes.filter((change) => !sent.includes(change)));
    }
  }
}
