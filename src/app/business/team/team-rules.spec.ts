/*
 * Checks the plain rules behind the team pages, from the search and the member lists to clock-out
 * times and rating requests. Most tests are tables of inputs and expected results, run against the
 * function itself. The search sits in a service, so it alone needs the injector.
 */
import { TestBed } from '@angular/core/testing';
import { uiTestProviders } from '@testing/providers';
import { expect, it } from 'vitest';
import { formatTime, timeAt, UTC } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { DataSharingService } from '../data-sharing-service';
import { nameLine } from '../worker-names';
import { chosenRules } from './auto-hire/auto-hire-rules';
import { policeCheckOf } from './police-check';
import { calculateClockOut } from './previous-hires/hire-lines';
import { ratingRequest } from './rating/staffer-rating';
import { membersAfter } from './teams/team-rules';

// Spaces around the query and its case don't count, but the order of the names does: 'e r' spans
// "Joanne Roy", while 'roy j' finds nobody. The query 'undefined' makes sure that Ann's missing
// last name isn't searched as text.
it.each([
  ['  JO  ', ['Joanne', 'Bob']],
  ['e r', ['Joanne']],
  ['roy j', []],
  ['undefined', []],
  [' ', ['Joanne', 'Bob', 'Ann']],
])('the team search for "%s" finds %j', (query, found) => {
  const workers = [
    { firstName: 'Joanne', lastName: 'Roy' },
    { firstName: 'Bob', lastName: 'Jones' },
    { firstName: 'Ann' },
  ];
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  expect(
    TestBed.inject(DataSharingService)
      .searchTeamMembers(workers, query)
      .map(({ firstName }) => firstName),
  ).toEqual(found);
});

// 'left' is listed without a tick but is no longer a member, so it stays out. 'unlisted' is a
// member whom the list doesn't show, and comes after the listed ones.
it('keeps every member who was not unticked, listed or not, and brings back none who left', () => {
  const ticks = new Map(Object.entries({ unticked: false, ticked: true }));
  const listed = ['kept', 'unticked', 'left', 'ticked', 'joined'];
  const members = ['unlisted', 'joined', 'unticked', 'kept'];
  expect(membersAfter(ticks, listed, members)).toEqual(['kept', 'ticked', 'joined', 'unlisted']);
});

// The rate goes up to the next whole number and stops at 5, so 3.2 gives 4. The other two go down
// to a step, so a count of 7 gives 5 and earnings of 499 give 300. Above 10 and 1000 they give 11
// and 1001.
it.each([
  ['minimumRateAutoHire', [undefined, -1, 0.5, 3, 3.2, 4.5, 9], [0, 0, 1, 3, 4, 5, 5]],
  ['minimumStafferCountAutoHire', [undefined, 0.5, 2, 3, 7, 10, 10.5, 12], [0, 0, 1, 3, 5, 5, 11, 11]],
  ['minimumEarningAutoHire', [undefined, 99, 100, 499, 1000, 1000.5, 5000], [0, 0, 100, 300, 500, 1001, 1001]],
] as const)('%s: %j are chosen as %j', (rule, stored, chosen) => {
  expect(stored.map((value) => chosenRules({ [rule]: value })[rule])).toEqual(chosen);
});

// A missing break and the text 'undefined' both count as no break. '2 Hour' shows that capitals
// don't matter.
it.each([
  ['45 minutes', '06:45 PM'],
  ['2 Hour', '08:00 PM'],
  ['No break', '06:00 PM'],
  ['undefined', '06:00 PM'],
  [undefined, '06:00 PM'],
  ['', ''],
])('a tracker that ends at 6 PM with the break %j clocks out at "%s"', (unpaid, shown) => {
  // Built and formatted in UTC, so the expected hour is the same on a machine in any zone.
  const end = timeAt({ year: 2027, month: 3, day: 5, hour: 18 }, UTC);
  expect(formatTime(calculateClockOut(end, unpaid), 'hh:mm A', UTC)).toBe(shown);
  expect(calculateClockOut(undefined, unpaid)).toBeNull();
});

it.each([
  [{ firstName: 'Ada', lastName: 'Brook', isFullName: true }, 'ADA BROOK'],
  [{ firstName: 'Ada', lastName: 'brook' }, 'ADA B.'],
  [{ firstName: 'Ada', isFullName: true }, 'ADA'],
])('%j is named %s', (worker, line) => {
  expect(nameLine(worker)).toBe(line);
});

// The last two cases fix the order of the checks: verified wins over a pending status, and a
// waiver over a check that wasn't verified.
it.each([
  [{}, 'not verified'],
  [{ rcmpVerification: {} }, 'not verified'],
  [{ rcmpVerification: { verified: false, status: 'pending' } }, 'pending'],
  [{ rcmpVerification: { verified: true, status: 'pending' } }, 'verified'],
  [{ rcmpVerification: { verified: false }, byPassRCMPVerification: true }, 'verified'],
])('the police check of %j is %s', (worker, name) => {
  expect(policeCheckOf(worker).name).toBe(name);
});

it("rates the chosen shift first, then the worker's others in that skill", () => {
  // The cast allows shifts with just the fields that matter here. A null worker stays null as
  // `staffer`, which is how a deleted one looks.
  const shift = (_id: string, skill: string, worker: string | null, state = 'complete') =>
    ({ _id, skill, staffersAndShifts: [{ state, staffer: worker && { _id: worker } }] }) as unknown as Shift;
  const shifts = [
    shift('rejected', 'chef', 'ada', 'rejected'),
    shift('chosen', 'chef', 'ada'),
    shift('other skill', 'host', 'ada'),
    shift('other worker', 'chef', 'ben'),
    shift('deleted worker', 'chef', null),
  ];
  const request = { stafferId: 'ada', rating: 4, skill: 'chef' };
  // 'rejected' comes earlier in the list but after the chosen shift in the request, and its state
  // doesn't keep it out.
  expect(ratingRequest({ ...request, name: 'Ada', jobId: 'chosen' }, shifts)).toEqual({
    ...request,
    jobIds: ['chosen', 'rejected'],
  });
});
