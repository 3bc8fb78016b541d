import type { Shift } from './shift';

type Promised = Pick<
  Shift,
  'companyAddress' | 'entity' | 'isABroadcastRequest' | 'staffersAndShifts' | 'recurringShift' | 'homecareShift'
>;

const none: never[] = [];
/** For what a shift doesn't have the server sends nothing; older versions of the app stored it so, too. */
const leftOut: Promised = {
  companyAddress: { street: '' },
  entity: { _id: '', name: '' },
  isABroadcastRequest: { isTrue: false, vacancies: 1, broadcastedTo: none, interestedStaffers: none },
  staffersAndShifts: none,
  recurringShift: { isTrue: false },
  homecareShift: { isTrue: false },
};
const fillings = new WeakSet<object>([none, ...Object.values(leftOut)]);

/**
 * Gives every shift in a record all that its type promises: once, where it comes from the server or the device. It
 * fills the record itself: copies of thousands would be felt.
 */
export function completeShifts<T>(record: T): T {
  if (Array.isArray(record)) record.forEach(completeShifts);
  else if (typeof record === 'object' && record) {
    // What has the times of a shift and no id tells of one: whoever shows it may know its place from elsewhere.
    if ('shiftStartTime' in record && '_id' in record) complete(record as Partial<Shift>);
    else {
      completeTracker(record);
      Object.values(record).forEach(completeShifts);
    }
  }
  return record;
}

function complete(shift: Partial<Shift>): void {
  // Some lists name them once, for all shifts of a group.
  const { companyAddress, entity, homecareShift } = shift;
  shift.jobs?.forEach((job) => fill(job, { companyAddress, entity, homecareShift }));
  fill(shift, leftOut);
  for (const field of ['companyAddress', 'entity', 'isABroadcastRequest'] as const) fill(shift[field], leftOut[field]);
  shift.staffersAndShifts?.forEach(completeTracker);
  completeShifts([shift.jobs, shift.recurringShift]);
}

/** In a worker's entry, and in the reply to a clock-in. */
function completeTracker({ tracker }: { tracker?: unknown }): void {
  fill(tracker, { breaks: none });
}

/** Some lists name a business by its id alone. */
function fill(record: unknown, missing: object): void {
  if (typeof record !== 'object' || !record || fillings.has(record)) return;
  for (const [field, value] of Object.entries(missing)) (record as Record<string, unknown>)[field] ??= value;
}

/** For a call that sends a shift back whole. */
export function asItCame(shift: Shift): object {
  const isFilling = (value: unknown) => typeof value === 'object' && value !== null && fillings.has(value);
  return JSON.parse(JSON.stringify(shift, (_, value: unknown) => (isFilling(value) ? undefined : value))) as object;
}
