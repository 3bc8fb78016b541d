/*
 * Lists the pages of a worker's onboarding, each fetched when it is opened, and says who may open
 * them. Three small objects carry one guard each and are spread into the routes; a route without
 * any of them is open to guests and signed-in users alike. The exported table puts the whole list
 * under one route without a path, which provides the sign-up store. The order of the list isn't
 * enforced here: apart from the opening redirect, the table leads from no step to the next.
 */
import type { Routes } from '@angular/router';
import { authGuard, guestGuard, unapprovedUserGuard } from '@app/session/guards';
import { MENU_AND_BELL } from './route-data';
import { signUpStore } from '@app/onboarding/worker/sign-up-store';

/**
 * Each of these three sets the whole `canActivate` list. Spreading two into one route would not
 * join them: the later one replaces the earlier, and only its guard would run. A route that needs
 * both has to write out the list.
 */
const forGuests = { canActivate: [guestGuard] };
const forSignedIn = { canActivate: [authGuard] };
const forUnapproved = { canActivate: [unapprovedUserGuard] };

/**
 * A bare address goes to 'expertise', and `full` keeps the redirect from catching the longer
 * addresses as well.
 */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'expertise' },
  {
    path: 'expertise',
    // Has no guard, so the redirect above lands on a page that opens whether or not somebody is
    // signed in.
    loadComponent: () => import('@app/onboarding/worker/expertise-page').then((m) => m.ExpertisePage),
  },
  {
    path: 'are-you-ready',
    ...forGuests,
    loadComponent: () => import('@app/onboarding/worker/are-you-ready-page').then((m) => m.AreYouReadyPage),
  },
  {
    path: 'contractor-information',
    ...forGuests,
    loadComponent: () =>
      import('@app/onboarding/worker/account/contractor-information-page').then((m) => m.ContractorInformationPage),
  },
  {
    path: 'address-confirmation',
    ...forUnapproved,
    loadComponent: () =>
      import('@app/onboarding/worker/staffer-address-confirmation-page').then((m) => m.StafferAddressConfirmationPage),
  },
  {
    path: 'staffer-contract',
    // The guard may be spread before or after the page, as here, because the two set different
    // properties.
    loadComponent: () =>
      import('@app/onboarding/credentials/contract/staffer-contract-page').then((m) => m.StafferContractPage),
    ...forUnapproved,
  },
  {
    path: 'skills-and-experience',
    loadComponent: () =>
      import('@app/onboarding/credentials/skills/skills-health-care-page').then((m) => m.SkillsHealthCarePage),
    ...forUnapproved,
  },
  {
    path: 'add-display-picture',
    ...forUnapproved,
    loadComponent: () =>
      import('@app/onboarding/worker/picture/add-display-picture-page').then((m) => m.AddDisplayPicturePage),
  },
  {
    path: 'add-resume',
    ...forUnapproved,
    loadComponent: () => import('@app/onboarding/worker/add-resume-page').then((m) => m.AddResumePage),
  },
  {
    path: 'quiz',
    ...forUnapproved,
    loadComponent: () => import('@app/onboarding/worker/quiz/quiz-page').then((m) => m.QuizPage),
  },
  {
    path: 'add-skills-rate',
    // This page comes from the worker's profile, not from onboarding, so a change to it for
    // signed-up workers may show up in this step too.
    loadComponent: () => import('@app/worker/profile/rates/set-skills-rate-page').then((m) => m.SetSkillsRatePage),
    ...forUnapproved,
  },
  {
    path: 'add-reference',
    loadComponent: () =>
      import('@app/onboarding/credentials/references/add-reference-page').then((m) => m.AddReferencePage),
    ...forUnapproved,
  },
  {
    path: 'background-check',
    loadComponent: () =>
      import('@app/onboarding/credentials/background-check/background-check-page').then((m) => m.BackgroundCheckPage),
    ...forSignedIn,
  },
  {
    path: 'remaining-steps',
    ...forSignedIn,
    data: MENU_AND_BELL,
    // The one page in this table with header data. The others leave both flags undefined, and the
    // parent has no data that they could inherit.
    loadComponent: () =>
      import('@app/onboarding/worker/remaining-steps/remaining-steps-page').then((m) => m.RemainingStepsPage),
  },
  {
    path: 'refferal',
    // The path is spelled this way, and links must spell it the same; a corrected spelling in one
    // place alone would match nothing.
    loadComponent: () => import('@app/worker/profile/referrals/refferal-page').then((m) => m.RefferalPage),
    ...forUnapproved,
  },
  {
    path: 'import-referrals',
    // Asks `authGuard`, where the page above asks `unapprovedUserGuard`, so the two don't
    // necessarily open for the same users.
    loadComponent: () =>
      import('@app/worker/profile/referrals/import-referrals-page').then((m) => m.ImportReferralsPage),
    ...forSignedIn,
  },
  {
    path: 'upload-equipment',
    loadComponent: () => import('@app/worker/profile/upload-equipment-page').then((m) => m.UploadEquipmentPage),
    ...forUnapproved,
  },
  {
    path: 'license-agreement',
    loadComponent: () => import('@app/onboarding/worker/licence/legal-contract-page').then((m) => m.LegalContractPage),
    ...forSignedIn,
  },
  {
    path: 'instruction',
    ...forUnapproved,
    loadComponent: () => import('@app/onboarding/worker/instruction/instruction-page').then((m) => m.InstructionPage),
  },
  {
    path: 'get-ready',
    ...forUnapproved,
    loadComponent: () => import('@app/onboarding/worker/get-ready/get-ready-page').then((m) => m.GetReadyPage),
  },
  {
    path: 'personal-information',
    ...forUnapproved,
    loadComponent: () =>
      import('@app/onboarding/worker/personal-information/personal-information-page').then(
        (m) => m.PersonalInformationPage,
      ),
  },
  {
    path: 'professional-information',
    ...forUnapproved,
    loadComponent: () =>
      import('@app/onboarding/worker/professional-information-page').then((m) => m.ProfessionalInformationPage),
  },
  {
    path: 'contact-support',
    // Without a guard, like 'expertise', so somebody who isn't signed in can open it.
    loadComponent: () => import('@app/onboarding/worker/contact-support-page').then((m) => m.ContactSupportPage),
  },
  {
    path: 'onboarding-dashboard',
    ...forUnapproved,
    loadComponent: () =>
      import('@app/onboarding/worker/dashboard/onboarding-dashboard-page').then((m) => m.OnboardingDashboardPage),
  },
  {
    path: 'certificates',
    loadComponent: () => import('@app/onboarding/credentials/certificates-page').then((m) => m.CertificatesPage),
    ...forUnapproved,
  },
  {
    path: 'vss-attestation',
    loadComponent: () =>
      import('@app/onboarding/credentials/attestation/vss-attestation-page').then((m) => m.VssAttestationPage),
    ...forUnapproved,
  },
];

/**
 * The providers sit above all pages, so the steps share one injector and what was kept in it is
 * still there on the next step. On the single pages, each would get its own.
 */
export const onboardingStafferRoutes: Routes = [{ path: '', providers: signUpStore, children: pages }];
