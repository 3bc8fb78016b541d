/*
 * Renders the request card in a browser and checks the texts, buttons and paging that a business
 * sees. Each test goes through `show`, which lays changes over the shared `item`, sets the fake
 * list's signals and returns helpers to read the text and press buttons. The fakes and `begun` are
 * made once for the whole suite, so what one test sets is still there in the next. `show` sets
 * status and units anew each time, and `begun` is only ever raised, as its change matters and not
 * its value.
 */
import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import texts from '../../../../assets/i18n/en.json';
import type { UserRecord } from '@app/records/users/user-record';
import type { BroadcastRecipient, ShiftAssignment } from '@app/records/shifts/shift';
import { parseIso } from '@app/core/time/time';
import { uiTestProviders } from '@testing/providers';
import { ApplicantActions } from '../applicant-actions';
import type { ListedShiftRequest } from '../requests-contract';
import { ShiftRequestActions } from '../shift-request-actions';
import { ShiftRequestList } from '../shift-request-list';
import { ShiftRequestCardComponent } from './shift-request-card-component';
import { shiftOf } from '@testing/shifts';
import { VANCOUVER } from '@testing/zones';

const timeZone = VANCOUVER;
/**
 * Times are parsed in the same zone that the shift carries, so '05:00pm - 11:30pm' can be expected
 * whatever zone the machine runs in.
 */
const at = (time: string) => parseIso(time, timeZone)!;
const worker = (_id: string, firstName: string): UserRecord => ({ _id, type: 'staffer', firstName, lastName: 'Lee' });
const applied = (staffer: string): BroadcastRecipient => ({ staffer, status: 'interested' });
const assigned = (staffer: string, isConfirmedShift: boolean): ShiftAssignment => ({
  staffer,
  isConfirmedShift,
  state: 'accepted',
  active: true,
});

const shift = shiftOf({
  _id: 's1',
  skill: 'bartender',
  shiftStartTime: at('2027-03-05T17:00'),
  shiftEndTime: at('2027-03-05T23:30'),
  shiftDate: '',
  timeZone,
  rate: 25.5,
  companyAddress: { street: '1 Quay' },
});
/**
 * Four people applied, but 'gone' has no entry in `broadcastedStaffer`, which is why three
 * applicants are expected. The confirmed, pending and interested counts are written by hand and
 * have to be kept in step with the lists: 'd' is confirmed, 'e' is pending.
 */
const item = {
  ...shift,
  jobs: [shift],

  isABroadcastRequest: {
    isTrue: true,
    vacancies: 2,
    interestedStaffers: [],
    broadcastedTo: [applied('a'), applied('b'), applied('gone'), applied('c')],
    broadcastedStaffer: [worker('a', 'Ada'), worker('b', 'Ben'), worker('c', 'Cleo')],
  },
  staffersAndShifts: [assigned('d', true), assigned('e', false)],
  hiredStaffers: [worker('d', 'Dev'), worker('e', 'Eva')],
  isFilled: false,
  isOngoingShift: false,
  completedStaffersCount: 0,
  confirmedStaffers: 1,
  pendingStaffers: 1,
  interestedStaffers: 3,
} as ListedShiftRequest;
const template = {
  _id: 't',
  startTime: 0,
  endTime: 0,
  intervalType: 'Weekly',
  interval: 2,
  days: ['Monday', 'Friday'],
};
/**
 * Four shifts are one more than the schedule shows at first, so 'Viewing 3 of 4.' and 'See More'
 * appear. The day is put behind a literal 0, which works for the days 1 to 9 only.
 */
const group = {
  recurringShift: { isTrue: true, groupJobId: 'g' },
  jobs: [5, 6, 7, 8].map((day) => ({ ...shift, _id: `s${day}`, shiftStartTime: at(`2027-03-0${day}T17:00`) })),
};
/**
 * The start date of the template moves the expected span from 'Mar 05 - Mar 08' to 'Mar 01 - Mar
 * 08'.
 */
