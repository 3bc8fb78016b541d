/*
 * Checks how the card form's messages are read, which words of a refused set-up are shown, and
 * which origins count as the form's own.
 */
import { expect, it } from 'vitest';
import { isSameOrigin } from '@app/core/device/form-window';
import { readCardFormMessage, setupFailureText, TRY_LATER } from './card-form-rules';

// The first message has a token too, but expiry is looked at before it. In the fifth the token is
// no string and the error is 0, so there is no outcome.
it.each([
  [{ message: 'SESSION_EXPIRED', token: 'card_1' }, { kind: 'expired' }],
  [{ token: 'card_1' }, { kind: 'card', token: 'card_1' }],
  [
    { error: 1, errorMessage: 'Unreadable' },
    { kind: 'error', text: 'Unreadable' },
  ],
  [
    { error: true, errorMessage: {} },
    { kind: 'error', text: TRY_LATER },
  ],
  [{ token: { id: 1 }, error: 0, message: 'READY' }, undefined],
  ['token', undefined],
  [null, undefined],
])('reads the message %j', (posted, outcome) => {
  expect(readCardFormMessage(posted)).toEqual(outcome);
});

it('shows the words of a refusal only where the server knows the error', () => {
  expect(setupFailureText({ knownError: true, message: 'Declined' })).toBe('Declined');
  for (const body of [{ message: 'stack trace' }, 'Bad gateway', null]) {
    expect(setupFailureText(body)).toMatch(/^Failed to connect your card/);
  }
});

it('takes no other origin for that of the form', () => {
  // The second only begins like the form's origin, the third differs in its scheme, and 'null' is
  // how browsers write an opaque origin.
  const others = ['https://api.example', 'https://api.example.evil.test', 'http://api.example', 'null'];
  expect(others.map((origin) => isSameOrigin(origin, 'https://api.example/form'))).toEqual([true, false, false, false]);
});
