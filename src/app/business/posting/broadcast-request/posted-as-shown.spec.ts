/*
 * Touches the page at random, posts, and compares what the cards showed with what the stubbed job
 * service received. `read` turns a card on the screen into a plain object and `cardOf` turns a
 * request into the same shape, so a difference means that something was posted otherwise than
 * shown. The random numbers start from a fixed seed, and the touches are recorded for the failure
 * message. The stubs write to the shared `posted`, which the test empties before each posting.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, expect, it, vi } from 'vitest';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { formatTime } from '@app/core/time/time';
import { PlaceSuggestionsComponent } from '@app/ui/places/place-suggestions-component';
import { dateAt, dateText } from '../card-dates';
import type * as posting from '@app/records/requests/posting-requests';
import { testBusiness, timeOption } from '@testing/cards';
import { BroadcastRequestPage } from './broadcast-request-page';
import { type BroadcastSetup, BroadcastSetupService } from './broadcast-setup-service';
import { TORONTO } from '@testing/zones';

const address = (street: string): Address => ({ street, province: 'Ontario' });
const entity = { _id: 'e1', name: 'The Copper Kettle', disclaimer: 'Loud', unitNumber: ['1A', '2B'] };
const kitchen: UserRecord = {
  ...testBusiness,
  companyType: 'Hospitality',
  address: address('1 Main Street'),
  otherAddresses: [address('2 Side Street')],
  entityId: { ...entity, requiredTrainingSubSkills: ['Wards'] },
};
const patients = ['11', '12', '13'].map((id) => ({ _id: `p${id}`, id, address: address(`${id} Elm Street`) }));
const tasks = ['Meals', 'Walk'].map((title) => ({ _id: title, title, description: `${title} first` }));
const homeCare: UserRecord = {
  ...kitchen,
  companyType: 'Healthcare',
  otherAddresses: [],
  entityId: { ...entity, enableMutliplePatientSelection: true, homecareClient: { isTrue: true, patients, tasks } },
};

const certificateRequired = ['N95', 'CPR'].map((type) => ({ _id: type, entityId: 'e1', type, isRequired: true }));
/**
 * "bartender" has no default rate while the other two jobs do, so changing the job also tries a
 * card without one.
 */
const setup: BroadcastSetup = {
  allSkills: [],
  industries: ['bartender', 'event server', 'registered nurse'],
  defaultRates: { 'event server': { rate: 21.25, minPrice: 20, maxPrice: 30 }, 'registered nurse': { rate: 40 } },
  initialSubSkills: [],
  subSkills: ['Wine', 'Wards'],
  teams: ['Day', 'Night'].map((name) => ({ _id: name, name, code: name, staffers: [] })),
  certificateRequired,
  hasCCRequired: false,
  settings: { unpaidBreakConfigs: [{ shiftTimeInMinutes: 300, breakTime: '30 minutes' }] },
};

/**
 * No translations are loaded, so the page shows bare keys. "BROADCAST_REQUEST.Start Time" becomes
 * "Start Time", while the "SKILLS." prefix stays and `cardOf` has to add it too.
 */
const text = (element?: Element | null) => element?.textContent.replaceAll('BROADCAST_REQUEST.', '').trim() ?? '';
const all = <T extends Element = HTMLElement>(root: Element, list: string) => [...root.querySelectorAll<T>(list)];
/**
 * For a select this is the text of the chosen option, as a person reads it, but an empty string
 * when its value is empty, so the wording of a placeholder doesn't count as a choice.
 */
const valueOf = (control?: Element | null) =>
  control instanceof HTMLSelectElement
    ? control.value && text(control.selectedOptions[0])
    : (control as HTMLInputElement).value;

