/**
 * Turns filter switches into query text that starts with "&", ready to be appended. For the
 * calendar, `ongoing` overrides the rest; otherwise recurring, regular and completed each add a
 * parameter of their own when false, while open, partial and filled are looked up together in a
 * table.
 */
export interface CalendarShiftFilter {
  readonly ongoing?: boolean;
  readonly recurring?: boolean;
  readonly regular?: boolean;
  readonly open?: boolean;
  readonly partial?: boolean;
  readonly filled?: boolean;
  readonly completed?: boolean;
}

/** Each flag that is false asks the server for that kind alone: `{ regular: false }` gives only single shifts. */
export function applyShiftFilters(flags: Readonly<Record<string, boolean | undefined>>): string {
  return Object.keys(flags)
    .filter((key) => flags[key] === false)
    .map((key) => `&${encodeURIComponent(key)}=true`)
    .join('');
}

/** By `open`, `partial` and `filled`. */
const FILLED_STATES = new Map<string, string>(
  Object.entries({
    'true false true': '&partial=-1',
    'true true false': '&isFilled=false',
    'true false false': '&isFilled=false&partial=0',
    'false true false': '&isFilled=false&partial=1',
    'false true true': '&partial=1',
    'false false true': '&isFilled=true',
  }),
);

/** Undefined when nothing is filtered out. */
export function applyCalendarFilters(flags: CalendarShiftFilter): string | undefined {
  const { ongoing, recurring, regular, open, partial, filled, completed } = flags;
  if (ongoing) {
    return '&ongoing=true';
  }
  // A missing switch is not one that is on: `{}` gets past this test and yields an empty string,
  // not undefined.
  if ([recurring, regular, open, partial, filled, completed].every((flag) => flag === true)) {
    return undefined;
  }
  const kinds = Object.entries({ recurring, regular, completed })
    .filter(([, flag]) => flag === false)
    .map(([key]) => `&${key}=false`);
  // Here undefined counts as off. All three on, or all three off, have no entry in the table and
  // add nothing.
  const state = [open, partial, filled].map(Boolean).join(' ');
  return kinds.join('') + (FILLED_STATES.get(state) ?? '');
}
