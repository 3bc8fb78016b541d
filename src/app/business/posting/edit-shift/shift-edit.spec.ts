/*
 * Checks the steps an edit goes through: reading it from a shift, reducing it to the changed
 * fields, merging the tasks and building the shift that the next edit starts from. One group of
 * home-care shifts with two patients serves them all, and each test changes only what it is about.
 */
import { expect, it } from 'vitest';
import type { Shift } from '@app/records/shifts/shift';
import { editOf, lowestRate, patientOf, shiftEditRequest, withEdit, tasksRequest } from './shift-edit';
import { shiftOf } from '@testing/shifts';

/**
 * Two patients, so that it shows whether the second one travels along unchanged.
 */
const patients = ['P-1', 'P-2'].map((id) => ({ id, address: { street: id }, tasks: [{ name: 'Wash' }] }));
const group = shiftOf({
  rate: 23,
  initialRate: 21,
  travelTime: 2,
  recurringShift: { isTrue: true, groupJobId: 'group' },
  homecareShift: { isTrue: true, patients },
  jobs: [{ rate: 21 }],
}) as Shift;

it('sends what was changed and nothing else, and a new address whole', () => {
  const stored = { ...group, companyAddress: { street: '1 Quay', city: 'Toronto' } };
  const edit = editOf(stored);
  // The address is a copy with the same content, so it must count as unchanged though it is
  // another object.
  expect(shiftEditRequest(stored, edit, { ...stored.companyAddress })).toEqual({});
  expect(shiftEditRequest(stored, { ...edit, rate: 30 }, { street: '2 Quay', code: 'M5V' })).toEqual({
    stafferRate: 30,
    rate: 30,
    address: '2 Quay',
    postalCode: 'M5V',
  });
});

it('takes a task off without touching what was ticked meanwhile', () => {
  // Between opening and saving, a worker ticked Wash. The edit removes Feed, and the tick has to
  // survive although the edit knows nothing of it.
  const ticked = { ...patients[0], tasks: [{ name: 'Wash', isCompleted: true }, { name: 'Feed' }] };
  const begun = {
    ...group,
    homecareShift: { isTrue: true, patients: [{ ...patients[0], tasks: [{ name: 'Wash' }, { name: 'Feed' }] }] },
  };
  const now = { ...begun, homecareShift: { isTrue: true, patients: [ticked, patients[1]] } };
  const edit = { ...editOf(begun), tasks: [{ name: 'Wash' }] };
  expect(tasksRequest(begun, edit, now)).toEqual({
    homecareShift: { patients: [{ ...ticked, tasks: [{ name: 'Wash', isCompleted: true }] }, patients[1]] },
  });
});

it('has no tasks where there is no patient', () => {
  // The shift has a task of its own, which must not be shown in place of a patient's.
  const alone = { ...group, homecareShift: { isTrue: true, tasks: [{ name: 'Wash' }], patients: [] } };
  expect([patientOf(alone), editOf(alone).tasks]).toEqual([undefined, []]);
  // The patients were there when the page was opened but are gone by the time of saving, so no
  // tasks are sent.
  expect(tasksRequest(group, { ...editOf(group), tasks: [] }, alone)).toEqual({});
});

it('builds the next edit on what was saved', () => {
  const edit = { rate: 30, vacancies: 4, travelTime: '5', shiftNotes: 'Ring twice', tasks: [] };
  const address = { street: '12 King Street' };
  const saved = withEdit(group, edit, address);
  expect(editOf(saved)).toEqual(edit);
  // The lowest rate was 21, from the group's first job. It becomes 30 only because the saved edit
  // reaches the jobs too.
  expect(lowestRate(saved)).toBe(30);
  expect(saved.companyAddress).toBe(address);
});
