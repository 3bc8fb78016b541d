/*
 * Joins the rules for posting shifts to what they need from outside: the present time, the server
 * and the contract notice. The choices themselves are made in the rules modules, and the methods
 * here pass them their input and hand the result on. Nothing is kept between calls, so they can
 * come in any order.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { CompanyType } from '@app/records/users/company-type';
import { LATEST_CLIENT_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import { UserService } from '@app/session/user-service';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import { nowInSeconds } from '@app/core/time/present';
import { type Seconds, wallClock, type Zone } from '@app/core/time/time';
import * as rules from './rules/posting-rules';
import { quarterHours } from './rules/quarter-hours';
import type { TimeOption } from '@app/records/shifts/shift-options';

/** What the forms and lists of a business's shifts share. Records passed in stay as they are. */
@Service()
export class BroadcastJobsUtilService {
  private readonly api = inject(HttpPromiseService);
  private readonly users = inject(UserService);
  private readonly notices = inject(ContractUpdateNoticeService);

  /** Times to choose from: from the hour of `time`, else from 6:00 AM of its day or today. */
  generatedStepArray(zone: Zone, time?: Seconds | null, fromSix = false, sameDayOnly = false): TimeOption[] {
    // A time of 14:20 in the zone starts the list at 14, and at 6 with `fromSix`. The hour is read
    // in the given zone, not the browser's.
    const firstHour = time && !fromSix ? wallClock(time, zone).hour : 6;
    return quarterHours(time ?? nowInSeconds(), firstHour, sameDayOnly, zone);
  }

  /**
   * The rate is optional in the answer, so a caller has to cope with its absence.
   */
  getExpectedRates(
    skill: string,
    { latitude, longitude }: { latitude?: number; longitude?: number },
  ): Promise<{ averageRate?: number }> {
    return this.api.httpGetRequest(
      path`/api/v2/jobs/stats/predict-rate?skill=${skill}&latitude=${latitude}&longitude=${longitude}`,
    );
  }

  requiredTrainingSubSkill(
    required: readonly string[] | null | undefined,
    skill: string,
    chosen: readonly string[],
  ): Promise<string[]> {
    // The rule answers at once; the promise only wraps its result.
    return Promise.resolve(rules.withRequiredTraining(required, skill, chosen));
  }

  /** False for a hospitality business that still has to accept the latest agreement. */
  async isLatestContractSignedByClient(
    companyType: string | undefined,
    contractVersion: number | undefined,
    cutOffDate: string | undefined,
    isShiftsBlocked: boolean,
    email: string,
    visit?: AbortSignal,
  ): Promise<boolean> {
    // Settled without a request where possible. The version must match exactly, so a missing one
    // goes on to the check below.
    if (companyType !== CompanyType.HOSPITALITY || contractVersion === LATEST_CLIENT_CONTRACT_VERSION) return true;
    // If this request fails, the method rejects and no notice is shown.
    if ((await firstValueFrom(this.users.checkEmailWhiteListStatus(email))).status) return true;
    // Not awaited: the caller gets its false while the notice is still open.
    void this.notices.show({ cutOffDate, noticeType: 'client', isShiftsBlocked, allowClose: true }, visit);
    return false;
  }

  formatUrl(kind: string, filters: rules.RequestFilters = {}): string {
    return rules.requestListUrl(kind, filters, nowInSeconds());
  }
}
