import { Service, inject } from '@angular/core';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { MINUTE, type Seconds, formatSpan, formatTime } from '@app/core/time/time';
import { nowInSeconds } from '@app/core/time/present';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift, ShiftAssignment, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { TalentLocationTrackingService } from '@app/shifts/booked/talent-location-tracking-service';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import type { Span } from '../choose-time/choose-time-rules';
import { ChooseTimeService } from '../choose-time/choose-time-service';
import { HOUR_ADJUSTMENT } from '../hour-adjustment';
import { checkCareNotesExistIfRequired } from './visit-rules';

const imgURL = 'assets/images/alarm.png';

/** Whoever answers this much later may have worked on meanwhile. */
const A_WHILE = 5 * MINUTE;

/** Typed times, or the clock's up to `end`. */
export type Hours = { typed: Span; end?: undefined } | { typed?: undefined; end: Seconds };

/** All that stands between "Clock-out" and the stop. Nothing here changes the shift. */
@Service()
export class ClockOutQuestions {
  private readonly chooseTime = inject(ChooseTimeService);
  private readonly location = inject(TalentLocationTrackingService);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly storage = inject(LocalStorageService);

  /** Waits for no server: the settings known last will do. */
  async passGates(shift: Shift, worker: UserRecord): Promise<boolean> {
    if (!checkCareNotesExistIfRequired(shift)) {
      await this.popups.showModal({
        heading: 'Alert!',
        message: 'You must fill out the Care Notes before you Clock-out',
        btn: 'Ok',
        imgURL: 'assets/images/alert.png',
      });
      return false;
    }
    if (shift.entity.switchOffLocationTracking || worker.enableToStartShiftWithoutLocationCheck) return true;
    const settings = await this.storage.getSetiings();
    return !settings?.enableLocBaseShiftStart || this.location.checkIfUserIn100meters(shift._id, 'end');
  }

  /** Nothing when the worker stays clocked in. `isEarlier`: they had wanted to go before this press. */
  async constinueEndingTheShift(
    shift: Shift,
    entry: ShiftAssignment,
    wish: WishToGo,
    isEarlier: boolean,
  ): Promise<Hours | undefined> {
    const isSure = await this.questions.ask({
      heading: 'Are you sure you want to clock out?',
      message: 'If you are taking a break you do not have to clock out, this time is included in your shift.',
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
    if (isSure !== 'yes') return undefined;
    const isLate = isEarlier || nowInSeconds() - wish.at > A_WHILE;
    const end = isLate ? await this.askForEarlierEnd(wish, shift) : wish.at;
    if (!end) return undefined;
    const worked = formatSpan(totalTimeWorked(entry, end));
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

  private async askForEarlierEnd({ at, button }: WishToGo, shift: Shift): Promise<Seconds | undefined> {
    const time = formatTime(at, 'hh:mm A', shiftClock(shift).zone);
    const answer = await this.questions.ask({
      heading: `Did your work end at ${time}?`,
      message: `You pressed "${button}" then. If you have worked on, your shift ends now.`,
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
    if (answer === 'left') return undefined;
    return answer === 'yes' ? at : nowInSeconds();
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
    const answer = await this.questions.ask(HOUR_ADJUSTMENT);
    return answer === 'yes';
  }
}
