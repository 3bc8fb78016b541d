/*
 * Works out the dates, times, pay and place of a notification's shift for the template. `facts`
 * gathers them in one computed object from the notification, the shift, the reader and the
 * settings, and `inPopup` switches between the card's and the popup's version. The remaining
 * methods open further views: the group's timings, its stat pay shifts and the map. They read the
 * inputs when called, so they follow the notification shown at that moment.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addressLine } from '@app/core/places/address-line';
import { calculateDistanceFromShift } from '@app/core/places/distances';
import { skillName } from '@app/core/skills/skill-name';
import { stringifyRecurringShifts } from '@app/core/time/date-texts';
import { shiftClock } from '@app/core/places/clocks';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import type { AppSettings } from '@app/records/app-settings';
import type { Shift } from '@app/records/shifts/shift';
import { isStatPayAvailable } from '@app/records/shifts/shift-lists';
import type { UserRecord } from '@app/records/users/user-record';
import { getDateRange } from '@app/shifts/rules/recurring-dates';
import { UtilService } from '@app/shifts/util-service';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import type { FlaggedNotification } from '../notification-flags';

/** When, for how much and where: on a business's card and, in slightly other words, in a worker's popup. */
@Component({
  selector: 'app-notification-facts',
  imports: [DollarsPipe, NgTemplateOutlet, SanitizeHtmlPipe, TranslatePipe],
  templateUrl: './notification-facts-component.html',
  styles: `
    li > :not(.fa) {
      min-width: 0;
    }
    .skill {
      text-transform: capitalize;
    }
    .link {
      text-align: start;
    }
  `,
})
export class NotificationFactsComponent {
  readonly notification = input.required<FlaggedNotification>();
  readonly job = input.required<Shift>();
  readonly reader = input.required<UserRecord>();
  readonly settings = input<AppSettings>();
  readonly inPopup = input(false);

  private readonly format = inject(TalentJobFormatService);
  private readonly util = inject(UtilService);

  /**
   * Passed as a function because a required input has no value yet while the fields are being set
   * up; reading it directly here would throw.
   */
  protected readonly skill = skillName(() => this.job().skill);
  protected readonly facts = computed(() => {
    const { groupJobId: group, jobRate, user } = this.notification();
    const job = this.job();
    const { companyAddress: address } = job;
    const { start, end } = shiftClock(job);
    // Tells whether the notification's user is a worker, whoever is reading. Transit and tip are
    // shown only then.
    const isAboutWorker = user?.type === 'staffer';
    const paysByCard = isAboutWorker && this.settings()?.hour24PayAvailableBadge;
    const { isRostlyPayAvailable } = this.format.setMissingProperties(job, 0, paysByCard);
    // The pay flag is held back in one case: on a card for a group whose user is not a worker. A
    // missing `travelTime` becomes NaN, which is not above 0, so transit stays off, while "15" or
    // 15 turns it on.
    return {
      dates: group ? this.dateRange(group.jobs ?? []) : start('Do MMM YYYY'),
      start: start('hh:mm A'),
      end: end('hh:mm A'),
      rate: jobRate,
      hasRostlyPay: isRostlyPayAvailable && (isAboutWorker || !group || this.inPopup()),
      hasTransit: isAboutWorker && Number(job.travelTime) > 0,
      hasTip: isAboutWorker && job.isTipIncluded,
      hasStatPay: isStatPayAvailable(group ? group.jobs : [job]),
      address: addressLine(address),
      distance: calculateDistanceFromShift(this.reader().address, address),
    };
  });

  protected viewShiftTimings(): Promise<void> {
    return this.format.viewRecurringProperties(this.notification().groupJobId, '', false);
  }

  protected showStatPayShifts(): Promise<void> {
    // Without a group an empty object goes along, so the call gets an object either way.
    return this.util.showStatPayShifts(this.notification().groupJobId ?? {}, this.reader().type);
  }

  protected showLocationOnMap(): void {
    const { companyAddress, entity } = this.job();
    this.util.launchAddressOnMap(Number(companyAddress.latitude), Number(companyAddress.longitude), entity.name);
  }

  /**
   * The popup describes the group with its recurring pattern, the card with the list of start
   * times alone.
   */
  private dateRange(jobs: readonly Shift[]): string | undefined {
    if (this.inPopup()) return getDateRange({ recurringShift: this.job().recurringShift, jobs });
    const starts = jobs.map(({ shiftStartTime }) => shiftStartTime);
    // The first shift lends its time zone to all the start times. An empty group has no first
    // shift, so the card then gets undefined.
    return jobs.length ? stringifyRecurringShifts(shiftClock(jobs[0]).zone, starts) : undefined;
  }
}
