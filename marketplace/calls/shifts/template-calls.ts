/*
 * Creates, changes and ends repeating shifts. A rule becomes template fields, and these give the
 * actual times when combined with a zone and the present moment. The template does not list its
 * shifts: a group points to the template and the shifts belong to the group, so a change looks up
 * the group first. Changing is the delicate part, since workers are told first, then shifts are
 * moved or dropped, then missing days are added, and the open ones are broadcast last.
 */
import type { RecurrenceRule, RecurrentShiftTemplateEdit } from '../../../src/app/records/requests/posting-requests.ts';
import { assign } from '../../rules/assignments.ts';
import { broadcast } from '../../events/broadcast-events.ts';
import type { BusinessCall, Calls } from '../calls.ts';
import { inZone, knownZone } from '../../basics/dates.ts';
import { edited, isLateForWorkers } from '../../events/editing-events.ts';
import { repeatedTimes, ruleFields } from '../../rules/job-dates.ts';
import type { Market } from '../../store/market.ts';
import { cancelledLate } from '../../events/money.ts';
import { copyOf, moveShift, placeOf, type PostedJob, shiftFrom, type ShiftTimes } from '../../rules/posted-jobs.ts';
import { checkCard, keep } from './posting-calls.ts';
import { need, notYours, refuse } from '../../basics/refusal.ts';
import type { StoredShift, StoredTemplate } from '../../store/shift-records.ts';
import { hasBegun, isBooked, isHired, shiftsOfGroup } from '../../rules/shift-rules.ts';

/**
 * The id comes from the path, so ownership is checked here before a handler changes or removes the
 * template.
 */
function ownTemplate({ market, entity, path }: BusinessCall): StoredTemplate {
  const template = market.templates.get(path['templateId']);
  return template.entity === entity._id ? template : notYours();
}

/** Repetitions: a template makes the shifts of its next weeks. */
export function templateCalls(calls: Calls): void {
  calls.business('business', 'POST /api/recurrentShiftTemplate', (call) => {
    const { market, entity, sent } = call;
    const { recurrentShiftTemplate: rule = {}, ...job } = sent.record<
      PostedJob & { recurrentShiftTemplate: Partial<RecurrenceRule> }
    >();
    const { timeZone } = placeOf(call, job);
    const fields = ruleFields(rule, timeZone);
    const shifts = repeatedTimes(fields, timeZone, market.now()).map((times) => shiftFrom(call, job, times));
    // The rule, the place and the shifts are worked out and the card is checked before the
    // template is stored, so a refusal up to here leaves no template without shifts.
    checkCard(call);
    const template = market.templates.add({ ...fields, _id: market.newId(), entity: entity._id });
    broadcast(market, keep(call, { shifts, isGroup: true }, template), false);
  });

  calls.business('main', 'PUT /api/recurrentShiftTemplate/:templateId', changeTemplate);

  calls.business('business', 'DELETE /api/recurrentShiftTemplate/:templateId', (call) => {
    const template = ownTemplate(call);
    // Only the link is cut: this handler leaves the shifts alone, and no group goes on pointing to
    // a removed template.
    for (const group of call.market.groups.all()) if (group.template === template._id) group.template = undefined;
    call.market.templates.remove(template._id);
  });
}

/** The group's coming shifts follow the new rule; "hired" keeps their workers, "broadcast" opens them again. */
function changeTemplate(call: BusinessCall): void {
  const { market, sent } = call;
  const template = ownTemplate(call);
  const { recurrentShiftTemplate, timeZone } = sent.record<RecurrentShiftTemplateEdit>();
  const rule = need(recurrentShiftTemplate, 'recurrentShiftTemplate');
  const group = market.groups.all().find((candidate) => candidate.template === template._id)?._id;
  const shifts = shiftsOfGroup(market, group);
  const pattern = shifts.at(-1);
  // The last shift is the model for added days and its province helps to find the zone. Without
  // one the call stops before the template is touched.
  if (!pattern) refuse(409, 'Sorry, this shift is no longer available');
  const zone = knownZone(timeZone, pattern.province);
  const fields = ruleFields(rule, zone);
  const times = repeatedTimes(fields, zone, market.now());

  Object.assign(template, fields);
  const booked = shifts.filter((shift) => !hasBegun(shift, market.now()) && shift.assignments.some(isHired));
  // Told before anything changes: whoever loses a place is not on the shift any more.
  edited(market, { group, shifts: booked });
  // Any other value, or none, keeps the workers.
  const opensAgain = rule.broadcastType === 'broadcast';
  const added = follow(market, shifts, times, opensAgain).map((time) =>
    market.shifts.add(copyOf(market, pattern, time)),
  );
  if (!opensAgain) takeAlong(market, booked, added);
  // Read again, because shifts have been added, moved or filled since the first reading.
  const open = shiftsOfGroup(market, group).filter(
    (shift) => !hasBegun(shift, market.now()) && !shift.assignments.some(isHired),
  );
  if (open.length) broadcast(market, { group, shifts: open }, opensAgain);
}

/** Moves or drops the coming shifts, day by day; gives the times of the days that have no shift yet. */
function follow(market: Market, shifts: StoredShift[], times: ShiftTimes[], opensAgain: boolean): ShiftTimes[] {
  // Shifts and times are matched by calendar day in the shifts' own zone. A start at 23:00 on
  // Monday, five hours behind UTC, is already Tuesday in UTC but has to count as Monday.
  const day = (seconds: number) => inZone(seconds, shifts[0].timeZone).toISODate() ?? '';
  const wanted = new Map(times.map((time) => [day(time.shiftStartTime), time]));
  for (const shift of shifts) {
    const time = wanted.get(day(shift.shiftStartTime));
    // Taken out even when the shift has begun; otherwise that day would be returned as missing and
    // get a second shift.
    wanted.delete(day(shift.shiftStartTime));
    if (hasBegun(shift, market.now())) continue;
    const isSame = time?.shiftStartTime === shift.shiftStartTime && time.shiftEndTime === shift.shiftEndTime;
    // This has to come before the move and the clearing below, while the shift still has its old
    // times and workers. A shift that is dropped has no new time and so counts as changed.
    if ((!isSame || opensAgain) && isLateForWorkers(shift, market.now())) cancelledLate(market, shift);
    if (time) moveShift(shift, time);
    else shift.isDeleted = true;
    // A dropped shift keeps its workers: their devices learn from it that it is gone.
    if (!opensAgain || !time) continue;
    Object.assign(shift, { isBroadcast: true, recipients: [], interested: [], assignments: [] });
    market.shifts.changed(shift);
  }
  // With shifts on Monday and Wednesday and a rule for Monday and Thursday, Monday is moved,
  // Wednesday is marked deleted and Thursday is returned.
  return [...wanted.values()];
}

/** The group's workers are hired for its new days too, where they are free; they have yet to confirm those. */
function takeAlong(market: Market, booked: StoredShift[], added: StoredShift[]): void {
  // A set, because somebody hired on several days must be added to a new shift once.
  const crew = new Set(booked.flatMap(({ assignments }) => assignments.filter(isHired).map(({ staffer }) => staffer)));
  for (const shift of added) {
    for (const staffer of crew) {
      if (isBooked(market, staffer, shift)) continue;
      // The assignment comes first, as it gives the distance that the recipient entry needs.
      // Assignment, recipient and interested list have to name the same worker.
      const { distanceFromShift } = assign(market, shift, market.users.get(staffer), 'accepted');
      shift.recipients.push({ staffer, status: 'hired', distanceFromShift });
      shift.interested.push(staffer);
    }
    market.shifts.changed(shift);
  }
}