const templateMade = { ...group, recurrentShiftTemplateId: { ...template, startDate: at('2027-03-01T00:00') } };
/**
 * `show` spreads a change over `item` one level deep, so a nested object replaces the old one
 * whole. The other broadcast fields are therefore copied here and just the flag is turned.
 */
const direct = { isABroadcastRequest: { ...item.isABroadcastRequest, isTrue: false } };

describe("a request's card", () => {
  const begun = signal(0);
  const list = {
    state: signal('open'),
    userData: signal(worker('me', 'Bo')),
    allClientUnits: signal(['Bar']),
    requests: { begun },
  };
  // Nothing in this file clears these mocks, and the paging test expects exactly one call to each.
  // Another test that hires or rejects could upset that count.
  const applicants = { isHiring: () => false, hireStaffer: vi.fn(), rejectStaffer: vi.fn() };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        ...uiTestProviders({ type: 'employer' }),
        provideHttpClient(),
        { provide: ShiftRequestList, useValue: list },
        { provide: ShiftRequestActions, useValue: {} },
        { provide: ApplicantActions, useValue: applicants },
      ],
    });
    // The English texts come from the app's own file, so a change of wording there can break the
    // expectations below.
    TestBed.inject(TranslateService).setTranslation('en', texts);
  });

  async function show(change: object = {}, status = 'open', units = ['Bar']) {
    // The list is set before the card is created, so the first rendering already has the wanted
    // status and units.
    list.state.set(status);
    list.allClientUnits.set(units);
    const fixture = TestBed.createComponent(ShiftRequestCardComponent);
    fixture.componentRef.setInput('jobItem', { ...item, ...change });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    // `textContent` keeps line breaks, which `.` in the patterns below does not match. Folding all
    // whitespace into single spaces lets one pattern span the whole card.
    const text = () => element.textContent.replace(/\s+/g, ' ');
    const press = async (label: string) => {
      const buttons = [...element.querySelectorAll<HTMLElement>('button, ion-button')];
      // An aria-label goes before the visible text, and the first button in document order whose
      // name starts with `label` is pressed. If there is none, the call throws and the test fails.
      buttons.find((button) => (button.ariaLabel ?? button.textContent).trim().startsWith(label))!.click();
      await fixture.whenStable();
    };
    return { fixture, text, press };
  }

  // Each row gives a name, the changes to `item`, the status of the list, the texts that must
  // appear and those that must not. Among the latter, 'undefined' catches a missing value and
  // 'SKILLS' a translation key shown raw.
  it.each<[string, object, string, string[], string[]]>([
    [
      'an open request',
      {},
      'open',
      ['Shift Request Mar 05', '05:00pm - 11:30pm', '$25.50/hour', '1 out of 2 Hired', '3 Interested', 'CHANGE RATE'],
      ['Transit', 'EDIT NOTES', 'undefined'],
    ],
    ['a filled one', { isFilled: true }, 'filled', ['EDIT NOTES', 'Hired:'], ['out of', 'Pending', 'who applied']],
    [
      'one under way',
      { isOngoingShift: true },
      'ongoing-shifts',
      ['Ongoing', 'ADD UNIT'],
      ['Shift Request', 'EDIT', 'DELETE'],
    ],
    [
      'one with a unit and no address',
      { unitNumber: 'Bar', companyAddress: { street: '' } },
      'open',
      ['Unit: Bar', 'EDIT UNIT'],
      ['Quay'],
    ],
    ['no transit time', { travelTime: '0' }, 'open', [], ['Transit']],
    ['a skill that the texts lack', { skill: 'juggler' }, 'open', ['juggler'], ['SKILLS']],
    ['some transit time', { travelTime: '1.5' }, 'open', ['1.5 Hour Transit Allowance'], []],
    [
      'a direct hire',
      direct,
      'open',
      ['Direct hire Mar 05', 'Hired:', 'Pending contractor confirmation:'],
      ['CHANGE RATE', 'who applied'],
    ],
    ['a refused direct hire', { ...direct, state: 'rejected' }, 'open', ['Direct hire'], ['Hired:']],
    [
      'a group',
      group,
      'open',
      ['Shift Request Mar 05 - Mar 08', 'Multiple Schedules', 'Viewing 3 of 4.'],
      ['TEMPLATE'],
    ],
    [
      'a group that renews itself',
      templateMade,
      'open',
      [
        'Recurring shift',
        'Every 2nd week on Mon & Fri',
        'Mar 01 - Mar 08',
        '2 Weeks, 4 days before it ends',
        'TEMPLATE',
      ],
      ['Shift Request', 'Add Unit', 'ADD UNIT'],
    ],
  ])('says what counts for %s', async (_what, change, status, present, absent) => {
    const { text } = await show(change, status);
    for (const part of present) expect(text()).toContain(part);
    for (const part of absent) expect(text()).not.toContain(part);
  });

  it('offers a unit only where the business has some', async () => {
    // This text is read before the second `show` empties the units signal, which both cards share.
    expect((await show()).text()).toMatch(/Add Unit.*ADD UNIT/);
    expect((await show({}, 'open', [])).text()).not.toMatch(/add unit/i);
  });

  it('starts from its first applicants and shifts with a new list, but not when one is brought up to date', async () => {
    const change = { ...group, staffersAndShifts: [] };
    const { fixture, text, press } = await show(change);
    await press('See More');
    await press('Next page');
    // A fresh object with the same content and an unchanged `begun` plays the part of an update.
    // The second page and the unfolded schedule must survive it, so a card that started over on
    // every new `jobItem` would fail here.
    fixture.componentRef.setInput('jobItem', { ...item, ...change });
    await fixture.whenStable();
    expect(text()).toMatch(/Cleo.*View Less/);
    // This alone marks a new list, after which the first two applicants and the folded schedule
    // are expected again.
    begun.update((count) => count + 1);
    await fixture.whenStable();
    expect(text()).toMatch(/Ada.*Ben.*2 of 3.*See More/);
  });

  it('keeps the chosen number of applicants to a page when one of them has an answer', async () => {
    const change = { ...group, staffersAndShifts: [] };
    const { fixture, text } = await show(change);
    await userEvent.selectOptions(page.getByRole('combobox', { name: /Showing/ }), '16');
    expect(text()).toMatch(/Ada.*Ben.*Cleo.*3 of 3/);
    // 'a' leaves the recipients and `begun` is raised as well, so the chosen page size of 16 has
    // to outlast both changes.
    const isABroadcastRequest = { ...item.isABroadcastRequest, broadcastedTo: ['b', 'c'].map(applied) };
    fixture.componentRef.setInput('jobItem', { ...item, ...change, isABroadcastRequest });
    begun.update((count) => count + 1);
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).querySelector('select')?.value).toBe('16');
    expect(text()).toMatch(/Ben.*Cleo/);
  });

  it('puts the applicants first, and a pager only under those who need one', async () => {
    const { fixture, text } = await show();
    expect(text()).toMatch(/Ada.*Hire .*Dev.*Eva.*1 Quay.*EDIT SHIFT.*DELETE SHIFT/);
    const pagers = (fixture.nativeElement as HTMLElement).querySelectorAll('app-pagination');
    // All three pagers are in the document, so visibility has to tell them apart: three applicants
    // at two to a page need one, while a single hired and a single pending worker do not.
    expect([...pagers].map((pager) => pager.checkVisibility())).toEqual([true, false, false]);
  });

  it('pages through the applicants, without those who have no record, and passes the choice on', async () => {
    const { text, press } = await show({ staffersAndShifts: [] });
    expect(text()).toMatch(/Ada.*Ben.*2 of 3/);
    expect(text()).not.toContain('Cleo');
    await press('Next page');
    expect(text()).not.toContain('Ada');
    // Cleo is alone on the second page, so the first 'Hire' and 'Reject' buttons found are hers.
    await press('Hire');
    await press('Reject');
    const choice = { staffer: { firstName: 'Cleo' }, attendantStatus: 'interested', sortBy: 'shifts' };
    expect(applicants.hireStaffer.mock.calls).toMatchObject([[choice]]);
    expect(applicants.rejectStaffer.mock.calls).toMatchObject([[choice]]);
  });
});
