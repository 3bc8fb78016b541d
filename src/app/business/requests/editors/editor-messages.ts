import { markup } from '@app/core/text/markup';
import type { Message } from '@app/ui/page/action-runner';
import type { Question } from '@app/ui/page/questions';

export const updated = (what: string): Message => ({
  heading: 'Success!',
  message: `Shift ${what} has been updated successfully`,
  imgURL: 'assets/images/thumbs-up.png',
});

export const NOT_UPDATED: Message = {
  heading: 'Error',
  message: 'Something went wrong!!, Please try again later',
  imgURL: 'assets/images/profile.png',
};

/** `dates`: the first ones on which the changed recurrence takes place. */
export const recurrenceQuestion = (dates: readonly string[]): Question => ({
  heading: 'Are you sure you want to save these changes?',
  message: markup`The shifts will be on <b>${dates.join('; ')}</b> and so on.<br><br>As you are editing a shift that will start in the next 3 hours <b>you will be charged a penalty equivalent to 3 hours of work.</b>`,
  yes: 'Yes, proceed',
  no: 'Discard',
  imgURL: 'assets/images/notice.png',
});

export const INCOMPLETE: Message = {
  heading: 'Validation Error',
  message: 'Please fill all details',
  btn: 'Dismiss!',
  imgURL: 'assets/images/sorry1.png',
};

/** How an editor hands over its result. It closes once the server has it: until then nothing typed is lost. */
export type SaveResult<Result> = (result: Result, close: () => void) => Promise<unknown>;
