/** The lines of a spreadsheet by the names in its first line. A comma always separates: there is no quoting. */
export function parseCsvData(text: string): Record<string, string>[] {
  const [head, ...lines] = text.replaceAll('\r', '').split('\n');
  const names = head.split(',');
  return lines
    .filter((line) => line.trim())
    .map((line) => {
      const cells = line.split(',');
      return Object.fromEntries(names.map((name, index) => [name, cells[index] ?? '']));
    });
}

/** Fails when the file can't be read. */
export async function getCsvContent(file: Blob): Promise<Record<string, string>[]> {
  return parseCsvData(await file.text());
}
