import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { Shift } from '@app/records/shifts/shift';
import {
  resetTalentDashboardStoreAction,
  setFutureShiftsCountAction,
  setTalentDashboardStoreAction,
} from './talent-dashboard-actions';

export interface TalentDashboardState {
  /** The worker's shifts as the device keeps them, with clock-ins and confirmations not yet sent. */
  upcomingShifts: Shift[];
  /** The kept shifts and the further ones that only the server holds; null until somebody has counted them. */
  futureUpcomingShiftsCount: number | null;
}

export const TALENT_DASHBOARD_FEATURE = 'talent-dashboard';

const initialState: TalentDashboardState = { upcomingShifts: [], futureUpcomingShiftsCount: null };

export const talentDashboardReducer = createReducer(
  initialState,
  on(setTalentDashboardStoreAction, (state, { upcomingShifts }): TalentDashboardState => ({
    ...state,
    upcomingShifts,
  })),
  on(setFutureShiftsCountAction, (state, { futureUpcomingShiftsCount }): TalentDashboardState => ({
    ...state,
    futureUpcomingShiftsCount,
  })),
  on(resetTalentDashboardStoreAction, () => initialState),
);

const selectTalentDashboardState = createFeatureSelector<TalentDashboardState>(TALENT_DASHBOARD_FEATURE);
export const selectUpcomingShifts = createSelector(selectTalentDashboardState, (state) => state?.upcomingShifts);
export const selectFutureUpcomingShiftsCount = createSelector(
  selectTalentDashboardState,
  (state) => state?.futureUpcomingShiftsCount,
);
