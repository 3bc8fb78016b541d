/*
 * Builds the messages for success and failure; fields in `more` replace the defaults of a success.
 */
import type { Message } from '@app/ui/page/action-runner';

export const success = (message: string, more?: Message): Message => ({
  heading: 'Success!',
  message,
  imgURL: 'assets/images/thumbs-up.png',
  ...more,
});

export const sorry = (message: string): Message => ({ heading: 'Sorry!', message });
