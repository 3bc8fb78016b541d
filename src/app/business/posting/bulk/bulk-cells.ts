import { formatTime, parseTime, UTC } from '@app/core/time/time';
import type { Cells, ColumnKey } from './bulk-columns';

/** What the cells of a file may name. */
export interface KnownNames {
  subSkills: readonly string[];
  /** Skills. */
  industries: readonly string[];
  /** What the app calls a skill in its present language. */
  skillName: (skill: string) => string;
  unitNumbers: readonly string[];
  teams: readonly { name: string }[];
}

/** Nothing where the text can't be read, or could mean two things. */
type Reader = (cell: string) => string | undefined;

export const BREAKS = ['0 minutes', '15 minutes', '30 minutes', '45 minutes', '1 hour', '2 hour'];

const two = (number: number | string): string => String(number).padStart(2, '0');
const plain = (text: string): string =>
  text
    .trim()
    .replace(/\s+/gu, ' ')
    .replace(/ ?\/ ?/gu, '/')
    .toLowerCase();

const nameOf =
  (names: readonly string[], shownAs = (name: string) => name): Reader =>
  (cell) =>
    names.find((name) => [name, shownAs(name)].some((spelling) => plain(spelling) === plain(cell)));

/** As spreadsheets write them, and with the month first, as the column's name says. */
const DATES = ['M/D/YYYY', 'M/D/YY', 'YYYY-M-D', 'D-MMM-YYYY', 'D-MMM-YY', 'MMM D YYYY'];

const readDate: Reader = (cell) => {
  const pattern = DATES.find((each) => parseTime(cell, each, UTC) !== null);
  return pattern && formatTime(parseTime(cell, pattern, UTC), 'MM/DD/YYYY', UTC);
};

/** "8:00 AM", "8am", "20:00:00"; "8:00" alone may be morning or evening. */
const readTime: Reader = (cell) => {
  const [, hour, minute = '00', marker] = /^(\d\d?)(?::(\d\d))?(?::00)?\s*(?:([ap])\.?(?:m\.?)?)?$/iu.exec(cell) ?? [];
  if (marker) return `${two(hour)}:${minute} ${marker.toUpperCase()}M`;
  const hours = Number(hour);
  if (!cell.includes(':') || (hours > 0 && hours < 13) || !(hours < 24)) return undefined;
  return `${two(hours % 12 || 12)}:${minute} ${hours ? 'PM' : 'AM'}`;
};

function readMinutes(cell: string): number | undefined {
  if (/^(?:none|no|no break|0|aucun|aucune pause)$/u.test(plain(cell))) return 0;
  const [, count, unit] = /^(\d+) ?(h|m)(?:r|rs|ours?|eures?|ins?|inutes?)?\.?$/u.exec(plain(cell)) ?? [];
  return unit ? Number(count) * (unit === 'h' ? 60 : 1) : undefined;
}

const readBreak: Reader = (cell) => {
  const minutes = readMinutes(cell);
  return BREAKS.find((text) => readMinutes(text) === minutes);
};

/** Whole hours; none is an empty cell. */
const readAllowance: Reader = (cell) => {
  const minutes = readMinutes(cell);
  if (minutes === undefined || minutes % 60) return undefined;
  return minutes ? `${minutes / 60} hour` : '';
};

const readFlag: Reader = (cell) =>
  (/^(?:yes|y|true|oui|vrai)$/iu.test(cell) && 'Yes') ||
  (/^(?:no|n|false|non|faux)$/iu.test(cell) && 'No') ||
  undefined;

/** The cells in the one spelling that is checked and posted; those that can't be read stay as they are. */
export function spelledOut(cells: Cells, known: KnownNames): Cells {
  const readers: Partial<Record<ColumnKey, Reader>> = {
    skill: nameOf(known.industries, known.skillName),
    subSkills: nameOf(known.subSkills),
    unitNumber: nameOf(known.unitNumbers),
    team: nameOf(known.teams.map(({ name }) => name)),
    rate: (cell) => cell.replace(/^\$\s*/u, ''),
    startDate: readDate,
    startTime: readTime,
    endTime: readTime,
    unpaidBreak: readBreak,
    transitAllowance: readAllowance,
    trainingShift: readFlag,
    trainingRequired: readFlag,
    tipIncluded: readFlag,
    certificateRequired: readFlag,
  };
  const read = Object.entries(readers).map(([key, reader]) => {
    const cell = cells[key as ColumnKey];
    return [key, cell && (reader(cell) ?? cell)];
  });
  return { ...cells, ...(Object.fromEntries(read) as Partial<Cells>) };
}
