import { Service, signal } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import type { OfferedShift } from '@app/records/requests/shift-requests';

/** Which shifts the worker has applied for, the same in every list, card and modal. */
@Service()
export class AppliedShifts {
  /** What the worker did since a shift was loaded, by its id. */
  private readonly changes = signal<ReadonlyMap<string, boolean>>(new Map());

  /** Reads a signal, so templates follow it. */
  isApplied({ _id, isApplied }: Pick<OfferedShift, '_id' | 'isApplied'>): boolean {
    return this.changes().get(_id) ?? Boolean(isApplied);
  }

  set({ _id }: Pick<Shift, '_id'>, isApplied: boolean): void {
    this.changes.update((changes) => new Map(changes).set(_id, isApplied));
  }

  forget(): void {
    this.changes.set(new Map());
  }

  /** Newly loaded shifts say themselves how they stand. */
  loaded(shifts: readonly Pick<Shift, '_id'>[]): void {
    const ids = new Set(shifts.map(({ _id }) => _id));
    this.changes.update((changes) => new Map([...changes].filter(([id]) => !ids.has(id))));
  }
}
