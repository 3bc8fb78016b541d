/*
 * Checks the request bodies that the four formatters build from a card: which fields they carry,
 * with which values, and how dates and times are worked out. Bodies are first passed through JSON,
 * so a field that is undefined counts as missing, as it would for the server. Many cases run the
 * same card through several routes, because the routes differ in small ways that are easy to level
 * out by mistake.
 */
import { describe, expect, it } from 'vitest';
import type { BroadcastCardState } from './broadcast-card-state';
import {
  formatIndividualShiftsPayload,
  formatMultipleShiftPayload,
  formatRecurringPayload,
  formatSingleShiftPayload,
  type PostedCard,
} from './broadcast-requests';
import type { BroadcastShiftRequest } from '@app/records/requests/posting-requests';
import { dayTiming, testBusiness, testCard, timeOption } from '@testing/cards';

/** As it goes over the wire: without the fields that have no value. */
const sent = <T>(body: T) => JSON.parse(JSON.stringify(body)) as T;

const single = (card: PostedCard) => sent(formatSingleShiftPayload(card, testBusiness));
const recurring = (card: PostedCard) => sent(formatRecurringPayload(card, testBusiness));
/**
 * Takes several cards, as this route puts one job for each into a single request.
 */
const multiShift = (...cards: PostedCard[]) => sent(formatMultipleShiftPayload(cards, testBusiness)).jobs;
const individual = (card: PostedCard) => sent(formatIndividualShiftsPayload(card, testBusiness)).shifts;

const dates = { eventType: 'multiple', selectedMultipleDates: ['03/10/2027', '03/12/2027'] } as const;
/**
 * The fields that a job has on any route, even for a plain card. The spelling is part of what is
 * sent.
 */
const everywhere =
  'commission companyAddress creator entity eventName homecareShift isABroadcastRequest.isTrue ' +
  'isAFutureBooking_isTrue isCertificateRequired isPaymentsEnabledForThisJob isTipIncluded rate recurringShift ' +
  'searchBy shiftDate shiftEndTime shiftNotes shiftStartTime skill timeZone totalJobRate travelTime uniforms ' +
  'unpaidBreak vacancies weeklyEmployerInvoice';

describe('the fields of a posted shift', () => {
  // For each route: how to get one job out of it, the further fields it has even for a plain card,
  // and those that appear only once the card is filled in.
  const routes: [string, (card: PostedCard) => BroadcastShiftRequest, least: string, most: string][] = [
    ['alone', single, 'indusrty subSkills', 'province certificateRestrictions team'],
    [
      'on several dates',
      (card) => recurring({ ...card, ...dates }).job,
      'indusrty subSkills recurringData',
      'province certificateRestrictions team',
    ],
    ['with others', (card) => multiShift(card, card)[0], 'indusrty', 'province team'],
    [
      'with others on several dates',
      (card) => multiShift({ ...card, ...dates }, card)[0],
      'indusrty recurringData',
      'province team',
    ],
    ['as one of many', (card) => individual({ ...card, ...dates })[0], 'subSkills team', ''],
  ];
  // Gives a value to the optional fields, so that they show up in the body. `isTrue` is false here
  // although there is a patient, which the home-care test relies on.
  const full: Partial<BroadcastCardState> = {
    isTrainingShift: true,
    unitNumber: 'Terrace',
    disclaimer: 'Loud',
    certificateRestrictions: [{ _id: 'c1', type: 'N95' }],
    broadCastToTeam: true,
    selectedTeam: { _id: 't1', name: 'Night', code: 'ABCDEF', staffers: [] },
    homecareShift: { isTrue: false, patients: [{ id: 'P-1', address: { street: 'Elm End', province: 'Ontario' } }] },
  };
  // An empty list leaves a double or trailing space and thus an empty word, which
  // `filter(Boolean)` takes out.
  const fields = (...lists: string[]) => lists.join(' ').split(' ').filter(Boolean).sort();

  // The key sets must be equal, so an added field fails just as a lost one does.
  it.each(routes)('are exactly these %s', (_route, post, least, most) => {
    expect(Object.keys(post(testCard())).sort()).toEqual(fields(everywhere, least));
    expect(Object.keys(post(testCard(full))).sort()).toEqual(
      fields(everywhere, least, most, 'isTrainingShift unitNumber disclaimer'),
    );
  });

  // The patients decide, not the flag on the card, which is false in `full`.
  it.each(routes)('make it a home-care visit when it has patients, %s', (_route, post) => {
    expect(post(testCard(full)).homecareShift.isTrue).toBe(true);
    expect(post(testCard()).homecareShift.isTrue).toBe(false);
  });
});

