/*
 * Drives the shift editor in a browser through a small host page that feeds it a record and puts
 * each emitted one back, so the tests cover the full round trip. open() renders that page with
 * overrides laid over a base card and business, and returns the card signal and the popup mocks
 * for the checks. Some steps go through userEvent, others through raw clicks without a wait, where
 * a test is about input that arrives before the next render. Where the record or the screen
 * follows later, the expectations poll.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { type Locator, page, userEvent } from 'vitest/browser';
import { describe, expect, it, vi } from 'vitest';
import type { Address, BusinessEntity } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime } from '@app/core/time/time';
import type { AppSettings } from '@app/records/app-settings';
import { findCardFault } from '../broadcast-card-check';
import type { BroadcastCardState } from '../broadcast-card-state';
import { dateAt } from '../card-dates';
import { testBusiness, testCard, timeOption } from '@testing/cards';
import { VisitAddressComponent } from '../../requests/home-care/visit-address-component';
import { BroadcastCardComponent } from './broadcast-card-component';
import { getDates, monthAfter } from './times/month-days';
import { formatSingleShiftPayload } from '../broadcast-requests';
import { TORONTO, VANCOUVER } from '@testing/zones';

const today = dateAt(nowInSeconds(), TORONTO);
/**
 * No translations are loaded, so ngx-translate shows each key as its own text and the tests find
 * the fields by key.
 */
const text = (key: string) => `BROADCAST_REQUEST.${key}`;
const list = (name: string) => page.getByRole('combobox', { name });
/** Without its page the card has no height, and a pointer would find nothing. */
const tap = async (target: Locator) => ((await target.findElement()) as HTMLElement).click();

/** Keeps the card's record as the posting pages do. */
@Component({
  imports: [BroadcastCardComponent],
  template: `<shared-broadcast-card
    [initialData]="card()"
    [userData]="{ ...user, entityId: entity() }"
    [companyType]="companyType"
    [industries]="['bartender', 'registered nurse']"
    [defaultRates]="{ bartender: { rate: 20 }, 'registered nurse': { rate: 40 } }"
    [subSkills]="['Wine Service', 'Ward Training']"
    [teams]="[]"
    [allAddressesOfCompany]="addresses"
    [settings]="settings"
    (valueChanges)="card.set($event)"
  />`,
})
class PostingPage {
  readonly user = testBusiness;
  readonly addresses: Address[] = [
    { street: '100 Kettle Street', province: 'Ontario' },
    { street: '7 Harbour Lane', province: 'British_Columbia' },
  ];
  companyType = 'Hospitality';
  settings?: AppSettings;
  /**
   * A signal, like the card: the template builds a new userData from it whenever it changes.
   */
  readonly entity = signal<BusinessEntity>({ _id: 'e1', name: 'The Copper Kettle', disclaimer: 'Bring an apron' });
  readonly card = signal<BroadcastCardState>(
    testCard({
      rate: { id: 20, label: '$20.00' },
      selectedSingleDate: today,
      singleDayStartTime: timeOption(`${today} 07:00 AM`),
      singleDayEndTime: timeOption(`${today} 03:00 PM`),
      unpaidBreak: '',
    }),
  );
}

/**
 * Renders the page with the given parts laid over its defaults. Each call configures TestBed anew,
 * so a second call in one test needs a reset first.
 */
async function open({
  card = {},
  entity = {},
  companyType = 'Hospitality',
  settings,
}: {
  card?: Partial<BroadcastCardState>;
  entity?: Partial<BusinessEntity>;
  companyType?: string;
  settings?: AppSettings;
} = {}) {
  // Popups are recorded instead of opened, and a test reads from the calls what the card asked
  // for.
  const tell = vi.fn(async () => undefined);
  const present = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
      provideTranslateService({ lang: 'en' }),
      { provide: PopupService, useValue: { tell, present } },
    ],
  });
  const fixture = TestBed.createComponent(PostingPage);
  const host = fixture.componentInstance;
  // These two are plain fields, which announce no change, so they are set before the first render
  // is awaited below.
  host.companyType = companyType;
  host.settings = settings;
  host.card.update((state) => ({ ...state, ...card }));
  host.entity.update((state) => ({ ...state, ...entity }));
  await fixture.whenStable();
  return { fixture, host, card: host.card, tell, present };
}

