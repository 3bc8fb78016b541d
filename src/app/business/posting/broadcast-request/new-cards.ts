/*
 * Builds the state of a shift card, either from the setup and the business or from the card before
 * it. Both ways lay the same blank fields and a fresh key over their result, so a field that must
 * start empty on any new card belongs in `blankFields`.
 */
import type { Address, UserRecord } from '@app/records/users/user-record';
import { UnpaidBreak } from '@app/records/shifts/shift-options';
import type { BroadcastCardState, CredentialChoice } from '../broadcast-card-state';
import { getDefaultCompanyAddress } from '../company-addresses';
import { getRates } from '../rate-options';
import type { BroadcastSetup } from './broadcast-setup-service';

/**
 * Counted for the whole module, so keys don't repeat when the page is built again: card-1, card-2
 * and so on.
 */
let made = 0;
const newKey = (): string => `card-${++made}`;

/** `today` is "MM/DD/YYYY". */
export function firstCard(
  setup: Pick<BroadcastSetup, 'industries' | 'defaultRates' | 'initialSubSkills' | 'certificateRequired'>,
  { entityId }: UserRecord,
  addresses: readonly Address[],
  today: string,
): BroadcastCardState {
  // The first industry is the preselected job, and its rate is looked up with it. It is undefined
  // when the list is empty.
  const [selectedSkill] = setup.industries;
  return {
    ...blankFields(today),
    key: newKey(),
    show: true,
    selectedSkill,
    selectedSubSkills: setup.initialSubSkills,
    rate: getRates(setup.defaultRates, selectedSkill).preselected,
    addressType: 'existing',
    selectedCompanyAddress: getDefaultCompanyAddress(addresses),
    certificateRequired: setup.certificateRequired,
    homecareShift: { isTrue: Boolean(entityId?.homecareClient?.isTrue), patients: [] },
  };
}

/** Another shift like the last one: the same job, place and times, but no patients. */
export function nextCard(
  last: BroadcastCardState,
  addresses: readonly Address[],
  certificateRequired: readonly CredentialChoice[],
  today: string,
): BroadcastCardState {
  // Read from the last card, because the new one gets no patients.
  const isVisit = Boolean(last.homecareShift.patients?.length);
  // Later entries win: the blank fields must follow the copied card, and so must the key, or two
  // cards would share one.
  return {
    ...last,
    ...blankFields(today),
    key: newKey(),
    selectedMultipleDates: [],
    setDifferentTime: false,
    multipleTimingsValues: undefined,
    // A visit takes place at its patient's.
    selectedCompanyAddress: isVisit ? getDefaultCompanyAddress(addresses) : last.selectedCompanyAddress,
    certificateRequired,
    certificateRestrictions: [],
    homecareShift: { isTrue: false, patients: [] },
  };
}

/**
 * Defined below its users, which works because they run only after the module has loaded.
 */
const blankFields = (today: string) => ({
  eventType: 'single' as const,
  selectedSingleDate: today,
  noOfVacancy: 1,
  shiftNotes: '',
  travelTime: '',
  unpaidBreak: UnpaidBreak.EMPTY,
  broadCastToTeam: false,
  isTipIncluded: false,
  isCertificateRequired: false,
  individualShifts: false,
  eventName: '',
});
