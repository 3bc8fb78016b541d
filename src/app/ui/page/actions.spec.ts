/*
 * Tests the action runner, its questions, the saved switch and the popups in a browser page, with
 * modals that are opened and closed as a user would. A run stays pending until its message has
 * been dismissed, so the tests start it without awaiting, deal with the modal, and only then await
 * the result. Server replies are made up as resolved promises or as `HttpErrorResponse` objects,
 * whose status and body decide which message is shown.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { markup } from '@app/core/text/markup';
import { Overlays } from '../popups/overlays';
import { PopupService } from '../popups/popup-service';
import { ActionRunner } from './action-runner';
import { Questions } from './questions';
import { SavedSwitch } from './saved-switch';

const ask = { heading: 'Pay?', message: 'It costs $3', yes: 'Pay', no: 'Not now' };
const button = (name: string) => page.getByRole('button', { name });
/**
 * Angular gives status 0 to a request that got no response. Without a second argument the body is
 * null, so the server has sent no sentence.
 */
const failure = (status: number, error: unknown = null) => new HttpErrorResponse({ status, error });
let actions: ActionRunner;

/**
 * Has to come before awaiting the run: the click on "Dismiss" is what lets the run return.
 */
async function read(text: string | RegExp): Promise<void> {
  await expect.element(page.getByText(text)).toBeVisible();
  await button('Dismiss').click();
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: uiTestProviders({}) });
  // Injected after the configuration, because the first `inject` builds the test module and it
  // can't be configured afterwards.
  actions = TestBed.inject(ActionRunner);
  // Vitest calls a function returned from `beforeEach` once the test is over, which gives
  // `console.error` back.
  return vi.spyOn(console, 'error').mockReturnValue().mockRestore;
});

it.each([
  ['yes', () => button('Pay').click()],
  ['no', () => button('Not now').click()],
  ['left', () => TestBed.inject(PopupService).closeAll()],
  ['left', () => document.querySelector('ion-modal')!.dismiss()],
])('takes a question as answered with "%s" (%#)', async (expected, close) => {
  const send = vi.fn(async () => 'paid');
  const answer = vi.spyOn(TestBed.inject(Questions), 'ask');
  // Awaiting this here would hang, as the question is still open.
  const run = actions.run('pay', { ask, send });
  await expect.element(button('Pay')).toBeVisible();
  await close();
  expect(await run).toBe(expected === 'yes');
  // "no" and "left" both make the run false; only the spied answer tells them apart.
  expect(await answer.mock.results[0].value).toBe(expected);
  expect(send).toHaveBeenCalledTimes(expected === 'yes' ? 1 : 0);
});

describe('an action', () => {
  it('runs once, and stays a success whatever follows it', async () => {
    const send = vi.fn(async () => 'paid');
    // Used for both `after` and `reload`: the runner logs their failures, and the outcome of
    // `send` stands.
    const broken = () => Promise.reject(new Error('no line'));
    const action = { send, after: broken, reload: broken, done: { heading: 'Success', message: 'It is paid' } };
    // Both calls use the same key, and the second comes while the first is running: it sends
    // nothing and gives false.
    const runs = Promise.all([actions.run('pay', action), actions.run('pay', action)]);
    await read('It is paid');
    expect(await runs).toEqual([true, false]);
    expect(send).toHaveBeenCalledOnce();
  });

  it('is told at once, however silent the line has become', async () => {
    // Never settles, so the message can only appear because the runner stops waiting for the
    // follow-up steps after a second.
    const silence = () => new Promise(() => undefined);
    const done = { heading: 'Success', message: 'It is paid' };
    const paid = actions.run('pay', { send: async () => 'paid', after: silence, done });
    await read('It is paid');
    // Takes the other path: `send` fails, and the silent step is the reload that follows a
    // failure.
    const unknown = actions.run('withdraw', { send: vi.fn().mockRejectedValue(failure(0)), reload: silence });
    await read(/may or may not/);
    expect(await Promise.all([paid, unknown])).toEqual([true, false]);
  });

  // The 409 and the first 500 carry a sentence from the server, which wins over `failed`. The bare
  // 404 has none and falls back on it. The others count as unanswered, even the 200, and get the
  // words for an unknown outcome.
  it.each([
    [failure(409, 'Already paid'), 'Already paid'],
    [failure(500, { message: 'The bank is closed' }), 'The bank is closed'],
    [failure(404), 'Could not pay'],
    [failure(0), /may or may not/],
    [failure(200), /may or may not/],
    [failure(500), /may or may not/],
    [failure(500, '<html>Oops</html>'), /may or may not/],
    [failure(504, 'upstream timed out'), /may or may not/],
  ])('tells a refusal from no answer, and fetches the present state after either (%#)', async (error, text) => {
    const reload = vi.fn();
    const run = actions.run('pay', {
      send: vi.fn().mockRejectedValue(error),
      reload,
      failed: { message: markup`Could <b>not</b> pay` },
    });
    await read(text);
    expect(await run).toBe(false);
    // The deed may have gone through, or been refused for a change not yet on show, so either way
    // the present state is fetched.
    expect(reload).toHaveBeenCalledOnce();
  });
});

