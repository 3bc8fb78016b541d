import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { type Seconds, formatSpan, formatTime } from '@app/core/time/time';
import { nowInSeconds } from '@app/core/time/present';
import type { AppSettings } from '@app/records/app-settings';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { TalentLocationTrackingService } from '@app/shifts/booked/talent-location-tracking-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { Questions } from '@app/ui/page/questions';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import type { Span } from '../choose-time/choose-time-rules';
import { ChooseTimeService } from '../choose-time/choose-time-service';
import { checkCareNotesExistIfRequired } from './visit-rules';

const imgURL = 'assets/images/alarm.png';

/** Typed times, or the clock's: up to `end`, or to the moment that they are sent. */
export interface Hours {
  typed?: Span;
  end?: Seconds;
}

/** All that stands between "Clock-out" and the stop. Nothing here changes the shift. */
@Service()
export class ClockOutQuestions {
  private readonly chooseTime = inject(ChooseTimeService);
  private readonly loading = inject(LoadingService);
  private readonly location = inject(TalentLocationTrackingService);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly server = inject(TalentDashboardService);

  /** Nothing when the worker may not go on; the settings are missing where they couldn't be fetched. */
  async passGates(shift: Shift, worker: UserRecord): Promise<{ settings?: AppSettings } | undefined> {
    if (!checkCareNotesExistIfRequired(shift)) {
      await this.popups.showModal({
        heading: 'Alert!',
        message: 'You must fill out the Care Notes before you Clock-out',
        btn: 'Ok',
        imgURL: 'assets/images/alert.png',
      });
      return undefined;
    }
    const settings = await this.fetchSettings();
    if (!settings) return { settings: await this.fetchSettings() };
    const isExempt = shift.entity?.switchOffLocationTracking || worker.enableToStartShiftWithoutLocationCheck;
    if (isExempt || !settings.enableLocBaseShiftStart) return { settings };
    // A worker who is elsewhere may go on as well: the server judges the stop itself.
    return (await this.location.checkIfUserIn100meters(shift._id, 'end')) === 'no position' ? undefined : { settings };
  }

  /** Nothing when the worker stays clocked in. `pressed`: when they wanted to clock out and had to log in again. */
  async constinueEndingTheShift(shift: Shift, entry: ShiftAssignment, pressed?: Seconds): Promise<Hours | undefined> {
    const isSure = await this.questions.ask({
      heading: 'Are you sure you want to clock out?',
      message: 'If you are taking a break you do not have to clock out, this time is included in your shift.',
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
    if (isSure !== 'yes') return undefined;
    const end = pressed && (await this.askForEarlierEnd(pressed, shift));
    if (end === 'left') return undefined;
    const worked = formatSpan(totalTimeWorked(entry, end ?? nowInSeconds()));
    const hours = await this.questions.ask({
      heading: 'Hours Confirmation!',
      message: `You are about to log ${worked}hours. Please confirm to proceed?`,
      yes: 'Confirm hours',
      no: 'Edit time',
      imgURL,
    });
    if (hours === 'left') return undefined;
    if (hours === 'yes') return { end };
    const typed = await this.askStartTime(shift, entry);
    return typed && { typed };
  }

  private async askForEarlierEnd(pressed: Seconds, { timeZone }: Shift): Promise<Seconds | 'left' | undefined> {
    const time = formatTime(pressed, 'hh:mm A', timeZone);
    const answer = await this.questions.ask({
      heading: `Did your work end at ${time}?`,
      message: 'You pressed "Clock-out" then, but had to log in again. If you have worked on, your shift ends now.',
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
    if (answer === 'left') return 'left';
    return answer === 'yes' ? pressed : undefined;
  }

  async askToForce(): Promise<boolean> {
    const answer = await this.questions.ask({
      heading: 'You are not at job location, Are you still want to clock out?',
      message:
        'If you clock out outside your job location then the payment for this shift will be required 5 days to process',
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
    return answer === 'yes';
  }

  private async askStartTime(shift: Shift, { tracker }: ShiftAssignment): Promise<Span | undefined> {
    const typed = await this.chooseTime.choose(
      shift,
      { start: tracker?.start ?? shift.shiftStartTime, end: nowInSeconds() },
      { earlyStart: 'Sorry, your specified start time is before the scheduled shift start time.' },
    );
    return typed && (await this.askForManualHourChargeConfirmation()) ? typed : undefined;
  }

  private async askForManualHourChargeConfirmation(): Promise<boolean> {
    const answer = await this.questions.ask({
      heading: 'Hour adjustment request',
      message:
        'Please note that you should be logging your hours properly via the app.\n' +
        'Manual adjustments may result in a $20 fee on your invoice.',
      yes: 'Accept',
      no: 'Reject',
      imgURL: 'assets/images/sorry1.png',
    });
    return answer === 'yes';
  }

  private async fetchSettings(): Promise<AppSettings | undefined> {
    const list = await this.loading.during(() => this.server.getSettings()).catch(logError);
    return list ? list.at(0) : undefined;
  }
}
