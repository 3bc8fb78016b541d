export const TRY_LATER = 'Something went wrong, please try again later';

export type CardFormOutcome = { kind: 'expired' } | { kind: 'card'; token: string } | { kind: 'error'; text: string };

/** What the card entry form posts. Nothing about it is trusted. */
type VisaDirectSetupMessage = Partial<Record<'message' | 'token' | 'error' | 'errorMessage', unknown>>;

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

export function readCardFormMessage(posted: unknown): CardFormOutcome | undefined {
  if (typeof posted !== 'object' || posted === null) return undefined;
  const { message, token, error, errorMessage } = posted as VisaDirectSetupMessage;
  if (message === 'SESSION_EXPIRED') return { kind: 'expired' };
  if (textOf(token)) return { kind: 'card', token: textOf(token) };
  return error ? { kind: 'error', text: textOf(errorMessage).trim() || TRY_LATER } : undefined;
}

/** From the body of a refused set-up: the provider's own words are shown only where the server vouches for them. */
export function setupFailureText(body: unknown): string {
  const { knownError, message } = (body ?? {}) as { knownError?: unknown; message?: unknown };
  return (
    (knownError === true && textOf(message)) ||
    'Failed to connect your card. Please try a different card or try again later'
  );
}
