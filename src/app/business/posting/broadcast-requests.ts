/*
 * Turns the state of posting cards into request bodies for four ways of posting: one shift, a
 * recurring group, several cards at once, and unrelated shifts. Each exported formatter starts
 * from postedShift, which fills the common fields, and lays its own dates, sub-skills or
 * restrictions over them. The zone from zoneOfCard runs through all date handling, because it
 * decides on which calendar day a moment falls. Nothing here checks a card or sends a request.
 */
import type { UserRecord } from '@app/records/users/user-record';
import { UnpaidBreak } from '@app/records/shifts/shift-options';
import { formatIso, formatTime, isSameDay, type Zone } from '@app/core/time/time';
import type { BroadcastCardState, DayTiming } from './broadcast-card-state';
import { midnight, sameClockOn, sortMultipleDates, zoneOfCard } from './card-dates';
import { type CredentialFlags, getSerchByValues } from './credential-names';
import type {
  BroadcastShiftRequest,
  DistinctTimingShift,
  IndividualShiftsRequest,
  MultiShiftRequest,
  RecurringBroadcastRequest,
  RecurringData,
} from '@app/records/requests/posting-requests';

/** No editor sets the additions; they count where a record carries them. */
export type PostedCard = BroadcastCardState &
  CredentialFlags & { uniforms?: readonly { name: string; isSelected?: boolean }[] };

/**
 * The part of a shift that may differ from date to date. Its fields overwrite the same fields of
 * the shared job in formatIndividualShiftsPayload.
 */
type ShiftTiming = Pick<BroadcastShiftRequest, 'shiftStartTime' | 'shiftEndTime' | 'unpaidBreak'>;

/** One shift on one date. */
export function formatSingleShiftPayload(card: PostedCard, user: UserRecord): BroadcastShiftRequest {
  // An empty list is left out here just like a missing one, while formatRecurringPayload passes an
  // empty list on.
  const restrictions = card.certificateRestrictions;
  return {
    ...postedShift(card, user),
    shiftDate: dayOf(card.selectedSingleDate, zoneOfCard(card, user)),
    subSkills: [...card.selectedSubSkills],
    certificateRestrictions: restrictions?.length ? [...restrictions] : undefined,
  };
}

/** One group of shifts: the dates of a card. */
export function formatRecurringPayload(card: PostedCard, user: UserRecord): RecurringBroadcastRequest {
  // Used twice below: spread into the group itself and nested in the job, so both describe the
  // same dates.
  const recurringData = recurringDataOf(card);
  const zone = zoneOfCard(card, user);
  const restrictions = card.certificateRestrictions;
  return {
    ...recurringData,
    distinctTimingShifts: getDistinctTimeValues(card, zone),
    job: {
      ...postedShift(card, user),
      shiftDate: dayOf(recurringData.startDate, zone),
      subSkills: [...card.selectedSubSkills],
      certificateRestrictions: restrictions && [...restrictions],
      recurringData,
    },
  };
}

/** Several cards at once. The server takes neither sub-skills nor credential restrictions here. */
export function formatMultipleShiftPayload(cards: readonly PostedCard[], user: UserRecord): MultiShiftRequest {
  const jobs = cards.map((card) => {
    const zone = zoneOfCard(card, user);
    const isMultiple = card.eventType === 'multiple';
    // A card with several dates is filed under its earliest one; the full list travels in
    // recurringData.
    const date = isMultiple ? recurringDataOf(card).startDate : card.selectedSingleDate;
    return {
      ...postedShift(card, user),
      shiftDate: dayOf(date, zone),
      recurringData: isMultiple
        ? { ...recurringDataOf(card), distinctTimingShifts: getDistinctTimeValues(card, zone) }
        : undefined,
    };
  });
  return { jobs };
}

/** The dates of a card as shifts that have nothing to do with each other. */
export function formatIndividualShiftsPayload(card: PostedCard, user: UserRecord): IndividualShiftsRequest {
  // Built once and copied into every shift. The timing is spread after it, so the times and break
  // of the date win over those of the card.
  const job = createJobDetails(card, user);
  const zone = zoneOfCard(card, user);
  const shifts = handleMultipleTimeValue(card, zone).map((timing) => ({
    ...job,
    ...timing,
    shiftDate: formatIso(timing.shiftStartTime, zone),
  }));
  return { shifts };
}

function createJobDetails(card: PostedCard, user: UserRecord): Omit<BroadcastShiftRequest, 'shiftDate'> {
  const job = postedShift(card, user);
  const subSkills = [...card.selectedSubSkills];
  // A missing team becomes null instead of undefined: JSON drops undefined keys but keeps null
  // ones.
  return { ...job, indusrty: undefined, province: undefined, subSkills, team: job.team ?? null };
}

/**
 * With different times, each entry of multipleTimingsValues already carries its own start and end.
 * Otherwise the card's one pair of clock times is repeated on every selected date.
 */
