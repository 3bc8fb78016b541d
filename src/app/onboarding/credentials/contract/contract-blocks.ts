/**
 * Gives the contract its building blocks: a section holds paragraphs, a paragraph holds runs, and
 * a run is a piece of text with its weight and link. The helpers below build these from plain
 * texts, so the wording can be written once and be read by both the page and the PDF.
 */
export interface Run {
  text: string;
  /** "page": on the screen, but not in the PDF. */
  bold?: true | 'page';
  /**
   * Takes precedence over `bold` in the PDF, where a run with a link is set as a link only.
   */
  link?: string;
}

export type Paragraph = readonly Run[];

export interface ContractSection {
  /** With its number. */
  heading: string;
  /**
   * May be empty, for a heading that stands alone.
   */
  paragraphs: readonly Paragraph[];
}

export const bold = (text: string): Run => ({ text, bold: true });
/**
 * Adds the curly quotation marks itself, so the term is passed without them.
 */
export const named = (term: string): Run => bold(`“${term}”`);
export const link = (address: string): Run => ({ text: address, link: address });

/**
 * Texts and finished runs may be mixed. They are joined without a space, so the callers write the
 * spaces at the edges: `'before ', bold('this')`.
 */
export const paragraph = (...runs: (string | Run)[]): Paragraph =>
  runs.map((run) => (typeof run === 'string' ? { text: run } : run));

/**
 * Starts with a run of one space. "Rate" with "means the hourly amount" gives three runs: a space,
 * the bold “Rate” in quotation marks, and " means the hourly amount". Further runs, such as a
 * link, follow directly.
 */
export const definition = (term: string, meaning: string, ...rest: (string | Run)[]): Paragraph =>
  paragraph(' ', named(term), ` ${meaning}`, ...rest);

/**
 * Adds the full stop after the title and the space before the text, so neither belongs in the
 * arguments. The weight applies to the title alone: 'page' leaves the title plain in the PDF,
 * while the default makes it bold in both.
 */
export const clause = (title: string, text: string, weight: Run['bold'] = true): Paragraph =>
  paragraph({ text: `${title}.`, bold: weight }, ` ${text}`);

/** A plain text is a paragraph of its own. */
export const section = (heading: string, ...paragraphs: (string | Paragraph)[]): ContractSection => ({
  heading,
  paragraphs: paragraphs.map((entry) => (typeof entry === 'string' ? paragraph(entry) : entry)),
});