it('shows a switch moved at once, saves the last of quick moves, and goes back after a failure', async () => {
  // Holds each save open, so that the test decides when and how it is answered.
  const saves: { position: number; done: (reply?: unknown) => void; fail: (error: unknown) => void }[] = [];
  const rate = TestBed.runInInjectionContext(
    () =>
      new SavedSwitch(signal(20), (position) => ({
        send: () => new Promise((done, fail) => saves.push({ position, done, fail })),
      })),
  );
  // 21 is sent first; while it is pending, 23 takes the place of 22, which is never sent.
  const moved = Promise.all([rate.set(21), rate.set(22), rate.set(23)]);
  // Checked before any save has been answered: the switch doesn't wait for the server.
  expect(rate.position()).toBe(23);
  await expect.poll(() => saves.length).toBe(1);
  saves[0].done();
  await expect.poll(() => saves.map(({ position }) => position)).toEqual([21, 23]);
  saves[1].fail(failure(422, 'Too high'));
  // Goes back to 21, the last position that was saved, and not to the 20 it started with.
  await expect.poll(rate.position).toBe(21);
  await read('Too high');
  await moved;
});

// With true the visit ends while the message is still opening, with false once it is visible; both
// must end as "left".
it.each([true, false])('takes a notice down with its page (left while it opens: %s)', async (isEarly) => {
  const visit = new AbortController();
  const closed = TestBed.inject(PopupService).openMessage({
    heading: 'Hours',
    message: 'Verify them',
    btn: 'Ok',
    visit: visit.signal,
  });
  if (!isEarly) await expect.element(page.getByText('Verify them')).toBeVisible();
  visit.abort();
  expect((await closed).role).toBe('left');
});

it('gives the page back to screen readers after two overlays that overlapped', async () => {
  // Injected only to have it created; the instance itself isn't used.
  TestBed.inject(Overlays);
  const outlet = document.body.appendChild(document.createElement('ion-router-outlet'));
  const popups = TestBed.inject(PopupService);
  // Neither message is awaited, so the second opens while the first is still there.
  const shown = ['One', 'Two'].map((heading) => popups.tell(heading, `Message ${heading}`, 'tick'));
  await expect.element(page.getByText('Message Two')).toBeVisible();
  expect(outlet.getAttribute('aria-hidden')).toBe('true');
  for (const modal of document.querySelectorAll('ion-modal')) void modal.dismiss();
  await Promise.all(shown);
  // Polled, since the attribute may go a moment after the messages have closed. It must be gone
  // after both, not just after one.
  await expect.poll(() => outlet.hasAttribute('aria-hidden')).toBe(false);
  // Added to the body by hand, so the test has to take it away itself.
  outlet.remove();
});
