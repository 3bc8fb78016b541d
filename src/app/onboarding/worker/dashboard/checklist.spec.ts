/*
 * Checks the dashboard's checklist from both ends. Most cases pass finished steps and requirements
 * straight to checklist() and look at markers, progress and whether the worker may submit. The
 * last one runs RequirementsService with stubbed services, to see which skills lead to a demand
 * for apparel.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { SkillsService } from '@app/core/skills/skills-service';
import type { ApparelItem, UserRecord } from '@app/records/users/user-record';
import { CertificateService } from '@app/shifts/credentials/certificate-service';
import { RequirementStatus } from '@app/shifts/credentials/requirement-status';
import { uiTestProviders } from '@testing/providers';
import { OnboardingCertificates } from '../onboarding-certificates';
import { type FinishedSteps, type Requirements, checklist } from './checklist';
import { RequirementsService } from './requirements-service';

const { notuploaded, missing, fail, pending, pass, block } = RequirementStatus;

/**
 * The quiz is never locked here, so an unfinished one shows an arrow and not a cross.
 */
const steps = (isDone: boolean): FinishedSteps => ({
  personal: isDone,
  contract: isDone,
  professional: isDone,
  skills: isDone,
  references: isDone,
  backgroundCheck: isDone,
  quiz: isDone,
  quizIsLocked: false,
});
/**
 * As no apparel is needed, that step counts as met once the skills are done, which leaves the
 * credentials alone to move the results. The two certificate numbers appear as "1/23".
 */
const nurse: Requirements = {
  credentials: notuploaded,
  needsCredentials: true,
  passedCertificates: 1,
  totalCertificates: 23,
  apparel: notuploaded,
  needsApparel: false,
};
const stepOf = (list: ReturnType<typeof checklist>, page: string) =>
  list.groups.flatMap((group) => group.steps).find((step) => step.page === page);

// With the skills done, these two statuses would show as "Missing" and "Reupload". Collecting the
// markers in a set proves that not one step differs from the arrow.
it('starts at nothing, and judges neither credentials nor apparel before the skills', () => {
  const list = checklist(steps(false), { ...nurse, credentials: block, apparel: fail });
  expect(list).toMatchObject({ stepsCompleted: 0, canSubmit: false });
  expect(new Set(list.groups.flatMap((group) => group.steps.map(({ marker }) => marker)))).toEqual(new Set(['arrow']));
});

// Ninths are the seven steps of the record, the apparel and the credentials. Pending credentials
// already count as the ninth and hide the count, but only passed ones make the list complete.
// Missing or failed ones still allow a submission, whereas blocked ones prevent it.
it.each([
  [block, 'Missing', '1/23', 8, false, false],
  [missing, 'Missing', '1/23', 8, true, false],
  [fail, 'Reupload', '1/23', 8, true, false],
  [pending, 'clock', undefined, 9, true, false],
  [pass, 'tick', undefined, 9, true, true],
])(
  'with all else done, credentials of status %i show %s',
  (credentials, marker, count, ninths, canSubmit, isComplete) => {
    const list = checklist(steps(true), { ...nurse, credentials });
    expect(stepOf(list, 'certificates')).toMatchObject({ marker, count });
    expect(list).toMatchObject({ stepsCompleted: ninths / 9, canSubmit, isComplete });
  },
);

// The credentials are still not uploaded here, yet they count as met because none are needed: 9 of
// 9 gives exactly 1.
it('is complete without the credentials that nobody asks for', () => {
  const list = checklist(steps(true), { ...nurse, needsCredentials: false });
  expect(stepOf(list, 'certificates')).toMatchObject({ isOptional: true, count: undefined });
  expect(list).toMatchObject({ stepsCompleted: 1, canSubmit: true, isComplete: true });
});

// Unlike the credentials, apparel that is missing or failed stops a submission, while a pending
// review is enough to let it through.
it.each([
  [notuploaded, false],
  [missing, false],
  [fail, false],
  [pending, true],
  [pass, true],
])('lets a cook whose apparel has the status %i submit: %s', (apparel, canSubmit) => {
  const list = checklist(steps(true), { ...nurse, needsCredentials: false, needsApparel: true, apparel });
  expect(list.canSubmit).toBe(canSubmit);
  expect(stepOf(list, 'upload-equipment')?.isOptional).toBe(false);
});

it.each([
  ['cook', true],
  ['concierge', false],
])('asks a %s for apparel: %s', async (name, needsApparel) => {
  // Both workers count as hospitality here, so the difference can't come from this filter.
  const filters = {
    fetchSkillsWithRequiredCertificates: () => Promise.resolve([]),
    doesUserHasHCSkills: () => Promise.resolve(false),
    doesUserHasHospitalitySkills: () => Promise.resolve(true),
  };
  // The concierge has no house or general flag and so belongs to no apparel group, even though the
  // record below holds shoes.
  const catalogue = [{ name: 'cook', isBOH: true }, { name: 'concierge' }];
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({}),
      { provide: OnboardingCertificates, useValue: { fetch: () => Promise.resolve({}) } },
      { provide: CertificateService, useValue: { checkCertificateStatus: () => Promise.resolve(notuploaded) } },
      { provide: SkillsService, useValue: { getListOfAllSkills: () => Promise.resolve(catalogue) } },
      { provide: SkillFilterationService, useValue: filters },
    ],
  });
  const shoes: ApparelItem = { name: 'Shoes', required: true, status: 'not uploaded' };
  // Only the fields that the service reads are filled in, hence the cast.
  const worker = { _id: 'u1', skills: [{ name, has: true }], uniformPictureBOH: { non_slip_shoes: shoes } };
  const asked = await TestBed.inject(RequirementsService).of(worker as unknown as UserRecord);
  expect(asked.needsApparel).toBe(needsApparel);
});
