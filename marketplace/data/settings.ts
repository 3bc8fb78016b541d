/*
 * Builds a full set of app settings, with the optional checks and popups switched off.
 */
import type { AppSettings } from '../../src/app/records/app-settings.ts';

/**
 * A function, so each call gets an object of its own. By the break rule, 480 minutes reach only
 * the 300 entry: 30 minutes unpaid.
 */
export const firstSettings = (): AppSettings => ({
  _id: '65f0a1000000000000000001',
  messageOfDay: 'Roads are slow this week. Please leave a little earlier for your shifts.',
  hour24PayAvailableBadge: false,
  enableCOVIDPopupInApp: false,
  enableVssAttestation: false,
  contractorNeedsToWorkAllShiftsInRecurringWarning: false,
  currentPolicyAndContractVersions: { stafferContract: 3 },
  contractCutoffDate: '2026-01-31',
  // Ascending: the last entry that the shift reaches decides.
  unpaidBreakConfigs: [
    { shiftTimeInMinutes: 300, breakTime: '30 minutes' },
    { shiftTimeInMinutes: 600, breakTime: '1 hour' },
  ],
  enableAppRating: false,
  enableLocBaseShiftStart: false,
});
