/** Ids are 24 hex digits; the first 8 are the time of creation. */
const timePart = (seconds: number): string => Math.floor(seconds).toString(16).padStart(8, '0').slice(-8);

/** FNV-1a. */
export function hash32(text: string, start = 0x811c9dc5): number {
  let hash = start;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return hash >>> 0;
}

const hex8 = (value: number): string => (value >>> 0).toString(16).padStart(8, '0');

/** The same id for the same name, whatever the day: whoever is signed in stays so after a restart. */
export const namedId = (name: string, created: number): string =>
  timePart(created) + hex8(hash32(name)) + hex8(hash32(name, 0x1b873593));

export class IdSource {
  #count = 0;

  next(created: number): string {
    this.#count++;
    return timePart(created) + hex8(hash32(String(this.#count))) + hex8(this.#count);
  }
}

/** Repeatable chance for the seed: the same numbers for the same start (mulberry32). */
export function chance(start: number): () => number {
  let state = start;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
