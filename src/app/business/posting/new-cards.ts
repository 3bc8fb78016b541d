import type { Address, UserRecord } from '@app/records/users/user-record';
import { UnpaidBreak } from '@app/records/shifts/shift-options';
import type { Seconds } from '@app/core/time/time';
import type { BroadcastCardState, CredentialChoice } from '../broadcast-card-state';
import { getDefaultCompanyAddress } from '../company-addresses';
import { getRates } from '../rate-options';
import type { BroadcastSetup } from './broadcast-setup-service';
import { dateAt, zoneOfCard } from '../card-dates';

let made = 0;
const newKey = (): string => `card-${++made}`;

export function firstCard(
  setup: Pick<BroadcastSetup, 'industries' | 'defaultRates' | 'initialSubSkills' | 'certificateRequired'>,
  user: UserRecord,
  addresses: readonly Address[],
  now: Seconds,
): BroadcastCardState {
  const [selectedSkill] = setup.industries;
  const selectedCompanyAddress = getDefaultCompanyAddress(addresses);
  return {
    ...blankFields(dateAt(now, zoneOfCard({ selectedCompanyAddress }, user))),
    key: newKey(),
    show: true,
    selectedSkill,
    selectedSubSkills: setup.initialSubSkills,
    rate: getRates(setup.defaultRates, selectedSkill).preselected,
    addressType: 'existing',
    selectedCompanyAddress,
    certificateRequired: setup.certificateRequired,
    homecareShift: { isTrue: Boolean(user.entityId?.homecareClient?.isTrue), patients: [] },
  };
}

/** Another shift like the last one: the same job and place, but no patients. Its editor fills in what is new. */
export function nextCard(
  last: BroadcastCardState,
  user: UserRecord,
  addresses: readonly Address[],
  certificateRequired: readonly CredentialChoice[],
  now: Seconds,
): BroadcastCardState {
  const isVisit = Boolean(last.homecareShift.patients?.length);
  // A visit takes place at its patient's.
  const selectedCompanyAddress = isVisit ? getDefaultCompanyAddress(addresses) : last.selectedCompanyAddress;
  return {
    ...last,
    ...blankFields(dateAt(now, zoneOfCard({ selectedCompanyAddress }, user))),
    key: newKey(),
    selectedMultipleDates: [],
    setDifferentTime: false,
    multipleTimingsValues: undefined,
    selectedCompanyAddress,
    certificateRequired,
    certificateRestrictions: [],
    homecareShift: { isTrue: false, patients: [] },
    visits: undefined,
    singleDayStartTime: undefined,
    singleDayEndTime: undefined,
  };
}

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
