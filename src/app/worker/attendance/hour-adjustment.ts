import type { Question } from '@app/ui/page/questions';

/** Stands before every request for other hours than the clock's: the review may cost the worker money. */
export const HOUR_ADJUSTMENT = {
  heading: 'Hour adjustment request',
  message:
    'Please note that you should be logging your hours properly via the app.\n' +
    'Manual adjustments may result in a $20 fee on your invoice.',
  yes: 'Accept',
  no: 'Reject',
  imgURL: 'assets/images/sorry1.png',
} satisfies Question;
