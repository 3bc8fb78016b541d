import { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { ShiftRequestList } from './shift-request-list';

const NO_REPLY = 'We got no answer from Rostly. Please check your connection and the list before you try again.';

export const isUnanswered = (error: unknown): boolean => error instanceof HttpErrorResponse && error.status === 0;

/** Tells a business what came of its actions; returns when it has read it. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class RequestOutcomes {
  private readonly popups = inject(PopupService);
  private readonly list = inject(ShiftRequestList);

  tell(heading: string, message: string, picture: string): Promise<void> {
    return this.popups.tell(heading, message, picture);
  }

  async tellFailure(error: unknown, heading: string, message: string, picture = 'sorry1'): Promise<void> {
    logError(error);
    // Nobody knows whether the server did what it was asked to: a fresh list does.
    if (isUnanswered(error)) await this.list.getJobs();
    await this.tell(heading, isUnanswered(error) ? NO_REPLY : message, picture);
  }
}
