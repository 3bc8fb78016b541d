/*
 * Turns the contract's sections into content for pdfmake. Each run and paragraph becomes a text
 * node with its style names, headings are put between them, and a spacer goes between neighbouring
 * blocks. The result depends only on the contract texts, so no worker's details enter it, and new
 * nodes are built at each call.
 */
import type { Content } from 'pdfmake/interfaces';
import type { Paragraph, Run } from './contract-blocks';
import { CONTRACT_TITLE, contractSections, preamble } from './contract-texts';

/**
 * Copied into each node below, so no two nodes share one style array.
 */
const PARAGRAPH = ['html-div', 'para'];

/**
 * A link is decided first and leaves out any weight. Then only `true` counts as bold: the value
 * 'page' is truthy but fails the strict comparison and falls through to plain text.
 */
function runOf({ text, bold, link }: Run) {
  if (link) {
    return {
      text,
      nodeName: 'A',
      color: 'blue',
      decoration: ['underline' as const],
      link,
      style: ['html-a', ...PARAGRAPH],
    };
  }
  return bold === true
    ? { text, nodeName: 'B', bold, style: ['html-b', ...PARAGRAPH] }
    : { text, style: [...PARAGRAPH] };
}

function paragraphOf(runs: Paragraph) {
  // One run without a weight is given as a bare text; anything else becomes a list of nodes. A
  // lettered item such as "(a) the Fees;" takes the short form, a clause with title and text the
  // long one.
  const isPlain = runs.length === 1 && !runs[0].bold;
  return { text: isPlain ? runs[0].text : runs.map(runOf), nodeName: 'DIV', style: [...PARAGRAPH] };
}

/** The contract as the PDF maker takes it: block for block what the page shows, and the same for everybody. */
export function getStafferContent(): Content[] {
  // Each section adds an empty node, its heading and then its paragraphs. A section without
  // paragraphs still adds the first two.
  const blocks = [
    ...preamble.map(paragraphOf),
    ...contractSections.flatMap(({ heading, paragraphs }) => [
      { text: '', nodeName: 'DIV' },
      { text: heading, nodeName: 'H1', fontSize: 16, bold: true, style: ['html-h1', 'para-heading'] },
      ...paragraphs.map(paragraphOf),
    ]),
  ];
  // Puts a spacer before each block except the first, so 3 blocks become 5 nodes. The empty node
  // before a heading gets one too, which sets sections further apart than paragraphs.
  const spaced = blocks.flatMap((block, index) => (index ? [{ text: ' ', style: [] }, block] : [block]));
  return [{ text: CONTRACT_TITLE, style: 'header' }, '\n\n', ...spaced];
}
