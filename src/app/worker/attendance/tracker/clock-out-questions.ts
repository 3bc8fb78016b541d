/*
 * Asks the worker what has to be settled before a clock-out and turns the answers into an
 * `UnsentEnd`. `ClockOutService` calls `passGates` first, then `isSure`, then `confirmHours`,
 * which goes on to the time chooser when the worker wants to edit. A false or undefined result
 * means that there is no end to log. The stop itself is left to the caller.
 */
import { Service, inject } from '@angular/core';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { type Seconds, formatSpan, formatTime } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift, ShiftAssignment, UnsentEnd, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { TalentLocationTrackingService } from '@app/shifts/booked/talent-location-tracking-service';
import { isJustNow } from '@app/shifts/booked/tracker-changes';
import { clockOutNote } from '@app/shifts/rules/clock-out-note';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { type Answer, Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { isSameHours } from '../choose-time/choose-time-rules';
import { ChooseTimeService } from '../choose-time/choose-time-service';
import { HOUR_ADJUSTMENT } from '../hour-adjustment';
import { checkCareNotesExistIfRequired } from './visit-rules';

const imgURL = 'assets/images/alarm.png';

/** All that stands between "Clock-out" and the stop. Nothing here changes the shift. */
@Service()
export class ClockOutQuestions {
  private readonly chooseTime = inject(ChooseTimeService);
  private readonly location = inject(TalentLocationTrackingService);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly shiftStop = inject(ShiftStop);
  private readonly storage = inject(LocalStorageService);

  /** Waits for no server: the settings known last will do. */
  async passGates(shift: Shift, worker: UserRecord): Promise<boolean> {
    // The care notes come first because this check needs neither the position nor the storage, and
    // no location setting lifts it.
    if (!checkCareNotesExistIfRequired(shift)) {
      await this.popups.showModal({
        heading: 'Alert!',
        message: 'You must fill out the Care Notes before you Clock-out',
        btn: 'Ok',
        imgURL: 'assets/images/alert.png',
      });
      return false;
    }
    // Either switch, on the workplace or on the worker, is enough to skip the location check, so
    // the stored settings are not even read.
    if (shift.entity.switchOffLocationTracking || worker.enableToStartShiftWithoutLocationCheck) return true;
    const settings = await this.storage.getSetiings();
    // With no settings stored, or with the check turned off in them, the gate opens without asking
    // for the position.
    return !settings?.enableLocBaseShiftStart || this.location.checkIfUserIn100meters(shift._id, 'end');
  }

  isSure(): Promise<Answer> {
    return this.questions.ask({
      heading: 'Are you sure you want to clock out?',
      message: 'If you are taking a break you do not have to clock out, this time is included in your shift.',
      yes: 'Yes',
      no: 'No',
      imgURL,
    });
  }

  /**
   * What will be logged, as it is at each moment while this is read. Nothing when the worker stays clocked in; `earlier` is
   * a press that came to nothing.
   */
  async confirmHours(
    shift: Shift,
    entry: () => ShiftAssignment,
    earlier: WishToGo | undefined,
  ): Promise<UnsentEnd | undefined> {
    const answer = await this.questions.ask({
      heading: 'Hours Confirmation!',
      // Passed as a function, so that the text can follow the clock and a break that comes in
      // while the question is open.
      message: () => hoursToConfirm(shift, entry(), earlier, thisMinute()),
      yes: 'Confirm hours',
      no: 'Edit time',
      imgURL,
    });
    // Leaving the question is neither yes nor no: it must return before `noteWish`, or closing the
    // popup would be noted as a press.
    if (answer === 'left') return undefined;
    const wish = await this.shiftStop.noteWish(shift._id, 'Clock-out');
    // `entry()` is called again after the waits, since the tracker may have changed while the
    // question was open.
    return answer === 'yes' ? endAt(wish) : this.askStartTime(shift, entry(), wish, earlier);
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

  /** Times that are taken as they stand were pressed, not typed. */
  private async askStartTime(
    shift: Shift,
    { tracker }: ShiftAssignment,
    wish: WishToGo,
    earlier: WishToGo | undefined,
  ): Promise<UnsentEnd | undefined> {
    // These are the hours the chooser opens with, and also the yardstick for what was changed.
    // Without a tracked start the scheduled start stands in.
    const shown = { start: tracker?.start ?? shift.shiftStartTime, end: wish.at, breaks: tracker?.breaks };
    const typed = await this.chooseTime.choose(shift, shown, {
      earlier,
      earlyStart: 'Sorry, your specified start time is before the scheduled shift start time.',
    });
    if (!typed) return undefined;
    // If the chosen hours match those of a press, that press is taken with its own time and place,
    // and the question about adjusted hours is skipped. With presses at 16:30 and 17:10, choosing
    // 16:30 and touching nothing else takes the earlier press. The present wish is tried first, so
    // it wins when both match.
    const taken = [wish, earlier].find((press) => press && isSameHours(typed, { ...shown, end: press.at }));
    if (taken) return endAt(taken);
    if (!(await this.askForManualHourChargeConfirmation())) return undefined;
    const { start, end, breaks } = typed;
    // Start and end are the same on both sides, so only the breaks can make a difference. Breaks
    // left as shown are kept out of the result.
    const areMoved = !isSameHours(typed, { ...typed, breaks: shown.breaks });
    // A typed end has no place of its own and borrows that of the nearer press. With presses at
    // 16:30 and 17:10, an end of 16:45 is 15 minutes from the first and 25 from the second, so the
    // earlier place is taken. At 16:50 both are 20 minutes away, and a tie goes to the present
    // wish.
    const isNearerToEarlier = earlier && Math.abs(end - earlier.at) < Math.abs(end - wish.at);
    const { place } = isNearerToEarlier ? earlier : wish;
    return { place, start, end, isTyped: true, ...(areMoved && { breaks }) };
  }

  private async askForManualHourChargeConfirmation(): Promise<boolean> {
    const answer = await this.questions.ask(HOUR_ADJUSTMENT);
    return answer === 'yes';
  }
}

/**
 * Leaves out `start` and `isTyped`: `ClockOutService` then fills in the tracker's own start and
 * its own mark for typed hours.
 */
function endAt({ at, shown, place }: WishToGo): UnsentEnd {
  return { end: at, shown, place };
}

function hoursToConfirm(shift: Shift, entry: ShiftAssignment, earlier: WishToGo | undefined, now: Seconds): string {
  const { wishToGo, tracker } = entry;
  // A press made just now fixes the end, so the figures do not move on while the worker reads
  // them. Once it is older, the present minute counts.
  const end = wishToGo && isJustNow(wishToGo, now) ? wishToGo.at : now;
  const { zone } = shiftClock(shift);
  // Non-breaking spaces keep a span such as "9:00 AM – 5:30 PM" on one line of the popup. The
  // format has a single space, so replacing the first one is enough.
  const span = (from: Seconds, to: Seconds) =>
    [from, to].map((time) => formatTime(time, 'h:mm A', zone).replace(' ', '\u00A0')).join('\u00A0–\u00A0');
  // A break that is still running has no end yet and is shown up to the clock-out.
  const breaks = (tracker?.breaks ?? []).map((taken) => span(taken.start, taken.end || end));
  return [
    `You are about to log ${formatSpan(totalTimeWorked(entry, end))}hours. Please confirm to proceed?`,
    `${span(tracker?.start ?? end, end)}, ${breaks.length ? `without the break ${breaks.join(' and ')}` : 'no breaks'}`,
    earlier && `${clockOutNote({ wishToGo: earlier }, shift)}. If your work ended then, choose "Edit time".`,
  ]
    .filter(Boolean)
    .join('\n');
}
