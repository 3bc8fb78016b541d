/*
 * Drives the dispute page through its rendered elements, from the hand-over to the way back to the
 * notifications. The server call and the check for an existing dispute are mocks, while the router
 * and the popups are spied on, so the tests see what was sent, what the user was told and where
 * the page went. The cases differ in how the call ends: refused, unanswered or successful.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { beforeEach, expect, it, vi } from 'vitest';
import { NotificationService } from '@app/notifications/notification-service';
import { JobService } from '@app/shifts/calls/job-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { FileDisputePage } from './file-dispute-page';

const HAND_OVER = {
  notificationId: 'n1',
  jobId: 's1',
  skill: 'bartender',
  staffer: { _id: 'w1', firstName: 'Sam', lastName: 'Rivers' },
};
const fileDispute = vi.fn();
const isDisputed = vi.fn();

// The mocks are shared by all tests, so the reset also drops answers still queued from an earlier
// one. Unless a test says otherwise, no dispute exists yet.
beforeEach(() => {
  fileDispute.mockReset();
  isDisputed.mockReset().mockResolvedValue(false);
});

/**
 * The spies have to be in place before the component is created, because a page without a
 * hand-over navigates away by itself.
 */
async function open(disputeToFileData?: object) {
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({ type: 'employer' }),
      { provide: NotificationService, useValue: { disputeToFileData, isDisputed } },
      { provide: JobService, useValue: { fileDispute } },
    ],
  });
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const told = vi.spyOn(TestBed.inject(PopupService), 'showModal').mockResolvedValue();
  const fixture = TestBed.createComponent(FileDisputePage);
  await fixture.whenStable();
  return { page: fixture.nativeElement as HTMLElement, navigate, told };
}

it('leads to the notifications when nothing was handed over', async () => {
  const { navigate } = await open();
  await until(() => expect(navigate.mock.calls[0][0]).toBe('/company-dashboard/notifications'));
});

it('keeps the message through a refusal and without an answer, and sends it once on a double tap', async () => {
  const { page, navigate, told } = await open(HAND_OVER);
  const [field, submit] = [page.querySelector('textarea')!, page.querySelector<HTMLElement>('.card ion-button')!];
  expect(page.textContent).toContain('Sam Rivers');
  // A click on the empty field must send nothing. The exact list of calls at the end proves it, as
  // a fourth call would show there.
  submit.click();
  field.value = 'Left early';
  field.dispatchEvent(new Event('input'));

  fileDispute.mockRejectedValueOnce(new Error('refused')).mockResolvedValue({});
  submit.click();
  await until(() =>
    expect(told.mock.calls[0][0]).toMatchObject({ heading: 'Sorry!', message: 'Something went wrong' }),
  );
  expect(field.value).toBe('Left early');

  // Status 0 is how Angular's HttpClient reports that no response came, so the dispute may have
  // been filed or not, and the wording has to differ from a refusal.
  fileDispute.mockRejectedValueOnce(new HttpErrorResponse({ status: 0 }));
  submit.click();
  await until(() => expect(told.mock.calls[1]?.[0].message).toMatch(/may or may not have been filed/));
  expect(field.value).toBe('Left early');

  // Both clicks happen before any reply can arrive. They add one call to the refused and the
  // unanswered one, which makes three.
  submit.click();
  submit.click();
  await until(() => expect(navigate).toHaveBeenCalledWith('/company-dashboard/notifications'));
  const call = ['s1', { rostlyId: 'w1', message: 'Left early' }];
  expect(fileDispute.mock.calls).toEqual([call, call, call]);
});

it('files no second dispute where the first has arrived without an answer, also from the page opened anew', async () => {
  const { page, navigate, told } = await open(HAND_OVER);
  const submit = (shown: HTMLElement) => {
    const field = shown.querySelector('textarea')!;
    field.value = 'Left early';
    field.dispatchEvent(new Event('input'));
    shown.querySelector<HTMLElement>('.card ion-button')!.click();
  };
  fileDispute.mockRejectedValue(new HttpErrorResponse({ status: 0 }));
  // The first check fails as well, so the page can't tell what happened and stays where it is. The
  // second check finds the dispute.
  isDisputed.mockRejectedValueOnce(new HttpErrorResponse({ status: 0 })).mockResolvedValue(true);
  submit(page);
  await until(() => expect(told).toHaveBeenCalledOnce());
  expect(navigate).not.toHaveBeenCalled();

  // A second page from the same injector: its own fields start afresh, while the services keep
  // what they hold.
  const again = TestBed.createComponent(FileDisputePage);
  await again.whenStable();
  submit(again.nativeElement as HTMLElement);
  await until(() => expect(navigate).toHaveBeenCalledWith('/company-dashboard/notifications'));
  // The second submit ends like a success although just the first one reached the filing call.
  expect(fileDispute).toHaveBeenCalledOnce();
});
