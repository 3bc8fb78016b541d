/*
 * Opens the questions in a real browser page through Questions and answers them by role and name,
 * as a user would. The promise of a question is kept aside while the test presses buttons or
 * types, and is awaited last. Answers come in two forms: ask gives a bare word, while askFor gives
 * an object that carries a value along with a yes.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { deleteOfGroup, deleteShift, rateQuestion } from './request-questions';

let questions: Questions;
const press = (name: string) => page.getByRole('button', { name }).click();
const rateField = page.getByRole('spinbutton', { name: 'Rate' });
/** Compared as elements, the two would be walked through with all that hangs on them: seconds for each look. */
const rateHasFocus = () => until(() => expect(document.activeElement === rateField.element()).toBe(true));

beforeEach(() => {
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer' }) });
  questions = TestBed.inject(Questions);
});
// Removes a question that a failed test left open, so that the next test doesn't find its buttons.
afterEach(() => document.querySelector('ion-modal')?.remove());

it('deletes nothing of a group until something is chosen', async () => {
  const choice = questions.askFor(deleteOfGroup('It costs $60.'));
  await expect.element(page.getByText(/It costs/)).toBeVisible();
  await press('Ok');
  // Ok without a choice leaves the question open and shows the sentence given as required.
  await expect.element(page.getByRole('alert')).toHaveTextContent('Please choose the shifts to delete.');
  await page.getByRole('radio', { name: 'Future Shifts' }).click();
  await press('Ok');
  expect(await choice).toEqual({ answer: 'yes', value: 'future' });
});

it('takes only the accepting button for a yes', async () => {
  const yes = questions.ask(deleteShift('It costs $60.'));
  await expect.element(page.getByText(/It costs/)).toBeVisible();
  await press('Yes');
  expect(await yes).toBe('yes');
  await expect.poll(() => document.querySelector('ion-modal')).toBeNull();
  // Without a fee the message is the bare question.
  const closed = questions.ask(deleteShift(''));
  await press('No');
  expect(await closed).toBe('no');
});

it('offers the present rate and gives what was typed', async () => {
  const rate = questions.askFor(rateQuestion(18));
  await press('Update');
  expect(await rate).toEqual({ answer: 'yes', value: '18' });
  await expect.poll(() => document.querySelector('ion-modal')).toBeNull();

  const typed = questions.askFor(rateQuestion(18));
  await rateHasFocus();
  // Typing replaces the offered 18 instead of adding to it, or the answer would not be 19.5.
  await userEvent.keyboard('19.5{Enter}');
  expect(await typed).toEqual({ answer: 'yes', value: '19.5' });
});

it('gives no rate after a no, or when the question is left', async () => {
  const refused = questions.askFor(rateQuestion(18));
  await press('Cancel');
  expect(await refused).toEqual({ answer: 'no' });

  const left = questions.askFor(rateQuestion(18));
  await rateHasFocus();
  // Closing from outside is neither a yes nor a no, so it has an answer of its own.
  await TestBed.inject(PopupService).closeAll();
  expect(await left).toEqual({ answer: 'left' });
});
