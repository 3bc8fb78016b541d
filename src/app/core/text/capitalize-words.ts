/** " mary-ann  o'NEIL " → "Mary-ann  O'neil" */
export function capitalizeWords(text: string): string {
  return text
    .trim()
    .toLowerCase()
    .replace(/(?<=^|\s)\S/gu, (letter) => letter.toUpperCase());
}
