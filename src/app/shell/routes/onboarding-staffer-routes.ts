import type { Routes } from '@angular/router';
import { authGuard, guestGuard, unapprovedUserGuard } from '@app/session/guards';
import { MENU_AND_BELL, pendingRoute } from './pending-route';
import { onboardingStafferStore } from '@app/onboarding/worker/onboarding-staffer-store';

const forGuests = { canActivate: [guestGuard] };
const forSignedIn = { canActivate: [authGuard] };
const forUnapproved = { canActivate: [unapprovedUserGuard] };

const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'expertise' },
  pendingRoute('expertise', 'Your field of work'),
  pendingRoute('are-you-ready', 'Are you ready?', {}, forGuests),
  pendingRoute('contractor-information', 'Your account', {}, forGuests),
  pendingRoute('address-confirmation', 'Your address', {}, forUnapproved),
  pendingRoute('staffer-contract', 'Worker agreement', {}, forUnapproved),
  pendingRoute('skills-and-experience', 'Skills and experience', {}, forUnapproved),
  pendingRoute('add-display-picture', 'Your picture', {}, forUnapproved),
  pendingRoute('add-resume', 'Your resume', {}, forUnapproved),
  pendingRoute('quiz', 'Quiz', {}, forUnapproved),
  pendingRoute('add-skills-rate', 'Your rates', {}, forUnapproved),
  pendingRoute('add-reference', 'References', {}, forUnapproved),
  pendingRoute('background-check', 'Background check', {}, forSignedIn),
  pendingRoute('remaining-steps', 'Remaining steps', MENU_AND_BELL, forSignedIn),
  pendingRoute('refferal', 'Referrals', {}, forUnapproved),
  pendingRoute('import-referrals', 'Import contacts', {}, forSignedIn),
  pendingRoute('upload-equipment', 'Apparel/Equipment', {}, forUnapproved),
  pendingRoute('license-agreement', 'Terms of use', {}, forSignedIn),
  pendingRoute('instruction', 'How it works', {}, forUnapproved),
  pendingRoute('get-ready', 'Get ready', {}, forUnapproved),
  pendingRoute('personal-information', 'Personal information', {}, forUnapproved),
  pendingRoute('professional-information', 'Professional information', {}, forUnapproved),
  pendingRoute('contact-support', 'Contact support'),
  pendingRoute('onboarding-dashboard', 'Your profile', {}, forUnapproved),
  pendingRoute('certificates', 'Credentials', {}, forUnapproved),
  pendingRoute('vss-attestation', 'Attestation', {}, forUnapproved),
];

export const onboardingStafferRoutes: Routes = [{ path: '', providers: onboardingStafferStore, children: pages }];
