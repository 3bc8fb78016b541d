import { Service, signal } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import type { OfferedShift } from '@app/records/requests/shift-requests';

/** Which shifts the worker has applied for, the same in every list, card and modal. */
@Service()
export class AppliedShifts {
  /** What the worker did since a shift was loaded, by its id. */
  private readonly changes = signal<ReadonlyMap<string, boolean>>(new Map());
  /** Offers that were turned down over a list that still holds them. */
  private readonly declined = signal<readonly string[]>([]);

  /** Reads a signal, so templates follow it. */
  isApplied({ _id, isApplied }: Pick<OfferedShift, '_id' | 'isApplied'>): boolean {
    return this.changes().get(_id) ?? Boolean(isApplied);
  }

  set({ _id }: Pick<Shift, '_id'>, isApplied: boolean): void {
    this.changes.update((changes) => new Map(changes).set(_id, isApplied));
  }

  isDeclined({ _id }: Pick<Shift, '_id'>): boolean {
    return this.declined().includes(_id);
  }

  decline(shifts: readonly Pick<Shift, '_id'>[]): void {
    this.declined.update((ids) => [...ids, ...shifts.map(({ _id }) => _id)]);
  }

  forget(): void {
    this.declined.set([]);
    this.changes.set(new Map());
  }

  /** Newly loaded shifts say themselves how they stand. */
  loaded(shifts: readonly Pick<Shift, '_id'>[]): void {
    const ids = new Set(shifts.map(({ _id }) => _id));
    this.declined.update((declined) => declined.filter((id) => !ids.has(id)));
    this.changes.update((changes) => new Map([...changes].filter(([id]) => !ids.has(id))));
  }
}
