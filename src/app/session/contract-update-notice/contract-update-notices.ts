/*
 * Builds the title, the short text and the full markup that announce new contract terms. The
 * wording is picked for a worker or a business first; isShiftsBlocked then decides between the
 * general and the blocked title and short text, while the full notice is the same in both cases.
 * The two wording functions know nothing but the date, and what both sides share is put around
 * their texts afterwards.
 */
import { settings } from '@app/core/environment';
import type { ContractUpdateNoticeData } from './contract-update-notice-modal';

export interface Notices {
  title: string;
  shortNotice: string;
  /** Markup. */
  fullNotice: string;
}

/**
 * The paragraphs are joined into one string of markup, so the empty line between them has to be
 * made of tags.
 */
const BREAK = '<br><br>';

/** What a worker or a business is told about the new terms. */
export function contractUpdateNotices({ cutOffDate, noticeType, isShiftsBlocked }: ContractUpdateNoticeData): Notices {
  // With || an empty string falls back too, not just a missing date: the text then reads "on X
  // date". Any other value is inserted unformatted.
  const contractCutoffDate = cutOffDate || 'X';
  const texts = noticeType === 'staffer' ? ofWorker(contractCutoffDate) : ofBusiness(contractCutoffDate);
  return {
    title: isShiftsBlocked ? texts.blockedTitle : 'Important Updates to our platform',
    shortNotice: isShiftsBlocked
      ? texts.blockedNotice
      : `We are streamlining our platform and updating our Rostly Terms and Conditions on ${contractCutoffDate} ` +
        `date. ${texts.review}`,
    fullNotice: `${texts.paragraphs.join(BREAK)} ${mailLink(settings.noticeContactMailbox)}.`,
  };
}

/**
 * This and the two constants below are declared after the function that uses them, which works as
 * long as it isn't called before the module has been evaluated.
 */
const mailLink = (mailbox: string): string => `<a href="mailto:${mailbox}">${mailbox}</a>`;

/**
 * The last paragraph has to stay the one that ends in "contact us at", since the mail link and a
 * full stop are appended straight after it.
 */
const ofWorker = (date: string) => ({
  review: 'As part of the update you will also be asked to review and accept a Professional Conduct addendum.',
  blockedTitle: 'Please accept the new Rostly Terms and Professional Addendum',
  blockedNotice:
    'In order to continue to apply for shifts on Rostly, you must accept the new Rostly Terms and Professional Addendum.',
  paragraphs: [
    'At Rostly, we are always looking for ways to improve our platform and further empower you to choose when and ' +
      'where you work. As part of that process, we are streamlining our platform and updating our Terms and ' +
      'Conditions. You will also be asked to review and accept a Professional Conduct addendum.',
    `The Updated Rostly Terms and Conditions and your Professional Addendum will come into force on ${date} date. ` +
      'From now until then, you will need to review and accept both the Updated Rostly Terms and Conditions and ' +
      'Professional Addendum in order to continue as an active contractor on the Rostly Platform.',
    'We look forward to making the Rostly platform a more efficient and streamlined experience, and creating ' +
      'opportunities for professionals like you. Should you have any questions or feedback please contact us at',
  ],
});

/**
 * Returns the same fields as the worker's wording, so the caller needn't tell them apart. There
 * are two paragraphs here against three there; the join takes any number.
 */
const ofBusiness = (date: string) => ({
  review: 'As part of the update you will also be asked to review and accept a new Client addendum.',
  blockedTitle: 'Please accept the new Rostly Terms and Client Addendum',
  blockedNotice:
    'In order to continue posting shifts on Rostly, you must accept the new Rostly Terms and Client Addendum.',
  paragraphs: [
    `The new Rostly Terms and Conditions and your Client Addendum will come into force on ${date} date. From now ` +
      'until then, you will need to review and accept the updated Rostly Terms and Conditions and Client Addendum in ' +
      'order to continue to post shifts on Rostly. Shifts that you have already scheduled are not impacted by this ' +
      'change.',
    'Should you have any questions or feedback please contact us at',
  ],
});
