/*
 * Turns a worker's application or completed shift into an analytics event. The public methods
 * choose the event and step names and hand them to one private method, which first looks up the
 * skill's industry.
 */
import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { AnalyticsService } from '@app/core/outside/analytics-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { UtilService } from './util-service';

/** Counts a worker's steps from applying to a finished shift, by industry. Nothing waits for it or fails with it. */
@Service()
export class WorkerMilestones {
  private readonly analytics = inject(AnalyticsService);
  private readonly util = inject(UtilService);
  private readonly user = inject(SignedInUser).user;

  countApplication(skill: string): void {
    void this.count('job_applied', '3 Apply Job', skill);
  }

  countCompletion(skill: string): void {
    void this.count('job_completed', '4 Complete Job', skill);
  }

  /**
   * Sends only while the user record still says 0, so call it before that count goes up. Without a
   * user or a count it sends nothing.
   */
  countFirstCompletion(skill: string): void {
    if (this.user()?.shifts_completed === 0) this.countCompletion(skill);
  }

  private async count(event: string, step: string, skill: string): Promise<void> {
    // The catch covers the lookup alone: after a failure the event is still sent, with the result
    // of logError as its industry.
    const industry = await this.util.getIndustryBySkillName(skill).catch(logError);
    this.analytics.trackEvent(event, 'User Flow', step, 'app', industry);
  }
}
