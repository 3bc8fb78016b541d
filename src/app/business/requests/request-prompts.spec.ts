/*
 * Runs the prompts against the real Ionic alert in the document. A test starts a prompt without
 * awaiting it, presses buttons found by their text, and only then awaits the answer, because the
 * prompt's promise stays pending until the alert has been dismissed.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { RequestPrompts } from './request-prompts';

let prompts: RequestPrompts;
const alert = () => document.querySelector('ion-alert');
const press = (text: string) =>
  until(() => {
    const buttons = [...(alert()?.querySelectorAll<HTMLElement>('button') ?? [])];
    const button = buttons.find(({ textContent }) => textContent?.trim() === text);
    if (!button) throw new Error(`No button "${text}"`);
    button.click();
  });

beforeEach(() => {
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer' }) });
  prompts = TestBed.inject(RequestPrompts);
});
afterEach(() => alert()?.remove());

it('deletes nothing of a group until something is chosen', async () => {
  const choice = prompts.chooseDeletion();
  await press('Ok');
  // Ok without a choice hands the handler nothing, so it returns false and the alert stays open
  // with the hint.
  await until(() => expect(alert()?.textContent).toContain('Please choose'));
  await press('Future Shifts');
  await press('Ok');
  expect(await choice).toBe('future');
});

it('takes only the accepting button for a yes', async () => {
  const yes = prompts.confirmDeletion();
  await press('Yes');
  expect(await yes).toBe(true);
  // The lookup takes the first alert in the document, so the old one has to be gone before the
  // next prompt opens.
  await expect.poll(alert).toBeNull();
  const closed = prompts.confirmDeletion();
  await press('No');
  expect(await closed).toBe(false);
});

it('offers the present rate and gives what was typed', async () => {
  const rate = prompts.askRate(18);
  await press('Update');
  expect(await rate).toBe('18');
  await expect.poll(alert).toBeNull();

  const typed = prompts.askRate('19.5');
  await until(() => expect(document.activeElement).toBe(alert()?.querySelector('input')));
  // Has to bubble: the listener for Enter sits on the alert, not on the input.
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  expect(await typed).toBe('19.5');
});
