import { parseUrl } from './parse-url';

const SCHEMES: readonly string[] = ['https:', 'http:', 'mailto:', 'sms:', 'tel:'];

/** The address when it may be opened, else null. Relative addresses need a base. */
export function safeLink(address: string | null | undefined, base?: string): string | null {
  const url = address ? parseUrl(address.trim(), base) : null;
  return url && SCHEMES.includes(url.protocol) ? url.href : null;
}

/** Opens the address outside the app, without giving that page a handle on it. False when it may not be opened. */
export function openSafeLink(address: string | null | undefined, base?: string): boolean {
  const link = safeLink(address, base);
  if (!link) {
    return false;
  }
  window.open(link, /^https?:/u.test(link) ? '_blank' : '_self', 'noopener,noreferrer');
  return true;
}