/** What a person reads on a card. */
function read(card: HTMLElement) {
  // A field that isn't on the card reads as an empty string, just as `cardOf` writes a missing
  // unit number or disclaimer.
  const field = (name: string, part: Element = card) => {
    const label = all(part, 'label').find((each) => text(each.querySelector('.field-label')) === name);
    return label ? valueOf(label.querySelector('select, input, textarea')) : '';
  };
  const isTicked = (name: string) =>
    all<HTMLIonCheckboxElement>(card, 'ion-checkbox').some((box) => text(box) === name && box.checked);
  const chips = (part?: Element) => (part ? all(part, '.chip').map(text) : []);
  const times = (part?: Element) => ['Start Time', 'End Time', 'Unpaid Break'].map((name) => field(name, part));
  // Present when days have their own times: one entry per list item, with the date first and then
  // start, end and break.
  const rows = all(card, 'li').map((row) => [text(row.querySelector('strong')), ...times(row)]);
  const dates = text(card.querySelector('output')).split('; ');
  // Rows without a chosen patient are dropped, and of a patient chosen twice only the first row
  // counts: 11, 12, 11 becomes 11, 12.
  const visits = all(card, 'app-shift-patient')
    .map((row) => all(row, 'select, input').map(valueOf))
    .filter(([id], index, list) => id && list.findIndex((visit) => visit[0] === id) === index);
  // The group's value is the address object itself, not a string.
  const place = card.querySelector<HTMLIonRadioGroupElement>('app-card-address ion-radio-group')?.value as Address;
  // The field names must match those of `cardOf`, since the two objects are compared name by name.
  return {
    skill: field('Job Position'),
    rate: field('Hourly Rate'),
    vacancies: field('No.of Vacancies'),
    subSkills: chips(all(card, 'app-sub-skills-field')[0]),
    unitNumber: field('Add Unit Number'),
    disclaimer: field('Disclaimer'),
    isTraining: isTicked('Training Shift'),
    days: rows.length ? rows : dates.map((date) => [date, ...times()]),
    notes: card.querySelector('[contenteditable]')?.innerHTML,
    purchaseOrder: field('Purchase Order'),
    transit: field('Transit Allowance'),
    hasTip: isTicked('Tip Included'),
    team: isTicked('Broadcast to Team') ? valueOf(card.querySelector('[aria-label$="Select Team/s"]')) : '',
    credentials: certificateRequired.map(({ type }) => type).filter(isTicked),
    // A visit without a patient takes place at the business.
    place: place ? place.street : (visits[0]?.[1] ?? '1 Main Street'),
    patients: visits.map((visit, index) => [...visit, chips(all(card, 'app-shift-tasks')[index])]),
  };
}

type Times = Pick<posting.DistinctTimingShift, 'shiftStartTime' | 'shiftEndTime' | 'unpaidBreak'>;
/**
 * Where the card words a break differently from the request. Others, such as "30 minutes", read
 * the same in both and pass unchanged.
 */
const BREAKS: Partial<Record<string, string>> = {
  'No break': 'No Break',
  '1 hour': '60 minutes',
  '2 hour': '120 minutes',
};
/**
 * Turns timestamps back into the texts of a card, by the clock in Toronto. A shift from 05:00 PM
 * to 11:30 PM with a break of "1 hour" gives its date, "05:00 PM", "11:30 PM" and "60 minutes". A
 * request without a break counts as "No break".
 */
const dayOf = ({ shiftStartTime, shiftEndTime, unpaidBreak = 'No break' }: Times): string[] => [
  dateText(dateAt(shiftStartTime, TORONTO)),
  ...[shiftStartTime, shiftEndTime].map((time) => formatTime(time, 'hh:mm A', TORONTO)),
  BREAKS[unpaidBreak] ?? unpaidBreak,
];

/** The card that a request must come from. What the request can't carry stays undefined. */
const cardOf = (job: posting.BroadcastShiftRequest, days: string[][] = [dayOf(job)]) => ({
  skill: `SKILLS.${job.skill}`,
  rate: `$${job.rate.toFixed(2)}`,
  vacancies: String(job.vacancies),
  subSkills: job.subSkills,
  unitNumber: job.unitNumber ?? '',
  disclaimer: job.disclaimer ?? '',
  isTraining: job.isTrainingShift,
  days,
  notes: job.shiftNotes,
  purchaseOrder: job.eventName,
  transit: job.travelTime === null ? 'None' : job.travelTime && `${job.travelTime} Hour`,
  hasTip: job.isTipIncluded,
  team: job.team?.name ?? '',
  credentials: job.certificateRestrictions?.map(({ type }) => type),
  place: job.companyAddress?.street,
  patients: job.homecareShift.patients?.map(({ id, address, tasks: chosen = [] }) => [
    id,
    address.street,
    chosen.map(({ title }) => title),
  ]),
});
/**
 * Days with their own times are read one by one. Otherwise each job date is joined to the shared
 * times, with `slice(1)` cutting off the date of the job itself. Without a group the days are
 * undefined, so `cardOf` falls back to the single day of the job.
 */