it('posts a shift with its values', () => {
  // Values that mean "none": a travel time of "0" is sent as null, while the break and the empty
  // list of restrictions are left out.
  const card = testCard({ travelTime: '0', unpaidBreak: 'No break', certificateRestrictions: [] });
  const shift = single({ ...card, VSCCertificate: true, foodSafe: true, CPRCertification: true });
  // The total equals the rate of 24.5 although there are two vacancies: it isn't multiplied. The
  // shift date is midnight in Toronto, not the start of the shift.
  expect(shift).toMatchObject({
    'isABroadcastRequest.isTrue': true,
    indusrty: 'restaurant',
    creator: 'u1',
    entity: 'e1',
    isPaymentsEnabledForThisJob: true,
    rate: 24.5,
    totalJobRate: 24.5,
    vacancies: 2,
    travelTime: null,
    shiftDate: '2027-03-10T00:00:00-05:00',
    shiftStartTime: timeOption('03/10/2027 05:00 PM').value,
    shiftEndTime: timeOption('03/10/2027 11:30 PM').value,
    searchBy: ['CPR', 'VSC', 'Vulnerable Sector Check', 'Food Safe'],
  });
  expect(shift).not.toHaveProperty('unpaidBreak');
  expect(shift).not.toHaveProperty('certificateRestrictions');
  // The key only tells cards apart on the page and must not be sent.
  expect(shift).not.toHaveProperty('key');
});

it('groups the dates of a card in the order of the calendar, each with its own times where it has them', () => {
  // The dates are out of order and cross a year. Sorted as text, "01/02/2028" would wrongly come
  // before "12/30/2027".
  const card = testCard({ eventType: 'multiple', selectedMultipleDates: ['01/02/2028', '12/30/2027'] });
  const range = { startDate: '12/30/2027', endDate: '01/02/2028', jobDates: ['12/30/2027', '01/02/2028'] };
  const plain = recurring(card);
  expect(plain).toMatchObject({ ...range, totalJobRate: 24.5, job: { recurringData: range } });
  expect(plain.job.shiftDate).toBe('2027-12-30T00:00:00-05:00');
  expect(plain).not.toHaveProperty('distinctTimingShifts');

  // Ends on the next day, yet its `shiftDay` is expected to be Thursday, the day on which it
  // starts.
  const night = dayTiming('12/30/2027 10:00 PM', '12/31/2027 06:00 AM', '1 hour');
  const day = dayTiming('01/02/2028 09:00 AM', '01/02/2028 01:00 PM');
  const different = { ...card, setDifferentTime: true, multipleTimingsValues: [night, day] };
  const distinctTimingShifts = [
    {
      shiftStartTime: night.startTime.value,
      shiftEndTime: night.endTime.value,
      shiftDay: 'Thursday',
      unpaidBreak: '1 hour',
    },
    {
      shiftStartTime: day.startTime.value,
      shiftEndTime: day.endTime.value,
      shiftDay: 'Sunday',
      unpaidBreak: 'No break',
    },
  ];
  expect(recurring(different)).toMatchObject({ distinctTimingShifts });
  // A single card carries its different times at the top of the request, not inside the job. With
  // several cards each job needs its own, so there they are in its `recurringData`.
  expect(recurring(different).job.recurringData).not.toHaveProperty('distinctTimingShifts');
  expect(multiShift(different, testCard())[0].recurringData).toMatchObject({ ...range, distinctTimingShifts });
});

it('posts each date by itself with the times of the clock, over midnight and clock changes', () => {
  // The clocks go forward in the night after 03/13/2027, so that shift lasts seven hours, not
  // eight. Adding a fixed length to the start would end it at 07:00 AM instead of 06:00 AM.
  const nights = testCard({
    eventType: 'multiple',
    selectedMultipleDates: ['03/10/2027', '03/13/2027', '03/14/2027'],
    singleDayStartTime: timeOption('03/10/2027 10:00 PM'),
    singleDayEndTime: timeOption('03/11/2027 06:00 AM'),
    unpaidBreak: 'No break',
  });
  const shifts = individual(nights);
  expect(shifts.map(({ shiftStartTime, shiftEndTime }) => [shiftStartTime, shiftEndTime])).toEqual([
    [timeOption('03/10/2027 10:00 PM').value, timeOption('03/11/2027 06:00 AM').value],
    [timeOption('03/13/2027 10:00 PM').value, timeOption('03/14/2027 06:00 AM').value],
    [timeOption('03/14/2027 10:00 PM').value, timeOption('03/15/2027 06:00 AM').value],
  ]);
  // Unlike a single shift, this route sends the start time as the shift date, already with the
  // summer offset, and it spells out "No break" and a null team.
  expect(shifts[2]).toMatchObject({ shiftDate: '2027-03-14T22:00:00-04:00', unpaidBreak: 'No break', team: null });

  // Three dates are selected but only one has a timing, and one shift is expected: with different
  // times, the timings determine what is posted.
  const own = dayTiming('03/13/2027 07:00 AM', '03/13/2027 03:00 PM', '30 minutes');
  expect(individual({ ...nights, setDifferentTime: true, multipleTimingsValues: [own] })).toMatchObject([
    { shiftStartTime: own.startTime.value, shiftDate: '2027-03-13T07:00:00-05:00', unpaidBreak: '30 minutes' },
  ]);
});
