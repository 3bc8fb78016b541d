/*
 * Holds the texts and the route shared by the ways of posting, and turns a failed call into a
 * message to show. The refusal of a recurring shift builds on the general one.
 */
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import type { Message } from '@app/ui/page/action-runner';

export const OPEN_REQUESTS = '/company-dashboard/shift-requests/open/all';

/** When the connection breaks, nobody knows whether the server got the shifts. */
export const NO_REPLY =
  'We got no answer from Rostly. Please check your connection, and your open requests before you post again.';

export function postingRefusal(error: unknown, fallback?: string): Message {
  const message = serverErrorText(error, fallback);
  const imgURL = 'assets/images/profile.png';
  // The server's text for a failed payment is a bare code, so it is replaced by words.
  return message === ServerErrorCode.PAYMENT_FAILURE
    ? { heading: 'Payment Failure', message: 'Failed to pre-auth', imgURL }
    : { heading: 'Error', message, imgURL };
}

export function recurrenceRefusal(error: unknown): Message {
  const refusal = postingRefusal(error, 'Something went wrong, Please try again');
  // Only the button and the picture are replaced; a payment failure keeps its own heading.
  return { ...refusal, btn: 'Dismiss!', imgURL: 'assets/images/sorry1.png' };
}
