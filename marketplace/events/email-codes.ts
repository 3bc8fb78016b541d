/*
 * Keeps one short-lived code per e-mail address. mailCode stores and sends it, isGoodCode checks
 * it without spending it, and useUpCode removes it once the caller's work has succeeded.
 */
import type { Market } from '../store/market.ts';

const LIFETIME = 15 * 60;

/**
 * Keeps leading zeros: 42 becomes '000042'.
 */
const sixDigits = (): string => String(crypto.getRandomValues(new Uint32Array(1))[0] % 1_000_000).padStart(6, '0');

const keyOf = (email: string) => email.trim().toLowerCase();

/** Mails a code that proves who owns the address. */
export function mailCode(market: Market, email: string): void {
  const code = sixDigits();
  // A newly mailed code replaces the one before it.
  market.accounts.emailCodes.set(keyOf(email), { code, until: market.now() + LIFETIME });
  market.mail({
    to: email.trim(),
    subject: 'Your verification code',
    text: `Your verification code is ${code}. It is good for 15 minutes.`,
    code,
  });
}

export function isGoodCode(market: Market, email: string, code: unknown): boolean {
  const known = market.accounts.emailCodes.get(keyOf(email));
  // Strict comparison: the number 123456 doesn't match the text '123456'.
  return known !== undefined && known.until > market.now() && known.code === code;
}

/** A code works once. */
export function useUpCode(market: Market, email: string): void {
  market.accounts.emailCodes.delete(keyOf(email));
}
