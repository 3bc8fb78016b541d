type Value = string | number | boolean | null | undefined;

/**
 * Path and query of a call. Each value put in is encoded, so that typed or linked text can't turn the call into
 * another one: path`/api/users/username/${name}/${userId}`.
 */
export function path(parts: TemplateStringsArray, ...values: readonly Value[]): string {
  const address = parts.reduce((text, part, index) => text + encodeURIComponent(String(values[index - 1])) + part);
  // Dots alone can't be encoded: every client resolves them as steps between folders.
  if (/\/\.{1,2}(?:\/|$)/u.test(address.split('?', 1)[0])) {
    throw new Error('This value cannot be used here');
  }
  return address;
}

/** A query string of the record's fields in their order; fields without a value are left out. */
export function queryOf(values: Readonly<Record<string, Value>>): string {
  return Object.entries(values)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => path`${key}=${value}`)
    .join('&');
}

/** The promise wrapper turns `false` and 0 into an empty list: these read such replies back. */
export function isYes(reply: unknown): boolean {
  return Array.isArray(reply) ? reply.length > 0 : Boolean(reply);
}

export function countOf(reply: unknown): number {
  return typeof reply === 'number' ? reply : 0;
}
