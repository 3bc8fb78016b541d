import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { type DisputeToFile, NotificationService } from '@app/notifications/notification-service';
import { JobService } from '@app/shifts/calls/job-service';

/** Files each dispute once, however often it is tried, also from the page opened anew. */
@Service()
export class ShiftDisputes {
  private readonly jobs = inject(JobService);
  private readonly notifications = inject(NotificationService);
  /** Those that may have arrived, by shift and worker. */
  private readonly unanswered = new Set<string>();

  async file(dispute: DisputeToFile, message: string): Promise<void> {
    const { jobId, staffer } = dispute;
    const key = `${jobId}:${staffer._id}`;
    if (this.unanswered.has(key) && (await this.notifications.isDisputed(dispute))) return;
    try {
      await this.jobs.fileDispute(jobId, { rostlyId: staffer._id, message });
    } catch (error) {
      if (!isUnanswered(error)) throw error;
      this.unanswered.add(key);
      if (!(await this.notifications.isDisputed(dispute).catch(logError))) throw error;
    }
  }
}
