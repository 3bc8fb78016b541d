/*
 * Holds the calendar of sample shifts as lists of plans and has `play` carry them out. The
 * functions that return plans mostly just describe; only the template group also stores something,
 * its template. seedShifts plays the days before and after today, while seedPresent adds shifts
 * placed around the current quarter of an hour and then marks older notifications as read. Stages
 * in a plan include the earlier ones, so each plan names a worker only at the furthest point
 * reached.
 */
import { homeDay, inZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import type { PostedJob } from '../rules/posted-jobs.ts';
import type { Cast, Company } from './seed-accounts.ts';
import { type Plan, play } from './seed-plans.ts';
import type { StoredTemplate } from '../store/shift-records.ts';
import { passTime } from '../events/time-events.ts';

const QUARTER = 900;
const HOUR = 3600;
const DAY = 86_400;

/**
 * Colleagues are picked by position, and the gap skips the third. Reordering `others` would hand
 * these shifts to different people.
 */
function restaurantPast({ business: company, worker, others: [ada, ben, , dev] }: Cast): Plan[] {
  // Spread first in each plan, so a plan can replace the hours: the dishwasher's runs from 9 for 8
  // hours instead of from 17 for 6.
  const evening = { company, from: 17, hours: 6 };
  // Not all of these are finished. The line cook of four days ago confirmed but never clocked in,
  // and the bartender of two days ago clocked out without the hours being settled.
  return [
    { ...evening, skill: 'bartender', days: -30, rated: [worker] },
    { ...evening, skill: 'line cook', days: -26, rated: [ben] },
    { ...evening, skill: 'event server', days: -23, rated: [worker] },
    { ...evening, skill: 'bartender', days: -16, rated: [worker], job: { travelTime: '1' } },
    {
      ...evening,
      skill: 'dishwasher',
      days: -12,
      from: 9,
      hours: 8,
      rated: [worker],
      settled: [dev],
      job: { vacancies: 2 },
    },
    { ...evening, skill: 'bartender', days: -9, settled: [worker, ada], job: { vacancies: 2, unitNumber: 'Terrace' } },
    { ...evening, skill: 'event server', days: -5, settled: [worker], change: { isStatPay: true } },
    { ...evening, skill: 'line cook', days: -4, confirmed: [ben] },
    { ...evening, skill: 'bartender', days: -2, worked: [worker] },
    { ...evening, skill: 'event server', days: [-8, -7, -6], from: 10, hours: 5, settled: [ada] },
  ];
}

function restaurantComing({ business: company, worker, others: [ada, ben, cleo, dev] }: Cast): Plan[] {
  const evening = { company, from: 17, hours: 6 };
  // Confirmed is the furthest stage here, as clocking in is not yet due. Plans that name no worker
  // stay open. In the group with `lengths`, the shifts start at 12 and end at 18, 16 and 19.
  return [
    { ...evening, skill: 'line cook', days: 1, from: 6, hours: 4, confirmed: [worker] },
    {
      ...evening,
      skill: 'bartender',
      days: 2,
      confirmed: [worker],
      job: { shiftNotes: '<p>Black shirt, <b>no jeans</b>.</p>' },
    },
    { ...evening, skill: 'event server', days: 3, hired: [worker] },
    { ...evening, skill: 'bartender', days: 4, offered: worker },
    {
      ...evening,
      skill: 'line cook',
      days: 5,
      applicants: [worker, ben],
      job: { vacancies: 2, unitNumber: 'Terrace' },
    },
    { ...evening, skill: 'bartender', days: 6, applicants: [ada, cleo], job: { isTipIncluded: true } },
    { ...evening, skill: 'event server', days: 6, confirmed: [ada], job: { vacancies: 3 } },
    { ...evening, skill: 'bartender', days: 8, job: { disclaimer: 'There are stairs and no lift at this site.' } },
    { ...evening, skill: 'bartender', days: 9, job: { subSkills: ['Latte Art'] } },
    { ...evening, skill: 'line cook', days: 10, from: 8, job: { isTrainingShift: true } },
    { ...evening, skill: 'line cook', days: 11, job: { trainingRequired: true, travelTime: '2' } },
    { ...evening, skill: 'event server', days: 12, change: { isStatPay: true } },
    { ...evening, skill: 'bartender', days: 13, confirmed: [worker], job: { unitNumber: 'Terrace' } },
    { ...evening, skill: 'dishwasher', days: 15, from: 22, hours: 8, hired: [dev] },
    { ...evening, skill: 'event server', days: [16, 17, 18], from: 11, hours: 5 },
    { ...evening, skill: 'bartender', days: [20, 21, 23], from: 12, hours: 6, lengths: [6, 4, 7] },
    { ...evening, skill: 'line cook', days: [24, 25, 26], from: 9, hours: 7, hired: [worker] },
    { ...evening, skill: 'event server', days: [27, 28], from: 16, hours: 5, confirmed: [ada] },
  ];
}

function templateGroup(market: Market, { business: company }: Cast): Plan {
  const today = homeDay(market.now());
  // Days until the next Saturday, from 1 to 7. Weekdays run from 1 for Monday to 7 for Sunday:
  // Wednesday gives 6 - 3 = 3, Sunday 6 - 0 = 6. On a Saturday the 0 turns into 7, so the group
  // never starts today.
  const saturday = 6 - (today.weekday % 7) || 7;
  const start = today.plus({ days: saturday }).set({ hour: 10 }).toUnixInteger();
  const template: StoredTemplate = market.templates.add({
    _id: market.newId(),
    entity: company.entity._id,
    intervalType: 'Weekly',
    interval: 1,
    days: ['Saturday'],
    startDate: start,
    startTime: start,
    endTime: start + 6 * 3600,
  });
  // Four Saturdays: seeded on a Wednesday, the days are 3, 10, 17 and 24.
  const days = [0, 7, 14, 21].map((week) => saturday + week);
  // The hours repeat those of the template, 10 to 16, and both have to be changed together.
  return { company, skill: 'dishwasher', days, from: 10, hours: 6, template };
}

/** A visit to some of the business's patients, by position. */
function visitOf({ entity }: Company, ...chosen: number[]): Partial<PostedJob> {
  // At least one position is needed, and the first must exist, because its patient's address
  // becomes that of the shift. visit(0, 2) has two patients and the address of patient 0.
  const { patients = [], tasks: catalogue = [] } = entity.homecareClient ?? {};
  // Copies the tasks, so that marking the first as required leaves the company's own catalogue as
  // it is.
  const tasks = catalogue.map((task, index) => ({ ...task, isRequired: index === 0 }));
  return {
    companyAddress: patients[chosen[0]].address,
    homecareShift: { isTrue: true, patients: chosen.map((index) => ({ ...patients[index], tasks })) },
  };
}

function careVisits({ homecare: company, nurse, others }: Cast): Plan[] {
  const visit = (...chosen: number[]) => visitOf(company, ...chosen);
  const morning = { company, skill: 'personal support worker', from: 8, hours: 5 };
  const careNotes = { 'P-102': 'Ate well and took a short walk. The medication was taken at half past eight.' };
  // Set through `change`, which puts it on the shift itself; seedShifts later copies it into
  // homecareShift.
  const outside = { isTrue: true, isAcceptedByClient: false, tasks: [] };
  return [
    { ...morning, days: -15, rated: [nurse], job: visit(0) },
    { ...morning, days: -6, settled: [nurse], job: visit(1), change: { careNotes } },
    { ...morning, days: 1, job: visit(1) },
    { ...morning, days: 2, confirmed: [nurse], job: visit(0, 2) },
    { ...morning, days: 3, applicants: [nurse, others[4]], job: visit(2) },
    { ...morning, days: 5, hired: [nurse], job: visit(1), change: { alayacareShift: outside } },
    { ...morning, days: [8, 9, 10], job: visit(0) },
    { ...morning, skill: 'registered nurse', days: 4, job: { ...visit(2), searchBy: ['Vulnerable Sector Check'] } },
  ];
}

/**
 * Work at the other companies. A rate given in `job` replaces the usual one for the skill.
 */
const elsewhere = ({ hotel, caterer, nocard, others }: Cast): Plan[] => [
  { company: nocard, skill: 'bartender', days: 7, from: 12, hours: 5, job: { rate: 22 } },
  { company: hotel, skill: 'room attendant', days: 1, from: 8, hours: 7, confirmed: [others[6]] },
  { company: hotel, skill: 'line cook', days: 3, from: 14, hours: 7, applicants: [others[7]] },
  { company: hotel, skill: 'event server', days: [5, 6], from: 15, hours: 6 },
  { company: caterer, skill: 'catering server', days: 2, from: 11, hours: 6, job: { rate: 19 } },
  { company: caterer, skill: 'line cook', days: -5, from: 9, hours: 6, settled: [others[9]] },
];

/** Shifts from a month ago to a month ahead, in every state. */
export function seedShifts(market: Market, cast: Cast): void {
  const plans = [
    ...restaurantPast(cast),
    ...careVisits(cast),
    ...elsewhere(cast),
    templateGroup(market, cast),
    ...restaurantComing(cast),
  ];
  for (const plan of plans) play(market, plan);
  // Has to wait until the plans are played: homecareShift comes from the job and alayacareShift
  // from `change`, and they meet only on the stored shift. Spreading the old homecareShift keeps
  // its patients.
  for (const shift of market.shifts.all()) {
    if (shift.alayacareShift) shift.homecareShift = { ...shift.homecareShift, alayacareShift: shift.alayacareShift };
  }
  // Comes last, when the shifts of all these plans are in the store.
  passTime(market);
}

/** What is under way at this hour, and what can still be taken without missing it. */
export function seedPresent(market: Market, { business: company, homecare, worker, nurse, others: [ada, ben] }: Cast) {
  const now = market.now();
  // Rounds down to the quarter: 14:37 becomes 14:30.
  const quarter = now - (now % QUARTER);
  // Plan requires both fields, but startTime takes their place when the times are worked out. Day
  // 0 still sets the posting, more than three days before today, so even the shift begun eight
  // hours ago was posted in time.
  const present = { days: 0, from: 0 };
  /** Not before ten in the morning. */
  const later = (hours: number): number => {
    // At 14:30, later(6) gives 20:30. At 20:30 it would give 2:30, which moves on to 10:00 that
    // same morning; a time is never moved back.
    const time = inZone(quarter + hours * HOUR, 'America/Toronto');
    return (time.hour < 10 ? time.set({ hour: 10, minute: 0 }) : time).toUnixInteger();
  };
  const plans: Plan[] = [
    { ...present, company, skill: 'bartender', startTime: quarter, hours: 5, confirmed: [worker] },
    { ...present, company, skill: 'line cook', startTime: quarter - HOUR, hours: 6, started: [ben] },
    {
      ...present,
      company,
      skill: 'event server',
      startTime: quarter - HOUR,
      hours: 4,
      started: [ada],
      job: { vacancies: 2 },
    },
    {
      ...present,
      company: homecare,
      skill: 'personal support worker',
      startTime: quarter,
      hours: 5,
      confirmed: [nurse],
      job: visitOf(homecare, 0),
    },
    { ...present, company, skill: 'dishwasher', startTime: later(6), hours: 4 },
    // Clocked out three hours ago, so that there is always a shift to add manual time to.
    { ...present, company, skill: 'event server', startTime: quarter - 8 * HOUR, hours: 5, worked: [worker] },
    { ...present, company, skill: 'event server', startTime: later(7), hours: 5, job: { vacancies: 2 } },
  ];
  // Played at the real time and not as if at midnight, since acts that are not yet due are dropped
  // and the clock-ins of an hour ago would usually be lost.
  for (const plan of plans) play(market, plan);

  // Midnight two days before today, as ISO text in UTC. The comparison below is between texts,
  // which follows time only while `created` has the same format.
  const fresh = new Date((homeDay(now).toSeconds() - 2 * DAY) * 1000).toISOString();
  for (const notification of market.notifications.all()) {
    if (notification.created < fresh) notification.isViewed = notification.isRead = true;
  }
}
