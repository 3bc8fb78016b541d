import { isSame, mergedInGroups } from '@app/core/server/merged';
import { nowInSeconds } from '@app/core/time/present';
import type { Zone } from '@app/core/time/time';
import type { Team } from '@app/records/users/team';
import { tasksNow, visitNow } from '../requests/home-care/visits';
import type { BroadcastCardState, CardChanges } from './broadcast-card-state';
import { governingDate } from './broadcast-card/times/shift-dates';
import {
  breakRules,
  setUnpaidBreakDropdown,
  timesOnOtherClocks,
  timesThroughNightOn,
} from './broadcast-card/times/shift-times';
import { dateAt, midnight, zoneOfCard } from './card-dates';
import { withVisits } from './card-visits';
import { type CardGround, tickedCredentials } from './new-cards';
import { rateNow } from './rate-options';

/** Who changes one of these means the others as the card shows them. */
const TOGETHER: (keyof BroadcastCardState)[][] = [
  ['selectedSkill', 'rate', 'selectedSubSkills'],
  [
    'eventType',
    'selectedSingleDate',
    'selectedMultipleDates',
    'singleDayStartTime',
    'singleDayEndTime',
    'setDifferentTime',
    'multipleTimingsValues',
    'unpaidBreak',
  ],
];

export interface ComposingGround extends CardGround {
  teams?: readonly Team[];
}

/** What somebody made of a fresh card, laid over a card that is fresh now. It keeps the site that it shows. */
export function cardNow(
  wasFresh: BroadcastCardState,
  made: BroadcastCardState,
  isFresh: BroadcastCardState,
  ground: ComposingGround,
): BroadcastCardState {
  const { key } = made;
  if (isSame({ ...wasFresh, key }, made)) return key === wasFresh.key ? isFresh : { ...isFresh, key };
  const place = placeNow(made, isFresh, ground);
  const zone = zoneOfCard(place, ground.user);
  // Times are readings of the clock at that place.
  const here = (card: BroadcastCardState): BroadcastCardState => ({
    ...card,
    ...timesOnOtherClocks(card, zoneOfCard(card, ground.user), zone),
  });
  const merged = mergedInGroups(here(wasFresh), here(made), here(isFresh), TOGETHER);
  const card = { ...merged, ...place, ...choicesNow(merged, isFresh, ground), key };
  return { ...card, ...withoutPastDates(card, zone) };
}

function placeNow(
  { selectedCompanyAddress: site, visits = [], homecareShift }: BroadcastCardState,
  isFresh: BroadcastCardState,
  { user, addresses }: CardGround,
): CardChanges {
  const { isTrue: isHomeCare, patients = [], tasks = [] } = user.entityId?.homecareClient ?? {};
  if (isHomeCare) {
    const withTasks = homecareShift.patients?.map((each) => ({
      ...each,
      tasks: each.tasks && tasksNow(each.tasks, tasks),
    }));
    const present = visits.map((visit) => visitNow(visit, patients));
    return withVisits(present, { ...homecareShift, patients: withTasks }, addresses);
  }
  const isStillThere = addresses.find(({ street }) => street === site?.street);
  return { selectedCompanyAddress: isStillThere ?? isFresh.selectedCompanyAddress };
}

/** What is no longer offered would be posted without being shown. */
function choicesNow(card: BroadcastCardState, isFresh: BroadcastCardState, ground: ComposingGround): CardChanges {
  const { user, industries, defaultRates, settings, teams = [] } = ground;
  const { selectedSkill, rate } = industries.includes(card.selectedSkill) ? card : isFresh;
  const suggested = setUnpaidBreakDropdown(
    card.singleDayEndTime,
    card.singleDayStartTime,
    breakRules(settings, user.companyType),
  );
  return {
    selectedSkill,
    rate: rateNow(defaultRates, selectedSkill, rate),
    unpaidBreak: card.unpaidBreak || suggested,
    selectedTeam: teams.find(({ _id }) => _id === card.selectedTeam?._id),
    unitNumber: user.entityId?.unitNumber?.find((unit) => unit === card.unitNumber),
    certificateRestrictions: tickedCredentials(card.certificateRequired),
  };
}

/** They can't be posted, and the calendar doesn't let anybody take them out. */
function withoutPastDates(card: BroadcastCardState, zone: Zone): CardChanges {
  const { selectedMultipleDates: chosen = [], multipleTimingsValues: rows } = card;
  const today = midnight(dateAt(nowInSeconds(), zone), zone);
  const selectedMultipleDates = chosen.filter((date) => midnight(date, zone) >= today);
  if (selectedMultipleDates.length === chosen.length) return {};
  return {
    selectedMultipleDates,
    setDifferentTime: card.setDifferentTime && selectedMultipleDates.length > 0,
    multipleTimingsValues: rows?.filter(({ date }) => selectedMultipleDates.includes(date)),
    ...timesThroughNightOn(governingDate({ ...card, selectedMultipleDates }), card, zone),
  };
}
