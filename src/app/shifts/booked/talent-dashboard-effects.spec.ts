/*
 * Runs the effects in a real store to check that resetting the dashboard also empties
 * `AppliedShifts`, a service of its own.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { expect, it } from 'vitest';
import { resetTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { AppliedShifts } from '../applying/applied-shifts';
import { TalentDashboardEffects } from './talent-dashboard-effects';

it('keeps no applications for the next worker', () => {
  TestBed.configureTestingModule({ providers: [provideStore(), provideEffects(TalentDashboardEffects)] });
  const applied = TestBed.inject(AppliedShifts);
  applied.set({ _id: 's' }, true);
  // The effect has to act during the dispatch, since the check follows without waiting.
  TestBed.inject(Store).dispatch(resetTalentDashboardStoreAction());
  expect(applied.isApplied({ _id: 's' })).toBe(false);
});
