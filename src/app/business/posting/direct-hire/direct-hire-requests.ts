/*
 * Turns a composed card into what the direct hire calls send: query strings for the search, and
 * request bodies for the offer. Single and recurring shifts share the same helpers for times,
 * totals and uniforms. A recurring offer wraps a job that directHireShiftRequest has built before,
 * so that function comes first.
 */
import { HOUR, formatIso, formatTime, type Zone } from '@app/core/time/time';
import { decimal } from '@app/core/money/money';
import type {
  DirectHireShiftRequest,
  DistinctTimingShift,
  RecurringHireRequest,
} from '@app/records/requests/posting-requests';
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import type { RateOption } from '../broadcast-card-state';
import type { PostedCard } from '../broadcast-requests';
import { sortMultipleDates, zoneOfCard } from '../card-dates';
import type { FoundWorker } from './found-workers';

type Pair = readonly [name: string, value: string | number | boolean];

/**
 * Takes pairs and not an object because names may repeat: that is how several certificates, dates
 * or timings are sent. Values are encoded, names go in as they are.
 */
const queryOf = (pairs: readonly Pair[]): string =>
  pairs.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&');
/**
 * A time that hasn't been chosen counts as 0.
 */
const timesOf = (card: PostedCard) => ({
  start: card.singleDayStartTime.value ?? 0,
  end: card.singleDayEndTime.value ?? 0,
});
/**
 * The whole span from start to end counts, breaks included: six hours at 22 make 132.
 */
const totalJobRate = (card: PostedCard, hourlyRate: number): number => {
  const { start, end } = timesOf(card);
  return decimal((end - start) / HOUR)
    .times(hourlyRate)
    .toNumber();
};
const formatUniforms = ({ uniforms = [] }: PostedCard) =>
  uniforms.filter(({ isSelected }) => isSelected).map(({ name }) => name);

/**
 * Empty unless setDifferentTime is on, so rows left over from an earlier choice are ignored. The
 * result has one entry for each row, in the same order. The weekday is that of the start in the
 * given zone: Monday 23:00 to Tuesday 5:00 is a Monday.
 */
function getDistinctTimeValues(card: PostedCard, timeZone: Zone): DistinctTimingShift[] {
  return ((card.setDifferentTime && card.multipleTimingsValues) || []).map(({ startTime, endTime }) => ({
    shiftStartTime: startTime.value ?? 0,
    shiftEndTime: endTime.value ?? 0,
    shiftDay: formatTime(startTime.value, 'dddd', timeZone),
    skill: card.selectedSkill,
    employerSpecifiedRate: card.rate.id,
    timeZone,
  }));
}

/** `defaultRate`: the skill's, which need not be the card's. */
export function stafferSearchQuery(card: PostedCard, defaultRate: number): string {
  const { start, end } = timesOf(card);
  const query = queryOf([
    ['companyAddress', JSON.stringify(card.selectedCompanyAddress ?? {})],
    ['skill', card.selectedSkill],
    ['shiftStartTime', start],
    ['shiftEndTime', end],
    ['certificates', card.foodHandlerCertification ? 'Food Handler Certified' : ''],
    ['certificates', card.smartServerCertification ? 'Smart Serve Certified' : ''],
    ['showUnavailable', false],
    ['totalJobRate', totalJobRate(card, defaultRate)],
    ['employerSpecifiedRate', card.rate.id],
  ]);
  // Each uniform is encoded before joining, so the commas between them stay bare while one inside
  // a name is escaped. queryOf would escape both.
  return `${query}&uniforms=${formatUniforms(card).map(encodeURIComponent).join(',')}&isTipIncluded=${card.isTipIncluded}`;
}

