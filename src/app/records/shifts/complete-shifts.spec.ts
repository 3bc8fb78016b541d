/*
 * Checks which records `completeShifts` fills, what a group hands down to its shifts, and that
 * `asItCame` takes the fillings out again.
 */
import { expect, it } from 'vitest';
import type { Shift } from './shift';
import { asItCame, completeShifts } from './complete-shifts';

it('leaves what only has the times of a shift as it is', () => {
  const line = { job: { shiftStartTime: 1, timeZone: '' } };
  const colleague = { jobId: 's1', shiftStartTime: 1, staffer: { _id: 'w2' } };
  // The copy matters: records are filled in place, so without it both sides would be the same
  // objects and always equal.
  expect(completeShifts(structuredClone([line, colleague]))).toEqual([line, colleague]);
});

it("gives a group's shifts the group's own site, business and patients where they name none", () => {
  const shared = {
    companyAddress: { street: '1 Main St', city: 'Vancouver' },
    entity: { _id: 'e1', name: 'The Inn' },
    homecareShift: { isTrue: true, patientId: 'p1' },
  };
  const other = { companyAddress: { street: '2 Side St' } };
  const group = {
    _id: { groupJobId: 'g1' },
    shiftStartTime: 1,
    ...shared,
    jobs: [
      { _id: 's1', shiftStartTime: 1 },
      { _id: 's2', shiftStartTime: 2, ...other },
    ],
  };
  // 's2' keeps '2 Side St' and takes only business and patients from the group.
  expect(completeShifts(group).jobs).toMatchObject([shared, { ...shared, ...other }]);
});

it('keeps what it has filled in out of a shift that is sent back whole', () => {
  const shift = { _id: 's1', shiftStartTime: 1, entity: { _id: 'e1' }, jobs: [{ _id: 's2', shiftStartTime: 2 }] };
  // Cloning comes before completing, because `asItCame` knows fillings by identity and wouldn't
  // recognise copies.
  const sent = asItCame(completeShifts(structuredClone(shift)) as unknown as Shift);
  expect(sent).toMatchObject({ _id: 's1', entity: { _id: 'e1' } });
  expect(sent).not.toHaveProperty('staffersAndShifts');
});
