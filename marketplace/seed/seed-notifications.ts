/*
 * Brings about notifications by replaying offers, cancellations, edits and applications on shifts
 * that already exist or are played here. It looks up earlier news and shifts to find what to act
 * on, so the other shifts must be seeded first. A second function multiplies what two users have
 * been told, and should run last so that its copies draw on the full variety.
 */
import { applied } from '../events/broadcast-events.ts';
import { deleted, edited } from '../events/editing-events.ts';
import { notify, tellFromTeam } from '../events/notices.ts';
import { passTime } from '../events/time-events.ts';
import { type Matter, matterOfGroup, subject } from '../rules/matter.ts';
import type { Market } from '../store/market.ts';
import type { Cast } from './seed-accounts.ts';
import { play } from './seed-plans.ts';

const CROWD = 1000;

/** News of the kinds that the other shifts don't bring about. */
export function seedNotifications(market: Market, { business, nocard, hotel, worker, others }: Cast): void {
  // Positions 3 and 7 among the colleagues: Dev and Hana.
  const [, , , dev, , , , hana] = others;
  const newsOf = (to: string) => market.notifications.by('to', to);
  const groupIn = (news: { group?: string } | undefined): Matter => matterOfGroup(market, news?.group);

  const lunches = { company: nocard, skill: 'bartender', from: 11, hours: 4 };
  play(market, { ...lunches, days: [30, 31, 32], offered: worker });
  const calledOff = play(market, { ...lunches, days: [34, 35], applicants: [worker] });
  // Nothing is left to answer.
  for (const { _id, group } of [...market.notifications.all()])
    if (group === calledOff.group) market.notifications.remove(_id);
  // Comes after the group's earlier news is removed, so what the cancellation itself sends
  // remains.
  deleted(market, calledOff, 'future');

  // Asks for a group because single shifts have none, and the edits below concern a recurring
  // series.
  const booked = groupIn(newsOf(worker._id).find(({ type, group }) => group && type === 'confirm shift'));
  edited(market, booked, 'recurrent_shift_modified');
  edited(market, booked, 'recurrent_shift_extended');
  tellFromTeam(market, worker._id, 'Thank you for a good month. Keep your credentials up to date to see more shifts.');

  const saturdays = market.shifts
    .all()
    .find(({ entity, skill, group }) => group && entity === business.entity._id && skill === 'dishwasher');
  applied(market, groupIn(saturdays), dev, false);

  // Sam has clocked out since, and is free to start today's shift; Hana's clock still runs.
  const hours = newsOf(worker._id).findLast(({ type }) => type === 'confirm hours');
  // Skipped when the worker has no request to confirm hours, as there would be no shift to refer
  // to.
  if (hours?.shift) {
    const about = subject({ shifts: [market.shifts.get(hours.shift)] }, worker._id);
    // Takes over the time of the hours request, so that it doesn't show up as the newest news.
    notify(market, { ...about, to: worker._id, type: 'job started', body: 'Still Working ?' }).created = hours.created;
  }
  play(market, { company: hotel, skill: 'line cook', days: -1, from: 12, hours: 6, started: [hana] });
  // Comes last, so that the shift just started is already there when the market catches up with
  // the time.
  passTime(market);
}

/** Repeats what the worker and the business have been told, back in time, until each has a thousand. */
export function seedManyNotifications(market: Market, { business, worker }: Cast): void {
  for (const to of [worker._id, business.user._id]) {
    // A copy of the list as it stands, so the repeats cycle through the original news and not
    // through each other. It needs at least one entry to repeat.
    const told = [...market.notifications.by('to', to)];
    for (let index = told.length; index < CROWD; index++) {
      // Two hours further back with each step, so index 30 is dated 60 hours ago. Seconds become
      // milliseconds for Date.
      const created = new Date((market.now() - index * 7200) * 1000).toISOString();
      market.notifications.add({ ...told[index % told.length], _id: market.newId(), created, isViewed: true });
    }
  }
}
