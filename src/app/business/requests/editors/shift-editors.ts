import { Service, type Type, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import type { SpecificShiftsDeletion } from '@app/records/requests/shift-requests';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { type SavedUnitNumbers, onSavedUnitNumber } from '@app/shifts/rules/posting-rules';
import { groupIdOf, unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { recurrenceRefusal } from '../../posting/posting-messages';
import { requestId } from '../listed-requests';
import type { ListedShiftRequest } from '../requests-contract';
import { ShiftRequestList } from '../shift-request-list';
import type { RecurrenceEditHandoff } from './edit-recurrent-shift-modal-component';
import { NOT_UPDATED, PENALTY, updated } from './editor-messages';

const isSameTask = (one: ShiftTask, other: ShiftTask): boolean =>
  one._id && other._id ? one._id === other._id : (one.title || one.name) === (other.name || other.title);

/** Opens the editors of a listed request and sends what they hand back. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ShiftEditors {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly once = inject(RunOnce);

  editRecurrentShiftPopup(jobItem: ListedShiftRequest): Promise<void> {
    const editor = () =>
      import('./edit-recurrent-shift-modal-component').then((m) => m.EditRecurrentShiftModalComponent);
    return this.edit<RecurrenceEditHandoff>(
      'Edit recurrence',
      editor,
      { jobItem },
      async ({ isFullRecurrence, payload }) => {
        if (!isFullRecurrence) {
          return this.sendRecurrence('shifts', () =>
            this.jobs.editRecurrentSpecificShifts(requestId(jobItem), payload),
          );
        }
        if ((await this.questions.ask(PENALTY)) !== 'yes') return;
        const templateId = jobItem.recurrentShiftTemplateId?._id ?? '';
        return this.sendRecurrence('template', () => this.jobs.editRecurrentShiftTempalte(templateId, payload));
      },
    );
  }

  deleteRecurrentShift(item: ListedShiftRequest): Promise<void> {
    const groupId = requestId(item);
    const editor = () => import('./cancel-recurrent-shifts-component').then((m) => m.CancelRecurrentShiftsComponent);
    const shifts = this.list.fetchRecurrentJobs(groupId);
    return this.edit<SpecificShiftsDeletion>('Cancel shifts', editor, { shifts }, (chosen) =>
      Object.keys(chosen.specificJobs).length
        ? this.send({
            send: () => this.jobs.deleteRecurrShift(groupId, 'specific', chosen),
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
    return this.edit<string>('Edit Shift Notes', editor, { shift }, (shiftNotes) =>
      this.update(shift, 'notes', { shiftNotes }),
    );
  }

  editShiftTask(shift: ListedShiftRequest): Promise<void> {
    const editor = () => import('./edit-shift-task-component').then((m) => m.EditShiftTaskComponent);
    return this.edit<ShiftTask[]>('Edit Shift Task', editor, { shift }, (tasks) => {
      const saved = shift.homecareShift?.tasks ?? [];
      return tasks.length === saved.length && tasks.every((task) => saved.some((each) => isSameTask(task, each)))
        ? this.popups.showModal({ ...updated('task'), btn: 'Dismiss' })
        : this.update(shift, 'task', { homecareShift: { ...shift.homecareShift, tasks } });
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
    return this.edit<SavedUnitNumbers>('Unit Number', editor, inputs, (saved) =>
      this.list.keepUnitNumbers(onSavedUnitNumber(saved, item)),
    );
  }

  /** One editor at a time, until its outcome has been read. Closed without a result, nothing follows. */
  private async edit<Result>(
    label: string,
    editor: () => Promise<Type<unknown>>,
    componentProps: Record<string, unknown>,
    follow: (result: Result) => unknown,
  ): Promise<void> {
    await this.once.run('shift-editor', async () => {
      const { data } = await this.popups.open<Result>({ label, component: await editor(), componentProps });
      if (data !== undefined) await follow(data);
    });
  }

  private sendRecurrence(what: 'template' | 'shifts', send: () => Promise<unknown>): Promise<boolean> {
    const message =
      what === 'template' ? 'Successfully edit the recurring template' : 'Successfully edit the recurring shifts';
    const done = { heading: 'Success', message, imgURL: 'assets/images/request-sent.png' };
    return this.send({ send, done, failed: recurrenceRefusal });
  }

  private update(
    item: ListedShiftRequest,
    what: string,
    body: Partial<Pick<Shift, 'shiftNotes' | 'homecareShift'>>,
  ): Promise<boolean> {
    const id = requestId(item);
    return this.actions.run('change-request', {
      send: () => (groupIdOf(item) ? this.jobs.editShiftRecurring(id, body) : this.jobs.editShift(id, body)),
      after: () =>
        this.list.change(item, (entry) => ({
          ...entry,
          ...body,
          jobs: entry.jobs?.map((job) => ({ ...job, ...body })),
        })),
      done: updated(what),
      unknown: () => this.list.requests.reload().then(() => ({})),
      failed: () => NOT_UPDATED,
    });
  }

  private send(action: Action<unknown>): Promise<boolean> {
    return this.actions.run('change-request', { ...action, reload: () => this.list.requests.reload() });
  }
}
