/*
 * Builds the changes that give a card its initial date, times, rate and switches. The date is that
 * of the given moment in the given zone, and the default times are laid on it, so the date has to
 * be worked out first. Fields the result doesn't name, such as the skill that decides the rate,
 * stay as the card has them.
 */
import type { BusinessEntity } from '@app/records/users/user-record';
import type { Seconds } from '@app/core/time/time';
import type { BroadcastCardState, CardChanges, CredentialChoice, SkillRateTable } from '../broadcast-card-state';
import { dateAt } from '../card-dates';
import { getRates } from '../rate-options';
import { defaultTimes, type TimeRules, setUnpaidBreakDropdown } from './times/shift-times';

/** What a new editor shows, whatever the card was copied from. */
export function startingValues(
  card: BroadcastCardState,
  entity: BusinessEntity | undefined,
  rates: SkillRateTable,
  now: Seconds,
  { zone, breaks }: TimeRules,
): CardChanges {
  const selectedSingleDate = dateAt(now, zone);
  const times = defaultTimes(selectedSingleDate, zone);
  return {
    rate: getRates(rates, card.selectedSkill).preselected,
    selectedSingleDate,
    ...times,
    unpaidBreak: setUnpaidBreakDropdown(times.singleDayEndTime, times.singleDayStartTime, breaks),
    setDifferentTime: false,
    multipleTimingsValues: undefined,
    individualShifts: false,
    addressType: 'existing',
    unitNumber: undefined,
    disclaimer: entity?.disclaimer || undefined,
    isTrainingShift: false,
    certificateRestrictions: card.certificateRequired && tickedCredentials(card.certificateRequired),
  };
}

/**
 * Filters and trims in one go: an empty array adds nothing to the result. Of three choices, one
 * unticked and one without an _id, a single entry remains.
 */
export function tickedCredentials(choices: readonly CredentialChoice[]): { _id: string; type: string }[] {
  return choices.flatMap(({ _id, type, isRequired }) => (isRequired && _id ? [{ _id, type }] : []));
}
