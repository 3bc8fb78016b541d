/*
 * Tests how the health questions are asked, saved and reported back to the caller. The modal is
 * replaced by a variable holding the answers, and saving by a mock that succeeds unless a test
 * makes it fail. The other mocks show what followed: a message, a fresh fetch of the shifts, a
 * note on the assignment or a call to the callback.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { TalentDashboardUtilService } from '../booked/talent-dashboard-util-service';
import { TalentSyncService } from '../booked/talent-sync-service';
import { JobService } from '../calls/job-service';
import type { CovidAnswers, ShiftAssignment } from '@app/records/shifts/shift';
import { TalentCovidAssessmentService } from './talent-covid-assessment-service';

/**
 * No to every question; a test that needs a symptom changes one of them.
 */
const WELL: CovidAnswers = { p1a: false, p1b: false, p1c: false, p2a: false, p2b: false };
/**
 * An accepted assignment without an assessment, so the questions are still to be asked.
 */
const assignment = (fields: Partial<ShiftAssignment> = {}): ShiftAssignment => ({
  staffer: 'w',
  state: 'accepted',
  active: true,
  ...fields,
});

describe('the health questions before a shift', () => {
  const save = vi.fn(() => Promise.resolve<unknown>({}));
  const showModal = vi.fn(() => Promise.resolve());
  const acknowledge = vi.fn();
  const sync = vi.fn();
  const callback = vi.fn();
  let service: TalentCovidAssessmentService;
  let answers: CovidAnswers | undefined;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ [AUTH_FEATURE]: authReducer }),
        { provide: TalentDashboardUtilService, useValue: { acknowledge } },
        { provide: TalentSyncService, useValue: { sync } },
        { provide: JobService, useValue: { updateCOVIDAssessmentForStaffers: save } },
        { provide: PopupService, useValue: { showModal, tell: PopupService.prototype.tell } },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      ],
    });
    service = TestBed.inject(TalentCovidAssessmentService);
    // Replaces the method on this one instance. It reads the variable when called, so a test may
    // change the answers after the setup.
    Object.assign(service, { askQuestions: () => Promise.resolve(answers) });
    answers = WELL;
  });
  afterEach(() => vi.restoreAllMocks());

  // True means that the questions still block the shift: with no assessment yet, or with a yes
  // among the answers, here p2b.
  it('stand in the way until all are answered with no', () => {
    const states = [
      {},
      { covidAssessment: true, covid: WELL },
      { covidAssessment: true, covid: { ...WELL, p2b: true } },
    ];
    expect(states.map((state) => service.hasCovidPassed(state))).toEqual([true, false, true]);
  });

  it('are saved for the shift, and the caller gets the answers', async () => {
    expect(await service.checkForCovid({ _id: 's' }, assignment(), callback)).toEqual(WELL);
    expect(save).toHaveBeenCalledWith({ covid: WELL, covidAssessment: true, jobIds: ['s'], stafferId: 'w' });
    // The callback gets the answers first and null second; when the check doesn't succeed, it gets
    // null and true instead.
    expect(callback).toHaveBeenCalledExactlyOnceWith(WELL, null);
  });

  it('release the caller when they are closed, failed before or cannot be saved', async () => {
    answers = undefined;
    expect(await service.checkForCovid({ _id: 's' }, assignment(), callback)).toBe(false);
    answers = WELL;
    // An assessment marked as done without good answers isn't repeated: the answers are ready, yet
    // nothing is saved.
    expect(await service.checkForCovid({ _id: 's' }, assignment({ covidAssessment: true }), callback)).toBe(false);
    // Neither of the first two cases saves anything, and together they show one message.
    expect([save.mock.calls.length, showModal.mock.calls.length]).toEqual([0, 1]);
    save.mockRejectedValueOnce(new Error('offline'));
    expect(await service.checkForCovid({ _id: 's' }, assignment(), callback)).toBe(false);
    // One call for each of the three cases, all with the same arguments, so the caller isn't left
    // waiting.
    expect(callback.mock.calls).toEqual(Array(3).fill([null, true]));
  });

  it('may have been saved when no answer comes: the shifts are fetched, and nothing is noted on a guess', async () => {
    // Status 0 is how Angular reports a request that got no response, so the server may have saved
    // the answers all the same.
    save.mockRejectedValueOnce(new HttpErrorResponse({ status: 0 }));
    expect(await service.checkForCovid({ _id: 's' }, assignment())).toBe(false);
    expect(showModal).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ heading: 'No answer' }));
    // The shifts are fetched once to learn the truth, and the assignment isn't marked.
    expect([sync.mock.calls.length, acknowledge.mock.calls.length]).toEqual([1, 0]);
  });
});
