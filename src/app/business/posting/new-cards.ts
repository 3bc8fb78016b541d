/*
 * Builds the cards on which shifts are posted: a first one from the business's defaults, and
 * further ones from the card before. Both ways settle the job and its address first, and then lay
 * the same set of starting values over it. Those values depend on each other, from the address's
 * time zone through the date and the times to the break. The key counter is shared by the whole
 * module.
 */
import type { AppSettings } from '@app/records/app-settings';
import type { Address, UserRecord } from '@app/records/users/user-record';
import type { Seconds } from '@app/core/time/time';
import type { BroadcastCardState, CredentialChoice, SkillRateTable } from './broadcast-card-state';
import { breakRules, defaultTimes, setUnpaidBreakDropdown } from './broadcast-card/times/shift-times';
import { dateAt, zoneOfCard } from './card-dates';
import { getDefaultCompanyAddress } from './company-addresses';
import { getRates } from './rate-options';

/** The business, and what its cards offer to choose from. */
export interface CardGround {
  user: UserRecord;
  addresses: readonly Address[];
  industries: readonly string[];
  defaultRates: SkillRateTable;
  settings?: AppSettings;
  initialSubSkills?: readonly string[];
  certificateRequired?: readonly CredentialChoice[];
  /** An offer to one worker becomes a visit only by its patient. */
  isDirectHire?: boolean;
}

/**
 * Never set back while the program runs, so no two cards get the same key: the first is "card-1",
 * the next "card-2".
 */
let made = 0;
export const newKey = (): string => `card-${++made}`;

/**
 * A caller may pass a key of its own; otherwise a new one is drawn for each call.
 */
export function firstCard(ground: CardGround, now: Seconds, key = newKey()): BroadcastCardState {
  const { user, addresses, industries, initialSubSkills = [], certificateRequired } = ground;
  const job = {
    selectedSkill: industries[0],
    selectedSubSkills: initialSubSkills,
    selectedCompanyAddress: getDefaultCompanyAddress(addresses),
    certificateRequired,
    homecareShift: { isTrue: !ground.isDirectHire && Boolean(user.entityId?.homecareClient?.isTrue), patients: [] },
  };
  return { ...job, ...startingValues(job, ground, now), key, show: true };
}

/** Another shift like the last one: the same job and place, but no patients. */
export function nextCard(last: BroadcastCardState, ground: CardGround, now: Seconds): BroadcastCardState {
  // Has to be read from the last card, since the new job below starts with an empty list of
  // patients.
  const isVisit = Boolean(last.homecareShift.patients?.length);
  const job = {
    ...last,
    // A visit takes place at its patient's.
    selectedCompanyAddress: isVisit ? getDefaultCompanyAddress(ground.addresses) : last.selectedCompanyAddress,
    certificateRequired: ground.certificateRequired ?? last.certificateRequired,
    homecareShift: { isTrue: false, patients: [] },
    visits: undefined,
  };
  // The order matters: the starting values overwrite what was copied, and the key comes last, or
  // the copy would keep the old card's key. What neither step names, such as the sub-skills, stays
  // as it was on the last card.
  return { ...job, ...startingValues(job, ground, now), key: newKey() };
}

/**
 * The parts of a job that the starting values are worked out from; they must be settled before.
 */
type Job = Pick<BroadcastCardState, 'selectedSkill' | 'selectedCompanyAddress' | 'certificateRequired'>;

/** What every new card shows, whatever it was copied from. */
function startingValues(job: Job, { user, defaultRates, settings }: CardGround, now: Seconds) {
  // The zone decides which day it is: late in the evening in Vancouver it is already tomorrow in
  // Toronto. The card's address therefore has to be final by now.
  const zone = zoneOfCard(job, user);
  const selectedSingleDate = dateAt(now, zone);
  const times = defaultTimes(selectedSingleDate, zone);
  const breaks = breakRules(settings, user.companyType);
  // Fields set to undefined are named on purpose. Spread over a copied card they clear its old
  // value, whereas leaving them out would keep it.
  return {
    rate: getRates(defaultRates, job.selectedSkill).preselected,
    noOfVacancy: 1,
    eventType: 'single' as const,
    selectedSingleDate,
    selectedMultipleDates: [],
    ...times,
    setDifferentTime: false,
    multipleTimingsValues: undefined,
    unpaidBreak: setUnpaidBreakDropdown(times.singleDayEndTime, times.singleDayStartTime, breaks),
    travelTime: '',
    addressType: 'existing' as const,
    unsavedAddress: '',
    unitNumber: undefined,
    disclaimer: user.entityId?.disclaimer || undefined,
    shiftNotes: '',
    eventName: '',
    isTrainingShift: false,
    isTipIncluded: false,
    broadCastToTeam: false,
    individualShifts: false,
    isCertificateRequired: false,
    certificateRestrictions: tickedCredentials(job.certificateRequired),
  };
}

/**
 * Ticks what the business requires. A choice without an id is left out, and no choices at all give
 * an empty list.
 */
export function tickedCredentials(choices: readonly CredentialChoice[] = []): { _id: string; type: string }[] {
  return choices.flatMap(({ _id, type, isRequired }) => (isRequired && _id ? [{ _id, type }] : []));
}
