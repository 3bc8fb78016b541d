/*
 * Builds the starting values of the recurring-shift form and brings earlier entries in line with
 * what the business offers now. An old fresh template, the edited one and a new fresh one go into
 * templateNow, which merges them. All three are first put on the clocks of the place where the
 * shifts will be, since times are stored as moments. Afterwards the skill, rate, tasks and team
 * are checked against the current ground.
 */
import { isSame, mergedInGroups } from '@app/core/server/merged';
import { zoneOfAddress } from '@app/core/places/clocks';
import type { Seconds, Zone } from '@app/core/time/time';
import type { CompanyTask, Address, UserRecord } from '@app/records/users/user-record';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { PatientChoice } from '../../requests/home-care/shift-patient-v2-component';
import { tasksNow, visitNow } from '../../requests/home-care/visits';
import type { RateOption } from '../broadcast-card-state';
import { getDefaultCompanyAddress } from '../company-addresses';
import type { PostingSetup } from '../posting-setup-service';
import { newRecurrence, onOtherClocks } from './recurrence';

/** The business, and what there is to choose from. */
export interface TemplateGround {
  user: UserRecord;
  setup: PostingSetup;
  ratesOf: (skill: string) => [options: RateOption[], allowChange: boolean, preselected: string];
}

export type ComposedTemplate = ReturnType<typeof freshTemplate>;

export function freshTemplate({ user, setup, ratesOf }: TemplateGround, now: Seconds) {
  const { address: main = { street: '' }, otherAddresses = [] } = user;
  // The main address is put last in the list, and also serves when no default is found.
  const site = getDefaultCompanyAddress([...otherAddresses, main]) ?? main;
  const [skill] = setup.industries;
  return {
    skill,
    vacancies: 1,
    rate: ratesOf(skill)[2],
    selectedSubSkills: [] as string[],
    /** The form has no field for it. */
    site,
    patient: null as PatientChoice | null,
    travelTime: '',
    unpaidBreak: '',
    recurrence: newRecurrence(now, zoneOfAddress(site)),
    tasks: [] as (ShiftTask | CompanyTask)[],
    broadcastToTeam: false,
    team: '',
    shiftNotes: '',
    disclaimer: user.entityId?.disclaimer ?? '',
  };
}

/** Where the shifts take place: at the patient's, else at the business's default site. */
export function placeOf({ patient, site }: Pick<ComposedTemplate, 'patient' | 'site'>): Address {
  // A patient with an empty id does not count, even with an address.
  return (patient?.id && patient.address) || site;
}

/** What somebody made of a fresh template, laid over one that is fresh now. */
export function templateNow(
  wasFresh: ComposedTemplate,
  made: ComposedTemplate,
  isFresh: ComposedTemplate,
  { user, setup, ratesOf }: TemplateGround,
): ComposedTemplate {
  // Untouched values are dropped whole, so that their dates and times do not go stale.
  if (isSame(wasFresh, made)) return isFresh;
  const { patients = [], tasks = [] } = user.entityId?.homecareClient ?? {};
  const patient = made.patient && visitNow(made.patient, patients);
  const place = { site: isFresh.site, patient };
  const zone = zoneOfAddress(placeOf(place));
  const here = (template: ComposedTemplate) => at(zone, template);
  const merged = mergedInGroups(here(wasFresh), here(made), here(isFresh), [['skill', 'rate'], ['recurrence']]);
  // A skill that is no longer among the industries is replaced together with its rate.
  const { skill, rate } = !merged.skill || setup.industries.includes(merged.skill) ? merged : isFresh;
  const [options, allowChange, preselected] = ratesOf(skill);
  // Ids are numbers and the rate is text, so id 26 matches '26'. Where no change is allowed, a
  // chosen skill gets the preselected rate.
  const isOffered = allowChange && options.some(({ id }) => String(id) === rate);
  return {
    ...merged,
    ...place,
    skill,
    rate: isOffered || !skill ? rate : preselected,
    tasks: tasksNow(merged.tasks, tasks),
    team: setup.teams.some(({ _id }) => _id === merged.team) ? merged.team : '',
  };
}

/** The same readings on the clocks of another place. */
export function at(zone: Zone, template: ComposedTemplate): ComposedTemplate {
  // The zone to convert from is read off the template's own place. Call this before putting in a
  // new patient or site: afterwards both zones would be equal and the times would stay unmoved.
  const recurrence = onOtherClocks(template.recurrence, zoneOfAddress(placeOf(template)), zone);
  return { ...template, recurrence };
}
