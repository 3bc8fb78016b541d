import { inject, Service } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { parseIso, type Millis, type Seconds, UTC } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import * as available from '../rules/available-shifts';
import type { Shift } from '@app/records/shifts/shift';
import { assignmentOf } from '../rules/worker-shifts';

const postedAt = ({ created }: Pick<Shift, 'created'>): Seconds => parseIso(created, UTC) ?? 0;

/** Shifts as the screens show them. Records passed in stay as they are. */
@Service()
export class TalentJobFormatService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** In a long list let each card take `formatAvailableShift` when it first shows. */
  formatAvailableShifts<S extends Shift>(
    shifts: readonly S[],
    worker: UserRecord | null | undefined,
  ): (S & available.FormattedShift)[] {
    const now = nowInSeconds();
    return shifts.map((shift) => available.formatAvailableShift(shift, worker, now));
  }

  /** Negative while the time lies ahead. */
  getTimeDifference(time: Seconds): Millis {
    return (thisMinute() - time) * 1000;
  }

  /** The stars that the worker gave the business. */
  isJobRated(shift: Pick<Shift, 'staffersAndShifts'>, worker: Pick<UserRecord, '_id'>): number | undefined {
    return assignmentOf(shift.staffersAndShifts, worker._id)?.comments?.entity?.rating || undefined;
  }

  /** The shift with its place in the caller's list and whether it shows the badge for pay within 24 hours. */
  setMissingProperties<S extends Shift>(
    shift: S,
    index: number,
    hour24PayAvailableBadge?: boolean,
  ): S & { isRostlyPayAvailable: boolean; index: number } {
    const creator = shift.entity.creator;
    const paysByCard = !creator?.customer?.status && Boolean(creator?.customer?.hasCreditCard);
    const isRostlyPayAvailable =
      (paysByCard && Boolean(hour24PayAvailableBadge)) ||
      Boolean(creator?.force24HourPayAvailableBadge) ||
      Boolean(shift.is24HoursBadge);
    return { ...shift, isRostlyPayAvailable, index };
  }

  /** Newest first. */
  sortByJobPostedDuration<S extends Pick<Shift, 'created'>>(shifts: readonly S[]): S[] {
    return [...shifts].sort((one, other) => postedAt(other) - postedAt(one));
  }

  /** Lists the times of a group's shifts or their unit numbers; without a group the given units. */
  async viewRecurringProperties(
    jobItem: Pick<Shift, 'jobs'> | undefined,
    heading: string,
    showUnitNumber: boolean,
    unitNumber?: readonly string[],
  ): Promise<void> {
    await this.runOnce.run('recurring-properties', async () => {
      const { RecurringShiftsTimingModalComponent: component } =
        await import('./recurring-shifts-timing-modal-component');
      const componentProps = { jobItem, heading, showUnitNumber, unitNumber };
      await this.popups.present({ label: heading, component, componentProps });
    });
  }
}
