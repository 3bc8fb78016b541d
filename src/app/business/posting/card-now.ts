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
  const credentials = credentialsNow(made, isFresh);
  // What the card has kept of its credentials is no touch, an unticked one is.
  if (isSame({ ...wasFresh, ...credentialsNow(wasFresh, made), key }, made)) {
    return { ...isFresh, ...credentials, key: key === wasFresh.key ? isFresh.key : key };
  }
  const place = placeNow(wasFresh, made, isFresh, ground);
  const zone = zoneOfCard(place, ground.user);
  // Times are readings of the clock at that place.
  const here = (card: BroadcastCardState): BroadcastCardState => ({
    ...card,
    ...timesOnOtherClocks(card, zoneOfCard(card, ground.user), zone),
  });
  const merged = mergedInGroups(here(wasFresh), here(made), here(isFresh), TOGETHER);
  const card = { ...merged, ...place, ...choicesNow(merged, isFresh, ground), ...credentials, key };
  return { ...card, ...withoutPastDates(card, zone) };
}

function placeNow(
  wasFresh: BroadcastCardState,
  { selectedCompanyAddress: site, visits = [], homecareShift }: BroadcastCardState,
  isFresh: BroadcastCardState,
  { user, addresses }: CardGround,
): CardChanges {
  const { isTrue: isHomeCare, patients = [], tasks = [] } = user.entityId?.homecareClient ?? {};
  if (isHomeCare) {
    const withTasks = homecareShift.patients?.map((each) => ({
      ...each,
      id: visitNow(each, patients).id,
      tasks: each.tasks && tasksNow(each.tasks, tasks),
    }));
    const present = visits.map((visit) => visitNow(visit, patients));
    return withVisits(present, { ...homecareShift, patients: withTasks }, addresses);
  }
  const isStillThere = addresses.find(({ street }) => street === site?.street);
  const isAtDefault = site?.street === wasFresh.selectedCompanyAddress?.street;
  // Nobody but the business knows where a shift goes whose site was removed.
  return { selectedCompanyAddress: isStillThere ?? (isAtDefault ? isFresh.selectedCompanyAddress : undefined) };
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
  };
}

/** What was unticked stays so. While nobody can tell what the business asks for, the card keeps its own. */
function credentialsNow(
  { certificateRequired: own }: BroadcastCardState,
  { certificateRequired: asked = own }: BroadcastCardState,
): CardChanges {
  const isUnticked = (id?: string) => own?.some(({ _id, isRequired }) => _id === id && !isRequired);
  const certificateRequired = asked?.map((each) => ({ ...each, isRequired: !isUnticked(each._id) }));
  return { certificateRequired, certificateRestrictions: tickedCredentials(certificateRequired) };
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
