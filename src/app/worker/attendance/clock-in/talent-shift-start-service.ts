/*
 * Takes a press of "Start Shift" through its checks and then sends the clock-in. The steps are
 * handed to ActionRunner as callbacks: `ask` settles whether to go on, `send` does the clock-in,
 * and the others turn its result into a message or a change of page. `ask` leaves the start time
 * in a local variable that `send` reads, so `send` must not run before `ask` has agreed.
 */
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { timeOfReading } from '@app/core/time/present';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobChecksService } from '@app/shifts/applying/checks/job-checks-service';
import { TalentCovidAssessmentService } from '@app/shifts/applying/talent-covid-assessment-service';
import { ShiftStart, type StartOutcome } from '@app/shifts/booked/shift-start';
import { RefusedChange } from '@app/shifts/booked/unsent-work-sender';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { UtilService } from '@app/shifts/util-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { clockInTime } from './clock-in-rules';

/**
 * The Record type demands an entry for each outcome, so the one that the worker has already been
 * told of stands here as undefined and brings no second message.
 */
const OUTCOMES: Record<StartOutcome, Message | undefined> = {
  started: {
    heading: 'Start Shift Request',
    message: 'Shift Started. The creator will be sent a notification.',
    imgURL: 'assets/images/clap.png',
  },
  unsent: {
    heading: 'No answer',
    message:
      "Your clock-in is saved on this device, but Rostly couldn't be reached. Check your connection and pull down to send it.",
    imgURL: 'assets/images/think.png',
  },
  'refused and told': undefined,
};

/**
 * Has no text of its own: the reason that clockInTime gives is put in when it is shown.
 */
const REFUSED: Message = { heading: 'Sorry', btn: 'Dismiss', imgURL: 'assets/images/sorry1.png' };
const FAILED: Message = {
  heading: 'Failed To Start Shift',
  message: 'Failed to start shift. Please try again in few seconds.',
  btn: 'Ok',
  imgURL: 'assets/images/request-sent.png',
};
const OFFLINE: Message = {
  ...FAILED,
  message: 'Clocking in needs a connection. Please try again once you have one.',
};

/** "Start Shift": the worker's documents, the health questions, the time window, then the clock-in. */
@Service()
export class TalentShiftStartService {
  private readonly actions = inject(ActionRunner);
  private readonly checks = inject(JobChecksService);
  private readonly covid = inject(TalentCovidAssessmentService);
  private readonly names = inject(ShiftNames);
  private readonly popups = inject(PopupService);
  private readonly router = inject(Router);
  private readonly shiftStart = inject(ShiftStart);
  private readonly storage = inject(LocalStorageService);
  private readonly user = inject(SignedInUser).user;
  private readonly util = inject(UtilService);

  /** Tells every outcome by itself. */
  async handleShiftStart(shift: Shift): Promise<void> {
    const worker = this.user();
    if (!worker) return;
    // Read before the questions, which can take minutes, so that the window is measured at the
    // press. For a shift at 9:00, a press at 10:59 is 119 minutes late and still counts, even if
    // the last answer comes at 11:03.
    const pressed = Date.now();
    let start = 0;
    const about = this.names.of(shift);
    // The key holds the shift's id, so that clock-ins for different shifts have different keys.
    await this.actions.run(`clock-in:${shift._id}`, {
      about,
      ask: async () => {
        // Before the checks, which ask the server.
        if (!this.util.isConnected()) {
          await this.popups.showModal({ ...OFFLINE, about });
          return false;
        }
        if (!(await this.checks.hasValidDocuments(shift, worker))) return false;
        if (!(await this.hasPassedAssessment(shift, worker))) return false;
        const time = clockInTime(shift.shiftStartTime, timeOfReading(pressed));
        // An early press counts from the scheduled start: 8:50 for a shift at 9:00 gives 9:00. In
        // the last minute before it no whole minute is left, so 8:59:30 stays 8:59:30.
        if ('start' in time) start = time.start;
        else await this.popups.showModal({ ...REFUSED, about, message: time.refusal });
        return 'start' in time;
      },
      send: () => this.shiftStart.startShift(shift, worker, start),
      // A clock-in that is saved but unsent leads to the active shifts too, just like one that the
      // server took.
      after: (outcome) => outcome !== 'refused and told' && this.router.navigateByUrl('talent-dashboard/active-shifts'),
      done: (outcome) => OUTCOMES[outcome],
      failed: (error) => {
        // A refusal brings its own words. For other errors the connection is looked at again,
        // since it may have gone after the check in `ask`.
        if (error instanceof RefusedChange) return { ...FAILED, message: error.message };
        return this.util.isConnected() ? FAILED : OFFLINE;
      },
    });
  }

  private async hasPassedAssessment(shift: Shift, worker: UserRecord): Promise<boolean> {
    // Without settings, with the questions switched off or without an assignment for this worker,
    // there is nothing to ask and the clock-in goes on.
    const settings = await this.storage.getSetiings();
    let entry = assignmentOf(shift.staffersAndShifts, worker._id);
    // A second round, after a yes among the answers, tells the worker that they have failed.
    while (settings?.enableCOVIDPopupInApp && entry && this.covid.hasCovidPassed(entry)) {
      const covid = await this.covid.assess(shift, entry);
      // No answers means that the clock-in ends here.
      if (!covid) return false;
      // A copy, so the shift's own entry stays as it was; the loop's condition then judges the new
      // answers.
      entry = { ...entry, covidAssessment: true, covid };
    }
    return true;
  }
}
