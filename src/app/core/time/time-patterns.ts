/** Date patterns of the form "dddd MMMM Do YYYY hh:mm A"; names are English whatever the app's language. */

const MONTHS = 'January February March April May June July August September October November December'.split(' ');
const WEEKDAYS = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ');
const TOKEN = /\[([^\]]*)\]|YYYY|YY|M{1,4}|Do|DD?|d{3,4}|HH?|hh?|mm?|ss?|A|a|./gsu;

/** Writes a date whose UTC fields hold the clock reading to show. */
type Writer = (local: Date) => string;

const two = (value: number): string => String(value).padStart(2, '0');
const hour12 = (local: Date): number => local.getUTCHours() % 12 || 12;

export function ordinal(day: number): string {
  const ending = day % 100 >= 11 && day % 100 <= 13 ? 'th' : (['th', 'st', 'nd', 'rd'][day % 10] ?? 'th');
  return `${day}${ending}`;
}

/** Each token: how it is written, and the library's token that reads it. */
const TOKENS: Readonly<Record<string, readonly [write: Writer, read: string]>> = {
  YYYY: [(local) => String(local.getUTCFullYear()).padStart(4, '0'), 'yyyy'],
  YY: [(local) => two(local.getUTCFullYear() % 100), 'yy'],
  MMMM: [(local) => MONTHS[local.getUTCMonth()], 'LLLL'],
  MMM: [(local) => MONTHS[local.getUTCMonth()].slice(0, 3), 'LLL'],
  MM: [(local) => two(local.getUTCMonth() + 1), 'LL'],
  M: [(local) => String(local.getUTCMonth() + 1), 'L'],
  Do: [(local) => ordinal(local.getUTCDate()), 'd'],
  DD: [(local) => two(local.getUTCDate()), 'dd'],
  D: [(local) => String(local.getUTCDate()), 'd'],
  dddd: [(local) => WEEKDAYS[local.getUTCDay()], 'cccc'],
  ddd: [(local) => WEEKDAYS[local.getUTCDay()].slice(0, 3), 'ccc'],
  HH: [(local) => two(local.getUTCHours()), 'HH'],
  H: [(local) => String(local.getUTCHours()), 'H'],
  hh: [(local) => two(hour12(local)), 'hh'],
  h: [(local) => String(hour12(local)), 'h'],
  mm: [(local) => two(local.getUTCMinutes()), 'mm'],
  m: [(local) => String(local.getUTCMinutes()), 'm'],
  ss: [(local) => two(local.getUTCSeconds()), 'ss'],
  s: [(local) => String(local.getUTCSeconds()), 's'],
  A: [(local) => (local.getUTCHours() < 12 ? 'AM' : 'PM'), 'a'],
  a: [(local) => (local.getUTCHours() < 12 ? 'am' : 'pm'), 'a'],
};

const writers = new Map<string, Writer>();
const readers = new Map<string, string>();

export function timeWriter(pattern: string): Writer {
  let writer = writers.get(pattern);
  if (!writer) {
    const parts = [...pattern.matchAll(TOKEN)].map(([text, literal]) => TOKENS[text]?.[0] ?? literal ?? text);
    writer = (local) => {
      let text = '';
      for (const part of parts) {
        text += typeof part === 'string' ? part : part(local);
      }
      return text;
    };
    writers.set(pattern, writer);
  }
  return writer;
}

/** The pattern in the date library's own tokens. */
export function readingPattern(pattern: string): string {
  let reader = readers.get(pattern);
  if (reader === undefined) {
    reader = [...pattern.matchAll(TOKEN)]
      .map(([text, literal]) => TOKENS[text]?.[1] ?? (literal ?? text).replace(/[a-z]+/giu, "'$&'"))
      .join('');
    readers.set(pattern, reader);
  }
  return reader;
}

/** The text with "3rd" as "3" where the pattern has such a day; null when an ending is wrong or missing. */
export function withoutOrdinals(text: string, pattern: string): string | null {
  if (!pattern.includes('Do')) {
    return text;
  }
  const found = /\b(\d{1,2})(?:st|nd|rd|th)\b/iu.exec(text);
  return found && ordinal(Number(found[1])) === found[0].toLowerCase()
    ? text.slice(0, found.index) + found[1] + text.slice(found.index + found[0].length)
    : null;
}
