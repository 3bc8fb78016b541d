import { expect, it } from 'vitest';
import type { Shift } from '@app/records/shifts/shift';
import { editOf, shiftEditRequest } from './shift-edit';

it('keeps the other patients, the raised rate and the stored allowance of a group', () => {
  const patients = ['P-1', 'P-2'].map((id) => ({ id, address: { street: id }, tasks: [{ name: 'Wash' }] }));
  const recurringShift = { isTrue: true, groupJobId: 'group' };
  const group = {
    rate: 23,
    initialRate: 21,
    travelTime: 2,
    recurringShift,
    homecareShift: { isTrue: true, patients },
  } as Shift;
  const request = shiftEditRequest(group, { ...editOf(group), tasks: [] }, { street: 'P-1' }, true);
  expect(request).toMatchObject({ rate: 23, travelTime: 2, homecareShift: { patients: [{ tasks: [] }, patients[1]] } });
  expect(request).not.toHaveProperty('shiftStartTime');
});
