import type { Message } from '@app/ui/page/action-runner';

const failed = (): Message => ({
  heading: 'Sorry!',
  message: 'Something went wrong',
  imgURL: 'assets/images/sorry1.png',
});

/** The same words whatever went wrong, for both kinds of dispute. */
export const DISPUTE_FAILURE = { failed, unknown: failed };
