/*
 * Checks the message modal from its rendered text to what its buttons set off. Each test calls
 * open(), which builds the modal for an employer with navigation and window.open replaced by
 * spies, then presses buttons by their label and compares the recorded calls. The tests vary one
 * complete set of options, because an incomplete one would switch the modal to its default text.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { afterEach, expect, it, vi } from 'vitest';
import type { ModalOptions } from './modal-options';
import { SuccessPopupComponent } from './success-popup-component';
import { inModal } from '@testing/in-modal';
import { uiTestProviders } from '@testing/providers';
import { markup } from '@app/core/text/markup';

afterEach(() => vi.restoreAllMocks());

/**
 * Neither spy lets anything through: the route stays where it is and no window opens, so only the
 * calls count.
 */
async function open(data: ModalOptions) {
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer' }) });
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const openWindow = vi.spyOn(window, 'open').mockReturnValue(null);
  const fixture = TestBed.createComponent(SuccessPopupComponent);
  fixture.componentRef.setInput('data', data);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const dismiss = inModal<string>(page);
  // Finds the button by its trimmed label; a label that is not on the page makes the test fail
  // here.
  const press = (text: string) =>
    [...page.querySelectorAll('ion-button')].find((each) => each.textContent?.trim() === text)!.click();
  return { page, press, dismiss, navigate, openWindow };
}

/**
 * Heading, message and button text are all filled. The message carries a line break, a harmless
 * tag and a script attribute, one for each step of its treatment.
 */
const full: ModalOptions = {
  heading: 'Sorry',
  message: markup`One\nTwo <b onclick="go()">x</b>`,
  btn: 'Fine',
  rejectBtnText: 'No',
};

it('shows the message with its paragraphs and without scripts', async () => {
  const { page, press, dismiss, navigate } = await open(full);
  // The one line break becomes two `<br>`, the `<b>` stays and its `onclick` is gone.
  expect(page.querySelector('.message')?.innerHTML).toBe('One<br><br>Two <b>x</b>');
  press('No');
  expect([dismiss.mock.calls[0], navigate.mock.calls]).toEqual([['reject'], []]);
});

/**
 * Has a lone "<", an entity, quotes and tags, each of which would be lost or changed if the text
 * were read as HTML: "&amp;" must still be five characters on the page.
 */
const disclaimer = 'Lift only loads <your own weight. Nuts &amp; "<b>bolts</b>"';
it.each([
  ['by itself', disclaimer],
  ['within markup', markup`<i title="${disclaimer}">${markup`${disclaimer}`}</i>`],
])('shows plain text letter by letter, %s', async (_where, message) => {
  const { page } = await open({ ...full, message });
  expect(page.querySelector('.message')?.textContent).toBe(disclaimer);
});

// An empty message replaces heading, button text and image together, whereas the list and the
// reject button are taken from the data as given.
it('falls back to the plain success text, keeping list and second button', async () => {
  const { page } = await open({ ...full, message: '', imgURL: 'x.png', list: ['a'] });
  expect(page.querySelector('h2')?.textContent).toBe('Success');
  expect([page.querySelector('img'), page.querySelector('li')?.textContent]).toEqual([null, 'a']);
  expect([...page.querySelectorAll('ion-button')].map((each) => each.textContent?.trim())).toEqual(['No', 'OK']);
});

it('opens the route with either button, an outside link only when accepted and safe', async () => {
  const route = await open({ ...full, navigateRoute: '/help', externalNavigationUrl: 'https://call.example/' });
  route.press('No');
  // Only once it has closed.
  expect(route.navigate).not.toHaveBeenCalled();
  // Navigation follows an awaited close, so it comes some time after the press and has to be
  // polled for.
  await expect.poll(() => route.navigate.mock.calls.length).toBe(1);
  expect([route.navigate.mock.calls[0][0], route.openWindow.mock.calls]).toEqual(['/help', []]);

  for (const [button, opened] of [
    ['No', []],
    ['Fine', ['https://call.example/']],
  ] as const) {
    // open() configures the testing module anew, which Angular refuses once the module has been
    // used.
    TestBed.resetTestingModule();
    const link = await open({ ...full, externalNavigationUrl: 'https://call.example/' });
    link.press(button);
    // The second press must have no effect: "Fine" still opens the link once.
    link.press(button);
    expect(link.openWindow.mock.calls.map(([address]) => address)).toEqual(opened);
  }
});

it('opens no address that could run in the app', async () => {
  const unsafe = await open({ ...full, externalNavigationUrl: 'javascript:alert(1)' });
  unsafe.press('Fine');
  // The refused address does not hold the modal open: it closes with "accept" as usual.
  expect([unsafe.openWindow.mock.calls, unsafe.dismiss.mock.calls]).toEqual([[], [['accept']]]);
});

// With `disableSubmission` the label decides: "Contact support" is the one that still closes the
// modal.
it.each([
  ['Try again', 0],
  ['Contact support', 1],
])('held open, a press on "%s" closes it %i times', async (btn, times) => {
  const { press, dismiss } = await open({ ...full, btn, disableSubmission: true });
  press(btn);
  expect(dismiss).toHaveBeenCalledTimes(times);
});
