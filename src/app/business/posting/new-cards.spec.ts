import { expect, it } from 'vitest';
import { dayTiming, testBusiness, testCard, timeOption } from '@testing/cards';
import { nextCard } from './new-cards';

const now = timeOption('03/09/2027 12:00 PM').value;
const main = { street: '7 Care Court', default: true };
const required = [{ _id: 'c1', type: 'N95', isRequired: true }];

it('starts another card like the last one, with nothing of its dates, extras and patients', () => {
  const willow = { street: '21 Willow Way' };
  const last = testCard({
    eventType: 'multiple',
    selectedMultipleDates: ['03/10/2027', '03/12/2027'],
    setDifferentTime: true,
    multipleTimingsValues: [dayTiming('03/10/2027 05:00 PM', '03/10/2027 11:00 PM')],
    individualShifts: true,
    certificateRestrictions: [{ _id: 'c1', type: 'N95' }],
    unitNumber: 'Terrace',
    selectedCompanyAddress: willow,
    homecareShift: { isTrue: true, patients: [{ id: 'P-101', address: willow }] },
  });
  const next = nextCard(last, testBusiness, [main], required, now);
  const plain = testCard({
    selectedSingleDate: '03/09/2027',
    selectedMultipleDates: [],
    setDifferentTime: false,
    multipleTimingsValues: undefined,
    noOfVacancy: 1,
    unpaidBreak: '',
    eventName: '',
    certificateRequired: required,
    certificateRestrictions: [],
    unitNumber: 'Terrace',
    selectedCompanyAddress: main,
    singleDayStartTime: undefined,
    singleDayEndTime: undefined,
  });
  expect(next).toEqual({ ...plain, key: next.key });
  expect(next.key).not.toBe(last.key);

  const elsewhere = nextCard(testCard({ selectedCompanyAddress: willow }), testBusiness, [main], [], now);
  expect(elsewhere.selectedCompanyAddress).toBe(willow);
});
