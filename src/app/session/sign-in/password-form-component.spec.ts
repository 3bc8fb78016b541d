/*
 * Drives the password form in a real browser and checks three things: which message stands under
 * the fields at each moment, what keeps a password from being sent, and what is told after
 * sending. The tests type, tab and click as a user would, then poll the page, because the messages
 * follow from signals and are rendered later. The request and the popups are mocks, so the calls
 * they receive show the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { AuthenticationService } from '../authentication-service';
import { PasswordFormComponent } from './password-form-component';

/**
 * Written out again instead of imported, so a changed key in the checks makes these tests fail.
 */
const MISMATCH = 'ONBOARDING_COMPANY_INFORMATION.password_match_error';
const RULE = 'Follow the rule';

describe('PasswordFormComponent', () => {
  const resetPassword = vi.fn();
  const popups = { showPopup: vi.fn(), showModal: vi.fn() };
  const password = page.getByLabelText('*New Password');
  const repeat = page.getByLabelText('*Repeat Password');
  const button = page.getByRole('button', { name: 'Save' });
  // Reads the text afresh at each call, as expect.poll needs. Before the form is in the page it
  // gives undefined, which equals none of the expected texts, not even ''.
  const message = () => document.querySelector('#password-message')?.textContent;

  // Sets the inputs before the first rendering. The first three are required, and reading a
  // required input that has no value throws.
  function showForm(checksWhileTyping: boolean): HTMLElement {
    const form = TestBed.createComponent(PasswordFormComponent);
    form.componentRef.setInput('token', 'abc/1');
    form.componentRef.setInput('button', 'Save');
    form.componentRef.setInput('ruleText', RULE);
    form.componentRef.setInput('checksWhileTyping', checksWhileTyping);
    return form.nativeElement as HTMLElement;
  }

  beforeEach(() => {
    // The mocks are made once for the whole suite, so their calls and behaviour must be dropped
    // before each test, or the call counts below would add up.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        uiTestProviders(),
        { provide: AuthenticationService, useValue: { resetPassword } },
        { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
        { provide: PopupService, useValue: popups },
      ],
    });
  });

  // Each step: what is done, then the message that stands under the fields.
  it.each([
    {
      name: 'a recovery explains the rule once it was tried',
      checksWhileTyping: false,
      steps: [
        ['type', 'abcdefg1', ''],
        ['repeat', 'abcdefg1', ''],
        ['save', '', RULE],
        ['type', 'abcdefg$1', MISMATCH],
        ['repeat', 'abcdefg$1', ''],
      ],
    },
    {
      name: 'a recovery compares once the repeat was left',
      checksWhileTyping: false,
      steps: [
        ['repeat', 'abcdef$1', ''],
        ['leave', '', MISMATCH],
        ['type', 'abcdef$1', ''],
      ],
    },
    {
      name: 'a first password is checked from the first key on',
      checksWhileTyping: true,
      steps: [
        ['type', 'a', RULE],
        ['type', 'abcdef$1', ''],
        ['repeat', 'a', MISMATCH],
        ['repeat', 'abcdef$1', ''],
      ],
    },
  ])('$name', async ({ checksWhileTyping, steps }) => {
    showForm(checksWhileTyping);
    // The steps build on each other within one form. In the first case 'abcdefg1' stays without a
    // message until the save turns the rule on. Then 'abcdefg$1' in the first field alone differs
    // from a repeat that was already left, which gives the mismatch, and the same text in the
    // repeat clears it.
    for (const [step, text, expected] of steps) {
      if (step === 'type') await userEvent.fill(password, text);
      if (step === 'repeat') await userEvent.fill(repeat, text);
      if (step === 'save') await userEvent.click(button);
      // Tab moves the focus out of the repeat field, which marks it as touched. Until then the
      // difference is known but not shown.
      if (step === 'leave') await userEvent.tab();
      await expect.poll(message, { message: `after ${step} ${text}` }).toBe(expected);
    }
    // The one case that saves does so with a password that breaks the rule, so nothing may be sent
    // there either.
    expect(resetPassword).not.toHaveBeenCalled();
  });

  it.each([
    { typed: ['', ''], said: 'LOGIN.password_required_error', atFault: password },
    { typed: ['abcdef$1', ''], said: MISMATCH, atFault: repeat },
    { typed: ['abcdef$1', 'abcdef$2'], said: MISMATCH, atFault: repeat },
    { typed: ['short', 'short'], said: RULE, atFault: password },
  ])('refuses $typed with a word, at the field', async ({ typed, said, atFault }) => {
    showForm(false);
    // An empty text is skipped and not filled in, so that field stays as a user who never typed in
    // it leaves it.
    if (typed[0]) await userEvent.fill(password, typed[0]);
    if (typed[1]) await userEvent.fill(repeat, typed[1]);
    // Without a pointer: a long message comes when the field is left, and moves the button away from under it.
    ((await button.findElement()) as HTMLElement).click();
    await expect.poll(message).toBe(said);
    // The focus tells which field is held to be wrong: for a mismatch the repeat, for a missing or
    // too weak password the first.
    await expect.element(atFault).toHaveFocus();
    expect(resetPassword).not.toHaveBeenCalled();
  });

  it('marks both fields while they differ', async () => {
    const form = showForm(true);
    await userEvent.fill(password, 'abcdef$1');
    // A repeat that is still empty already counts as different here: the marks compare the plain
    // texts, while the message waits until the repeat was begun.
    await expect.poll(() => form.querySelectorAll('.invalidInput').length).toBe(2);
    await userEvent.fill(repeat, 'abcdef$1');
    await expect.poll(() => form.querySelectorAll('.invalidInput').length).toBe(0);
  });

  it.each([
    { failure: null, alert: null },
    { failure: { error: 'This link is no longer valid' }, alert: 'This link is no longer valid' },
    { failure: { error: { message: 'Used before' } }, alert: 'Used before' },
    { failure: { error: new ProgressEvent('error') }, alert: 'Something went wrong, please try again' },
  ])('sends with Enter and tells the outcome: $alert', async ({ failure, alert }) => {
    // The failures copy the error body in three shapes: plain text, an object with a message, and
    // the ProgressEvent that Angular's HttpClient gives when no response came. The last has no
    // text to show, so the general sentence is expected.
    resetPassword.mockImplementation(() =>
      failure ? Promise.reject(failure as unknown as Error) : Promise.resolve([]),
    );
    showForm(false);
    await userEvent.fill(password, 'abcdef$1');
    await userEvent.fill(repeat, 'abcdef$1');
    await userEvent.keyboard('{Enter}');
    // A failure is told by showPopup and a success by showModal, so the test waits for the one
    // that fits its case.
    const told = alert ? popups.showPopup : popups.showModal;
    await expect.poll(() => told.mock.calls.length).toBe(1);
    // Comparing all calls also proves that a single Enter sends once. The token arrives with its
    // slash, just as it was set.
    expect(resetPassword.mock.calls).toEqual([[{ password: 'abcdef$1', confirmPassword: 'abcdef$1', token: 'abc/1' }]]);
    if (alert) expect(popups.showPopup).toHaveBeenCalledWith('Error', alert);
    else expect(popups.showModal.mock.calls[0][0]).toMatchObject({ heading: 'Success', navigateRoute: '/auth/login' });
    // After a failure the typed passwords stay for another try. After a success both fields must
    // be empty.
    for (const field of [password, repeat]) await expect.element(field).toHaveValue(alert ? 'abcdef$1' : '');
  });
});
