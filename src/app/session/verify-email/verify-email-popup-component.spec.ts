import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { defer, firstValueFrom, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { UserService } from '../user-service';
import { VerifyEmailPopupComponent } from './verify-email-popup-component';
import { inModal } from '@testing/in-modal';

/**
 * Status 0 is how Angular reports a request that got no response. Being a function, it makes a new
 * rejection for each call.
 */
const unanswered = () => firstValueFrom(throwError(() => new HttpErrorResponse({ status: 0 })));

describe('VerifyEmailPopupComponent', () => {
  const email = 'maya@example.com';
  // A worker whose payouts already use this email; the last row of the table starts from it.
  const withPayouts = { paymentMethod: 'e-transfer', berkeleyFinancialAccount: { email } };
  /** As the server and, once it has been asked, the store know the worker. */
  let saved: object | null;
  let known: object | null;
  const users = {
    // `defer` delays the assignment until somebody subscribes, so merely calling `me` doesn't
    // update `known`.
    me: () => defer(() => of((known = saved))),
    sendCodeToVerifyEmail: vi.fn(),
    sendCodeToVerifyEmailSignup: vi.fn(),
    setupETransferWithCode: vi.fn(),
  };
  const dispatch = vi.fn();
  let dismiss: ReturnType<typeof inModal>;
  const showModal = vi.fn<(options: ModalOptions) => void>();
  const doSignupWithOtp = vi.fn();
  const submit = page.getByRole('button', { name: 'Submit' });

  function open(isUserAuthenticated: boolean) {
    const popup = TestBed.createComponent(VerifyEmailPopupComponent);
    // The inputs are set before the first `detectChanges`, so the first rendering already has
    // them.
    popup.componentRef.setInput('email', email);
    popup.componentRef.setInput('isUserAuthenticated', isUserAuthenticated);
    popup.componentRef.setInput('doSignupWithOtp', doSignupWithOtp);
    popup.detectChanges();
    dismiss = inModal(popup.nativeElement);
    const boxes = [...(popup.nativeElement as HTMLElement).querySelectorAll('input')];
    // Empty boxes show as `_`: 1 and 2 in the first two of six give "12____".
    return { popup, boxes, typed: () => boxes.map(({ value }) => value || '_').join('') };
  }

  beforeEach(() => {
    // Also drops the replies set by an earlier test, so the defaults below must come after it.
    vi.resetAllMocks();
    saved = known = null;
    users.sendCodeToVerifyEmail.mockResolvedValue([]);
    users.sendCodeToVerifyEmailSignup.mockResolvedValue([]);
    // `selectSignal` ignores its selector and reads `known` afresh on each call; `during` simply
    // runs the work.
    TestBed.configureTestingModule({
      providers: [
        { provide: UserService, useValue: users },
        { provide: Store, useValue: { dispatch, selectSignal: () => () => known } },
        { provide: PopupService, useValue: { showModal } },
        { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  it('takes digits only, moves with them and never submits a code that no longer stands there', async () => {
    const { boxes, typed } = open(false);
    const focused = () => boxes.indexOf(document.activeElement as HTMLInputElement);
    // The rows build on each other. "1a2" fills two boxes and skips the letter; the first
    // Backspace only steps back from the empty third box, and the second clears the 2 and moves on
    // to the first.
    boxes[0].focus();
    // Keys, then what stands in the fields, the field that has the focus, and whether the code may be sent.
    for (const [keys, text, focus, isComplete] of [
      ['1a2', '12____', 2, false],
      ['{Backspace}', '12____', 1, false],
      ['{Backspace}', '1_____', 0, false],
      ['123456', '123456', 5, true],
    ] as const) {
      await userEvent.keyboard(keys);
      expect([typed(), focused()], keys).toEqual([text, focus]);
      await (isComplete ? expect.element(submit).toBeEnabled() : expect.element(submit).toBeDisabled());
    }
    // A letter typed over the third digit must disable the button again; putting the 3 back
    // completes the code.
    boxes[2].focus();
    await userEvent.keyboard('x');
    await expect.element(submit).toBeDisabled();
    await userEvent.keyboard('3');
    await userEvent.click(submit);
    expect(doSignupWithOtp.mock.calls).toEqual([['123456']]);
    expect(dismiss).not.toHaveBeenCalled();
  });

  it('lets a new code be asked for a minute after the last one', () => {
    // Must precede `open`, as the countdown starts with the popup.
    vi.useFakeTimers();
    const { popup } = open(false);
    const resend = (popup.nativeElement as HTMLElement).querySelector<HTMLElement>('.link')!;
    const wait = (seconds: number) => {
      vi.advanceTimersByTime(seconds * 1000);
      popup.detectChanges();
      return resend.textContent.trim();
    };
    expect(wait(0)).toBe('Resend Code in 60s');
    expect(wait(59)).toBe('Resend Code in 1s');
    expect(wait(1)).toBe('Resend Code');
    resend.click();
    expect(wait(59)).toBe('Resend Code in 1s');
    // One call comes from opening the popup and one from the click.
    expect(users.sendCodeToVerifyEmailSignup.mock.calls).toEqual([[email], [email]]);
    popup.destroy();
    // A second of the new countdown was still left, so this shows that destroying the popup stops
    // its timer.
    expect(vi.getTimerCount()).toBe(0);
  });

  it('says that no email was sent, and lets the next be asked for at once', async () => {
    // Fails only the first call; the resend falls back to the resolved reply from `beforeEach`.
    users.sendCodeToVerifyEmailSignup.mockImplementationOnce(unanswered);
    const shown = open(false).popup.nativeElement as HTMLElement;
    await expect.poll(() => shown.textContent).toContain('We could not send you an email');
    expect(shown.textContent).not.toContain('We have sent');
    await userEvent.click(page.getByRole('button', { name: 'Resend Code' }));
    await expect.poll(() => shown.textContent).toContain('We have sent you an email');
    expect(shown.textContent).toContain('Resend Code in 60s');
  });

  it.each([
    { reply: () => Promise.resolve({ message: 'verified' }), heading: 'Success', isClosed: true },
    { reply: () => Promise.resolve({ message: 'pending' }), heading: undefined, isClosed: false },
    { reply: () => Promise.reject(new Error('Invalid verification code')), heading: 'Error', isClosed: false },
    { reply: unanswered, heading: 'No answer', isClosed: false },
    { reply: unanswered, before: withPayouts, heading: 'Success', isClosed: true },
  ])('tells a signed-in worker "$heading"', async ({ reply, before = null, heading, isClosed }) => {
    saved = before;
    users.setupETransferWithCode.mockImplementation(reply);
    const { boxes } = open(true);
    boxes[0].focus();
    await userEvent.keyboard('123456');
    await userEvent.click(submit);
    await expect.poll(() => users.setupETransferWithCode.mock.calls).toEqual([['123456']]);
    await expect.poll(() => showModal.mock.calls[0]?.[0]?.heading).toBe(heading);
    expect(dismiss).toHaveBeenCalledTimes(isClosed ? 1 : 0);
    // Only the "verified" row expects a dispatch. The last row closes as well, but its payouts
    // were already in the server's record.
    expect(dispatch).toHaveBeenCalledTimes(isClosed && !before ? 1 : 0);
  });
});
