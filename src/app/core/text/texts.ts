/** "1 shift", "3 shifts". */
export function pluralizeText(count: number, word: string, plural = `${word}s`): string {
  return `${count} ${count === 1 ? word : plural}`;
}

export function capitalizeFirstCharacter(text: string): string {
  const trimmed = text.trim();
  return trimmed.charAt(0).toUpperCase() + trimmed.slice(1);
}

export function getKeyByValue(record: Readonly<Record<string, unknown>>, value: unknown): string | undefined {
  return Object.keys(record).find((key) => record[key] === value);
}

export function isStringDefined(text: string | null | undefined): text is string {
  return typeof text === 'string' && text !== '';
}

/** "Ann Lee" for workers who show their whole name, else "Ann L." */
export function getUserName(user: {
  readonly firstName: string;
  readonly lastName?: string;
  readonly isFullName?: boolean;
}): string {
  const lastName = user.lastName?.trim() ?? '';
  const shown = user.isFullName || !lastName ? lastName : `${lastName.charAt(0)}.`;
  return `${user.firstName} ${shown}`.trim();
}

/** Switches for single and for recurring shifts, from the address of the business's request list. */
export function parseNavParams(param: string): [boolean, boolean] | [null, null] {
  return param === 'all' ? [null, null] : [param === 'true', param !== 'true'];
}
