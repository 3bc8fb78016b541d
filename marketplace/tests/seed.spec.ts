/*
 * Checks the marketplace's seeded data at awkward moments and across one day. Each case creates
 * its own marketplace at a chosen time, signs in seeded accounts and reads lists as a page would.
 * The first test looks for enough variety in shifts, the second at the initials drawn in profile
 * pictures, and the last compares two separate marketplaces started on the same Toronto day.
 */
import { describe, expect, it } from 'vitest';
import type { Shift, ShiftRequestItem, ShiftTracker } from '../../src/app/records/shifts/shift.ts';
import { createMarketplace } from '../marketplace.ts';
import { ok, signIn } from './test-client.ts';
import { me } from './test-scenes.ts';

/**
 * The upcoming shifts come under `jobs`, other lists under `results`.
 */
interface Jobs {
  jobs: Shift[];
}
interface Results<T> {
  results: T[];
}

/** A night, a Saturday, the days the clocks change, New Year. */
const MOMENTS = [
  '2027-01-13T04:58:00Z',
  '2027-05-08T17:00:00Z',
  '2027-03-14T06:59:00Z',
  '2027-11-07T05:30:00Z',
  '2028-01-01T05:01:00Z',
];

describe('the seed', () => {
  it.each(MOMENTS)('has something of each kind at %s', async (moment) => {
    // The moments are in UTC and the edge lies in Toronto's time: 06:59 on 14 March is 1:59 there,
    // a minute before the clocks go forward.
    const now = Date.parse(moment) / 1000;
    const marketplace = createMarketplace({ now: () => now * 1000 });
    const worker = await signIn(marketplace, 'worker');
    const business = await signIn(marketplace, 'business');

    const available = ok(await worker<Results<Shift>>('GET /main/api/v2/jobs/available-shifts')).results;
    expect(available.some(({ shiftStartTime }) => shiftStartTime < now + 86_400)).toBe(true);
    // One row per shift, one column per trait.
    const kinds = available.map(
      ({ isTrainingShift, trainingRequired, disclaimer, isStatPay, subSkills, recurringShift }) => [
        isTrainingShift,
        trainingRequired,
        Boolean(disclaimer),
        isStatPay,
        Boolean(subSkills?.length),
        recurringShift.isTrue,
        Boolean(recurringShift.groupShift),
      ],
    );
    // The first row only supplies the columns; for each, some shift must have the trait. Rows
    // `[true, false]` and `[false, true]` together give `[true, true]`, so no single shift needs
    // them all.
    expect(kinds[0].map((_, kind) => kinds.some((shift) => shift[kind]))).not.toContain(false);

    // Ends in the bare parameter name; the calls below append `=true` or `=false`.
    const path = `GET /main/api/jobs/findUpcomingShiftsForLimitedDays/${worker.id}/Ontario?storeShifts`;
    const upcoming = ok(await worker<Jobs>(`${path}=true`)).jobs;
    // Picks the worker's own entry from each shift, as a shift may list several workers.
    const entries = upcoming.map(({ staffersAndShifts }) =>
      staffersAndShifts.find(({ staffer }) => staffer === worker.id),
    );
    expect(entries.map((entry) => `${entry?.state} ${entry?.isConfirmedShift}`)).toEqual(
      expect.arrayContaining(['accepted true', 'accepted false', 'offer false']),
    );
    expect(ok(await worker<Jobs>(`${path}=false`)).jobs.length).toBeGreaterThan(0);
    expect(ok(await worker<ShiftTracker[]>('GET /main/api/tracker/unconfirmed'))).toHaveLength(2);
    // Starting has to succeed at this very moment, so the first upcoming shift must be one that
    // can be started now.
    ok(await worker('POST /main/api/tracker/start', { jobId: upcoming[0]._id, userId: worker.id, startTime: now }));

    for (const filter of ['isFilled=false', 'isFilled=true', 'ongoing=true', 'recurring=true&isFilled=true']) {
      const call = `GET /main/api/v2/jobs/client-shifts?preset=clientShift&shiftEndTime=gte:${now}&${filter}`;
      // The filter is part of the compared object, so a failure names the one that found nothing.
      expect({ filter, found: ok(await business<Results<ShiftRequestItem>>(call)).results.length }).not.toMatchObject({
        found: 0,
      });
    }
    expect(ok(await business<Shift[]>('GET /main/api/jobs/fetchJobsForCompanyToRateStaffers?skip=0'))).not.toEqual([]);
  });

  it.each([
    ['business', 'CK'],
    ['homecare', 'MD'],
    ['worker', 'SR'],
  ])('draws %s with the initials it is known by', async (name, initials) => {
    const marketplace = createMarketplace({ seed: 'none' });
    const { profileUrl } = await me(await signIn(marketplace, name));
    const picture = await marketplace.fetch(new Request(profileUrl?.url ?? ''));
    expect(await picture.text()).toContain(`>${initials}</text>`);
  });

  it('is the same all day, so that a page left open goes on after a restart', async () => {
    // Builds a new marketplace at every call, so equal results cannot come from shared state. Of
    // the shifts only the sorted ids are compared, the other replies in full.
    const seenAt = async (moment: string) => {
      const marketplace = createMarketplace({ now: () => Date.parse(moment) });
      const worker = await signIn(marketplace, 'worker');
      const business = await signIn(marketplace, 'business');
      const calendar = 'GET /main/api/v2/jobs/client-shifts?preset=calendarShift';
      return {
        shifts: ok(await business<Results<ShiftRequestItem>>(calendar))
          .results.map(({ _id }) => _id)
          .sort(),
        me: ok(await worker('GET /main/api/users/me')),
        invoices: ok(await worker('PATCH /main/api/invoicesNewModel?type=staffer&pageSize=50', {})),
        wallet: ok(await worker('GET /main/api/walletPayments?skip=0&page=50')),
      };
    };
    // In Toronto these are 23:58:41 and 0:00:03 of the same 8 May, though their UTC dates differ.
    expect(await seenAt('2027-05-09T03:58:41Z')).toEqual(await seenAt('2027-05-08T04:00:03Z'));
  });
});