const groupOf = (job: posting.BroadcastShiftRequest, group = job.recurringData) =>
  cardOf(
    job,
    group?.distinctTimingShifts?.map(dayOf) ?? group?.jobDates.map((date) => [dateText(date), ...dayOf(job).slice(1)]),
  );

/**
 * Stays empty while the page refuses to post, which is how the test knows that it has to go on
 * touching.
 */
let posted: ReturnType<typeof cardOf>[] = [];
/**
 * One stub for each way of posting. They all bring their request into the same form, so the
 * comparison needn't know which way the page took.
 */
const jobs = {
  // A single shift is sent without the list when no credential is ticked, so a missing list is
  // read as an empty one. For the other routes it stays undefined and isn't compared.
  broadcastRequest: async (job: posting.BroadcastShiftRequest) =>
    void (posted = [cardOf({ ...job, certificateRestrictions: job.certificateRestrictions ?? [] })]),
  recurringShiftsBroadcastRequest: async ({ job, ...group }: posting.RecurringBroadcastRequest) =>
    void (posted = [groupOf(job, group)]),
  // The first shift stands for the fields that all of them share, and the days are gathered from
  // the whole list.
  createIndividualShiftsRequest: async ({ shifts }: posting.IndividualShiftsRequest) =>
    void (posted = [cardOf(shifts[0], shifts.map(dayOf))]),
  createMutipleDaysShiftWithDifferentSkills: async (request: posting.MultiShiftRequest) =>
    void (posted = request.jobs.map((job) => groupOf(job))),
};

/** Always the same numbers, so that a failure comes again. */
let state = 0;
/**
 * The product stays below 2^53, so it is exact. The seed must not be 0, or the state would remain
 * 0. Seed 8 gives 386168 first, so `random(20)` is 8 and the first round has 18 touches.
 */
const random = (below: number): number => (state = (state * 48_271) % 2_147_483_647) % below;
const pick = <T>(list: readonly T[]): T => list[random(list.length)];

/** Picks from the list of sub-skills that was opened last. */
let choose: () => void;

/** Somebody does anything but post. */
async function touchSomething(fixture: ComponentFixture<BroadcastRequestPage>): Promise<string> {
  const root = fixture.nativeElement as HTMLElement;
  // A part first: the calendar has more buttons than all the others. Patients bring tasks and addresses with them.
  const parts = all(root, '.sections > *, .with-summary > :last-child');
  // When there are patient sections, one touch in three goes straight to them.
  const visits = all(root, 'app-card-patients');
  const controls = all(
    pick(visits.length && !random(3) ? visits : parts),
    'select:enabled, input:enabled, textarea, [contenteditable], button:enabled, ion-radio, ion-checkbox, ion-button',
  );
  // The posting button is left out, because the test itself decides when to post and has to read
  // the cards just before.
  const control = pick(controls.filter((each) => text(each) !== 'BROADCAST SHIFT'));
  const name = text(control.closest('label')?.querySelector('.field-label')) || text(control) || control.className;
  // `blur` doesn't bubble in a browser, unlike `focusout`, so a handler further up must not see it
  // here either.
  const tell = (event: string) => control.dispatchEvent(new Event(event, { bubbles: event !== 'blur' }));
  if (control instanceof HTMLSelectElement) {
    control.value = pick([...control.options].filter(({ disabled }) => !disabled)).value;
    tell('change');
  } else if (control.matches('button, [type=checkbox], ion-radio, ion-checkbox, ion-button')) {
    control.click();
  } else {
    // Includes values that may make a card unfit to be posted, such as an empty field or a zero.
    const typed = control.matches('[type=number]') ? pick(['', '0', '2', '12']) : pick(['', 'Ask for Bo', '5 Elm']);
    if (control.isContentEditable) control.textContent = typed;
    else (control as HTMLInputElement).value = typed;
    tell('input');
    await fixture.whenStable();
    // Finds the suggestions that belong to this very field: the component whose parent element
    // also contains the control.
    const places = fixture.debugElement
      .queryAll(By.directive(PlaceSuggestionsComponent))
      .find(({ nativeElement }) => (nativeElement as HTMLElement).parentElement?.contains(control));
    // Half the time a suggestion is taken, and otherwise the text stays as it was typed.
    if (random(2)) places?.triggerEventHandler('placeChosen', { formatted_address: `${random(9)} New Road` });
    tell('focusout');
    tell('blur');
  }
  // The list of sub-skills is a stub with nothing to click, so the choice is made through the
  // callback that `present` has kept.
  if (control.matches('button[aria-haspopup]')) await Promise.resolve().then(choose);
  await fixture.whenStable();
  // One line of the record that is printed when the comparison fails.
  return `${control.tagName} ${name}: ${(control as HTMLInputElement).value}`;
}

