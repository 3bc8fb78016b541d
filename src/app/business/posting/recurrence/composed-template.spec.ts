/*
 * Checks what becomes of a half-composed template when the business's data changes before it is
 * opened again. The helper openedAgain makes a fresh template at noon on March 9, lays the test's
 * changes over it and passes both through templateNow with one that is fresh the next morning. One
 * test moves the default site to another time zone, the other alters or removes the chosen
 * patient.
 */
import { expect, it } from 'vitest';
import { formatTime } from '@app/core/time/time';
import { testBusiness, timeOption } from '@testing/cards';
import { VANCOUVER } from '@testing/zones';
import type { PostingSetup } from '../posting-setup-service';
import { type ComposedTemplate, type TemplateGround, freshTemplate, templateNow } from './composed-template';

const kettle = { street: '100 Kettle Street', province: 'Ontario', default: true };
const harbour = { street: '7 Harbour Lane', province: 'British_Columbia' };
const patient = { _id: 'p12', id: '12', address: { street: '12 Elm Street', province: 'Ontario' } };
const setup = { industries: ['bartender', 'cook'], teams: [] } as unknown as PostingSetup;
const ground = (changes: object, entity: object = {}): TemplateGround => ({
  user: { ...testBusiness, address: kettle, entityId: { _id: 'e1', name: 'The Copper Kettle', ...entity }, ...changes },
  setup,
  // The preselected '20' is not among the options, so a result of '26' shows that the typed rate
  // was kept.
  ratesOf: () => [[{ id: 26, label: '$26.00' }], true, '20'],
});
const [opened, nextDay] = ['03/09/2027 12:00 PM', '03/10/2027 09:00 AM'].map((text) => timeOption(text).value);

/** What was composed the day before, on a page that is opened again. */
function openedAgain(changes: Partial<ComposedTemplate>, then: TemplateGround): ComposedTemplate {
  const wasFresh = freshTemplate(ground({}), opened);
  return templateNow(wasFresh, { ...wasFresh, ...changes }, freshTemplate(then, nextDay), then);
}

it('follows the default site, with the same readings on its clock', () => {
  const moved = ground({ address: { ...kettle, default: false }, otherAddresses: [{ ...harbour, default: true }] });
  const { recurrence } = freshTemplate(ground({}), opened);
  const typed = { ...recurrence, days: ['Tuesday'], startTime: timeOption('03/09/2027 11:00 AM').value };
  const { site, rate, recurrence: present } = openedAgain({ skill: 'cook', rate: '26', recurrence: typed }, moved);
  expect([site.street, rate, present.days]).toEqual([harbour.street, '26', ['Tuesday']]);
  expect(formatTime(present.startTime, 'MM/DD hh:mm A', VANCOUVER)).toBe('03/09 11:00 AM');
  // Without changes templateNow returns the new fresh template, hence the later start date.
  expect(openedAgain({}, moved).recurrence.startDate).toBe('03/10/2027');
});

it('sends nobody to a patient who is gone', () => {
  const visit = (patients: object[]) =>
    openedAgain({ patient }, ground({}, { homecareClient: { isTrue: true, patients } }));
  const address = { street: '1 New Road' };
  expect(visit([{ ...patient, address }]).patient?.address).toEqual(address);
  // The emptied id makes placeOf fall back to the site, though the patient keeps the old address.
  expect(visit([]).patient).toMatchObject({ id: '', address: { street: '12 Elm Street' } });
});
