/** Keys of the device store. Installed apps hold values under these texts: they can't change. */
export const StorageKeys = {
  TOKEN: 'token',
  USER: 'user',
  LANGUAGE: 'language',
  EXPERTISE: 'expertise',
  BIO: 'bio',
  APPAREL: 'apparel',
  FAQS: 'faqs',
  SETTING: 'setting',
  HIDE_REFERRAL_BANNER: 'hideReferralBanner',
  SHIFT_IN_PROGRESS: 'shiftInProgress',
  UPCOMING_SHIFTS: 'upcomingShifts',
  FUTURE_UPCOMING_SHIFTS_COUNT: 'futureUpcomingShiftsCount',
  ONBOARDING_STEP: 'onboardingStep',
  SIGNUP_CODE: 'signupCode',
  VOUCHER: 'voucher',
  REFERRAL_CODE: 'refferalCode',
  TEAM_CODE: 'teamCode',
  SOURCE_OF_ROSTLY: 'sourceOfRostly',
  DEVICE_TOKEN: 'deviceToken',
  HAS_COMPLETED_INTRODUCTORY_STEPS: 'hasCompletedIntroductorySteps',
  LOGO: 'rostlyLogo',
  TEXT_LOGO: 'rostlyTextLogo',
  ICON: 'rostlyIcon',
  ORANGE_ICON: 'rostlyIconOrange',
  /** Begins the keys of care notes that the server hasn't got. */
  CARE_NOTE: 'careNote',
  /** Hours clocked but not yet sent when their worker was signed out: user id → shifts. Survives sign-out. */
  UNSENT_WORK: 'unsentWork',
  /** Codes of sign-up links that the server has neither taken nor refused yet: user id → code. Survive sign-out. */
  UNREDEEMED_CODES: 'unredeemedCodes',
} as const;

/** Kept in the web view's own window storage. */
export const FILTER_OUT_CLIENTS = 'filterOutClients';
