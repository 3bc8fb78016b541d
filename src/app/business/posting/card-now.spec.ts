/*
 * Tests what becomes of a card that was composed one day when its page is opened again the next.
 * The helper builds the fresh card of the first day, lays the user's changes over it, and gives
 * `cardNow` both of them together with a fresh card of the present day and the present ground.
 * Each test varies the changes, the ground or both, and expects choices to stay while the rest
 * catches up. The clock stands still at the second day throughout.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { formatTime } from '@app/core/time/time';
import { dayTiming, testBusiness, timeOption } from '@testing/cards';
import { VANCOUVER } from '@testing/zones';
import { findCardFault } from './broadcast-card-check';
import type { CardChanges } from './broadcast-card-state';
import { type ComposingGround, cardNow } from './card-now';
import { withVisits } from './card-visits';
import { firstCard } from './new-cards';

/**
 * The two sites lie in different time zones, so a card that moves between them also changes its
 * clock.
 */
const kettle = { street: '100 Kettle Street', province: 'Ontario', default: true };
const harbour = { street: '7 Harbour Lane', province: 'British_Columbia' };
const ground: ComposingGround = {
  user: { ...testBusiness, entityId: { _id: 'e1', name: 'The Copper Kettle', unitNumber: ['4B'] } },
  addresses: [harbour, kettle],
  industries: ['bartender', 'cook'],
  defaultRates: { bartender: { rate: 20 }, cook: { rate: 24 } },
  certificateRequired: [{ _id: 'c1', type: 'Food Handler', isRequired: true }],
  teams: [{ _id: 't1', name: 'Day', code: 'D', staffers: [] }],
};
/**
 * The same two sites with the default moved to the harbour, to tell a card that keeps its site
 * from one that follows the business.
 */
const harbourFirst = {
  ...ground,
  addresses: [
    { ...harbour, default: true },
    { ...kettle, default: false },
  ],
};
/**
 * Noon on the first day and nine in the morning on the second, in seconds.
 */
const [opened, nextDay] = ['03/09/2027 12:00 PM', '03/10/2027 09:00 AM'].map((text) => timeOption(text).value);

// Only `Date` is faked, so timers still run for real. The fake clock wants milliseconds, hence the
// factor.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: nextDay * 1000 }));
afterEach(() => vi.useRealTimers());

/** A card of the day before, on a page that is opened again. */
function openedAgain(changes: CardChanges, then: ComposingGround = ground, before = ground) {
  // The changed card is a copy of this one, so the two differ in nothing but `changes`; that
  // difference is all that can tell a touched card from a fresh one.
  const wasFresh = firstCard(before, opened, 'first');
  return cardNow(wasFresh, { ...wasFresh, ...changes }, firstCard(then, nextDay, 'now'), then);
}

it('is fresh until somebody touches it', () => {
  expect(openedAgain({})).toEqual(firstCard(ground, nextDay, 'now'));
  // Another key alone is no touch: the card keeps it, yet its date moves on to the 10th.
  expect(openedAgain({ key: 'second' })).toMatchObject({ key: 'second', selectedSingleDate: '03/10/2027' });
});

it('keeps together what was chosen together, and brings all else up to date', () => {
  const cook = { selectedSkill: 'cook', rate: { id: 26, label: '$26.00' } };
  // Overnight the business has come to require a second certificate, while the card has the first
  // one unticked.
  const required = [...ground.certificateRequired!, { _id: 'c2', type: 'N95', isRequired: true }];
  const unticked = [{ ...ground.certificateRequired![0], isRequired: false }];
  const then = { ...ground, industries: ['baker', 'cook'], certificateRequired: required };
  // The rate of $26 stays with the cook, although the business's default is 24. The first
  // certificate stays off and the new one is asked for, so only "c2" is left in the restrictions.
  expect(openedAgain({ ...cook, certificateRequired: unticked }, then)).toMatchObject({
    ...cook,
    selectedSingleDate: '03/10/2027',
    certificateRestrictions: [{ _id: 'c2', type: 'N95' }],
  });
  // A chosen start time holds on to its date, the 9th, while the untouched skill becomes "baker",
  // the first one now on offer.
  const evening = { singleDayStartTime: timeOption('03/09/2027 05:00 PM') };
  expect(openedAgain(evening, then)).toMatchObject({
    ...evening,
    selectedSkill: 'baker',
    selectedSingleDate: '03/09/2027',
  });
});

it('lets go of what is no longer there', () => {
  // A team whose id the business no longer has.
  const chosen = { ...ground.teams![0], _id: 'gone' };
  const then = { ...ground, industries: ['baker'], addresses: [kettle] };
  const card = openedAgain(
    { selectedSkill: 'cook', selectedTeam: chosen, unitNumber: '5C', selectedCompanyAddress: harbour },
    then,
  );
  expect(card.selectedSkill).toBe('baker');
  // Neither the team nor unit "5C" is known to the business, which has only "4B", so both are
  // emptied rather than replaced.
  expect([card.selectedTeam, card.unitNumber]).toEqual([undefined, undefined]);
  // Nobody is sent to another building without a word.
  expect(findCardFault(card, 0, 0)?.message).toBe('Select an address');
});

