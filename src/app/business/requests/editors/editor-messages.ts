import type { Shift } from '@app/records/shifts/shift';
import type { Message } from '@app/ui/page/action-runner';

export const updated = (what: string): Message => ({
  heading: 'Success!',
  message: `Shift ${what} has been updated successfully`,
  imgURL: 'assets/images/thumbs-up.png',
});

export const recurrenceSaved = (message: string): Message => ({
  heading: 'Success',
  message,
  imgURL: 'assets/images/request-sent.png',
});

export const NOT_UPDATED: Message = {
  heading: 'Error',
  message: 'Something went wrong!!, Please try again later',
  imgURL: 'assets/images/profile.png',
};

export const INCOMPLETE: Message = {
  heading: 'Validation Error',
  message: 'Please fill all details',
  btn: 'Dismiss!',
  imgURL: 'assets/images/sorry1.png',
};

/** What somebody chose of a group, as it was, and the fee that the editor named for it. */
export interface ChosenShifts {
  shifts: readonly Shift[];
  fee: string;
}

/** How an editor hands over its result. It closes once the server has it: until then nothing typed is lost. */
export type SaveResult<Result> = (result: Result, close: () => void) => Promise<unknown>;
