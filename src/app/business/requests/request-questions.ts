/*
 * Builds the texts and settings of the questions that a business gets before it changes or deletes
 * requests. Apart from meansRate, nothing here opens a question: the caller hands the result to
 * Questions and acts on the answer. Fees arrive as finished sentences, and an empty one means that
 * nothing is said about cost.
 */
import { dollars } from '@app/core/money/money';
import { type Markup, markup } from '@app/core/text/markup';
import type { Question, Questions } from '@app/ui/page/questions';
import type { FieldQuestion } from '@app/ui/popups/field-popup-component';

/**
 * A fee turns the message into markup, for the line breaks and the bold type; without one the
 * plain string is enough.
 */
const withFee = (question: string, fee: string): string | Markup =>
  fee ? markup`${question}<br><br><b>${fee}</b>` : question;

const DELETION = { imgURL: 'assets/images/dustbin.png', isDestructive: true };

/** These three name what it costs (`lateFee`), where it costs anything. */
export const deleteShift = (fee: string): Question => ({
  ...DELETION,
  heading: 'STOP',
  message: withFee('Are you sure you want to delete this shift?', fee),
  no: 'No',
  yes: 'Yes',
});

/**
 * The message is the fee alone, so it is empty where deleting costs nothing. The single choice
 * still has to be picked before Ok is accepted.
 */
export const deleteOfGroup = (fee: string): FieldQuestion => ({
  ...DELETION,
  heading: 'Delete',
  message: fee,
  field: { type: 'choice', choices: [{ label: 'Future Shifts', value: 'future' }] },
  required: 'Please choose the shifts to delete.',
  no: 'Cancel',
  yes: 'Ok',
});

export const changeShifts = (message: Question['message']): Question => ({
  heading: 'Are you sure you want to save these changes?',
  message,
  yes: 'Yes, proceed',
  no: 'Discard',
  imgURL: 'assets/images/notice.png',
});

/** `dates`: the first ones on which the changed recurrence takes place. */
export const changeRecurrence = (dates: readonly string[], fee: string): Question =>
  changeShifts(withFee(`The shifts will be on ${dates.join('; ')} and so on.`, fee));

export const DELETE_TEMPLATE: Question = {
  isDestructive: true,
  heading: 'Are you sure you want to delete recurrence template ?',
  message:
    "Note: It's important to understand that upon successfully deleting a recurrence template, any existing line " +
    'shifts will not be removed. However, the deletion will prevent the recurrence from extending further into the ' +
    'future.',
  no: 'Cancel',
  yes: 'Delete',
};

/**
 * The field works on text: 18 is offered as "18", and what comes back is text too, which the
 * caller has to turn into a number.
 */
export function rateQuestion(offered: number | string): FieldQuestion {
  return {
    heading: 'Edit rate & rebroadcast shift',
    field: { type: 'number', label: 'Rate', value: String(offered) },
    no: 'Cancel',
    yes: 'Update',
  };
}

/** Half as much again is a slip ("215" for 21.5) more often than a raise. */
const FAR_ABOVE = 1.5;

/** Whether the business means a new rate. Only one far above the present is asked about. */
export async function meansRate(questions: Questions, rate: number, present: number, about?: string): Promise<boolean> {
  // With a present rate of 20 the limit is 30: 29.99 passes unasked, while 30 and 215 are asked
  // about.
  if (rate < present * FAR_ABOVE) return true;
  const answer = await questions.ask({
    about,
    heading: `${dollars(rate)} an hour?`,
    message: `The rate is ${dollars(present)} now. Once raised, it can't be lowered again.`,
    yes: `Pay ${dollars(rate)}`,
    no: 'No',
    imgURL: 'assets/images/think.png',
  });
  // Leaving the question counts as a no.
  return answer === 'yes';
}