it('asks for its own credentials while nobody can tell those of the business', () => {
  const choices = ['c1', 'c2', 'c3'].map((_id) => ({ _id, type: _id, isRequired: true }));
  // Called without a list, this leaves the certificates undefined, which stands for not known and
  // not for none.
  const asking = (certificateRequired?: typeof choices) => ({ ...ground, certificateRequired });
  const [unknown, before] = [asking(), asking(choices.slice(0, 2))];
  // The untouched card keeps the two certificates of the day before, as the present ground can't
  // name any.
  expect(openedAgain({}, unknown, before).certificateRestrictions).toHaveLength(2);

  const unticked = [{ ...choices[0], isRequired: false }, choices[1]];
  const card = openedAgain({ certificateRequired: unticked }, unknown, before);
  expect(card.certificateRequired).toEqual(unticked);
  // Once the list is known again, "c1" stays unticked, "c2" stays asked for and the new "c3" joins
  // them.
  expect(openedAgain(card, asking(choices), unknown)).toMatchObject({
    certificateRequired: [...unticked, choices[2]],
    certificateRestrictions: ['c2', 'c3'].map((_id) => ({ _id, type: _id })),
  });

  // What it has kept is no touch: it follows the business to another site. One that was unticked is.
  const { certificateRequired, certificateRestrictions } = openedAgain({}, unknown, before);
  // In the first case the card only carries what it kept, so it moves to the new default, the
  // harbour. In the second "c1" was unticked, which is a touch, so it stays at the kettle.
  for (const [made, site] of [
    [{ certificateRequired, certificateRestrictions }, harbour],
    [{ certificateRequired: unticked, certificateRestrictions: certificateRestrictions?.slice(1) }, kettle],
  ] as const) {
    const moved = openedAgain(made, { ...harbourFirst, certificateRequired: undefined }, unknown);
    expect(moved).toMatchObject({ ...made, selectedCompanyAddress: { street: site.street } });
  }
});

it('keeps the site that it shows, and the readings on its clock', () => {
  // An event name has nothing to do with the site, but it makes the card a touched one, so the
  // site stays although the default has moved.
  const card = openedAgain({ eventName: 'PO 7' }, harbourFirst);
  expect(card).toMatchObject({
    selectedCompanyAddress: { street: kettle.street },
    singleDayStartTime: timeOption('03/10/2027 07:00 AM'),
  });
  // Here the old site is gone and the card has to move. It keeps the reading of 11:00 AM, now on
  // the harbour's clock, and so not the same moment as before.
  const moved = openedAgain(
    { singleDayStartTime: timeOption('03/09/2027 11:00 AM') },
    { ...harbourFirst, addresses: [harbour] },
  );
  expect(formatTime(moved.singleDayStartTime.value, 'MM/DD hh:mm A', VANCOUVER)).toBe('03/09 11:00 AM');
});

it('drops the days that are over, and keeps a night shift one', () => {
  // Ends on the day after it starts, and that distance has to survive a change of date.
  const night = {
    singleDayStartTime: timeOption('03/09/2027 10:00 PM'),
    singleDayEndTime: timeOption('03/10/2027 06:00 AM'),
  };
  const several = { eventType: 'multiple' as const, selectedMultipleDates: ['03/09/2027', '03/12/2027'] };
  // It is the 10th, so the 9th is dropped. The times move to the 12th with it, and the end still
  // falls a day later, on the 13th.
  expect(openedAgain({ ...several, ...night })).toMatchObject({
    selectedMultipleDates: ['03/12/2027'],
    singleDayStartTime: timeOption('03/12/2027 10:00 PM'),
    singleDayEndTime: timeOption('03/13/2027 06:00 AM'),
  });
  // With a time for each day, the row of a dropped day must go as well, and the one left keeps its
  // own times.
  const rows = several.selectedMultipleDates.map((date) => dayTiming(`${date} 08:00 AM`, `${date} 02:00 PM`));
  const distinct = openedAgain({ ...several, setDifferentTime: true, multipleTimingsValues: rows });
  expect(distinct.multipleTimingsValues).toEqual([rows[1]]);
});

it('visits a patient under their present number, where they live now unless the address was changed', () => {
  const patients = ['12', '15'].map((id) => ({ _id: `p${id}`, id, address: { street: `${id} Elm Street` } }));
  const homeCare = (present: typeof patients): ComposingGround => ({
    ...ground,
    user: {
      ...testBusiness,
      entityId: { _id: 'e1', name: 'Willow', homecareClient: { isTrue: true, patients: present } },
    },
  });
  const tasks = [{ _id: 't1', title: 'Breakfast', description: 'Light' }];
  const [first, second] = patients;
  // The same `_id` as the first patient, but with a new number and address: the card has to
  // recognise the patient by what didn't change.
  const moved = { ...first, id: '21', address: { street: '1 New Road', latitude: 43 } };
  // The second patient's number with an address that differs from the one on record, as if changed
  // for this visit.
  const goneTo = { id: '15', address: { street: 'At the daughter’s', latitude: 44 } };
  const composed = withVisits([first, goneTo], { isTrue: true, patients: [{ ...first, tasks }] }, []);
  const card = openedAgain(composed, homeCare([moved, second]), homeCare(patients));
  // The first visit follows the patient's new number and address; the second keeps the address
  // that was given for it.
  expect(card).toMatchObject({ visits: [moved, goneTo], selectedCompanyAddress: moved.address });
  // The tasks stay with their patient, even though the number has changed.
  expect(card.homecareShift.patients).toEqual([{ ...moved, tasks }, goneTo]);

  // The first patient is no longer on record: the visit keeps its address, but loses its number.
  const without = openedAgain(composed, homeCare([second]), homeCare(patients));
  expect(without.visits?.[0]).toMatchObject({ id: '', address: { street: '12 Elm Street' } });
  // The date is emptied too, yet the message is about the patient, so that fault is reported ahead
  // of the missing date.
  expect(findCardFault({ ...without, selectedSingleDate: '' }, 0, 0)?.message).toMatch(/^Choose the patient/);
});
