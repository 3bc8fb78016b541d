/**
 * Brings one text, several or none into a new array; a lone empty text gives none.
 */
export type Choice = string | readonly string[] | null | undefined;

export function choiceList(choice: Choice): string[] {
  return typeof choice === 'string' ? [choice].filter(Boolean) : [...(choice ?? [])];
}
