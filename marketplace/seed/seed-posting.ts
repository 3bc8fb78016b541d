import { homeDay } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import type { Cast } from './seed-accounts.ts';
import { play } from './seed-plans.ts';

const HOUR = 3600;
const NIGHTS = [36, 43, 50];

/** What direct hire, the bulk file and the recurrence editors need beside the usual shifts. */
export function seedPosting(market: Market, { business, homecare, hotel, others }: Cast): void {
  for (const [index, { skills = [] }] of others.entries()) {
    for (const skill of skills) skill.rate = (skill.rate ?? 0) + (index % 3);
  }
  hotel.entity.excludedSkills = ['catering server'];

  // Care businesses don't find her for two weeks.
  const workedOn = homeDay(market.now()).minus({ days: 2 }).toUnixInteger();
  others[4].lastJobCompleted = { companyId: business.entity._id, workedOn };

  // A filled visit to one address: only there can the tasks be edited.
  const patients = homecare.entity.homecareClient?.patients?.slice(0, 1) ?? [];
  const job = { companyAddress: patients[0].address, homecareShift: { isTrue: true, patients } };
  const visit = { company: homecare, skill: 'personal support worker', days: 20, from: 8, hours: 5, job };
  play(market, { ...visit, confirmed: [others[4]] });

  const today = homeDay(market.now()).setZone('America/Vancouver', { keepLocalTime: true });
  const start = today.plus({ days: NIGHTS[0] }).set({ hour: 22 });
  const template = market.templates.add({
    _id: market.newId(),
    entity: hotel.entity._id,
    intervalType: 'Weekly',
    interval: 1,
    days: [start.setLocale('en').toFormat('cccc')],
    startDate: start.toUnixInteger(),
    startTime: start.toUnixInteger(),
    endTime: start.toUnixInteger() + 8 * HOUR,
  });
  play(market, { company: hotel, skill: 'line cook', days: NIGHTS, from: 22, hours: 8, template, hired: [others[7]] });
}
