/*
 * Sends shift requests strictly one after another and publishes the progress as a signal.
 * handleCreatingShift hands the loop to the action runner together with the messages for failures,
 * while postAll updates the state as it goes. The session token ties both together: when it
 * changes, the state is cleared and no further request is sent.
 */
import { Service, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { isUnanswered } from '@app/core/server/unanswered';
import { selectToken } from '@app/core/store/auth-selectors';
import type { FileShiftRequest } from '@app/records/requests/posting-requests';
import { JobService } from '@app/shifts/calls/job-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { NO_REPLY, postingRefusal } from '../posting-messages';

export interface RunState {
  /** "uncertain": stopped at a row that got no answer. */
  step: 'posting' | 'done' | 'refused' | 'uncertain';
  /**
   * Requests that have succeeded so far.
   */
  progressValue: number;
  totalShifts: number;
}

/** Posts the rows of a file one by one. A run outlasts its page, but not the session. */
@Service()
export class BulkRun {
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly token = inject(Store).selectSignal(selectToken);

  /**
   * Any change of the token resets this to null, whatever was set before.
   */
  readonly state = linkedSignal<unknown, RunState | null>({ source: this.token, computation: () => null });

  handleCreatingShift(requests: readonly FileShiftRequest[]): Promise<boolean> {
    return this.actions.run('post-file', {
      overlay: false,
      send: () => this.postAll(requests),
      failed: (error) => ({ ...postingRefusal(error, 'Something went wrong !!'), btn: 'DISMISS' }),
      unknown: { message: NO_REPLY, btn: 'DISMISS' },
    });
  }

  private async postAll(requests: readonly FileShiftRequest[]): Promise<void> {
    // Remembered because the token may change during each await.
    const session = this.token();
    let progressValue = 0;
    const report = (step: RunState['step']): void => {
      if (this.token() === session) this.state.set({ step, progressValue, totalShifts: requests.length });
    };
    try {
      for (const request of requests) {
        if (this.token() !== session) return;
        report('posting');
        await this.jobs.broadcastRequest(request);
        // Counted only after success: if the third of five rows fails, the state stays at 2 of 5.
        progressValue++;
      }
      report('done');
    } catch (error) {
      report(isUnanswered(error) ? 'uncertain' : 'refused');
      // Thrown on so that the action runner learns of the failure too.
      throw error;
    }
  }
}