/**
 * Its calls also show that an attempt to post has ended, so the test waits for one.
 */
const showModal = vi.fn(async () => undefined);

/**
 * Replaces the services that would reach the server or open an overlay. The page, its cards and
 * the building of requests remain real, since they are what is being tested.
 */
async function open(user: UserRecord): Promise<ComponentFixture<BroadcastRequestPage>> {
  const loadCertificateRequired = async () => certificateRequired;
  const present = async ({ componentProps: { options, onSelect } }: SubSkillsModal) => {
    // Any part of the options may be chosen, even none or all of them.
    choose = () => onSelect(options.filter(() => random(2)));
    return { dismiss: () => true };
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
      provideRouter([]),
      provideStore({ auth: authReducer }, { initialState: { auth: { ...initialAuthState, user } } }),
      provideTranslateService({ lang: 'en' }),
      { provide: BroadcastSetupService, useValue: { load: async () => setup, loadCertificateRequired } },
      { provide: BroadcastJobsUtilService, useValue: { getExpectedRates: async () => ({ averageRate: 25 }) } },
      { provide: JobService, useValue: jobs },
      { provide: UserService, useValue: { updateAddressForCompany: async () => undefined } },
      {
        provide: PopupService,
        useValue: { showModal, present, open: async () => ({}), tell: PopupService.prototype.tell },
      },
      { provide: CheckoutService, useValue: { prepare: () => ({ close: () => undefined }) } },
      // The real overlay is fetched at its first use, which takes as long as the machine likes.
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  const fixture = TestBed.createComponent(BroadcastRequestPage);
  // The cards appear only after the setup has been loaded, so the first one is waited for.
  await expect.poll(() => document.querySelector('shared-broadcast-card')).not.toBeNull();
  await fixture.whenStable();
  return fixture;
}
interface SubSkillsModal {
  componentProps: { options: string[]; onSelect(names: string[]): void };
}

afterEach(() => vi.useRealTimers());

// Both start two days before the clocks change in Toronto, on 03/14/2027 and 11/07/2027, so shifts
// near the starting date can fall on either side of the change.
it.each([
  ['a kitchen when clocks go forward', kitchen, '03/12/2027 05:10 AM', 8],
  ['a home-care business when they go back', homeCare, '11/05/2027 05:10 AM', 10],
])('posts what the cards show, for %s', async (_name, user, now, seed) => {
  state = seed;
  // Only `Date` is faked. Timers have to keep running, or polling and rendering would hang.
  // `timeOption` gives seconds, hence the factor of 1000.
  vi.useFakeTimers({ toFake: ['Date'], now: timeOption(now).value * 1000 });
  const fixture = await open(user);
  const page = fixture.nativeElement as HTMLElement;

  // All twelve postings use the same page, so what earlier ones left behind is tested too.
  for (let postings = 0; postings < 12; postings++) {
    const done: string[] = [];
    let shown: ReturnType<typeof read>[] = [];
    posted = [];
    // Until the cards are fit to be posted.
    while (!posted.length) {
      // Between 10 and 29 touches. After a refusal, more of them follow on the same cards until a
      // posting goes through.
      for (let touches = 10 + random(20); touches; touches--) done.push(await touchSomething(fixture));
      // Has to be read before the click, because posted cards are taken off the page.
      shown = all(page, 'shared-broadcast-card').map(read);
      // Forgets earlier modals, so that the wait below counts only the one from this attempt.
      showModal.mockClear();
      all(page, 'ion-button')
        .find((button) => text(button) === 'BROADCAST SHIFT')!
        .click();
      await expect.poll(() => showModal.mock.calls.length, { interval: 5 }).toBe(1);
      await fixture.whenStable();
    }
    // The round trip through JSON drops undefined fields, so what a request can't carry isn't
    // compared. The number of cards must still be equal, as must their order.
    expect(shown, done.join('\n')).toMatchObject(JSON.parse(JSON.stringify(posted)) as object[]);
  }
});
