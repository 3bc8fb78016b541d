import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { JobService } from '../calls/job-service';
import type { CovidAnswers, ShiftAssignment } from '@app/records/shifts/shift';
import { TalentCovidAssessmentService } from './talent-covid-assessment-service';

const WELL: CovidAnswers = { p1a: false, p1b: false, p1c: false, p2a: false, p2b: false };
const assignment = (fields: Partial<ShiftAssignment> = {}): ShiftAssignment => ({
  staffer: 'w',
  state: 'accepted',
  active: true,
  ...fields,
});

describe('the health questions before a shift', () => {
  const save = vi.fn(() => Promise.resolve<unknown>({}));
  const showModal = vi.fn(() => Promise.resolve());
  const callback = vi.fn();
  let service: TalentCovidAssessmentService;
  let answers: CovidAnswers | undefined;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        { provide: JobService, useValue: { updateCOVIDAssessmentForStaffers: save } },
        { provide: PopupService, useValue: { showModal, tell: PopupService.prototype.tell } },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      ],
    });
    service = TestBed.inject(TalentCovidAssessmentService);
    Object.assign(service, { askQuestions: () => Promise.resolve(answers) });
    answers = WELL;
  });
  afterEach(() => vi.restoreAllMocks());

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
    expect(callback).toHaveBeenCalledExactlyOnceWith(WELL, null);
  });

  it('release the caller when they are closed, failed before or cannot be saved', async () => {
    answers = undefined;
    expect(await service.checkForCovid({ _id: 's' }, assignment(), callback)).toBe(false);
    answers = WELL;
    expect(await service.checkForCovid({ _id: 's' }, assignment({ covidAssessment: true }), callback)).toBe(false);
    expect([save.mock.calls.length, showModal.mock.calls.length]).toEqual([0, 1]);
    save.mockRejectedValue(new Error('offline'));
    expect(await service.checkForCovid({ _id: 's' }, assignment(), callback)).toBe(false);
    expect(callback.mock.calls).toEqual(Array(3).fill([null, true]));
    await expect(service.checkForCovid({ _id: 's' }, assignment())).rejects.toThrow('offline');
  });
});
