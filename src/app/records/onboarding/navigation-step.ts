/** Where a user stopped in the sign-up, as `currentNavStep` keeps it. Stored on user records: values can't change. */
export const NavigationStep = {
  STAFFER_EXPERTISE: 'STAFFER_EXPERTISE',
  CONFIRM_ADDRESS: 'CONFIRM_ADDRESS',
  STAFFER_CONTRACT: 'STAFFER_CONTRACT',
  STAFFER_LICENSE: 'STAFFER_LICENSE',
  STAFFER_SKILLS: 'STAFFER_SKILLS',
  STAFFER_PERSONAL_INFORMATION: 'STAFFER_PERSONAL_INFORMATION',
  STAFFER_PROFESSIONAL_INFORMATION: 'STAFFER_PROFESSIONAL_INFORMATION',
  STAFFER_RESUME_UPLOAD: 'STAFFER_RESUME_UPLOAD',
  STAFFER_SET_SKILLS_RATE: 'STAFFER_SET_SKILLS_RATE',
  STAFFER_QUIZ: 'STAFFER_QUIZ',
  STAFFER_INSTRUCTION: 'STAFFER_INSTRUCTION',
  STAFFER_GETREADY: 'STAFFER_GETREADY',
  STAFFER_PRIVACY_POLICY: 'STAFFER_PRIVACY_POLICY',
  STAFFER_UPLOAD_EQUIPMENT: 'STAFFER_UPLOAD_EQUIPMENT',
  STAFFER_ADD_REFERENCE: 'STAFFER_ADD_REFERENCE',
  STAFFER_CERTIFICATES: 'STAFFER_CERTIFICATES',
  STAFFER_VSS_ATTESTATION: 'STAFFER_VSS_ATTESTATION',
  STAFFER_ADD_BACKGROUND_CHECK: 'STAFFER_ADD_BACKGROUND_CHECK',
  STAFFER_ADD_BACKGROUND_CHECK_CPY: 'STAFFER_ADD_BACKGROUND_CHECK_CPY',
  /** Counts as a finished sign-up. */
  STAFFER_PENDING_STEPS: 'STAFFER_PENDING_STEPS',
  STAFFER_ONBOARDING_DASHBOARD: 'STAFFER_ONBOARDING_DASHBOARD',
  STAFFER_HOME: '/talent-dashboard/home',
  NAVIGATION_NON_AUTHENTICATE_HOME: 'NAVIGATION_NON_AUTHENTICATE_HOME',
  BUSINESS_CONTRACT: 'BUSINESS_CONTRACT',
  DISPLAY_PICTURE_SIGNUP: 'DISPLAY_PICTURE_SIGNUP',
  PAYMENT_AT_SIGNUP: 'PAYMENT_AT_SIGNUP',
} as const;

/**
 * The union is taken from the values, not from the keys. For nearly all steps the two are the same
 * text, but `STAFFER_HOME` has the value '/talent-dashboard/home', so a type made of the keys
 * would refuse what is really stored. It rests on the `as const` above: without that, the values
 * would widen and this type would be plain `string`. It shares its name with the object, so one
 * import brings both.
 */
export type NavigationStep = (typeof NavigationStep)[keyof typeof NavigationStep];

/** As `previousNavStep`: the worker came from the page of remaining steps. */
export const FROM_REMAINING_STEPS = 'nonAuthenticateHome';

/**
 * Used twice: as the page of the expertise step and as the fallback in `routeOfStep`. A worker
 * without a readable step therefore lands on the same page as one who stopped at the first step.
 */
const EXPERTISE_PAGE = '/onboarding-staffer/expertise';

