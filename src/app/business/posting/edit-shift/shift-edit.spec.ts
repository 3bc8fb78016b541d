import { expect, it } from 'vitest';
import type { Shift } from '@app/records/shifts/shift';
import { editOf, lowestRate, shiftEditRequest, withEdit } from './shift-edit';

const patients = ['P-1', 'P-2'].map((id) => ({ id, address: { street: id }, tasks: [{ name: 'Wash' }] }));
const group = {
  rate: 23,
  initialRate: 21,
  travelTime: 2,
  recurringShift: { isTrue: true, groupJobId: 'group' },
  homecareShift: { isTrue: true, patients },
  jobs: [{ rate: 21 }],
} as Shift;

it('keeps the other patients, the raised rate and the stored allowance of a group', () => {
  const request = shiftEditRequest(group, { ...editOf(group), tasks: [] }, { street: 'P-1' }, true);
  expect(request).toMatchObject({ rate: 23, travelTime: 2, homecareShift: { patients: [{ tasks: [] }, patients[1]] } });
  expect(request).not.toHaveProperty('shiftStartTime');
});

it('builds the next edit on what was saved', () => {
  const edit = { rate: 30, vacancies: 4, travelTime: '5', shiftNotes: 'Ring twice', tasks: [] };
  const address = { street: '12 King Street' };
  const saved = withEdit(group, shiftEditRequest(group, edit, address, true), address);
  expect(editOf(saved)).toEqual(edit);
  expect(lowestRate(saved)).toBe(30);
  expect(saved.companyAddress).toBe(address);
});
