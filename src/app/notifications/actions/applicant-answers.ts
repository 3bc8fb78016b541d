import { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import { defaultZone } from '@app/core/time/time';
import type { HireReply } from '@app/records/requests/shift-requests';
import type { Shift } from '@app/records/shifts/shift';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { JobService } from '@app/shifts/calls/job-service';
import { type ApplicantAnswer, applicantKey } from '@app/shifts/rules/applicant-keys';
import { withoutDayOf } from '@app/shifts/rules/hired-day';
import { workerId } from '@app/shifts/rules/worker-shifts';
import { type Action, ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { type Occasion, subjectId, withRecipientStatus } from './notification-subject';

const imgURL = 'assets/images/profile.png';
const CONTACT_US = 'Something went wrong, please contact Rostly Team to proceed.';
const NOT_BOOKED: Message = { heading: 'Sorry!', message: CONTACT_US, imgURL };
const NOT_AVAILABLE: Message = {
  heading: 'OOPS!',
  message: 'Staffer is no longer available in that time slot.',
  imgURL,
};
const APPROVED: Message = {
  heading: 'Request Approved!',
  message: 'The staffer will be sent a notification.',
  imgURL: 'assets/images/request-sent.png',
};

type Obstacle = 'hired before' | 'full';

/** Hiring, rejecting and rating the worker that a notification is about. */
@Service()
export class ApplicantAnswers {
  private readonly actions = inject(ActionRunner);
  private readonly applied = inject(AppliedShifts);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly users = inject(UserService);

  hireForShift(occasion: Occasion, worker: UserRecord): Promise<void> {
    const { job, screen } = occasion;
    let isAvailable = false;
    return this.answer<HireReply | Obstacle>('hire', occasion, worker, {
      send: async () => {
        const { invoiceId } =
          (await this.jobs.isStafferAvailableToAcceptJob(job._id, { staffer_id: worker._id })) ?? {};
        isAvailable = true;
        const stafferAndShift = { staffer: worker._id, state: 'accepted', active: true } as const;
        const booking = { stafferAndShift, ...(invoiceId && { invoices: invoiceId }) };
        return obstacleTo(job, worker) ?? this.jobs.updateJob(job._id, booking);
      },
      after: async (hired) => {
        if (typeof hired === 'string') return;
        noteAnswer(occasion, worker, 'hired');
        await this.updateAvailibility(worker, hired);
      },
      done: (hired) => {
        if (typeof hired !== 'string') return APPROVED;
        const imgURL = `assets/images/${screen.isDrawer ? 'sorry1' : 'incomplete'}.png`;
        return hired === 'full' ? { heading: 'OOPS!', message: 'Vacancies are Full.', imgURL } : undefined;
      },
      failed: (error) => (isAvailable || (screen.isDrawer && bodyOf(error).errMsg) ? NOT_BOOKED : NOT_AVAILABLE),
    });
  }

  hireForGroup(occasion: Occasion, worker: UserRecord): Promise<void> {
    const entityId = occasion.reader.entityId?._id;
    return this.answer('hire', occasion, worker, {
      send: () =>
        entityId
          ? this.jobs.hireStafferOnRecurringJob(subjectId(occasion.notification), { stafferId: worker._id, entityId })
          : Promise.reject(new Error('Only a business hires')),
      after: () => noteAnswer(occasion, worker, 'hired'),
      done: APPROVED,
      failed: (error) => ({ heading: 'SORRY!', message: groupRefusal(error), imgURL }),
    });
  }

  /** Also how a worker declines a broadcast. */
  reject(occasion: Occasion, worker: UserRecord): Promise<void> {
    const { notification, job } = occasion;
    const body = { stafferId: worker._id, notificationId: notification._id };
    return this.answer('reject', occasion, worker, {
      send: () =>
        notification.groupJobId
          ? this.jobs.rejectStafferRecurringRequest(notification.groupJobId._id, body)
          : this.jobs.rejectStafferBroadcastRequest({ jobId: job._id, ...body }),
      after: () => {
        noteAnswer(occasion, worker, 'rejected');
        if (worker._id === occasion.reader._id) this.applied.decline(notification.groupJobId?.jobs ?? [job]);
      },
    });
  }

  async rate({ notification, job, screen }: Occasion, worker: UserRecord): Promise<void> {
    const question = { name: notification.notificationName ?? '', message: 'Please review and rate the staffer' };
    let rating = 0;
    await this.actions.run(`rate:${job._id}:${worker._id}`, {
      ask: async () => {
        await this.popups.showStafferRatingPopup(question, ({ data }) => (rating = data?.rating ?? 0));
        return rating > 0;
      },
      send: () => this.jobs.rateStafferInJobs({ stafferId: worker._id, rating, jobIds: [job._id], skill: job.skill }),
      reload: screen.reload,
    });
  }

  /** One answer for each applicant: who is being hired can't be rejected meanwhile, nor the other way round. */
  private async answer<T>(kind: ApplicantAnswer, occasion: Occasion, worker: UserRecord, action: Action<T>) {
    const keyOf = (answer: ApplicantAnswer) => applicantKey(answer, subjectId(occasion.notification), worker._id);
    if (this.actions.isRunning(keyOf(kind === 'hire' ? 'reject' : 'hire'))) return;
    await this.actions.run(keyOf(kind), { ...action, reload: occasion.screen.reload });
  }

  private async updateAvailibility({ _id, availability_schedule: days }: UserRecord, hired: HireReply): Promise<void> {
    if (days?.length) await this.users.updateUserAvailability(_id, withoutDayOf(hired, days, defaultZone()), true);
  }
}

/** Who got an answer isn't offered again: a second hire could be a second charge. */
function noteAnswer({ notification, screen }: Occasion, worker: UserRecord, status: 'hired' | 'rejected'): void {
  const subject = subjectId(notification);
  screen.change((other) => (subjectId(other) === subject ? withRecipientStatus(other, worker._id, status) : other));
}

function obstacleTo(job: Shift, worker: UserRecord): Obstacle | undefined {
  for (const entry of job.isABroadcastRequest?.broadcastedTo ?? []) {
    if (workerId(entry) === worker._id && entry.status === 'hired') return 'hired before';
    if (hasNoVacancy(job)) return 'full';
  }
  return undefined;
}

function bodyOf(error: unknown): { errMsg?: unknown; transaction?: unknown } {
  return (error instanceof HttpErrorResponse && (error.error as object | null)) || {};
}

function groupRefusal(error: unknown): string {
  const text = serverErrorText(error);
  if (text === ServerErrorCode.VACANCIES_ARE_FULL) return text;
  if (text === ServerErrorCode.AVAILABILITY_NOT_SET) return 'Staffer is not available in this time frame';
  return bodyOf(error).transaction === false ? 'Your credit card was declined' : CONTACT_US;
}
