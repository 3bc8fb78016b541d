import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { nowInSeconds } from '@app/core/time/present';
import { HOUR } from '@app/core/time/time';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { TalentDashboardUtilService } from '../booked/talent-dashboard-util-service';
import { TalentSyncService } from '../booked/talent-sync-service';
import { JobService } from '../calls/job-service';
import type { CovidAnswers, Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { workerId } from '../rules/worker-shifts';

/** Gets the answers, or nothing and that the worker may not start. */
export type CovidCallback = (answers: CovidAnswers | null, failed: boolean | null) => unknown;

/** The health questions that some sites ask before a shift starts. */
@Service()
export class TalentCovidAssessmentService {
  private readonly actions = inject(ActionRunner);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);

  /** True while the questions still stand between the worker and the start: not answered, or one with yes. */
  hasCovidPassed({ covidAssessment, covid }: Pick<ShiftAssignment, 'covidAssessment' | 'covid'>): boolean {
    return !covidAssessment || [covid?.p1a, covid?.p1b, covid?.p1c, covid?.p2a, covid?.p2b].some(Boolean);
  }

  /** Asks, when it is time to. */
  async assess(shift: Pick<Shift, '_id' | 'shiftStartTime'>, entry: ShiftAssignment): Promise<CovidAnswers | false> {
    if (shift.shiftStartTime - nowInSeconds() <= 12 * HOUR) return this.checkForCovid(shift, entry);
    const message = 'You may only submit the assessment within 12 hours of your shift start time.';
    await this.runOnce.run('covid-too-early', () => this.popups.tell('COVID-19 ASSESSMENT', message, 'sorry1'));
    return false;
  }

  /** Saves the answers, also with the stored shift. False when there are none to go by; tells every failure by itself. */
  async checkForCovid(
    { _id }: Pick<Shift, '_id'>,
    assignment: ShiftAssignment,
    callback?: CovidCallback,
  ): Promise<CovidAnswers | false> {
    const stafferId = workerId(assignment);
    let covid!: CovidAnswers;
    const isSaved = await this.actions.run(`covid-assessment:${_id}`, {
      ask: async () => {
        const answers = !this.hasAlreadySubmittedQuiz(assignment) && (await this.askQuestions());
        if (answers) covid = answers;
        return Boolean(answers);
      },
      send: () =>
        this.jobs.updateCOVIDAssessmentForStaffers({ covid, covidAssessment: true, jobIds: [_id], stafferId }),
      after: () =>
        this.shifts.acknowledge(
          stafferId,
          (shift) => shift._id === _id,
          (stored) => ({ ...stored, covidAssessment: true, covid }),
        ),
      reload: () => this.talentSync.sync(true),
    });
    callback?.(isSaved ? covid : null, isSaved ? null : true);
    return isSaved && covid;
  }

  hasAlreadySubmittedQuiz({ covidAssessment }: Pick<ShiftAssignment, 'covidAssessment'>): boolean {
    if (!covidAssessment) return false;
    const message =
      'Sorry, You have failed to pass the assessment for COVID-19.\n' +
      `${' '.repeat(21)}Please contact Rostly team for further instructions`;
    void this.popups.tell('COVID-19 ASSESSMENT', message, 'sorry1');
    return true;
  }

  /** Nothing when the questions are closed without answers. */
  protected async askQuestions(): Promise<CovidAnswers | undefined> {
    const { CovidQuizModalComponent } = await import('./covid-quiz-modal-component');
    const { data } = await this.popups.open<CovidAnswers>({
      label: 'COVID-19 Assessment',
      component: CovidQuizModalComponent,
      cssClass: 'uploadImgModal',
      backdropDismiss: true,
    });
    return data;
  }
}