/** The page of each step, by the step's value. `CONFIRM_ADDRESS` stands for the worker's page here. */
export const navigationStepRoutes: Readonly<Partial<Record<string, string>>> = {
  [NavigationStep.STAFFER_EXPERTISE]: EXPERTISE_PAGE,
  [NavigationStep.CONFIRM_ADDRESS]: '/onboarding-staffer/address-confirmation',
  [NavigationStep.STAFFER_CONTRACT]: '/onboarding-staffer/staffer-contract',
  [NavigationStep.STAFFER_LICENSE]: '/onboarding-staffer/license-agreement',
  [NavigationStep.STAFFER_SKILLS]: '/onboarding-staffer/skills-and-experience',
  [NavigationStep.STAFFER_PERSONAL_INFORMATION]: '/onboarding-staffer/personal-information',
  [NavigationStep.STAFFER_PROFESSIONAL_INFORMATION]: '/onboarding-staffer/professional-information',
  [NavigationStep.STAFFER_RESUME_UPLOAD]: '/onboarding-staffer/add-resume',
  [NavigationStep.STAFFER_SET_SKILLS_RATE]: '/onboarding-staffer/add-skills-rate',
  [NavigationStep.STAFFER_QUIZ]: '/onboarding-staffer/quiz',
  [NavigationStep.STAFFER_INSTRUCTION]: '/onboarding-staffer/instruction',
  [NavigationStep.STAFFER_GETREADY]: '/onboarding-staffer/get-ready',
  [NavigationStep.STAFFER_PRIVACY_POLICY]: '/shared/privacy-policy',
  [NavigationStep.STAFFER_UPLOAD_EQUIPMENT]: '/onboarding-staffer/upload-equipment',
  [NavigationStep.STAFFER_ADD_REFERENCE]: '/onboarding-staffer/add-reference',
  [NavigationStep.STAFFER_CERTIFICATES]: '/onboarding-staffer/certificates',
  [NavigationStep.STAFFER_VSS_ATTESTATION]: '/onboarding-staffer/vss-attestation',
  [NavigationStep.STAFFER_ADD_BACKGROUND_CHECK]: '/onboarding-staffer/background-check',
  [NavigationStep.STAFFER_ADD_BACKGROUND_CHECK_CPY]: '/onboarding-staffer/background-check',
  [NavigationStep.STAFFER_ONBOARDING_DASHBOARD]: '/onboarding-staffer/onboarding-dashboard',
  [NavigationStep.STAFFER_PENDING_STEPS]: '/talent-dashboard/home',
  [NavigationStep.STAFFER_HOME]: '/talent-dashboard/home',
  [NavigationStep.NAVIGATION_NON_AUTHENTICATE_HOME]: '/talent-dashboard/home',
  [NavigationStep.BUSINESS_CONTRACT]: '/onboarding-company/business-contract',
  [NavigationStep.DISPLAY_PICTURE_SIGNUP]: '/onboarding-company/add-company-logo',
  [NavigationStep.PAYMENT_AT_SIGNUP]: '/onboarding-company/payment-at-signup',
};

/** What older versions of the app stored. */
const olderWords = new Map<string, NavigationStep>(
  Object.entries({
    'navigation.onBoardingComplete': NavigationStep.STAFFER_PENDING_STEPS,
    'navigation.displayPictureSignup': NavigationStep.DISPLAY_PICTURE_SIGNUP,
    'license-agreement': NavigationStep.STAFFER_LICENSE,
    'skills-and-experience': NavigationStep.STAFFER_SKILLS,
    stafferSignup: NavigationStep.STAFFER_SKILLS,
    quizGuide: NavigationStep.STAFFER_QUIZ,
    instruction: NavigationStep.STAFFER_INSTRUCTION,
    'get-ready': NavigationStep.STAFFER_GETREADY,
    'privacy-policy': NavigationStep.STAFFER_PRIVACY_POLICY,
    'personal-information': NavigationStep.STAFFER_PERSONAL_INFORMATION,
    confirmAddress: NavigationStep.STAFFER_PERSONAL_INFORMATION,
    'professional-information': NavigationStep.STAFFER_PROFESSIONAL_INFORMATION,
    resumeUpload: NavigationStep.STAFFER_PROFESSIONAL_INFORMATION,
    displayPictureSignup: NavigationStep.STAFFER_PROFESSIONAL_INFORMATION,
    stafferContract: NavigationStep.STAFFER_CONTRACT,
    'staffer-contract': NavigationStep.STAFFER_CONTRACT,
    uniformPicture: NavigationStep.STAFFER_UPLOAD_EQUIPMENT,
    certnVerificationForm: NavigationStep.STAFFER_ADD_BACKGROUND_CHECK,
    workHistory: NavigationStep.STAFFER_ADD_REFERENCE,
  }),
);

/**
 * The values that count as current steps. The type is widened to `string` so that `includes` takes
 * whatever text was stored; an array of `NavigationStep` would accept only texts already known to
 * be steps. As with the type, '/talent-dashboard/home' is found here, while the key 'STAFFER_HOME'
 * is not.
 */
const steps: readonly string[] = Object.values(NavigationStep);

/** The step that a stored text means, older words included. */
export function readNavigationStep(stored: string | null | undefined): NavigationStep | undefined {
  // Current values go first and are returned unchanged, which is what makes the cast correct; only
  // other texts are looked up among the older words. Matching is exact, so 'CONFIRM_ADDRESS' stays
  // that step, while the older 'confirmAddress' becomes `STAFFER_PERSONAL_INFORMATION`. Null,
  // undefined and unknown texts give undefined, and callers must handle that.
  return steps.includes(stored ?? '') ? (stored as NavigationStep) : olderWords.get(stored ?? '');
}

/** The page where a worker goes on; the first one when the stored step names none. */
export function routeOfStep(stored: string | null | undefined): string {
  // The stored text is translated before the lookup, because the routes are keyed by current
  // values only: 'resumeUpload' becomes `STAFFER_PROFESSIONAL_INFORMATION` and opens
  // '/onboarding-staffer/professional-information'. The fallback catches texts that name no step,
  // and also a step without a route. The route map is `Partial`, so the compiler won't report a
  // new step that was forgotten there; workers at that step would be sent to the expertise page.
  return navigationStepRoutes[readNavigationStep(stored) ?? ''] ?? EXPERTISE_PAGE;
}
