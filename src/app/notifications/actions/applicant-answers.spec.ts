/*
 * Checks that a worker gets one answer from a business, that a busy worker isn't hired and that a
 * refused group hire is put in words. ApplicantAnswers runs here with its real helpers, while the
 * server calls, the popups and the loading overlay are mocked, so a test sets the replies first
 * and then reads what reached the mocks. The screen of `occasion` writes its changes back to
 * `listed`, which therefore shows what a list on screen would hold.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store, provideStore } from '@ngrx/store';
import { beforeEach, expect, it, vi } from 'vitest';
import { authReducer } from '@app/core/store/auth-reducer';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import type { Notification } from '@app/records/notification';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { JobService } from '@app/shifts/calls/job-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { ApplicantAnswers } from './applicant-answers';
import type { Occasion } from './notification-subject';

/**
 * Shared by the tests and reset before each: a call for which a test sets no reply returns
 * undefined.
 */
const jobs = {
  isStafferAvailableToAcceptJob: vi.fn(),
  hireStaffer: vi.fn(),
  hireStafferOnRecurringJob: vi.fn(),
  rejectStafferBroadcastRequest: vi.fn(),
};
const users = { getProfileInfo: vi.fn(), updateStafferAvailability: vi.fn() };
const [showModal, reload] = [vi.fn(), vi.fn()];
const sam = { _id: 'sam', availability_schedule: [{ date: 'March 12th 2027' }] } as UserRecord;
/**
 * One vacancy, and the worker is merely 'interested', so neither obstacle to a hire applies and
 * the first test gets as far as `hireStaffer`.
 */
const job = {
  _id: 's',
  isABroadcastRequest: { vacancies: 1, broadcastedTo: [{ staffer: 'sam', status: 'interested' }] },
} as Shift;
/**
 * Also signed in through the store below: Hiring is handed only the shift's id and the worker, yet
 * the hire has to carry the entity id 'e'.
 */
const business = { _id: 'b', entityId: { _id: 'e' } } as UserRecord;
let listed: Notification;
let occasion: Occasion;

beforeEach(() => {
  vi.resetAllMocks();
  // Has to follow the reset, which drops mocked return values.
  vi.spyOn(console, 'error').mockReturnValue();
  listed = { _id: 'n', job } as Notification;
  occasion = {
    notification: listed,
    job,
    reader: business,
    screen: { isDrawer: false, reload, leaveFor: vi.fn(), change: (change) => (listed = change(listed)) },
  };
  TestBed.configureTestingModule({
    providers: [
      provideStore({ auth: authReducer }),
      { provide: JobService, useValue: jobs },
      { provide: UserService, useValue: users },
      { provide: PopupService, useValue: { showModal } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  TestBed.inject(Store).dispatch(setAuthStoreAction({ token: 'token', user: business }));
});

it('gives an applicant one answer, which stands when nothing after it works', async () => {
  jobs.isStafferAvailableToAcceptJob.mockResolvedValue({ invoiceId: 'i' });
  // 1_804_852_800 is noon UTC on March 12, 2027, the day that stands in the worker's
  // `availability_schedule`.
  jobs.hireStaffer.mockResolvedValue({ shiftDate: '2027-03-12T12:00:00Z', shiftStartTime: 1_804_852_800 });
  users.getProfileInfo.mockRejectedValue(new Error('no profile'));
  users.updateStafferAvailability.mockRejectedValue(new Error('not saved'));
  reload.mockRejectedValue(new Error('no list'));
  const answers = TestBed.inject(ApplicantAnswers);
  // The three start together, so the second hire and the rejection meet an answer that is still
  // under way.
  await Promise.all([
    answers.hireForShift(occasion, sam),
    answers.hireForShift(occasion, sam),
    answers.reject(occasion, sam),
  ]);

  expect(jobs.hireStaffer.mock.calls).toEqual([['s', 'sam', { entityId: 'e', invoices: 'i' }]]);
  // Tried although the profile couldn't be loaded, and not repeated when saving fails.
  expect(users.updateStafferAvailability).toHaveBeenCalledTimes(1);
  expect(jobs.rejectStafferBroadcastRequest).not.toHaveBeenCalled();
  expect(showModal.mock.calls).toMatchObject([[{ heading: 'Request Approved!' }]]);
  expect(listed.job?.isABroadcastRequest.broadcastedTo[0].status).toBe('hired');
});

// An empty list is truthy, so a plain test for a falsy reply would let this hire through.
it('hires nobody whom the server calls busy', async () => {
  // The server's "false" arrives as an empty list.
  jobs.isStafferAvailableToAcceptJob.mockResolvedValue([]);
  await TestBed.inject(ApplicantAnswers).hireForShift(occasion, sam);
  expect(jobs.hireStaffer).not.toHaveBeenCalled();
  expect(showModal.mock.calls).toMatchObject([[{ message: 'Staffer is no longer available in that time slot.' }]]);
});

// The rows cover a text shown as it came, a code that gets other words, a declined payment told by
// a field of the body, and a page of HTML, which must never be shown.
it.each([
  ['Vacancies are Full', 'Vacancies are Full'],
  ['Availability is not set for job specific days', 'Staffer is not available in this time frame'],
  [{ transaction: false }, 'Your credit card was declined'],
  ['This worker is already hired', 'This worker is already hired'],
  ['<html></html>', 'Something went wrong, please contact Rostly Team to proceed.'],
])("words a group's refusal %j", async (error, message) => {
  // The class matters: only in an HttpErrorResponse does `groupRefusal` look for `transaction`.
  jobs.hireStafferOnRecurringJob.mockRejectedValue(new HttpErrorResponse({ status: 400, error }));
  await TestBed.inject(ApplicantAnswers).hireForGroup(occasion, sam);
  expect(showModal.mock.calls).toMatchObject([[{ heading: 'SORRY!', message }]]);
});
