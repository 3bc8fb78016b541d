import { joinShortDays } from '@app/core/time/date-texts';
import { parseTime, type Seconds, UTC } from '@app/core/time/time';
import { ordinal } from '@app/core/time/time-patterns';
import { shiftClock } from '@app/core/places/clocks';
import type { RecurrentShiftTemplate, Shift, ShiftRequestItem } from '@app/records/shifts/shift';

const DAY_KEY = 'D MMMM YYYY';

type Interval = Pick<RecurrentShiftTemplate, 'intervalType' | 'interval'>;

/** A single shift, or a whole group with its shifts in `jobs`. */
type Groupable = Pick<Shift, 'recurringShift' | 'shiftStartTime' | 'timeZone'> & { readonly jobs?: readonly Shift[] };

export function unitNumberByShift(item: Pick<Shift, 'recurringShift' | 'unitNumber' | 'jobs'>): string {
  const holder = item.recurringShift.isTrue ? item.jobs?.find(({ unitNumber }) => unitNumber) : item;
  return holder?.unitNumber ?? '';
}

/** Every shift under its start day ("5 January 2025"), those of a group as copies that keep the group's fields. */
export function groupJobsByDate<T extends Groupable>(items: readonly T[]): Record<string, T[]> {
  const shifts = items.flatMap((item) =>
    item.recurringShift.isTrue ? (item.jobs ?? []).map((job): T => ({ ...item, ...job })) : [{ ...item }],
  );
  const groups: Record<string, T[]> = {};
  for (const shift of shifts) {
    (groups[shiftClock(shift).start(DAY_KEY)] ??= []).push(shift);
  }
  return sortKeysByDates(groups);
}

/** Orders the keys of `groupJobsByDate`. */
export function dayOf(key: string): Seconds {
  return parseTime(key, DAY_KEY, UTC) ?? 0;
}

function sortKeysByDates<T>(groups: Readonly<Record<string, T>>): Record<string, T> {
  return Object.fromEntries(Object.entries(groups).sort(([one], [other]) => dayOf(one) - dayOf(other)));
}

/** Records carry the group by its id or whole. */
export function groupIdOf({ recurringShift }: Pick<Shift, 'recurringShift'>): string | undefined {
  const group = recurringShift.isTrue ? recurringShift.groupJobId : undefined;
  return typeof group === 'object' ? group?._id : group;
}

/** The rule by which a group was made and renews itself; lists hold it in different places. */
export function templateOf({ recurringShift }: Pick<Shift, 'recurringShift'>): RecurrentShiftTemplate | undefined {
  const { groupShift, groupJobId, recurrentShiftTemplate } = recurringShift;
  const ofGroup = typeof groupJobId === 'object' ? groupJobId?.recurrentShiftTemplateId : undefined;
  return [groupShift?.recurrentShiftTemplateId, recurrentShiftTemplate, ofGroup].flat().find(Boolean) ?? undefined;
}

/** How a group renews itself: "Daily" or "Every 2nd week  on Mon & Wed". Pages show the two blanks as one. */
export function formattedRecurrentShiftDates(shift: Pick<Shift, 'recurringShift'>): string | undefined {
  const template = templateOf(shift);
  if (!template) return undefined;
  const days = template.intervalType === 'Weekly' && convertDaysToShortFormat(template.days);
  return formatShiftInterval(template) + (days ? ` on ${days}` : '');
}

/** "Daily" or "Every 2nd week "; the text of the days follows after " on ". */
export function formatShiftInterval(template: Interval): string {
  return template.intervalType === 'Weekly' ? `Every ${addNumberSuffix(template.interval)} week ` : 'Daily';
}

function addNumberSuffix(number: number | string): string {
  return ordinal(Number(number));
}

/** "Mondays", "Mon & Tue", "Mon, Tue & Wed". */
export function convertDaysToShortFormat(days: readonly string[] | null | undefined): string | undefined {
  if (!days?.length) {
    return undefined;
  }
  return days.length === 1 ? `${days[0]}s` : joinShortDays(days);
}

/** When a template-made group renews itself; the days are those on which it has shifts. */
export function shiftInformation(item: Pick<ShiftRequestItem, 'jobs' | 'recurrentShiftTemplateId'>): string {
  const days = item.jobs?.length ?? 0;
  const template = item.recurrentShiftTemplateId;
  const ending = 'days before it ends it will automatically renew for another 6 months.';
  if (template?.intervalType !== 'Weekly') {
    return `${Math.max(days - 1, 0)} ${ending}`;
  }
  return `${template.interval} ${Number(template.interval) > 1 ? 'Weeks' : 'Week'}, ${days} ${ending}`;
}

export type ListedRequest = Omit<ShiftRequestItem, 'jobs' | 'recurrentShiftTemplateId'> & {
  readonly jobs?: (Shift & { readonly unitNumber: string; readonly isOngoingShift: boolean })[];
  readonly recurrentShiftTemplateId: RecurrentShiftTemplate | null;
};

/** The business's list items as its lists show them. */
export function formatIndividualShiftProperties(items: readonly ShiftRequestItem[]): ListedRequest[] {
  return items.map((item) => ({
    ...item,
    jobs: item.jobs?.map((job, index) => ({
      ...job,
      unitNumber: job.unitNumber ?? '',
      isOngoingShift: index === 0 && Boolean(item.isOngoingShift),
    })),
    recurrentShiftTemplateId: templateOf(item) ?? null,
  }));
}
