/*
 * Checks that the printed contract and the on-screen contract carry the same wording in the same
 * order, then runs a table of workers through the two rules that decide whether an agreement is
 * complete and which acceptance follows.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { getStafferContent } from './contract-document';
import { acceptanceOf, isAgreementComplete } from './contract-rules';
import { ContractTextComponent } from './contract-text-component';

it('gives the PDF the page’s text, block for block', async () => {
  const fixture = TestBed.createComponent(ContractTextComponent);
  await fixture.whenStable();
  const shown = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h2, p')].map((block) => block.textContent);
  // Each block's text is either a plain string or a list of runs. Runs are joined without a
  // separator, to match the textContent of one h2 or p.
  const content = getStafferContent() as { text: string | { text: string }[] }[];
  const printed = content
    .slice(2)
    .map(({ text }) => (typeof text === 'string' ? text : text.map((run) => run.text).join('')));
  // The exact count makes any added or dropped block fail here, including the first two and the
  // blank ones, which the text comparison leaves out.
  expect(content).toHaveLength(441);
  expect(printed.filter((text) => text.trim())).toEqual(shown);
});

const contractSignedDates = [{ contract_signed: '2025-01-02T03:04:05-05:00', contractVersion: 2 }];

// Columns: worker fields, proof, policies accepted, expected completeness, expected acceptance.
it.each<[Partial<UserRecord>, string | undefined, boolean, boolean, string]>([
  [{}, 'Canadian Passport', true, true, 'sign-up'],
  [{}, 'Canadian Passport', false, false, 'sign-up'],
  [{}, undefined, true, false, 'sign-up'],
  [{ address: { street: '', province: 'Texas' } }, 'US Passport', false, true, 'sign-up'],
  [{ profile_approved: 1 }, undefined, true, true, 'account'],
  [{ contractSignedDates }, undefined, false, true, 'passing'],
  [{ contractSignedDates, isSignupProcessComplete: true }, undefined, false, true, 'account'],
])('%j with the proof %s and policies %s: complete %s, %s', (fields, proof, policies, isComplete, acceptance) => {
  const worker: UserRecord = { _id: 'w', type: 'staffer', firstName: 'A', lastName: 'B', ...fields };
  expect([isAgreementComplete(worker, proof, policies), acceptanceOf(worker)]).toEqual([isComplete, acceptance]);
});
