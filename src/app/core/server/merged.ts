type Fields = Record<string, unknown>;

/**
 * What was made here of a saved record, laid over the record as it is saved now: nobody's changes elsewhere are lost.
 * Records are followed field by field, and lists entry by entry where each entry can be told from the others. Of two
 * changes to the same field the one made here counts.
 */
export function merged<T>(wasSaved: T, madeHere: T, isSaved: T): T {
  return merge(wasSaved, madeHere, isSaved) as T;
}

/** The same, but the fields of a group hang together: where one of them was changed here, all are as they are here. */
export function mergedInGroups<T extends object>(wasSaved: T, madeHere: T, isSaved: T, groups: (keyof T)[][]): T {
  const together = groups.flatMap((group) => {
    const isChanged = group.some((field) => !isSame(wasSaved[field], madeHere[field]));
    return group.map((field) => [field, (isChanged ? madeHere : isSaved)[field]]);
  });
  return { ...merged(wasSaved, madeHere, isSaved), ...(Object.fromEntries(together) as Partial<T>) };
}

function merge(before: unknown, here: unknown, now: unknown): unknown {
  // Itself, not one like it: pages would draw the fields of a list's entries anew, under the hands of whoever types.
  if (isSame(before, now)) return here;
  if (isSame(before, here)) return now;
  if (Array.isArray(before) && Array.isArray(here) && Array.isArray(now)) return mergeLists(before, here, now);
  if (!isFields(before) || !isFields(here) || !isFields(now) || isAddress(here)) return here;
  const keys = Object.keys({ ...now, ...here });
  return Object.fromEntries(keys.map((key) => [key, merge(before[key], here[key], now[key])]));
}

/** In the present order; what was added here comes last. */
function mergeLists(before: unknown[], here: unknown[], now: unknown[]): unknown[] {
  const keyOf = keyFor([before, here, now]);
  if (!keyOf) return here;
  const [was, made, is] = [before, here, now].map((list) => new Map(list.map((entry) => [keyOf(entry), entry])));
  const kept = [...is].filter(([key]) => made.has(key) || !was.has(key));
  const added = [...made].filter(([key]) => !was.has(key) && !is.has(key));
  return [
    ...kept.map(([key, entry]) => (made.has(key) ? merge(was.get(key), made.get(key), entry) : entry)),
    ...added.map(([, entry]) => entry),
  ];
}

/** Sites go by their street. */
const KEYS = ['_id', 'id', 'date', 'name', 'street'];

function keyFor(lists: unknown[][]): ((entry: unknown) => unknown) | undefined {
  const tells = (keyOf: (entry: unknown) => unknown) =>
    lists.every((list) => {
      const keys = list.map(keyOf);
      return !keys.includes(undefined) && new Set(keys).size === keys.length;
    });
  const itself = (entry: unknown) => (typeof entry === 'string' ? entry : undefined);
  const fields = KEYS.map((key) => (entry: unknown) => (isFields(entry) ? (entry[key] ?? undefined) : undefined));
  return [itself, ...fields].find(tells);
}

/** One value: a street in Toronto must not get the city of Vancouver. */
function isAddress(fields: Fields): boolean {
  return 'street' in fields || 'place' in fields;
}

export function isSame(one: unknown, other: unknown): boolean {
  if (one instanceof Set && other instanceof Set) {
    return one.size === other.size && [...one].every((entry) => other.has(entry));
  }
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => isSame(entry, other[index]));
  }
  if (!isFields(one) || !isFields(other)) return Object.is(one, other);
  return Object.keys({ ...one, ...other }).every((key) => isSame(one[key], other[key]));
}

function isFields(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
