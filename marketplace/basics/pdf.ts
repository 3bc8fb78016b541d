/**
 * Writes a small PDF by hand and reads base64 back into bytes. `pdfOf` wraps the paragraphs, turns
 * each line into a text operator, and joins five objects with the table of offsets by which a
 * reader finds them.
 */
const LINE_LENGTH = 90;

/** The standard fonts know Latin letters only. */
const written = (text: string): string => text.replace(/[^ -~\u00a0-\u00ff]/g, '?').replace(/[\\()]/g, '\\$&');

const wrapped = (text: string): string[] =>
  text.split(' ').reduce<string[]>((lines, word) => {
    const last = lines.at(-1) ?? '';
    // A word longer than the limit stays whole on its own line.
    if (!lines.length || last.length + word.length >= LINE_LENGTH) return [...lines, word];
    return [...lines.slice(0, -1), `${last} ${word}`];
  }, []);

/** A one-page document of plain text, in base64. */
export function pdfOf(title: string, paragraphs: string[]): string {
  const lines = paragraphs.flatMap((text) => ['', ...wrapped(text)]).map((line) => `T* (${written(line)}) Tj`);
  const page = ['BT /F1 18 Tf 56 770 Td', `(${written(title)}) Tj`, '/F1 11 Tf 15 TL', ...lines, 'ET'].join('\n');
  // References such as `5 0 R` mean the place in this list, counted from 1, so the order is fixed.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F1 4 0 R>>>>/Contents 5 0 R>>',
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
  ];
  let file = '%PDF-1.4\n';
  // Offsets must be in bytes. Characters serve because `written` leaves none above U+00FF, which
  // `btoa` needs too.
  const starts = objects.map((object, index) => {
    const start = file.length;
    file += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${starts.join('')}`;
  const end = `trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
  return btoa(file + table + end);
}

/**
 * Empty and malformed text both give undefined.
 */
export function readBase64(text = ''): Uint8Array<ArrayBuffer> | undefined {
  try {
    return text ? Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0)) : undefined;
  } catch {
    return undefined;
  }
}
