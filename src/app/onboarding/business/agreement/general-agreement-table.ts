/*
 * Describes the Canadian and the American general agreement as ordered lists of text keys, without
 * any wording except the titles. A reader takes one entry by variant, walks its recitals and
 * clauses, and looks each key up in the texts of the chosen language, so both languages share one
 * structure. The American agreement uses 'ca-' keys wherever it shares a text with the Canadian
 * one, which means that a change to such a text changes both. The key type ties every entry to an
 * existing text.
 */
import type { PartKey } from './general-agreement-en-texts';

/** The order of a general agreement's pieces, for the page and the PDF alike. */
export interface GeneralAgreement {
  /** Of the PDF. */
  title: string;
  /** What stands before and after the company's name in the opening sentence. */
  aroundName: readonly [PartKey, PartKey];
  /**
   * A key like the others, not the heading itself, so it is translated along with the rest.
   */
  recitalsHeading: PartKey;
  /**
   * Shown in this order. The texts begin with their own 'A.', 'B.' and 'C.', so moving a key here
   * does not reletter them.
   */
  recitals: readonly PartKey[];
  /** A list among the paragraphs is indented under the one before it. */
  clauses: readonly { heading: PartKey; paragraphs: readonly (PartKey | readonly PartKey[])[] }[];
}

/**
 * The very same object stands in both agreements below, as clause 10 of the Canadian and clause 9
 * of the American one, so an edit here reaches both. It is a const used while generalAgreements is
 * being built and therefore has to be declared before it.
 */
const LIABILITY: GeneralAgreement['clauses'][number] = {
  heading: 'CA-LIABILITY',
  paragraphs: [
    'ca-lability-para-a',
    'ca-lability-para-b',
    'ca-lability-para-c',
    'ca-lability-para-d',
    'ca-lability-para-e',
  ],
};

/**
 * A clause's number is its position, counted from 1, so inserting or removing one renumbers those
 * after it. In the Canadian list payment is 4, exclusivity 5 and duration 11, and the checkbox
 * text cites these numbers; a shift means changing that text too. The American list has no
 * exclusivity clause, so its duration is number 10. Letters are fixed in the texts, and a list
 * that mixes 'ca-' and 'usa-' keys must keep them in sequence: the American payment clause goes
 * from 'ca-payment-para-f' to 'usa-payment-para-g' and back to 'ca-payment-para-h'.
 */
