import { HttpErrorResponse } from '@angular/common/http';
import { Service, inject, linkedSignal, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { LocalStorageService, type TypedText } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { selectUserId } from '@app/core/store/auth-selectors';
import { textHash } from '@app/core/text/text-hash';
import type { CareNotesReply } from '@app/records/requests/shift-requests';
import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { TalentDashboardUtilService } from '@app/shifts/booked/talent-dashboard-util-service';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { checkCareNotesExistIfRequired, withPatient, withTaskDone } from './visit-rules';

/** What a worker does for the patients of a running visit: tasks and care notes. */
@Service()
export class VisitService {
  private readonly actions = inject(ActionRunner);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly server = inject(TalentDashboardService);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly shiftStop = inject(ShiftStop);
  private readonly storage = inject(LocalStorageService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly userId = inject(Store).selectSignal(selectUserId);

  /**
   * The texts of the open editors. What the server hasn't got of them lies on the device as well, until it has or the
   * worker signs out, with a hash of the saved note that it was typed over: a note itself stays off the device.
   */
  private readonly drafts = linkedSignal<string | null, Partial<Record<string, TypedText>>>({
    source: this.userId,
    computation: () => ({}),
  });
  private readonly taskOnItsWay = signal('');

  draftOf(shift: Shift, patient: ShiftPatient): string | undefined {
    return this.drafts()[keyOf(shift, patient)]?.text;
  }

  setDraft(shift: Shift, patient: ShiftPatient, text: string | undefined, saved?: string): void {
    const key = keyOf(shift, patient);
    const over = saved === undefined ? (this.drafts()[key]?.over ?? '') : textHash(saved);
    const draft = text === undefined ? undefined : { text, over };
    this.drafts.update((drafts) => ({ ...drafts, [key]: draft }));
    if (draft?.text && textHash(draft.text) !== over) this.storage.setSingleKey(storageKey(key), draft);
    else void this.storage.removeSingleKey(storageKey(key));
  }

  /** Opens the editor with what was left unsent when the app was closed. */
  async recallDraft(shift: Shift, patient: ShiftPatient): Promise<void> {
    const key = keyOf(shift, patient);
    const typed = await this.storage.getTypedText(storageKey(key));
    if (typed && !this.drafts()[key]) this.drafts.update((drafts) => ({ ...drafts, [key]: typed }));
  }

  isTicked(shift: Shift, patient: ShiftPatient, task: ShiftTask): boolean {
    return Boolean(task.isCompleted) || this.taskOnItsWay() === keyOf(shift, patient, task);
  }

  async markTaskComplete(shift: Shift, patient: ShiftPatient, task: ShiftTask): Promise<void> {
    const key = keyOf(shift, patient, task);
    await this.actions.run(`complete-task:${key}`, {
      ask: {
        heading: 'Are you sure you want to complete this task?',
        message: task.description ?? '',
        yes: 'Yes',
        no: 'No',
        imgURL: 'assets/images/alarm.png',
      },
      send: async () => {
        this.taskOnItsWay.set(key);
        try {
          await firstValueFrom(this.server.completeTaskRequest(shift._id, task.id ?? '', patient.id));
        } catch (error) {
          this.taskOnItsWay.set('');
          throw error;
        }
      },
      after: () => this.note(shift, (stored) => withTaskDone(stored, patient.id, task.id)),
      ...this.outcomes('Successfully marked task as completed'),
    });
    this.taskOnItsWay.set('');
  }

  /**
   * The editor keeps the text until the server has it. Where the clock-out waits for that, this press tells when the
   * work was done.
   */
  async saveCareNotes(shift: Shift, patient: ShiftPatient, careNotes: string): Promise<void> {
    const hasWish = assignmentOf(shift.staffersAndShifts, this.userId() ?? '')?.wishToGo;
    const isAwaited = !checkCareNotesExistIfRequired(shift) && !hasWish;
    await this.actions.run(`save-care-notes:${keyOf(shift, patient)}`, {
      send: async () => {
        if (isAwaited) await this.shiftStop.noteWish(shift._id, 'Save');
        const text = withColleagues(
          await this.savedNote(shift, patient),
          this.drafts()[keyOf(shift, patient)],
          careNotes,
        );
        try {
          await firstValueFrom(this.server.saveCareNotesRequest(shift._id, text, patient.id));
        } catch (error) {
          const isSaved = isUnanswered(error) && (await this.savedNote(shift, patient).catch(logError)) === text;
          if (!isSaved) throw error;
        }
      },
      after: async () => {
        await this.shiftStop.noteWork(shift._id);
        // Only a sign that there is a note: what the server has of a patient stays off the device.
        await this.note(shift, (stored) =>
          withPatient(stored, patient.id, (visited) => ({ ...visited, careNotes: 'saved' })),
        );
        this.setDraft(shift, patient, undefined);
      },
      ...this.outcomes('Care notes saved successfully'),
      unknown: {
        message:
          'Your note stays here: please save it again once you have a connection. ' +
          'If your work is done now, this time is kept for your clock-out.',
      },
    });
  }

  /** Opens the editor with the saved note. */
  async viewCareNotes(shift: Shift, patient: ShiftPatient): Promise<void> {
    const unreadable = { heading: 'Sorry', message: "The care notes couldn't be loaded. Please try again." };
    await this.actions.run(`care-notes:${keyOf(shift, patient)}`, {
      send: () => this.savedNote(shift, patient),
      after: (note) => this.setDraft(shift, patient, note, note),
      failed: unreadable,
      unknown: unreadable,
    });
  }

  /** Empty where there is none yet, for which servers have several answers. */
  private async savedNote(shift: Shift, patient: ShiftPatient): Promise<string> {
    try {
      const { careNotes }: Partial<CareNotesReply> = await this.jobs.viewCareNotesV2(shift._id, patient.id);
      return careNotes?.at(0)?.careNote ?? '';
    } catch (error) {
      if (error instanceof HttpErrorResponse && error.status === 404) return '';
      throw error;
    }
  }

  private outcomes(success: string): Pick<Action<unknown>, 'reload' | 'done' | 'failed'> {
    return {
      reload: () => this.talentSync.sync(true),
      done: { heading: 'Success', message: success, btn: 'Okay', imgURL: 'assets/images/thumbs-up.png' },
      failed: () => this.popups.showPopup('Error', 'Something went wrong, try again'),
    };
  }

  private async note(shift: Shift, change: (stored: Shift) => Shift): Promise<void> {
    const isIt = ({ _id }: Shift) => _id === shift._id;
    await this.shifts.acknowledgeShifts(this.userId() ?? '', isIt, change).catch(logError);
  }
}

/** Two people may write about the same visit: where another note was saved meanwhile, both stay, the other one first. */
function withColleagues(now: string, draft: TypedText | undefined, text: string): string {
  if (textHash(now) === (draft?.over ?? '') || text.includes(now)) return text;
  return now.includes(text) ? now : `${now}\n\n${text}`;
}

function storageKey(key: string): string {
  return `${StorageKeys.CARE_NOTE}:${key}`;
}

function keyOf(shift: Shift, patient: ShiftPatient, task?: ShiftTask): string {
  return [shift._id, patient.id, task?.id].join(':');
}
