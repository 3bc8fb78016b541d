/*
 * Lays out the body of the privacy statement as data: which topics there are, in what order, and
 * which paragraphs and lists belong to each. It holds keys only; `PrivacyStatementComponent` loops
 * over it and fetches the wording for each key from `privacyParts`. The import is of a type, so
 * this table is checked against the texts at compile time without loading them itself.
 */
import type { PrivacyKey } from './privacy-texts';

/**
 * Describes one topic in the order in which it is printed: title, paragraphs, list, then the
 * paragraphs below. The list and what follows it are inside the section that appears only if
 * `paragraphs` has an entry, so a topic with a list needs at least one paragraph as well.
 */
interface Topic {
  /**
   * Used twice, as a line in the contents and as the heading of the section, and also as the key
   * by which Angular tracks the topic. It must differ from every other title.
   */
  title: PrivacyKey;
  /** A topic without any stands in the contents only. */
  paragraphs: readonly PrivacyKey[];
  /**
   * One level of nesting is all that the template prints. An item without `nested` is a plain
   * line.
   */
  list?: readonly { key: PrivacyKey; nested?: readonly PrivacyKey[] }[];
  /**
   * Underlines the list's own items, not the nested ones. In `consent-para-2c` the three items are
   * underlined, while the four, three and one entries below them are not.
   */
  isUnderlined?: boolean;
  /** Paragraphs below the list. */
  after?: readonly PrivacyKey[];
}

/**
 * The order here is the order on the page, both in the contents and in the sections. Of the
 * thirteen topics, twelve get a section; `consent-para-2l` has no paragraphs and so appears in the
 * contents alone. `consent-para-2m` has to stay last: its paragraph ends in a colon, and the
 * postal address and mailbox that complete it are printed by the component straight after the
 * loop. In `consent-para-2d` the nine list items form one sentence that its single paragraph
 * begins, and the two `after` paragraphs follow the list.
 */
export const privacyTopics: readonly Topic[] = [
  {
    title: 'consent-para-2a',
    paragraphs: ['consent-para-2a-detail-1', 'consent-para-2a-detail-2', 'consent-para-2a-detail-3'],
  },
  {
    title: 'consent-para-2b',
    paragraphs: [
      'consent-para-2b-detail-1',
      'consent-para-2b-detail-2',
      'consent-para-2b-detail-3',
      'consent-para-2b-detail-4',
    ],
  },
  {
    title: 'consent-para-2c',
    paragraphs: ['consent-para-2c-detail-1'],
    list: [
      {
        key: 'consent-para-2c-detail-2',
        nested: [
          'consent-para-2c-detail-2-1a',
          'consent-para-2c-detail-2-1b',
          'consent-para-2c-detail-2-1c',
          'consent-para-2c-detail-2-1d',
        ],
      },
      {
        key: 'consent-para-2c-detail-3',
        nested: ['consent-para-2c-detail-3-1a', 'consent-para-2c-detail-3-1b', 'consent-para-2c-detail-3-1c'],
      },
      { key: 'consent-para-2c-detail-4', nested: ['consent-para-2c-detail-4-1a'] },
    ],
    isUnderlined: true,
  },
  {
    title: 'consent-para-2d',
    paragraphs: ['consent-para-2d-detail-1'],
    list: [
      {
        key: 'consent-para-2d-detail-2',
        nested: [
          'consent-para-2d-detail-2-1a',
          'consent-para-2d-detail-2-1b',
          'consent-para-2d-detail-2-1c',
          'consent-para-2d-detail-2-1d',
        ],
      },
      { key: 'consent-para-2d-detail-3' },
      { key: 'consent-para-2d-detail-4' },
      { key: 'consent-para-2d-detail-5' },
      { key: 'consent-para-2d-detail-6' },
      { key: 'consent-para-2d-detail-7' },
      { key: 'consent-para-2d-detail-8' },
      { key: 'consent-para-2d-detail-9' },
      { key: 'consent-para-2d-detail-10' },
    ],
    after: ['consent-para-2d-detail-11', 'consent-para-2d-detail-12'],
  },
  {
    title: 'consent-para-2e',
    paragraphs: [
      'consent-para-2e-detail-1',
      'consent-para-2e-detail-2',
      'consent-para-2e-detail-3',
      'consent-para-2e-detail-4',
    ],
  },
  { title: 'consent-para-2f', paragraphs: ['consent-para-2f-detail-1', 'consent-para-2f-detail-2'] },
  { title: 'consent-para-2g', paragraphs: ['consent-para-2g-detail-1'] },
  { title: 'consent-para-2h', paragraphs: ['consent-para-2h-detail-1', 'consent-para-2h-detail-2'] },
  {
    title: 'consent-para-2i',
    paragraphs: ['consent-para-2i-detail-1', 'consent-para-2i-detail-2', 'consent-para-2i-detail-3'],
  },
  { title: 'consent-para-2j', paragraphs: ['consent-para-2j-detail-1'] },
  { title: 'consent-para-2k', paragraphs: ['consent-para-2k-detail-1'] },
  { title: 'consent-para-2l', paragraphs: [] },
  { title: 'consent-para-2m', paragraphs: ['consent-para-2m-detail-1'] },
];
