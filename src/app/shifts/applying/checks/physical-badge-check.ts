import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { DownloadService } from '@app/ui/documents/download-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { BadgeService } from '../../calls/badge-service';
import type { Shift } from '@app/records/shifts/shift';
import { CheckFailure } from './check-failure';
import { CheckPrompts } from './check-prompts';
import { lacksBadge } from './check-rules';

/** Some businesses let workers of some skills in with a printed badge only. */
@Service()
export class PhysicalBadgeCheck {
  private readonly badges = inject(BadgeService);
  private readonly users = inject(UserService);
  private readonly downloads = inject(DownloadService);
  private readonly loading = inject(LoadingService);
  private readonly prompts = inject(CheckPrompts);

  async requestForBadgeIfRequired(worker: UserRecord, shift: Shift): Promise<void> {
    if (!(await this.performChecksForIdBadge(worker, shift))) return;
    const badge = shift.entity.clientSpecificBadge;
    const heading = badge?.isEnabled && badge.badgeName ? `${badge.badgeName} required` : 'Shift requires badge:';
    if (await this.prompts.showPromptForIDBadge(heading)) await this.downloadPhysicalBadge(worker, shift);
    throw new CheckFailure('Badge required!');
  }

  /** Whether a badge is missing; a request for one on record will do. */
  async performChecksForIdBadge(worker: UserRecord, shift: Shift): Promise<boolean> {
    if (!lacksBadge(shift, worker)) return false;
    const { badges } = await this.prompts.waitFor(() => this.badges.getBadges(worker._id));
    return !badges?.length;
  }

  private async downloadPhysicalBadge({ _id }: UserRecord, { skill, entity }: Shift): Promise<void> {
    try {
      const { attachment } = await this.loading.during(() => this.users.getPhysicalBadge(_id, skill, entity._id));
      this.downloads.downloadPdf(attachment, 'physicalBadge');
    } catch (error) {
      await this.prompts.tell({
        heading: 'Error',
        message: serverErrorText(error, 'Sorry, Unable to download, try again'),
        btn: 'Dismiss',
        imgURL: 'assets/images/sorry1.png',
        navigateRoute: null,
      });
    }
  }
}
