/*
 * Renders worker cards in a real browser and checks what a business reads on them. A helper builds
 * the card from a base worker plus changes and returns its text; most checks look for phrases in
 * that text. The attendance part is mounted by itself for the late worker, because its popup has
 * to be opened by a click.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { settings } from '@app/core/environment';
import type { UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/present';
import { MINUTE } from '@app/core/time/time';
import { uiTestProviders } from '@testing/providers';
import { shiftOf } from '@testing/shifts';
import { ShiftAttendanceInfoComponent } from './shift-attendance-info-component';
import { ShiftDetailContainerComponent } from './shift-detail-container-component';
import type { WorkerCardEntry } from './worker-card-entry';

const worker: UserRecord = {
  _id: 'w1',
  type: 'staffer',
  firstName: 'maya',
  lastName: 'Lindqvist',
  phoneNumber: '+14165550101',
  numOfRatedUsers: 4,
  aggregated_rating: 4.5,
  total_earned: 12.5,
  bulletinsAcknowledgment: [],
};
const bulletin = { _id: 'b1', name: 'House rules', type: 'file', requires_bulletin_acknowledgment: true };
/**
 * The first business that the settings allow to see contact details. Cards use it unless a test
 * names another one, so the phone number is expected by default.
 */
const [favoured] = settings.contactVisibleBusinessIds;
const business = (_id: string) =>
  ({ companyType: 'Healthcare', entityId: { _id, name: 'The Copper Kettle', bulletins: [bulletin] } }) as UserRecord;

/**
 * Changes go into the worker's record, while entry sets the fields around it, such as the status.
 * The staffer key comes last in the object, so an entry can't replace the worker.
 */
async function textOf(changes: Partial<UserRecord>, entry: Partial<WorkerCardEntry> = {}, businessId = favoured) {
  const card = TestBed.createComponent(ShiftDetailContainerComponent);
  const staffer = { profileImage: '', isProvinceNY: false, ...entry, staffer: { ...worker, ...changes } };
  card.componentRef.setInput('staffer', staffer);
  card.componentRef.setInput('userData', business(businessId));
  await card.whenStable();
  // Line breaks and indents of the template end up in the text, so runs of white space become one
  // space before phrases are compared.
  return (card.nativeElement as HTMLElement).textContent.replace(/\s+/gu, ' ');
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [...uiTestProviders({ type: 'employer' }), provideHttpClient()] });
});

it('shows each worker with their own facts, and no more than the business may see', async () => {
  // Months count from 0, so this is 5 March. At noon UTC the date is the same throughout the
  // Americas, which keeps the expected 05/03/27 steady.
  const acknowledged = [{ bulletin_id: 'b1', acknowledgment_date: Date.UTC(2027, 2, 5, 12) / 1000 }];
  const applicant = await textOf({ bulletinsAcknowledgment: acknowledged }, { status: 'interested' });
  for (const text of ['4.5 (4)', '$12.50 earned', '+14165550101', 'View Credentials', 'View COVID-19 credential']) {
    expect(applicant).toContain(text);
  }
  expect(applicant).toContain('Acknowledge on 05/03/27');

  // Three ratings are one too few for the score to appear, and e1 stands for a business that may
  // not see contact details.
  const hired = await textOf({ numOfRatedUsers: 3, total_earned: 0 }, {}, 'e1');
  // "View C" is the common beginning of both credential links, so one text rules out both.
  for (const text of ['4.5 (', '+14165550101', 'View C']) expect(hired).not.toContain(text);
  expect(hired).toContain('$0.00 earned');
  expect(hired).toContain('Not acknowledge yet');
});

it('lets a business call whoever is late', async () => {
  const card = TestBed.createComponent(ShiftAttendanceInfoComponent);
  // Six minutes past the start is enough for the help button, as the limit of 15 minutes applies
  // to workers who did clock in.
  card.componentRef.setInput('jobItem', shiftOf({ shiftStartTime: nowInSeconds() - 6 * MINUTE }));
  card.componentRef.setInput('staffer', worker);
  // The pattern fixes just the beginning, because the button's name goes on with the hidden name
  // of the worker.
  await page.getByRole('button', { name: /^Get help/ }).click();
  const number = page.getByRole('link', { name: '+14165550101' });
  await expect.element(number).toHaveAttribute('href', 'tel:+14165550101');
});

// The second case shows that the bypass outweighs a pending check. Text and icon are tested apart
// since their words differ, as with "No" and "not verified".
it.each([
  [{ rcmpVerification: { verified: true } }, 'Yes', 'verified'],
  [{ rcmpVerification: { status: 'pending' }, byPassRCMPVerification: true }, 'Yes', 'verified'],
  [{ rcmpVerification: { status: 'pending' } }, 'Pending', 'pending'],
  [{}, 'No', 'not verified'],
])('says in words where the police check of %o stands', async (changes, word, name) => {
  expect(await textOf(changes)).toContain(`RCMP Verified: ${word}`);
  await expect.element(page.getByRole('img', { name: `RCMP Verified: ${name}` })).toBeVisible();
});
