import { Service, type Type, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { merged } from '@app/core/server/merged';
import { nowInSeconds } from '@app/core/time/present';
import type { SpecificShiftsDeletion } from '@app/records/requests/shift-requests';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { type SavedUnitNumbers, onSavedUnitNumber } from '@app/shifts/rules/posting-rules';
import { groupIdOf, unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import type { Question } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { recurrenceRefusal } from '../../posting/posting-messages';
import { lateFee } from '../late-fee';
import { requestId } from '../listed-requests';
import { PresentRequests } from '../present-requests';
import { changeRecurrence } from '../request-questions';
import type { ListedShiftRequest } from '../requests-contract';
import { ShiftRequestList } from '../shift-request-list';
import type { RecurrenceEdit } from './edit-recurrent-shift-modal-component';
import { NOT_UPDATED, updated, type SaveResult } from './editor-messages';

const isSameTask = (one: ShiftTask, other: ShiftTask): boolean =>
  one._id && other._id ? one._id === other._id : (one.title || one.name) === (other.name || other.title);

/** Opens the editors of a listed request and sends what they hand over. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ShiftEditors {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly present = inject(PresentRequests);
  private readonly popups = inject(PopupService);
  private readonly once = inject(RunOnce);

  editRecurrentShiftPopup(jobItem: ListedShiftRequest): Promise<void> {
    const editor = () =>
      import('./edit-recurrent-shift-modal-component').then((m) => m.EditRecurrentShiftModalComponent);
    return this.edit<RecurrenceEdit>('Edit recurrence', editor, { jobItem }, (edit, close) => {
      if (!edit.isFullRecurrence) {
        const message = 'Successfully edit the recurring shifts';
        return this.sendRecurrence(message, close, async () => {
          const { jobs = [] } = await this.present.find(jobItem);
          return this.jobs.editRecurrentSpecificShifts(requestId(jobItem), edit.payload(jobs));
        });
      }
      const change = async () => {
        const { recurrentShiftTemplateId: template } = await this.present.find(jobItem);
        if (!template) throw new Error('This recurrence has been deleted');
        return this.jobs.editRecurrentShiftTempalte(template._id, edit.payload(template));
      };
      const fee = lateFee('editing', this.list.fetchRecurrentJobs(requestId(jobItem)), nowInSeconds());
      const question = changeRecurrence(edit.dates, fee);
      return this.sendRecurrence('Successfully edit the recurring template', close, change, question);
    });
  }

  deleteRecurrentShift(item: ListedShiftRequest): Promise<void> {
    const groupId = requestId(item);
    const editor = () => import('./cancel-recurrent-shifts-component').then((m) => m.CancelRecurrentShiftsComponent);
    const shifts = this.list.fetchRecurrentJobs(groupId);
    return this.edit<SpecificShiftsDeletion>('Cancel shifts', editor, { shifts }, (chosen, close) =>
      Object.keys(chosen.specificJobs).length
        ? this.send({
            send: () => this.jobs.deleteRecurrShift(groupId, 'specific', chosen),
            after: close,
            done: {
              heading: 'Recurring Shift Deleted!',
              message: 'Shift has been deleted successfully!',
              imgURL: 'assets/images/thumbs-up.png',
            },
            failed: { heading: 'Sorry!', message: 'Could not delete the shift' },
          })
        : this.popups.tell('Sorry!', 'Please select at least one shift to cancel', 'sorry1'),
    );
  }

  editShiftNotes(shift: ListedShiftRequest): Promise<void> {
    const editor = () => import('./edit-shift-notes-component').then((m) => m.EditShiftNotesComponent);
    return this.edit<string>('Edit Shift Notes', editor, { shift }, (shiftNotes, close) =>
      this.update(shift, 'notes', close, () => Promise.resolve({ shiftNotes })),
    );
  }

  editShiftTask(shift: ListedShiftRequest): Promise<void> {
    const editor = () => import('./edit-shift-task-component').then((m) => m.EditShiftTaskComponent);
    return this.edit<ShiftTask[]>('Edit Shift Task', editor, { shift }, (tasks, close) => {
      const saved = shift.homecareShift.tasks ?? [];
      if (tasks.length === saved.length && tasks.every((task) => saved.some((each) => isSameTask(task, each)))) {
        close();
        return this.popups.showModal({ ...updated('task'), btn: 'Dismiss' });
      }
      return this.update(shift, 'task', close, async () => {
        const { homecareShift: now } = await this.present.find(shift);
        return { homecareShift: { ...now, tasks: merged(saved, tasks, now?.tasks ?? []) } };
      });
    });
  }

  editUnitNumber(item: ListedShiftRequest, action: 'Add' | 'Edit'): Promise<void> {
    const editor = () => import('./edit-unit-number-component').then((m) => m.EditUnitNumberComponent);
    const inputs = {
      jobItem: item.jobs?.length ? item.jobs : [item],
      unitNumbers: this.list.allClientUnits(),
      shiftUnitNumber: unitNumberByShift(item),
      action,
      reloadList: () => this.list.requests.reload(),
    };
    return this.edit<SavedUnitNumbers>('Unit Number', editor, inputs, async (saved, close) => {
      this.list.keepUnitNumbers(onSavedUnitNumber(saved, item));
      close();
    });
  }

  /** One editor at a time, until its outcome has been read. */
  private async edit<Result>(
    label: string,
    editor: () => Promise<Type<unknown>>,
    inputs: Record<string, unknown>,
    save: SaveResult<Result>,
  ): Promise<void> {
    await this.once.run('shift-editor', async () => {
      let outcome: Promise<unknown> | undefined;
      const componentProps = {
        ...inputs,
        save: (...result: Parameters<SaveResult<Result>>) => (outcome = save(...result)),
      };
      await this.popups.open({ label, component: await editor(), componentProps });
      await outcome;
    });
  }

  private sendRecurrence(
    message: string,
    close: () => void,
    send: () => Promise<unknown>,
    ask?: Question,
  ): Promise<boolean> {
    const done = { heading: 'Success', message, imgURL: 'assets/images/request-sent.png' };
    return this.send({ ask, send, after: close, done, failed: recurrenceRefusal });
  }

  private update(
    item: ListedShiftRequest,
    what: string,
    close: () => void,
    change: () => Promise<Partial<Pick<Shift, 'shiftNotes' | 'homecareShift'>>>,
  ): Promise<boolean> {
    const id = requestId(item);
    return this.actions.run('change-request', {
      send: async () => {
        const body = await change();
        await (groupIdOf(item) ? this.jobs.editShiftRecurring(id, body) : this.jobs.editShift(id, body));
        return body;
      },
      after: (body) => {
        close();
        this.list.change(item, (entry) => ({
          ...entry,
          ...body,
          jobs: entry.jobs?.map((job) => ({ ...job, ...body })),
        }));
      },
      reload: () => this.list.requests.reload(),
      done: updated(what),
      failed: NOT_UPDATED,
    });
  }

  private send(action: Action<unknown>): Promise<boolean> {
    return this.actions.run('change-request', { ...action, reload: () => this.list.requests.reload() });
  }
}