export const generalAgreements: Record<'canadian' | 'american', GeneralAgreement> = {
  canadian: {
    title: 'Rostly Canada Inc. - General Staffing Agreement ',
    aroundName: ['ca-intro-b', 'ca-intro-c'],
    recitalsHeading: 'ca-where-as',
    recitals: ['ca-where-a', 'ca-where-b', 'ca-where-c'],
    clauses: [
      { heading: 'CA-SERVICES', paragraphs: ['ca-service-para'] },
      {
        heading: 'CA-DUTIES',
        paragraphs: [
          'ROSTLY SHALL',
          'ca-duties-para-a',
          'ca-duties-para-b',
          'ca-duties-para-c',
          'ca-duties-para-d',
          'ca-duties-para-e',
          'ca-duties-para-f',
          'ca-duties-para-g',
          'ca-duties-para-h',
          'ca-duties-para-i',
          'ca-duties-para-j',
          [
            'ca-duties-para-j-1',
            'ca-duties-para-j-2',
            'ca-duties-para-j-3',
            'ca-duties-para-j-4',
            'ca-duties-para-j-5',
          ],
          'ca-duties-para-k',
          ['ca-duties-para-k-1', 'ca-duties-para-k-2', 'ca-duties-para-k-3'],
          'ca-duties-para-l',
        ],
      },
      {
        heading: 'CA-DUTIES-CLIENT',
        paragraphs: [
          'CLIENT SHALL',
          'ca-duties-client-para-a',
          'ca-duties-client-para-b',
          'ca-duties-client-para-c',
          'ca-duties-client-para-d',
          'ca-duties-client-para-e',
          'ca-duties-client-para-f',
          'ca-duties-client-para-g',
          'ca-duties-client-para-h',
          'ca-duties-client-para-i',
        ],
      },
      {
        heading: 'CA-PAYMENT',
        paragraphs: [
          'ca-payment-para-a',
          'ca-payment-para-b',
          ['administrative-para-1', 'administrative-para-2'],
          'ca-payment-para-c',
          'ca-payment-para-d',
          'ca-payment-para-e',
          'ca-payment-para-f',
          'ca-payment-para-g',
          'ca-payment-para-h',
          'ca-payment-para-i',
          'ca-payment-para-j',
          'ca-payment-para-k',
          'ca-payment-para-l',
          'ca-payment-para-m',
          'ca-payment-para-n',
        ],
      },
      { heading: 'CA-EXCLUSIVE', paragraphs: ['ca-exclusive-para'] },
      { heading: 'CA-CONFIDATIONAL', paragraphs: ['ca-conf-para'] },
      { heading: 'CA-RELATIONSHIP', paragraphs: ['ca-relationship-para'] },
      { heading: 'CA-MARKETING', paragraphs: ['ca-marketing-para'] },
      { heading: 'CA-COOPERATION', paragraphs: ['ca-cooperation-para'] },
      LIABILITY,
      {
        heading: 'CA-TERMS-AGREEMENT',
        paragraphs: ['ca-terms-para-1', 'ca-terms-para-2', 'ca-terms-para-3', 'ca-terms-para-4', 'ca-terms-para-5'],
      },
      { heading: 'CA-NOTICE', paragraphs: ['ca-notice-para'] },
      {
        heading: 'CA-MISCELLANEOUS',
        paragraphs: [
          'ca-miscellaneous-para-a',
          'ca-miscellaneous-para-b',
          'ca-miscellaneous-para-c',
          'ca-miscellaneous-para-d',
          'ca-miscellaneous-para-e',
          'ca-miscellaneous-para-f',
          'ca-miscellaneous-para-g',
          'ca-miscellaneous-para-h',
          'ca-miscellaneous-para-i',
        ],
      },
    ],
  },
  american: {
    title: 'Rostly, Inc. - General Staffing Agreement ',
    aroundName: ['ca-intro-b-1', 'usa-intro-b'],
    recitalsHeading: 'usa-where-as',
    recitals: ['usa-where-a', 'usa-where-b', 'usa-where-c'],
    clauses: [
      { heading: 'CA-SERVICES', paragraphs: ['usa-service-para'] },
      {
        heading: 'CA-DUTIES',
        paragraphs: [
          'usa-duties-para-a',
          'usa-duties-para-b',
          'usa-duties-para-c',
          'usa-duties-para-d',
          'usa-duties-para-e',
          'usa-duties-para-f',
        ],
      },
      {
        heading: 'CA-DUTIES-CLIENT',
        paragraphs: [
          'ca-duties-client-para-a',
          'ca-duties-client-para-b',
          'usa-duties-client-para-c',
          'usa-duties-client-para-d',
          'usa-duties-client-para-e',
          'usa-duties-client-para-f',
          'usa-duties-client-para-g',
        ],
      },
      {
        heading: 'CA-PAYMENT',
        paragraphs: [
          'usa-payment-para-a',
          'usa-administrative-para-b',
          ['administrative-usa-para-1', 'administrative-usa-para-2', 'administrative-usa-para-3'],
          'ca-payment-para-c',
          'ca-payment-para-d',
          'ca-payment-para-e',
          'ca-payment-para-f',
          'usa-payment-para-g',
          'ca-payment-para-h',
          'usa-payment-para-i',
          'usa-payment-para-j',
          'usa-payment-para-k',
          'usa-payment-para-l',
        ],
      },
      { heading: 'CA-CONFIDATIONAL', paragraphs: ['ca-conf-para'] },
      { heading: 'CA-RELATIONSHIP', paragraphs: ['usa-relationship-para'] },
      { heading: 'CA-MARKETING', paragraphs: ['usa-marketing-para'] },
      { heading: 'CA-COOPERATION', paragraphs: ['ca-cooperation-para'] },
      LIABILITY,
      { heading: 'CA-TERMS-AGREEMENT', paragraphs: ['usa-terms-para'] },
      { heading: 'CA-NOTICE', paragraphs: ['ca-notice-para'] },
      {
        heading: 'CA-MISCELLANEOUS',
        paragraphs: [
          'ca-miscellaneous-para-a',
          'usa-miscellaneous-para-b',
          'ca-miscellaneous-para-c',
          'usa-miscellaneous-para-d',
          'ca-miscellaneous-para-e',
          'ca-miscellaneous-para-f',
          'ca-miscellaneous-para-g',
          'ca-miscellaneous-para-h',
          'usa-miscellaneous-para-i',
        ],
      },
    ],
  },
};
