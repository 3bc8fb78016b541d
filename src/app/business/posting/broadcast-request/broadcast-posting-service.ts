/*
 * Decides whether a business may post its composed shifts, and posts them by one of four server
 * calls. The two checks explain a refusal in a popup and answer with a boolean. Posting runs under
 * one action name, and the cards that come out of the caller's check pick the request, the
 * statistics event and the success message.
 */
import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { AnalyticsService } from '@app/core/outside/analytics-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { parseIso } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';
import { findCardFault } from '../broadcast-card-check';
import type { BroadcastCardState } from '../broadcast-card-state';
import {
  formatIndividualShiftsPayload,
  formatMultipleShiftPayload,
  formatRecurringPayload,
  formatSingleShiftPayload,
} from '../broadcast-requests';
import { NO_REPLY, OPEN_REQUESTS, postingRefusal } from '../posting-messages';

const POSTING = 'broadcast-shifts';
const PROFILE = 'assets/images/profile.png';
const SENT = 'assets/images/request-sent.png';
const CREATED = 'Successfully created the shift';

type Cards = readonly BroadcastCardState[];

interface Route {
  /** What the event is called in the statistics. */
  action: string;
  message: string;
  send: (jobs: JobService, cards: Cards, user: UserRecord) => Promise<unknown>;
}

/**
 * Each route but multiShift reads just the first card and would drop the others, so routeOf has to
 * send several cards to multiShift.
 */
const ROUTES = {
  broadcastJobNonRecurring: {
    action: 'single shift',
    message: CREATED,
    send: (jobs, [card], user) => jobs.broadcastRequest(formatSingleShiftPayload(card, user)),
  },
  createIndividialShifts: {
    action: 'individual multiple shift',
    message: "Shifts request(s) received! We're processing them.",
    send: (jobs, [card], user) => jobs.createIndividualShiftsRequest(formatIndividualShiftsPayload(card, user)),
  },
  broadcastRecurring: {
    action: 'recurring shift',
    message: CREATED,
    send: (jobs, [card], user) => jobs.recurringShiftsBroadcastRequest(formatRecurringPayload(card, user)),
  },
  multiShift: {
    action: 'multiple shift',
    message: CREATED,
    send: (jobs, cards, user) =>
      jobs.createMutipleDaysShiftWithDifferentSkills(formatMultipleShiftPayload(cards, user)),
  },
} satisfies Record<string, Route>;

/**
 * More than one card takes multiShift whatever their eventType. A lone card goes by its own
 * fields: 'single' comes first, then individualShifts chooses between separate requests and a
 * recurring one. The list must not be empty, or reading eventType throws.
 */
function routeOf([card, ...others]: Cards): Route {
  if (others.length) return ROUTES.multiShift;
  if (card.eventType === 'single') return ROUTES.broadcastJobNonRecurring;
  return card.individualShifts ? ROUTES.createIndividialShifts : ROUTES.broadcastRecurring;
}

/** Checks composed shifts and sends them to the server. Each step tells the business itself what keeps it from posting. */
@Service()
export class BroadcastPostingService {
  private readonly jobs = inject(JobService);
  private readonly company = inject(CompanyDashboardService);
  private readonly util = inject(BroadcastJobsUtilService);
  private readonly actions = inject(ActionRunner);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(PopupService);

  /**
   * False for a business that has to accept the latest agreement first. Asks for the settings where the page opened
   * without them.
   */
  async checkIfLatestContractSigned(user: UserRecord, settings: AppSettings | undefined): Promise<boolean> {
    try {
      // Settings already at hand spare the request. Otherwise the first entry of the answer
      // counts, and an empty answer leaves the date undefined.
      const cutoffDate = (settings ?? (await this.company.getAllSettings()).at(0))?.contractCutoffDate;
      const cutoff = parseIso(cutoffDate, ownZone(user));
      // A null cutoff, or one that has not passed, lets the business post without a look at its
      // contract version. With a cutoff of 1000, a present of 1000 still passes, and at 1001 the
      // contract is looked up.
      if (cutoff === null || cutoff >= nowInSeconds()) return true;
      const { companyType, contractVersion, email = '' } = user;
      return await this.util.isLatestContractSignedByClient(companyType, contractVersion, cutoffDate, true, email);
    } catch (error) {
      logError(error);
      // A failed lookup counts as not signed, so posting stops, but the business first reads and
      // closes the reason.
      await this.popups.showModal(notice('Error', serverErrorText(error)));
      return false;
    }
  }

  async isValidSingleBroadcast(card: BroadcastCardState, { minimumShiftHours }: UserRecord): Promise<boolean> {
    const fault = findCardFault(card, nowInSeconds(), minimumShiftHours);
    // Waits until the popup is closed, so the caller goes on only after the business has seen the
    // fault.
    if (fault) await this.popups.showModal(notice('Error', fault.message, fault.imgURL));
    return !fault;
  }

  /**
   * Posts the cards that `check` gives, if any. Returns when the business has closed the message about the outcome:
   * until then nothing can be posted again.
   */
  post(user: UserRecord, check: () => Promise<Cards>): Promise<boolean> {
    // Shared by the steps below: ask fills it and the others read it. They thus keep to the cards
    // that passed the check, even if the list on the page changes meanwhile.
    let cards: Cards = [];
    return this.actions.run(POSTING, {
      // Answers false for an empty list, which must end the run here, since routeOf needs a first
      // card.
      ask: async () => (cards = await check()).length > 0,
      send: () => routeOf(cards).send(this.jobs, cards, user),
      after: () => this.track(routeOf(cards), user),
      done: () => ({ ...notice('Success', routeOf(cards).message, SENT), navigateRoute: OPEN_REQUESTS }),
      failed: (error) => ({ ...postingRefusal(error), btn: 'DISMISS' }),
      unknown: { message: NO_REPLY, btn: 'DISMISS' },
    });
  }

  isPosting(): boolean {
    // Has to use the same action name as post, or it would report on some other action.
    return this.actions.isRunning(POSTING);
  }

  private track({ action }: Route, { entityId, companyType }: UserRecord): void {
    const category = 'shift_broadcasted_client';
    this.analytics.trackEvent('shift_broadcasted', category, action, entityId?.name ?? '', companyType);
  }
}

function notice(heading: string, message: string, imgURL = PROFILE): Message {
  return { heading, message, btn: 'DISMISS', imgURL };
}
