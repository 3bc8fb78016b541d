/**
 * Supplies the numbers and texts for the lists of notice periods and radii.
 */
export interface PreferenceOption {
  value: number;
  text: string;
}

/** "45 minutes", "1 hour", "1.5 hours"; without a number, the unit alone. */
export function noticeText(hours: number | undefined): string {
  // 0.5 gives '30 minutes' and 0.75 gives '45 minutes'.
  if (hours === 0 || hours === 0.5 || hours === 0.75) return `${hours * 60} minutes`;
  return `${hours ?? ''} ${hours === 1 ? 'hour' : 'hours'}`.trim();
}

/**
 * Index 0 gives 1 and index 95 gives 48.5, in steps of a half.
 */
const halfHours = Array.from({ length: 96 }, (_, index) => 1 + index / 2);

/** In hours, up to 48.5. */
export const shiftNoticePeriod: readonly PreferenceOption[] = [0, 0.5, 0.75, ...halfHours].map((value) => ({
  value,
  text: noticeText(value),
}));

export const iWillWorkWithInThisRadius: readonly PreferenceOption[] = [
  10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 150, 200,
].map((value) => ({ value, text: `${value} km` }));