describe('the shift editor', () => {
  // A clock reading names another instant in each zone. The start and end must therefore change as
  // timestamps for 07:00 AM and 03:00 PM to stay what the user sees.
  it('keeps the chosen times when the shift moves to a place with other clocks', async () => {
    const { card } = await open();
    await tap(page.getByRole('radio', { name: '7 Harbour Lane' }));
    await expect.element(list(text('Start Time'))).toHaveDisplayValue('07:00 AM');
    const { shiftStartTime, shiftEndTime, timeZone } = formatSingleShiftPayload(card(), testBusiness);
    // Read back in the new zone: timestamps left as they were in Toronto would give other hours
    // here.
    const readings = [shiftStartTime, shiftEndTime].map((time) => formatTime(time, 'hh:mm A', VANCOUVER));
    expect([...readings, timeZone]).toEqual(['07:00 AM', '03:00 PM', VANCOUVER]);
  });

  // Covers the way in, from record to fields, and then one edit. Food Handler arrives as required,
  // so a single tap takes it off and leaves an empty list of restrictions.
  it('shows a shift as its page hands it over, and each tick of a credential counts', async () => {
    const { card } = await open({
      card: {
        disclaimer: 'Back door',
        unsavedAddress: '5 New',
        addressType: 'new',
        certificateRequired: [{ _id: 'c1', entityId: 'e1', type: 'Food Handler', isRequired: true }],
      },
    });
    await expect.element(list(text('Start Time'))).toHaveDisplayValue('07:00 AM');
    await expect.element(page.getByLabelText(text('Disclaimer'))).toHaveValue('Back door');
    await expect.element(page.getByRole('combobox', { name: 'Enter new address' })).toHaveValue('5 New');
    await tap(page.getByText('Food Handler'));
    await expect.poll(() => card().certificateRestrictions).toEqual([]);
  });

  // The rule starts at 300 minutes. From 07:00 AM to 09:00 AM is 120 minutes and gives no break;
  // to 01:00 PM is 360 minutes and gives the 30 minutes of the rule. Without settings there is no
  // rule, and the user chooses the break.
  it('sets the break of a health-care shift by its length, and leaves it to the business without the rules', async () => {
    const settings = { unpaidBreakConfigs: [{ shiftTimeInMinutes: 300, breakTime: '30 minutes' }] };
    const { card } = await open({ companyType: 'Healthcare', settings });
    await userEvent.selectOptions(list(text('End Time')), '09:00 AM');
    await expect.poll(() => card().unpaidBreak).toBe('');
    await userEvent.selectOptions(list(text('End Time')), '01:00 PM');
    await expect.poll(() => card().unpaidBreak).toBe('30 minutes');

    // TestBed refuses a new configuration once a component has been created, and open() is about
    // to configure it again.
    TestBed.resetTestingModule();
    const offline = await open({ companyType: 'Healthcare' });
    await userEvent.selectOptions(list(text('Unpaid Break')), '1 hour');
    await expect.poll(() => offline.card().unpaidBreak).toBe('1 hour');
  });

  // Clearing the field does not reach the record, which still holds 5. Leaving the field then has
  // to write that 5 back, or the screen and the record would disagree.
  it('shows the count again that an emptied field keeps', async () => {
    const { card } = await open();
    const count = page.getByLabelText(text('No.of Vacancies'));
    await userEvent.fill(count, '5');
    await userEvent.clear(count);
    expect(card().noOfVacancy).toBe(5);
    await userEvent.tab();
    await expect.element(count).toHaveValue(5);
  });

  it('takes the notes while they are typed, and cleans them before anybody gets them', async () => {
    const { card } = await open();
    const notes = page.getByRole('textbox', { name: text('Add Shift Notes') });
    const box = notes.element();
    await userEvent.fill(notes, 'Back door');
    expect(card().shiftNotes).toBe('Back door');
    // blur() raises its event only on the element that has the focus.
    (box as HTMLElement).focus();
    // Setting innerHTML raises no input event, so leaving the box is the step that must pick this
    // markup up. The image and the script have to be gone afterwards, while the bold text stays,
    // both in the record and in the box itself.
    box.innerHTML = '<b>Back door</b><img src="x" onerror="alert(1)"><script>alert(1)</script>';
    (box as HTMLElement).blur();
    expect(card().shiftNotes).toBe('<b>Back door</b>');
    expect(box.innerHTML).toBe(card().shiftNotes);
  });

  // Both clicks run without a wait between them, so the second arrives while the first is still
  // opening its popup. Awaiting tap() twice would give the card time in between and test something
  // else.
  it('opens the list of sub-skills once on a double tap', async () => {
    const { present } = await open();
    const button = page.getByRole('button', { name: 'Sub Skills' }).element() as HTMLElement;
    button.click();
    button.click();
    await expect.poll(() => present.mock.calls.length).toBe(1);
  });

  // Choosing the nurse takes the rate from 20 to 40, by the table in the host's template, and adds
  // the required Ward Training beside the Wine Service already chosen. Going back to bartender
  // restores 20 and empties the list, Wine Service included.
  it('changes rate and training with the position', async () => {
    const { card } = await open({
      card: { selectedSubSkills: ['Wine Service'] },
      entity: { requiredTrainingSubSkills: ['Ward Training'] },
    });
    const position = list(text('Job Position'));
    await userEvent.selectOptions(position, 'SKILLS.registered nurse');
    expect(card()).toMatchObject({ rate: { id: 40 }, selectedSubSkills: ['Wine Service', 'Ward Training'] });
    await userEvent.selectOptions(position, 'SKILLS.bartender');
    expect(card()).toMatchObject({ rate: { id: 20 }, selectedSubSkills: [] });
  });

  it('puts times on the new date that are chosen before the screen lists them', async () => {
    const { card } = await open();
    await tap(page.getByRole('button', { name: 'Next month' }));
    // Index 14 is the 15th. A day of next month lies ahead on whatever day the tests run, so it
    // can be pressed.
    const day = getDates(monthAfter(nowInSeconds(), 1, TORONTO), nowInSeconds(), TORONTO)[14];
    const button = (await page.getByRole('button', { name: day.name }).findElement()) as HTMLElement;
    // Sets the option and raises the change event directly. userEvent is asynchronous and would
    // let the screen catch up between the steps.
    const choose = (name: string, time: string) => {
      const select = list(text(name)).element() as HTMLSelectElement;
      select.selectedIndex = [...select.options].findIndex((option) => option.text === time);
      select.dispatchEvent(new Event('change'));
    };
    // From here to the expectation nothing is awaited: the lists on the screen still belong to the
    // old date, yet the chosen times must land on the new one.
    button.click();
    choose('Start Time', '07:00 PM');
    choose('End Time', '11:00 PM');
    expect([card().singleDayStartTime, card().singleDayEndTime]).toEqual([
      timeOption(`${day.date} 07:00 PM`),
      timeOption(`${day.date} 11:00 PM`),
    ]);
  });

  // Goes from two dates with shared times to times per day, and then back below the two dates that
  // a multiple shift needs.
  it('posts several dates with times of their own, and says when one date is too few', async () => {
    const { card, tell } = await open();
    await tap(page.getByText(text('Multi Day')));
    await expect.poll(() => card().eventType).toBe('multiple');
    await tap(page.getByRole('button', { name: 'Next month' }));
    const month = monthAfter(nowInSeconds(), 1, TORONTO);
    const day = (number: number) =>
      page.getByRole('button', { name: getDates(month, nowInSeconds(), TORONTO)[number - 1].name });
    // The second press comes before the screen shows the first.
    await tap(day(10));
    await tap(day(12));
    await tap(page.getByRole('switch'));
    // Waits until the switch has made one entry for each date; the lines below rely on there being
    // two.
    await expect.poll(() => card().multipleTimingsValues).toHaveLength(2);
    // The last of the start lists belongs to the later date, the 12th.
    await userEvent.selectOptions(list(text('Start Time')).last(), '09:00 PM');
    const [first, second] = card().multipleTimingsValues!;
    // The 10th keeps its 07:00 AM. On the 12th the old end of 03:00 PM would lie before the new
    // start of 09:00 PM, so it moves to 09:15 PM.
    expect([first.startTime.formatted, second.startTime.formatted, second.endTime.formatted]).toEqual([
      '07:00 AM',
      '09:00 PM',
      '09:15 PM',
    ]);
    // Pressing a chosen day again takes it away, which would leave the 10th alone. The exact list
    // of calls below also proves that the user is told once.
    await tap(day(12));
    const refusal = ['Error', 'Multiple day should be more than one day', 'incomplete'];
    await expect.poll(() => tell.mock.calls).toEqual([refusal]);
  });

  // Follows one visit through typing, picking a place, choosing the patient and dropping the
  // patient again. An address without a patient must block posting at each stage, and must not be
  // lost when the patient is chosen.
  it('keeps a picked address for the patient who is chosen after it, and says who is missing', async () => {
    const patients = [{ _id: 'p12', id: '12', address: { street: '12 Elm Street' } }];
    const { card, fixture } = await open({ entity: { homecareClient: { isTrue: true, patients } } });
    const field = page.getByRole('combobox', { name: 'Address' });
    await expect.element(page.getByText('100 Kettle Street')).toBeInTheDocument();
    await userEvent.fill(field, '5 Ne');
    await userEvent.tab();
    await expect.element(field).toHaveValue('5 Ne');
    const fault = 'Choose the patient who is visited here, or clear the address';
    await expect.element(page.getByText(fault)).toBeInTheDocument();
    // With 0 as the current time and as the minimum length, today's times raise no fault at
    // whatever hour the test runs, so the result depends on the address.
    expect(findCardFault(card(), 0, 0)?.message).toBe(fault);
    await userEvent.clear(field);
    expect(findCardFault(card(), 0, 0)).toBeNull();

    // The pick is raised on the address component directly, so the test needs no lookup of places.
    const place = fixture.debugElement.query(By.directive(VisitAddressComponent));
    place.triggerEventHandler('placeChosen', { formatted_address: '5 New Road' });
    expect(findCardFault(card(), 0, 0)?.message).toBe(fault);
    // Patient 12 has 12 Elm Street on record, but the place picked before the choice wins.
    await userEvent.selectOptions(list('Patient ID'), '12');
    expect(findCardFault(card(), 0, 0)).toBeNull();
    expect(card().selectedCompanyAddress?.street).toBe('5 New Road');
    expect(card().homecareShift.patients).toMatchObject([{ id: '12', address: { street: '5 New Road' } }]);

    // Back to the entry that names nobody: the visit goes, its field empties, and the shift
    // returns to the business's own address.
    await userEvent.selectOptions(list('Patient ID'), 'Select/Add patient ID');
    await expect.element(field).toHaveValue('');
    expect(card().homecareShift.patients).toEqual([]);
    expect(card().selectedCompanyAddress?.street).toBe('100 Kettle Street');
  });

  // Tasks belong to a patient, so adding patient 15 must leave those of patient 12 in place.
  it("keeps each patient's tasks when the patients change", async () => {
    const patients = ['12', '15'].map((id) => ({ _id: `p${id}`, id, address: { street: `${id} Elm Street` } }));
    const tasks = [{ _id: 't1', title: 'Wound care', description: 'Twice' }];
    const { card } = await open({
      entity: { enableMutliplePatientSelection: true, homecareClient: { isTrue: true, patients, tasks } },
    });
    const patient = list('Patient Information');
    await userEvent.selectOptions(patient.first(), '12');
    await userEvent.selectOptions(list('Tasks FOR 12'), 'Wound care');
    await tap(page.getByRole('button', { name: 'ADD ANOTHER' }));
    await userEvent.selectOptions(patient.last(), '15');
    await expect.poll(() => card().homecareShift.patients).toEqual([{ ...patients[0], tasks }, patients[1]]);
    // With several patients the shift takes the address of the first.
    expect(card().selectedCompanyAddress).toEqual(patients[0].address);

    await tap(page.getByRole('button', { name: 'Remove Wound care' }));
    await expect.poll(() => card().homecareShift.patients?.[0].tasks).toEqual([]);
    // A removed task is offered again in the same patient's list.
    await expect.element(list('Tasks FOR 12').getByText('Wound care')).toBeInTheDocument();
  });
});
