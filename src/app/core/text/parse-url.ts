/** Null for what is no address. Relative ones need a base. The browser's own `URL.parse` is missing up to iOS 17. */
export function parseUrl(address: string, base?: string): URL | null {
  try {
    return new URL(address, base);
  } catch {
    return null;
  }
}
