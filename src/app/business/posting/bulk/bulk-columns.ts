/*
 * Defines the columns of a bulk file and turns a parsed line into a record with one string per
 * column. The types, key list, labels and header checks all derive from allowedColumns, whereas
 * the sample file is written out by hand and has to be kept in step. Both the header check and the
 * reading of lines match headers through columnOf.
 */
import { capitalizeFirstCharacter } from '@app/core/text/texts';

/** The header text of each column of a bulk file, in the order in which missing ones are reported. */
export const allowedColumns = {
  skill: 'skill',
  subSkills: 'sub skills',
  rate: 'rate',
  vacancies: 'vacancies',
  unpaidBreak: 'unpaid break',
  unitNumber: 'unit number',
  startDate: 'start date (MM/DD/YYYY)',
  trainingShift: 'training shift',
  trainingRequired: 'training required',
  disclaimer: 'disclaimer',
  shiftNotes: 'shift notes',
  endTime: 'end time HH:MM a',
  startTime: 'start time HH:MM a',
  team: 'team',
  transitAllowance: 'transit allowance',
  tipIncluded: 'tip included',
  purchaseOrder: 'purchase order',
  certificateRequired: 'credential required',
} as const;

export type ColumnKey = keyof typeof allowedColumns;
export type Cells = Record<ColumnKey, string>;
/** `error`: by the column's label. */
export type ShiftUploadRow = Cells & { error: Partial<Record<string, string>> };

export const COLUMN_KEYS = Object.keys(allowedColumns) as ColumnKey[];
/**
 * Also the key under which validateRows stores a column's fault.
 */
export const labelOf = (key: ColumnKey): string => capitalizeFirstCharacter(allowedColumns[key]);

/**
 * Its columns stand in another order than in allowedColumns, which does no harm because cells are
 * found by header.
 */
export const SAMPLE_CSV = [
  'skill,sub skills,vacancies,unpaid break,rate,unit number,start date (MM/DD/YYYY),start time HH:MM a,end time HH:MM a,disclaimer,shift notes,training shift,training required,team,transit allowance,tip included,purchase order,credential required',
  ...['02/18/2024,02:30 PM,08:30 PM', '02/19/2024,03:30 PM,09:30 PM', '02/20/2024,04:30 PM,10:30 PM'].map(
    (times) =>
      `registered nurse,ICU,1,30 minutes,50,,${times},test disclaimer,Please arrive 15 minutes early for prep work,Yes,No,,1 hour,No,,No`,
  ),
].join('\n');

export function validateColumnNames(headers: readonly string[]): {
  unknownColumns: string[];
  missingColumns: string[];
} {
  // Runs parallel to headers, so an index in one fits the other. A repeated header counts as
  // neither unknown nor missing.
  const found = headers.map(columnOf);
  return {
    unknownColumns: headers.filter((_, index) => !found[index]),
    missingColumns: COLUMN_KEYS.filter((key) => !found.includes(key)).map((key) => allowedColumns[key].toLowerCase()),
  };
}

/** The column that a header names, in whatever letter case. */
export function columnOf(header: string): ColumnKey | undefined {
  return COLUMN_KEYS.find((key) => allowedColumns[key].toLowerCase() === header.trim().toLowerCase());
}

export function cellsOf(line: Readonly<Partial<Record<string, string>>>): Cells {
  // Every column starts as an empty string, so a column the line lacks never reads as undefined.
  const cells = Object.fromEntries(COLUMN_KEYS.map((key) => [key, ''])) as Cells;
  for (const [header, cell = ''] of Object.entries(line)) {
    const key = columnOf(header);
    // Cells under unknown headers are dropped. If two headers name one column, the later cell
    // wins.
    if (key) cells[key] = cell.trim();
  }
  return cells;
}
