import { Service, computed, inject, linkedSignal } from '@angular/core';
import { SerialQueue } from '@app/core/async/serial-queue';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { nowInSeconds } from '@app/core/time/present';
import { OwnClock } from '@app/session/own-clock';
import type { AvailabilityUpdate } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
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
 * The worker's days as stored, with the changes that the server hasn't confirmed yet. Each save carries a whole list,
 * so they go out one after another. It outlives the page: leaving loses nothing.
 */
@Service()
export class AvailabilityService {
  private readonly me = inject(SignedInUser);
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);

  private readonly queue = new SerialQueue();
  private readonly pauses = new Map<boolean, ReturnType<typeof setTimeout>>();
  private saves = 0;
  private readonly workerId = computed(() => this.me.user()?._id);
  private readonly changes = linkedSignal({ source: this.workerId, computation: (): readonly Change[] => [] });
  /** What the server holds, even while the record that says so can't be reloaded. */
  private readonly held = linkedSignal((): AvailabilityUpdate => this.me.user() ?? {});

  readonly zone = inject(OwnClock).zone;
  /** Whether the stored days are weekdays. It waits out a run of changes, in which the list may be empty for a moment. */
  readonly isWeekly = linkedSignal<{ isStored: boolean; isBusy: boolean }, boolean>({
    source: () => ({ isStored: Boolean(this.held().schedule?.availability.length), isBusy: this.changes().length > 0 }),
    computation: ({ isStored, isBusy }, before) => (isBusy && before ? before.value : isStored),
  }).asReadonly();

  entries(calendar: Calendar): AvailabilityEntry[] {
    return withChanges(storedEntries(this.held(), calendar), this.changesOf(calendar.isWeekly), calendar.isWeekly);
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

  private note(change: Change): void {
    const key = ({ availability, isWeekly }: Change) => keyOf(availability, isWeekly);
    this.changes.update((changes) => [...changes.filter((other) => key(other) !== key(change)), change]);
  }

  private save(isWeekly: boolean): void {
    clearTimeout(this.pauses.get(isWeekly));
    this.pauses.delete(isWeekly);
    void this.actions.run(`availability:${++this.saves}`, {
      overlay: false,
      send: () => this.queue.run(() => this.send(isWeekly)),
    });
  }

  private async send(isWeekly: boolean): Promise<void> {
    const [workerId, sent] = [this.workerId(), this.changesOf(isWeekly)];
    // An earlier save took them along.
    if (!workerId || !sent.length) return;
    const update = availabilityUpdate(this.entries({ isWeekly, now: nowInSeconds(), zone: this.zone() }), isWeekly);
    try {
      await this.users.updateStafferAvailability(workerId, update);
      if (workerId !== this.workerId()) return;
      this.held.update((held) => ({ ...held, ...update }));
      await this.me.reload().catch(logError);
    } catch (error) {
      // The next list is built on this one, so it must be known whether it arrived.
      if (isUnanswered(error)) await this.me.reload().catch(logError);
      throw error;
    } finally {
      this.changes.update((changes) => changes.filter((change) => !sent.includes(change)));
    }
  }
}