export function recurringStafferSearchQuery(card: PostedCard, defaultRate: number, user: UserRecord): string {
  const { start, end } = timesOf(card);
  const dates = sortMultipleDates(card.selectedMultipleDates);
  const timings = getDistinctTimeValues(card, zoneOfCard(card, user));
  // Where dates have times of their own, the first row gives the start and the last row the end
  // date, so the rows are expected in order of time. Otherwise the sorted dates and the card's
  // single times are used.
  const first = timings.at(0);
  return queryOf([
    ['companyAddress', JSON.stringify(card.selectedCompanyAddress ?? {})],
    ...timings.map((timing): Pair => ['distinctTimingShifts', JSON.stringify(timing)]),
    ['employerSpecifiedRate', card.rate.id],
    ['endDate', timings.at(-1)?.shiftStartTime ?? dates[dates.length - 1]],
    ['endTime', first?.shiftEndTime ?? end],
    ['entityId', user.entityId?._id ?? ''],
    ...dates.map((date): Pair => ['jobDates', date]),
    ['skill', card.selectedSkill],
    ['startDate', first?.shiftStartTime ?? dates[0]],
    ['startTime', first?.shiftStartTime ?? start],
    ['totalJobRate', totalJobRate(card, defaultRate)],
    ['uniforms', JSON.stringify(formatUniforms(card))],
  ]);
}

/** Nobody is offered less than they ask for, nor less than the business pays for the skill. */
export function offeredRate(rate: RateOption, { targetted_skill }: FoundWorker): number {
  // The option's id is the hourly rate itself. With 18 on the card, a worker who asks for 22 is
  // offered 22, and one who names no rate is offered 18.
  return Math.max(rate.id, targetted_skill.rate ?? 0);
}

/** `card` holds the searched skill and that skill's rate. */
export function directHireShiftRequest(
  card: PostedCard,
  worker: FoundWorker,
  user: UserRecord,
  entity: BusinessEntity,
): DirectHireShiftRequest {
  const { start, end } = timesOf(card);
  // The first patient decides the province, ahead of the user's own address. Having a patient at
  // all also marks the job as home care, even if the card's flag is off.
  const patient = card.homecareShift.patients?.at(0);
  const timeZone = zoneOfCard(card, user);
  return {
    skill: card.selectedSkill,
    rate: offeredRate(card.rate, worker),
    staffersAndShifts: [{ staffer: worker._id, state: 'offer', active: true }],
    shiftNotes: card.shiftNotes,
    indusrty: 'restaurant',
    creator: user,
    entity,
    entity_id: entity,
    shiftStartTime: start,
    shiftEndTime: end,
    shiftDate: formatIso(start, timeZone),
    timeZone,
    isAFutureBooking_isTrue: true,
    companyAddress: card.selectedCompanyAddress,
    commission: user.commission,
    province: (patient ?? user).address?.province,
    isTipIncluded: card.isTipIncluded,
    is48HourPayBadge: user.is48HourPayBadge,
    isPaymentsEnabledForThisJob: !user.customer?.status,
    weeklyEmployerInvoice: user.weeklyEmployerInvoice,
    homecareShift: { ...card.homecareShift, isTrue: card.homecareShift.isTrue || Boolean(patient) },
    travelTime: card.travelTime || undefined,
    unpaidBreak: card.unpaidBreak || undefined,
    unitNumber: card.unitNumber,
    disclaimer: card.disclaimer || undefined,
    isTrainingShift: card.isTrainingShift || undefined,
  };
}

/**
 * The job's rate is the one offered to this worker, while the timings carry the card's rate.
 * Breaks are added by row number, which works because getDistinctTimeValues neither drops nor
 * reorders rows.
 */
export function recurringHireRequest(
  job: DirectHireShiftRequest,
  card: PostedCard,
  stafferId: string,
  user: UserRecord,
): RecurringHireRequest {
  // Sorted first, because the first and last entries serve as start and end date.
  const jobDates = sortMultipleDates(card.selectedMultipleDates);
  return {
    job,
    startDate: jobDates[0],
    endDate: jobDates[jobDates.length - 1],
    startTime: job.shiftStartTime,
    endTime: job.shiftEndTime,
    jobDates,
    stafferId,
    distinctTimingShifts: getDistinctTimeValues(card, zoneOfCard(card, user)).map((timing, row) => ({
      ...timing,
      unpaidBreak: card.multipleTimingsValues?.[row].unpaidBreak || undefined,
    })),
  };
}
