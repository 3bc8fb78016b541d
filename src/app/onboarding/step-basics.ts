import type { UserRecord } from '@app/records/users/user-record';
import type { Message } from '@app/ui/page/action-runner';

export const ONBOARDING_DASHBOARD = '/onboarding-staffer/onboarding-dashboard';

/** "Back" of a step that is also opened after the sign-up. */
export function backPathOf(worker: UserRecord | null): string {
  return worker?.isSignupProcessComplete ? '/talent-dashboard/home' : ONBOARDING_DASHBOARD;
}

/** An action's `failed` on a step page; the server's own sentence takes the message's place. */
export const STEP_FAILED: Message = { heading: 'Error', message: 'Something went wrong. Please try again' };

/** Id of the modal that takes the code from the e-mail. */
export const CODE_POPUP = 'sign-up-code';
