import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import { BroadcastJobsUtilService } from '@app/shifts/posting/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { AnalyticsService } from '@app/core/outside/analytics-service';
import { ServerErrorCode } from '@app/core/server/api-error';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds, parseIso } from '@app/core/time/time';
import { findCardFault } from '../broadcast-card-check';
import type { BroadcastCardState } from '../broadcast-card-state';
import {
  formatIndividualShiftsPayload,
  formatMultipleShiftPayload,
  formatRecurringPayload,
  formatSingleShiftPayload,
  type Poster,
} from '../broadcast-requests';

/** When the connection breaks, nobody knows whether the server got the shifts. */
const NO_REPLY =
  'We got no answer from Rostly. Please check your connection, and your open requests before you post again.';
const OPEN_REQUESTS = '/company-dashboard/shift-requests/open/all';
const PROFILE = 'assets/images/profile.png';
const CREATED = 'Successfully created the shift';

type Cards = readonly BroadcastCardState[];

interface Route {
  /** What the event is called in the statistics. */
  action: string;
  message: string;
  send: (jobs: JobService, cards: Cards, poster: Poster) => Promise<unknown>;
}

const ROUTES = {
  broadcastJobNonRecurring: {
    action: 'single shift',
    message: CREATED,
    send: (jobs, [card], poster) => jobs.broadcastRequest(formatSingleShiftPayload(card, poster)),
  },
  createIndividialShifts: {
    action: 'individual multiple shift',
    message: "Shifts request(s) received! We're processing them.",
    send: (jobs, [card], poster) => jobs.createIndividualShiftsRequest(formatIndividualShiftsPayload(card, poster)),
  },
  broadcastRecurring: {
    action: 'recurring shift',
    message: CREATED,
    send: (jobs, [card], poster) => jobs.recurringShiftsBroadcastRequest(formatRecurringPayload(card, poster)),
  },
  multiShift: {
    action: 'multiple shift',
    message: CREATED,
    send: (jobs, cards, poster) =>
      jobs.createMutipleDaysShiftWithDifferentSkills(formatMultipleShiftPayload(cards, poster)),
  },
} satisfies Record<string, Route>;

function routeOf([card, ...others]: Cards): Route {
  if (others.length) return ROUTES.multiShift;
  if (card.eventType === 'single') return ROUTES.broadcastJobNonRecurring;
  return card.individualShifts ? ROUTES.createIndividialShifts : ROUTES.broadcastRecurring;
}

/** Checks composed shifts and sends them to the server. Each step tells the business itself what keeps it from posting. */
@Service()
export class BroadcastPostingService {
  private readonly jobs = inject(JobService);
  private readonly util = inject(BroadcastJobsUtilService);
  private readonly loading = inject(LoadingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(PopupService);

  /** False for a business that has to accept the latest agreement first. */
  async checkIfLatestContractSigned({ user, tz }: Poster, settings: AppSettings | undefined): Promise<boolean> {
    const cutoffDate = settings?.contractCutoffDate;
    const cutoff = parseIso(cutoffDate, tz);
    if (cutoff === null || cutoff >= nowInSeconds()) return true;
    try {
      const { companyType, contractVersion, email = '' } = user;
      return await this.util.isLatestContractSignedByClient(companyType, contractVersion, cutoffDate, true, email);
    } catch (error) {
      logError(error);
      await this.showPopup('Error', serverErrorText(error), PROFILE);
      return false;
    }
  }

  async isValidSingleBroadcast(card: BroadcastCardState, { minimumShiftHours }: UserRecord): Promise<boolean> {
    const fault = findCardFault(card, nowInSeconds(), minimumShiftHours);
    if (fault) await this.showPopup('Error', fault.message, fault.imgURL);
    return !fault;
  }

  /** Posts checked cards, at least one. Returns when the business has closed the message about the outcome. */
  async post(cards: Cards, poster: Poster): Promise<boolean> {
    const { action, message, send } = routeOf(cards);
    try {
      await this.loading.during(() => send(this.jobs, cards, poster));
    } catch (error) {
      logError(error);
      await this.handleErrorPopup(error);
      return false;
    }
    const { entityId, companyType } = poster.user;
    const category = 'shift_broadcasted_client';
    this.analytics.trackEvent('shift_broadcasted', category, action, entityId?.name ?? '', companyType);
    await this.showPopup('Success', message, 'assets/images/request-sent.png', OPEN_REQUESTS);
    return true;
  }

  private handleErrorPopup(error: unknown): Promise<void> {
    const text = serverErrorText(error, NO_REPLY);
    return text === ServerErrorCode.PAYMENT_FAILURE
      ? this.showPopup('Payment Failure', 'Failed to pre-auth', PROFILE)
      : this.showPopup('Error', text, PROFILE);
  }

  private showPopup(heading: string, message: string, imgURL: string, navigateRoute?: string): Promise<void> {
    return this.popups.showModal({ heading, message, btn: 'DISMISS', imgURL, navigateRoute });
  }
}
