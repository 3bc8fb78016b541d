/*
 * Hashes passwords and makes and reads the signed tokens that carry a user's id.
 */
import { sign, verify } from 'hono/jwt';

const SECRET = 'local marketplace, never a real server';
const SALT = 'rostly-local';

export async function hashPassword(password: string): Promise<string> {
  const bytes = new TextEncoder().encode(`${SALT}:${password}`);
  const digest = await crypto.subtle.digest('SHA-256', bytes);
  // Padding keeps the zero of a byte such as 0x0a, so the result has 64 digits.
  return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** Signed, not stored: a token outlives a restart. */
export const makeToken = (userId: string): Promise<string> => sign({ sub: userId }, SECRET, 'HS256');

/**
 * A missing header, another scheme and a failed check all give undefined.
 */
export async function readToken(header: string | null): Promise<string | undefined> {
  const token = header?.match(/^Bearer (.+)$/)?.[1];
  if (!token) return undefined;
  try {
    return (await verify(token, SECRET, 'HS256')).sub as string | undefined;
  } catch {
    return undefined;
  }
}
