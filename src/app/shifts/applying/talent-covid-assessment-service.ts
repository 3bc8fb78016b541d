import { Service, inject } from '@angular/core';
import { LoadingService } from '@app/ui/popups/loading-service';
import { pending } from '@app/core/pending';
import { PopupService } from '@app/ui/popups/popup-service';
import { JobService } from '../calls/job-service';
import type { CovidAnswers, Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { CovidScreening } from '@app/records/requests/shift-requests';
import { workerId } from '../rules/worker-shifts';

/** Gets the answers, or nothing and that the worker may not start. */
export type CovidCallback = (answers: CovidAnswers | null, failed: boolean | null) => unknown;

/** The health questions that some sites ask before a shift starts. */
@Service()
export class TalentCovidAssessmentService {
  private readonly jobs = inject(JobService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);

  /** True while the questions still stand between the worker and the start: not answered, or one with yes. */
  hasCovidPassed({ covidAssessment, covid }: Pick<ShiftAssignment, 'covidAssessment' | 'covid'>): boolean {
    return !covidAssessment || [covid?.p1a, covid?.p1b, covid?.p1c, covid?.p2a, covid?.p2b].some(Boolean);
  }

  /** The answers, or false when there are none to go by; without a callback it rejects when they can't be saved. */
  async checkForCovid(
    shift: Pick<Shift, '_id'>,
    assignment: ShiftAssignment,
    callback?: CovidCallback,
  ): Promise<CovidAnswers | false> {
    let answers: CovidAnswers | false = false;
    try {
      answers = await this.askAndSave(shift, assignment);
    } catch (error) {
      console.error('err', error);
      if (!callback) throw error;
    }
    callback?.(answers || null, answers ? null : true);
    return answers;
  }

  hasAlreadySubmittedQuiz({ covidAssessment }: Pick<ShiftAssignment, 'covidAssessment'>): boolean {
    if (!covidAssessment) return false;
    const message =
      'Sorry, You have failed to pass the assessment for COVID-19.\n' +
      `${' '.repeat(21)}Please contact Rostly team for further instructions`;
    void this.popups.tell('COVID-19 ASSESSMENT', message, 'sorry1');
    return true;
  }

  private async askAndSave({ _id }: Pick<Shift, '_id'>, assignment: ShiftAssignment): Promise<CovidAnswers | false> {
    const covid = !this.hasAlreadySubmittedQuiz(assignment) && (await this.askQuestions());
    if (!covid) return false;
    const stafferId = workerId(assignment);
    const screening: CovidScreening = { covid, covidAssessment: true, jobIds: [_id], stafferId };
    await this.loading.during(() => this.jobs.updateCOVIDAssessmentForStaffers(screening));
    return covid;
  }

  /** Nothing when the questions are closed without answers. */
  protected askQuestions(): Promise<CovidAnswers | undefined> {
    pending('ask the COVID-19 questions before a shift');
    return Promise.resolve(undefined);
  }
}
