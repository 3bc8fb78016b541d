/*
 * Stops an application when the worker lacks the badge that the shift's business asks for. The two
 * records are compared first, then the badges on the server; if both leave it missing, the worker
 * is prompted, and the attempt ends in a CheckFailure whichever way they answer.
 */
import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { BadgeService } from '../../calls/badge-service';
import type { Shift } from '@app/records/shifts/shift';
import { ServerPdfService } from '@app/ui/documents/server-pdf-service';
import { CheckFailure } from './check-failure';
import { checkQuestions } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { lacksBadge } from './check-rules';

/** Some businesses let workers of some skills in with a printed badge only. */
@Service()
export class PhysicalBadgeCheck {
  private readonly badges = inject(BadgeService);
  private readonly users = inject(UserService);
  private readonly pdfs = inject(ServerPdfService);
  private readonly prompts = inject(CheckPrompts);

  async requestForBadgeIfRequired(worker: UserRecord, shift: Shift): Promise<void> {
    if (!(await this.performChecksForIdBadge(worker, shift))) return;
    const badge = shift.entity.clientSpecificBadge;
    // An enabled badge named "Gate pass" gives "Gate pass required"; a disabled or nameless one
    // keeps the standard heading.
    const heading = badge?.isEnabled && badge.badgeName ? `${badge.badgeName} required` : checkQuestions.badge.heading;
    if (await this.prompts.ask({ ...checkQuestions.badge, heading })) {
      await this.pdfs.save('physicalBadge', () =>
        this.users.getPhysicalBadge(worker._id, shift.skill, shift.entity._id),
      );
    }
    // A saved document leads here as well, so a yes doesn't let this attempt through.
    throw new CheckFailure('Badge required!');
  }

  /** Whether a badge is missing; a request for one on record will do. */
  async performChecksForIdBadge(worker: UserRecord, shift: Shift): Promise<boolean> {
    // Decided from the records alone, which spares the request when no badge is lacking.
    if (!lacksBadge(shift, worker)) return false;
    const { badges } = await this.prompts.waitFor(() => this.badges.getBadges(worker._id));
    return !badges?.length;
  }
}