function handleMultipleTimeValue(card: BroadcastCardState, zone: Zone): ShiftTiming[] {
  if (card.setDifferentTime) {
    return (card.multipleTimingsValues ?? []).map((timing) => ({
      ...timesOf(timing.startTime, timing.endTime),
      unpaidBreak: timing.unpaidBreak,
    }));
  }
  const { shiftStartTime, shiftEndTime } = timesOf(card.singleDayStartTime, card.singleDayEndTime);
  // Keeps a night shift in one piece. For a card from 22:00 to 06:00 the next day, nights is 1, so
  // the shift on 3 March ends on 4 March; without it the end would come before the start.
  const nights = isSameDay(shiftStartTime, shiftEndTime, zone) ? 0 : 1;
  return sortMultipleDates(card.selectedMultipleDates).map((date) => ({
    shiftStartTime: sameClockOn(date, shiftStartTime, zone),
    shiftEndTime: sameClockOn(date, shiftEndTime, zone, nights),
    unpaidBreak: card.unpaidBreak,
  }));
}

/**
 * Midnight is taken and written out in the same zone. With two different zones the result could
 * name the day before.
 */
const dayOf = (date: string, zone: Zone): string => formatIso(midnight(date, zone), zone);

/** What every posting says about a card's shift. Fields without a value are not sent. */
function postedShift(card: PostedCard, user: UserRecord): Omit<BroadcastShiftRequest, 'shiftDate'> {
  // Missing patients count as none. The province comes from the first patient alone and stays
  // undefined without one.
  const patients = card.homecareShift.patients ?? [];
  return {
    'isABroadcastRequest.isTrue': true,
    commission: user.commission,
    companyAddress: card.selectedCompanyAddress,
    creator: user._id,
    entity: user.entityId?._id ?? '',
    indusrty: 'restaurant',
    isAFutureBooking_isTrue: true,
    isPaymentsEnabledForThisJob: !user.customer?.status,
    rate: card.rate.id,
    recurringShift: false,
    vacancies: card.noOfVacancy,
    skill: card.selectedSkill,
    searchBy: getSerchByValues(card),
    eventName: card.eventName,
    ...timesOf(card.singleDayStartTime, card.singleDayEndTime),
    shiftNotes: card.shiftNotes,
    timeZone: zoneOfCard(card, user),
    travelTime: card.travelTime === '0' ? null : card.travelTime,
    weeklyEmployerInvoice: user.weeklyEmployerInvoice,
    totalJobRate: card.rate.id,
    uniforms: (card.uniforms ?? []).filter(({ isSelected }) => isSelected).map(({ name }) => name),
    isCertificateRequired: card.isCertificateRequired,
    isTipIncluded: card.isTipIncluded,
    isTrainingShift: card.isTrainingShift,
    unitNumber: card.unitNumber,
    disclaimer: card.disclaimer,
    // A card copied from another starts as an ordinary shift; patients make it a visit.
    homecareShift: { ...card.homecareShift, isTrue: card.homecareShift.isTrue || patients.length > 0 },
    province: patients[0]?.address.province,
    unpaidBreak: card.unpaidBreak === UnpaidBreak.NO_BREAK ? undefined : card.unpaidBreak,
    team: card.broadCastToTeam ? card.selectedTeam : undefined,
  };
}

function recurringDataOf(card: BroadcastCardState): RecurringData {
  // The start and end dates are read from the two ends of this list, so it has to be sorted first.
  // A single date serves as both, and an empty list leaves both undefined.
  const jobDates = sortMultipleDates(card.selectedMultipleDates);
  const { shiftStartTime: startTime, shiftEndTime: endTime } = timesOf(card.singleDayStartTime, card.singleDayEndTime);
  return {
    startDate: jobDates[0],
    endDate: jobDates[jobDates.length - 1],
    startTime,
    endTime,
    jobDates,
    totalJobRate: card.rate.id,
  };
}

/**
 * Undefined tells that all dates share the times of the card. The weekday name is worked out in
 * the card's zone, since a late start can already be the next day elsewhere.
 */
function getDistinctTimeValues(card: BroadcastCardState, zone: Zone): DistinctTimingShift[] | undefined {
  if (!card.setDifferentTime) return undefined;
  return card.multipleTimingsValues?.map(({ startTime, endTime, unpaidBreak }) => ({
    ...timesOf(startTime, endTime),
    shiftDay: formatTime(startTime.value, 'dddd', zone),
    unpaidBreak,
  }));
}

/** Cards without times don't pass the check before a posting. */
function timesOf(
  start: DayTiming['startTime'],
  end: DayTiming['endTime'],
): Pick<BroadcastShiftRequest, 'shiftStartTime' | 'shiftEndTime'> {
  // The fallback keeps both fields numeric; it replaces only null and undefined.
  return { shiftStartTime: start.value ?? 0, shiftEndTime: end.value ?? 0 };
}
