/*
 * Takes the password recovery page through its outcomes in a real browser: a row gives what is
 * typed, what the server answers and which message must show. Each case then closes the popup and
 * checks that the page is usable again.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { ForgotPasswordPage } from './forgot-password-page';
import { untilThere } from '@testing/waiting';

const sent = "We've sent you an email with steps to reset your password";

// A null answer means that no request may be sent at all.
it.each([
  { typed: '', answer: null, shown: 'Email not sent' },
  { typed: 'Maya@Example.com', answer: { status: 200, body: '' }, shown: sent },
  { typed: 'no-at-sign', answer: { status: 404, body: 'USER_NOT_FOUND' }, shown: 'User Not Found' },
  { typed: 'maya@example.com', answer: { status: 500, body: 'Mail server is down' }, shown: 'Email not sent' },
])('answers "$typed" with "$shown"', async ({ typed, answer, shown }) => {
  TestBed.configureTestingModule({
    providers: [uiTestProviders(), provideHttpClient(), provideHttpClientTesting()],
  });
  const http = TestBed.inject(HttpTestingController);
  const screen = TestBed.createComponent(ForgotPasswordPage).nativeElement as HTMLElement;
  // An Ionic outlet would give the page this class; created bare, it has to get it here.
  screen.classList.add('ion-page');
  const content = screen.querySelector('ion-content');

  if (typed) await userEvent.fill(page.getByLabelText('E-Mail'), typed);
  await userEvent.click(page.getByRole('button', { name: 'Reset password' }));
  if (answer) {
    const requests = await untilThere(() => {
      const found = http.match(({ url }) => url.endsWith('/api/appInfo/forgotPassword'));
      // Zero keeps the wait going. match takes the requests it finds off the open list, so they
      // must be kept from the very call that found them.
      return found.length && found;
    });
    expect(requests.map(({ request }) => request.body as unknown)).toEqual([{ email: typed }]);
    requests[0].flush(answer.body, { status: answer.status, statusText: 'x' });
  }
  await expect.element(page.getByText(shown)).toBeVisible();
  expect(content).toHaveClass('blurBG');
  await userEvent.click(page.getByRole('button', { name: 'Got it' }));
  await expect.element(page.getByText(shown)).not.toBeInTheDocument();
  await expect.poll(() => content).not.toHaveClass('blurBG');
  // With nothing typed, closing the popup leads the user back to the field to fill in.
  if (!typed) await expect.element(page.getByLabelText('E-Mail')).toHaveFocus();
  // Fails if a request is left over, which also covers the empty case, where none was awaited.
  http.verify();
});
