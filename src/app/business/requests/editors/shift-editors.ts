/*
 * Opens the modals that edit or cancel the shifts of a listed request, and turns what they hand
 * over into server calls. Each public method names a lazily loaded editor, its inputs and a save
 * callback, and passes them to edit, which runs one editor at a time. The callbacks end in send,
 * which runs the action and names the list's reload; the unit number editor is the exception,
 * having sent its changes itself. Changes that depend on the server's state fetch the present
 * request just before sending, so they build on that and not on what the editor was opened with.
 */
import { Service, type Type, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { shiftClock } from '@app/core/places/clocks';
import { merged } from '@app/core/server/merged';
import { nowInSeconds } from '@app/core/time/present';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { type SavedUnitNumbers, onSavedUnitNumber } from '@app/shifts/rules/posting-rules';
import { groupIdOf, unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { recurrenceRefusal } from '../../posting/posting-messages';
import { lateFee } from '../late-fee';
import { requestId } from '../listed-requests';
import { PresentRequests } from '../present-requests';
import { RequestNames } from '../request-names';
import { changeRecurrence, changeShifts, deleteShift } from '../request-questions';
import type { ListedShiftRequest } from '../requests-contract';
import { ShiftRequestList } from '../shift-request-list';
import type { ShiftsCancellation } from './cancel-recurrent-shifts-component';
import type { RecurrenceEdit, ShiftsEdit, TemplateEdit } from './edit-recurrent-shift-modal-component';
import { type ChosenShifts, NOT_UPDATED, recurrenceSaved, updated, type SaveResult } from './editor-messages';

type Inputs = Record<string, unknown>;

/**
 * The keys double as the first argument of lateFee, so a new kind of action needs both a question
 * here and a fee there.
 */
const FEE_QUESTIONS = { deleting: deleteShift, editing: changeShifts };

/**
 * If both tasks have an id, the ids alone decide, even when the titles differ. Texts are compared
 * only when an id is missing.
 */
const isSameTask = (one: ShiftTask, other: ShiftTask): boolean =>
  one._id && other._id ? one._id === other._id : (one.title || one.name) === (other.name || other.title);

/** Opens the editors of a listed request and sends what they hand over. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ShiftEditors {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly present = inject(PresentRequests);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly names = inject(RequestNames);
  private readonly once = inject(RunOnce);

  editRecurrentShiftPopup(jobItem: ListedShiftRequest): Promise<void> {
    // The editor's code is loaded when it is needed. Its types are imported with "import type"
    // above, which keeps the component out of this module's static imports.
    const editor = () =>
      import('./edit-recurrent-shift-modal-component').then((m) => m.EditRecurrentShiftModalComponent);
    // The editor returns one of two results: a change of the template behind the whole recurrence,
    // or a change of single shifts. isFullRecurrence tells them apart.
    return this.edit<RecurrenceEdit>('Edit recurrence', editor, { jobItem }, (edit, close) =>
      edit.isFullRecurrence ? this.changeTemplate(jobItem, edit, close) : this.changeShifts(jobItem, edit, close),
    );
  }

  deleteRecurrentShift(item: ListedShiftRequest): Promise<void> {
    const editor = () => import('./cancel-recurrent-shifts-component').then((m) => m.CancelRecurrentShiftsComponent);
    // Passed as a function, so that the shifts are fetched when the editor opens, within the
    // single run that edit allows.
    const inputs = async () => ({ shifts: await this.list.presentShifts(item) });
    // Without a chosen shift there is only a message. close isn't called, so the editor stays open
    // for another try.
    return this.edit<ShiftsCancellation>('Cancel shifts', editor, inputs, (chosen, close) =>
      chosen.shifts.length
        ? this.sendChosen(item, 'deleting', chosen, {
            send: () => {
              // The call takes the shifts as a record: ids a and b become { a: true, b: true }.
              const specificJobs = Object.fromEntries(chosen.shifts.map(({ _id }) => [_id, true as const]));
              const { cancellationReason } = chosen;
              return this.jobs.deleteRecurrShift(requestId(item), 'specific', { specificJobs, cancellationReason });
            },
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
    // Notes replace the old text as a whole, so unlike tasks they need no look at the present
    // request first.
    return this.edit<string>('Edit Shift Notes', editor, { shift }, (shiftNotes, close) =>
      this.update(shift, 'notes', close, () => Promise.resolve({ shiftNotes })),
    );
  }

  editShiftTask(shift: ListedShiftRequest): Promise<void> {
    const editor = () => import('./edit-shift-task-component').then((m) => m.EditShiftTaskComponent);
    return this.edit<ShiftTask[]>('Edit Shift Task', editor, { shift }, (tasks, close) => {
      // The tasks as they were when the editor opened. They serve as the basis for the comparison
      // below and for the merge with the present tasks.
      const saved = shift.homecareShift.tasks ?? [];
      // The order of the tasks doesn't count: the same tasks in another order are unchanged. In
      // that case nothing is sent, but the usual message is still shown.
      if (tasks.length === saved.length && tasks.every((task) => saved.some((each) => isSameTask(task, each)))) {
        close();
        return this.popups.showModal({ ...updated('task'), btn: 'Dismiss', about: this.names.of(shift) });
      }
      return this.update(shift, 'task', close, async () => {
        // The body carries the whole homecareShift, so its other fields are taken from the present
        // request. Sending those of the opened shift would undo what was changed in the meantime.
        const { homecareShift: now } = await this.present.find(shift);
        return { homecareShift: { ...now, tasks: merged(saved, tasks, now?.tasks ?? []) } };
      });
    });
  }

  editUnitNumber(item: ListedShiftRequest, action: 'Add' | 'Edit'): Promise<void> {
    const editor = () => import('./edit-unit-number-component').then((m) => m.EditUnitNumberComponent);
    // A request without a list of jobs is itself the only shift, so the editor gets a list in both
    // cases.
    const inputs = {
      jobItem: item.jobs?.length ? item.jobs : [item],
      unitNumbers: this.list.allClientUnits(),
      shiftUnitNumber: unitNumberByShift(item),
      action,
      reloadList: () => this.list.requests.reload(),
    };
    return this.edit<SavedUnitNumbers>('Unit Number', editor, inputs, async (saved, close) => {
      // The editor calls this after sending, so here the list only has to take over the new units
      // before the modal closes.
      this.list.keepUnitNumbers(onSavedUnitNumber(saved, item));
      close();
    });
  }

  /** One editor at a time, until its outcome has been read. */
  private async edit<Result>(
    label: string,
    editor: () => Promise<Type<unknown>>,
    inputs: Inputs | (() => Promise<Inputs>),
    save: SaveResult<Result>,
  ): Promise<void> {
    await this.once.run('shift-editor', async () => {
      // Holds the promise of the latest save. It stays undefined if the editor is closed without
      // saving, and awaiting it then ends at once. After a failed try, a second save replaces the
      // first.
      let outcome: Promise<unknown> | undefined;
      const componentProps = {
        ...(typeof inputs === 'function' ? await inputs() : inputs),
        // Comes after the inputs, so an input named save couldn't displace it. The assignment also
        // returns the promise, which lets the editor await the same outcome.
        save: (...result: Parameters<SaveResult<Result>>) => (outcome = save(...result)),
      };
      await this.popups.open({ label, component: await editor(), componentProps });
      await outcome;
    });
  }

  private changeTemplate(item: ListedShiftRequest, edit: TemplateEdit, close: () => void): Promise<boolean> {
    return this.send(item, {
      // This question is asked whether or not there is a fee, whereas sendChosen stays silent
      // without one. The fee is worked out from the present shifts.
      ask: async () => {
        const fee = lateFee('editing', await this.list.presentShifts(item), nowInSeconds());
        const question = { ...changeRecurrence(edit.dates, fee), about: this.names.of(item) };
        return (await this.questions.ask(question)) === 'yes';
      },
      send: async () => {
        const { recurrentShiftTemplateId: template } = await this.present.find(item);
        // Without a template there is nothing to apply the payload to. Throwing ends the action
        // before the call is made.
        if (!template) throw new Error('This recurrence has been deleted');
        await this.jobs.editRecurrentShiftTempalte(template._id, edit.payload(template));
      },
      after: close,
      done: recurrenceSaved('Successfully edit the recurring template'),
      failed: recurrenceRefusal,
    });
  }

  private changeShifts(item: ListedShiftRequest, edit: ShiftsEdit, close: () => void): Promise<boolean> {
    return this.sendChosen(item, 'editing', edit, {
      send: async () => {
        const { jobs: present = [] } = await this.present.find(item);
        // Shifts chosen in the editor that the server no longer has. If one of three is gone, the
        // edit goes ahead and the message names that one; if all three are gone, the next line
        // stops it.
        const deleted = edit.shifts.filter(({ _id }) => !present.some((shift) => shift._id === _id));
        if (deleted.length === edit.shifts.length) throw new Error('This shift has been deleted');
        await this.jobs.editRecurrentSpecificShifts(requestId(item), edit.payload(present));
        // The start dates of the deleted shifts are the result of send, and done receives them for
        // its message.
        return deleted.map((shift) => shiftClock(shift).start('ddd, MMM D'));
      },
      after: close,
      done: (deleted) => {
        const message = 'Successfully edit the recurring shifts';
        return recurrenceSaved(deleted.length ? `${message}. Deleted meanwhile: ${deleted.join('; ')}` : message);
      },
      failed: recurrenceRefusal,
    });
  }

  private update(
    item: ListedShiftRequest,
    what: string,
    close: () => void,
    change: () => Promise<Partial<Pick<Shift, 'shiftNotes' | 'homecareShift'>>>,
  ): Promise<boolean> {
    const id = requestId(item);
    return this.send(item, {
      send: async () => {
        // Runs within send, so the tasks are merged as late as possible, and the very body that
        // was sent is returned for after.
        const body = await change();
        // A request that belongs to a group is changed through the recurring call, others through
        // the call for a single shift.
        await (groupIdOf(item) ? this.jobs.editShiftRecurring(id, body) : this.jobs.editShift(id, body));
        return body;
      },
      after: (body) => {
        close();
        // Puts the new values into the listed entry and into each of its jobs, so the list shows
        // them without waiting for a reload.
        this.list.change(item, (entry) => ({
          ...entry,
          ...body,
          jobs: entry.jobs?.map((job) => ({ ...job, ...body })),
        }));
      },
      done: updated(what),
      failed: NOT_UPDATED,
    });
  }

  /** Asks about a fee that the editor didn't name: somebody may have confirmed since it was opened. */
  private sendChosen<T>(
    item: ListedShiftRequest,
    doing: keyof typeof FEE_QUESTIONS,
    { shifts, fee: named }: ChosenShifts,
    action: Action<T>,
  ): Promise<boolean> {
    const about = this.names.of(item, shifts);
    const ask = async (): Promise<boolean> => {
      const present = await this.list.presentShifts(item);
      // Takes the present version of the chosen shifts. The editor's copies could give an outdated
      // fee, and a shift deleted since then drops out.
      const chosen = present.filter(({ _id }) => shifts.some((shift) => shift._id === _id));
      const fee = lateFee(doing, chosen, nowInSeconds());
      // Asks only about news: no fee needs no question, and a fee equal to the named one was
      // already shown. If the editor named 20 and it is 40 by now, the question appears, and any
      // answer but yes stops the action.
      return !fee || fee === named || (await this.questions.ask({ ...FEE_QUESTIONS[doing](fee), about })) === 'yes';
    };
    // The action is spread last, so its own about or ask would win over those given here.
    return this.send(item, { about, ask, ...action });
  }

  private send<T>(item: ListedShiftRequest, action: Action<T>): Promise<boolean> {
    const about = this.names.of(item);
    // An action's own about replaces the default, as sendChosen needs for naming just the chosen
    // shifts. reload stands after the spread and can't be replaced by the action.
    return this.actions.run('change-request', { about, ...action, reload: () => this.list.requests.reload() });
  }
}
