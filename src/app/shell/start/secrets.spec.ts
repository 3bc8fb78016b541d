/*
 * Two text functions are checked on sample input: `withoutSecrets` on log lines that hold a token,
 * and `chatUseOf` on addresses of the app.
 */
import { expect, it } from 'vitest';
import { withoutSecrets } from './app-error-handler';
import { chatUseOf } from '@app/core/outside/support-chat';

it('keeps what opens an account out of the log', () => {
  const token = 'eyJhbGciOi.eyJfaWQiOi.s1gn-ature';
  const texts = [
    `Http failure response for https://host/#/auth/login?token=abc123&x=1: 401 Unauthorized`,
    `Cannot match /auth/reset-password/abc123`,
    `headers {"Authorization":"Bearer abc123"}`,
    `value ${token} in state`,
  ];
  for (const text of texts) expect(withoutSecrets(text)).not.toMatch(/abc123|eyJ/u);
  // The token goes without its surroundings: the next parameter and the status have to stay
  // readable.
  expect(withoutSecrets(texts[0])).toContain('&x=1: 401 Unauthorized');
});

it.each([
  ['/talent-dashboard/home', 'update'],
  ['/talent-dashboard/notifications?id=7', null],
  ['/auth/login?token=abc123', 'shutdown'],
  ['/auth', 'shutdown'],
  ['/shared/set-password/abc123', 'shutdown'],
])('the chat widget on %s: %s', (address, use) => expect(chatUseOf(address)).toBe(use));
