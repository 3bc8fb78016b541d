/*
 * Registers the calls that create, change and delete a repeating shift template. Creating turns
 * the rule into dated shifts and broadcasts them; changing recomputes the dates and fits the
 * group's coming shifts to them; deleting only cuts the link from the groups. Template and shifts
 * are tied through the group, which holds the template's id.
 */
import type { RecurrenceRule, RecurrentShiftTemplateUpdate } from '../src/app/business/posting/posting-requests.ts';
import { broadcast } from './broadcast-events.ts';
import type { BusinessCall, Calls } from './calls.ts';
import { inZone, knownZone } from './dates.ts';
import { edited, isLateForWorkers } from './editing-events.ts';
import { repeatedTimes, ruleFields } from './job-dates.ts';
import type { Market } from './market.ts';
import { cancelledLate } from './money.ts';
import { copyOf, moveShift, placeOf, type PostedJob, shiftFrom, type ShiftTimes } from './posted-jobs.ts';
import { checkCard, keep } from './posting-calls.ts';
import { need, notYours, refuse } from './refusal.ts';
import type { StoredShift, StoredTemplate } from './shift-records.ts';
import { hasStarted, isHired, shiftsOfGroup } from './shift-rules.ts';

/**
 * An unknown id is refused as not found, another business's template as not theirs.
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
    // The times and shifts are worked out and the card is checked before the template is added, so
    // an error in any of these leaves no template behind.
    const shifts = repeatedTimes(fields, timeZone, market.now()).map((times) => shiftFrom(call, job, times));
    checkCard(call);
    const template = market.templates.add({ ...fields, _id: market.newId(), entity: entity._id });
    broadcast(market, keep(call, { shifts, isGroup: true }, template), false);
  });

  calls.business('main', 'PUT /api/recurrentShiftTemplate/:templateId', changeTemplate);

  calls.business('business', 'DELETE /api/recurrentShiftTemplate/:templateId', (call) => {
    const template = ownTemplate(call);
    // Groups have no indexes, so setting the field is enough and no `changed` is needed.
    for (const group of call.market.groups.all()) if (group.template === template._id) group.template = undefined;
    call.market.templates.remove(template._id);
  });
}

/** The group's coming shifts follow the new rule; "hired" keeps their workers, "broadcast" opens them again. */
function changeTemplate(call: BusinessCall): void {
  const { market, sent } = call;
  const template = ownTemplate(call);
  const { recurrentShiftTemplate, timeZone } = sent.record<RecurrentShiftTemplateUpdate>();
  const rule = need(recurrentShiftTemplate, 'recurrentShiftTemplate');
  const group = market.groups.all().find((candidate) => candidate.template === template._id)?._id;
  const shifts = shiftsOfGroup(market, group);
  // The last shift in the list is the model: its province helps to settle the zone, and added days
  // are copied from it. A group without shifts leaves nothing to copy.
  const pattern = shifts.at(-1);
  if (!pattern) refuse(409, 'Sorry, this shift is no longer available');
  const zone = knownZone(timeZone, pattern.province);
  const fields = ruleFields(rule, zone);
  const times = repeatedTimes(fields, zone, market.now());

  // Records change from here on. The times were computed first, so an error there leaves the
  // template as it was.
  Object.assign(template, fields);
  const coming = shifts.filter((shift) => !hasStarted(shift, market.now()));
  // Told before anything changes: whoever loses a place is not on the shift any more.
  edited(market, { group, shifts: coming.filter((shift) => shift.assignments.some(isHired)) });
  const opensAgain = rule.broadcastType === 'broadcast';
  follow(market, pattern, coming, times, opensAgain);
  // Read afresh, because `follow` may have added copies that `coming` lacks and may have emptied
  // assignments.
  const open = shiftsOfGroup(market, group).filter(
    (shift) => !hasStarted(shift, market.now()) && !shift.assignments.some(isHired),
  );
  if (open.length) broadcast(market, { group, shifts: open }, opensAgain);
}

/**
 * Pairs shifts with new times by calendar day. With shifts on the 3rd and 5th and new times for
 * the 3rd and 7th, the 3rd is moved, the 5th marked deleted and the 7th added as a copy.
 */
function follow(market: Market, pattern: StoredShift, coming: StoredShift[], times: ShiftTimes[], opensAgain: boolean) {
  const day = (seconds: number) => inZone(seconds, pattern.timeZone).toISODate() ?? '';
  const wanted = new Map(times.map((time) => [day(time.shiftStartTime), time]));
  for (const shift of coming) {
    const time = wanted.get(day(shift.shiftStartTime));
    // What is left in the map after the loop is the days that still need a shift.
    wanted.delete(day(shift.shiftStartTime));
    const isSame = time?.shiftStartTime === shift.shiftStartTime && time.shiftEndTime === shift.shiftEndTime;
    // Must come before the move and the emptying below, while the shift still has its old times
    // and its workers.
    if ((!isSame || opensAgain) && isLateForWorkers(shift, market.now())) cancelledLate(market, shift);
    if (time) moveShift(shift, time);
    else shift.isDeleted = true;
    if (!opensAgain) continue;
    Object.assign(shift, { isBroadcast: true, recipients: [], interested: [], assignments: [] });
    // Without this the applicant, worker and tracker indexes would still list the emptied shift.
    market.shifts.changed(shift);
  }
  for (const time of wanted.values()) market.shifts.add(copyOf(market, pattern, time));
}
