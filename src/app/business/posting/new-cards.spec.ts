/*
 * Checks what a new card takes from the one before it and what starts over. The fixed business and
 * time make every starting value predictable, so a following card can be compared whole with a
 * first one. The break is checked separately, as it also depends on the kind of business.
 */
import { expect, it } from 'vitest';
import { testBusiness, testCard, timeOption } from '@testing/cards';
import { firstCard, nextCard } from './new-cards';

const now = timeOption('03/09/2027 12:00 PM').value;
const main = { street: '7 Care Court', default: true };
const certificateRequired = [{ _id: 'c1', type: 'N95', isRequired: true }];
const ground = {
  user: { ...testBusiness, entityId: { _id: 'e1', name: 'The Copper Kettle', disclaimer: 'Bring an apron' } },
  addresses: [main],
  industries: ['bartender'],
  defaultRates: { bartender: { rate: 20 } },
  certificateRequired,
};

it('starts another card like the last one, with nothing of its rate, dates, extras and patients', () => {
  const willow = { street: '21 Willow Way' };
  // Each of these differs from a fresh card, so anything wrongly carried over would show in the
  // comparison.
  const last = testCard({
    rate: { id: 99, label: '$99.00' },
    isTrainingShift: true,
    individualShifts: true,
    unitNumber: '4B',
    disclaimer: 'Old one',
    addressType: 'new',
    selectedCompanyAddress: willow,
    homecareShift: { isTrue: true, patients: [{ id: 'P-101', address: willow }] },
  });
  const next = nextCard(last, ground, now);
  const fresh = firstCard(ground, now);
  // The sub-skills are the one thing expected from the last card; its address was a patient's and
  // gives way to the default.
  expect(next).toEqual({ ...fresh, selectedSubSkills: last.selectedSubSkills, key: next.key });
  expect(next.key).not.toBe(last.key);
  expect(next).toMatchObject({
    rate: { id: 20 },
    disclaimer: 'Bring an apron',
    singleDayStartTime: timeOption('03/09/2027 07:00 AM'),
    singleDayEndTime: timeOption('03/09/2027 03:00 PM'),
    certificateRestrictions: [{ _id: 'c1', type: 'N95' }],
  });

  // Without patients the address belongs to the job and is kept, as the very same object.
  const elsewhere = nextCard(testCard({ selectedCompanyAddress: willow }), ground, now);
  expect(elsewhere.selectedCompanyAddress).toBe(willow);
});

it('gives a health-care shift the break that its length asks for', () => {
  const settings = { unpaidBreakConfigs: [{ shiftTimeInMinutes: 300, breakTime: '30 minutes' }] };
  // The default times, 7 AM to 3 PM, make 480 minutes. That is beyond the 300 of the setting, so
  // the care business gets its 30 minutes.
  const breakOf = (companyType: string) =>
    firstCard({ ...ground, settings, user: { ...ground.user, companyType } }, now).unpaidBreak;
  expect(['Healthcare', 'Hospitality'].map(breakOf)).toEqual(['30 minutes', '']);
});
