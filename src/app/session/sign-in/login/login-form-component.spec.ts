/*
 * Drives the login form in a real browser: what it sends or refuses, how it treats a password made
 * visible, and the hidden switch to demo mode. Each test creates its form through showForm, which
 * collects the emitted credentials in a list, so a test can tell nothing sent from sent once.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ConfigService } from '@app/core/config-service';
import type { LoginCredentials } from '@app/records/users/user-record';
import { LoginFormComponent } from './login-form-component';

/**
 * These are translation keys, not texts: with no translations loaded, the translate pipe shows the
 * key itself.
 */
const REQUIRED_EMAIL = 'LOGIN.email_required_error';
const INVALID_EMAIL = 'LOGIN.invalid_email_error';
const REQUIRED_PASSWORD = 'LOGIN.password_required_error';

describe('LoginFormComponent', () => {
  const email = page.getByLabelText('*E-Mail');
  const password = page.getByLabelText('*Password');
  const showForm = () => {
    const form = TestBed.createComponent(LoginFormComponent);
    const sent: LoginCredentials[] = [];
    form.componentInstance.formSubmitted.subscribe((credentials) => sent.push(credentials));
    return { form, sent, panel: (form.nativeElement as HTMLElement).querySelector<HTMLElement>('.panel')! };
  };

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));
  // Leaves demo mode off even when the tapping test fails halfway.
  afterEach(() => TestBed.inject(ConfigService).revertToDefault());

  it.each([
    { typed: ['', ''], errors: [REQUIRED_EMAIL, REQUIRED_PASSWORD], isSent: false },
    { typed: ['maya.example.com', 'secret'], errors: [INVALID_EMAIL], isSent: false },
    { typed: ['maya@example.com', ''], errors: [REQUIRED_PASSWORD], isSent: false },
    { typed: ['maya@example.com', 'secret'], errors: [], isSent: true },
  ])('sends $typed: $isSent, with the errors $errors', async ({ typed, errors, isSent }) => {
    const { sent } = showForm();
    await userEvent.fill(email, typed[0]);
    await userEvent.fill(password, typed[1]);
    await userEvent.keyboard('{Enter}');
    // Leaves the password field, so that both fields have been visited before the errors are read.
    await userEvent.tab();
    for (const text of [REQUIRED_EMAIL, INVALID_EMAIL, REQUIRED_PASSWORD]) {
      const line = page.getByText(text);
      // All three messages are looked for in each case, so an error too many fails as well:
      // 'maya.example.com' may show the invalid one but not the required one.
      await (errors.includes(text) ? expect.element(line).toBeVisible() : expect.element(line).not.toBeInTheDocument());
    }
    expect(sent).toEqual(isSent ? [{ email: typed[0], password: typed[1] }] : []);
  });

  it('keeps the password when it is shown and edited', async () => {
    const { sent } = showForm();
    await userEvent.fill(email, 'maya@example.com');
    // One letter short on purpose: the 't' typed after the switch must give 'secret'. Had the
    // field been emptied on editing, 't' alone would be sent.
    await userEvent.fill(password, 'secre');
    await userEvent.click(page.getByRole('button', { name: 'Show password' }));
    await expect.element(password).toHaveAttribute('type', 'text');
    await userEvent.type(password, 't');
    await userEvent.click(page.getByRole('button', { name: 'Login' }));
    await expect.poll(() => sent).toEqual([{ email: 'maya@example.com', password: 'secret' }]);
  });

  it('switches demo mode on with the fifth tap of one visit, and off with the next', () => {
    // A real alert would halt the page until somebody closed it.
    const alert = vi.spyOn(window, 'alert').mockReturnValue();
    const config = TestBed.inject(ConfigService);
    const tap = (panel: HTMLElement, times: number) => Array.from({ length: times }, () => panel.click());

    // These four taps belong to another form and must not count: four here and four on the next
    // make eight, and demo mode is still off.
    tap(showForm().panel, 4);
    const { panel } = showForm();
    tap(panel, 4);
    expect(config.isDemoMode()).toBe(false);
    tap(panel, 1);
    expect(config.isDemoMode()).toBe(true);
    // Switching off takes a single tap, with no new count to five.
    tap(panel, 1);
    expect(config.isDemoMode()).toBe(false);
    expect(alert.mock.calls).toEqual([['Demo Mode turning ON'], ['Demo Mode turning OFF']]);
  });
});
