/*
 * Carries out what a business asks of its listed requests: rebroadcasting at a higher rate,
 * deleting, and editing. Rebroadcasts and deletions go to the action runner as a bundle of steps,
 * in which the question must come before the call, because the call uses what the question
 * settled. Edits are handed on to the editors or to the edit page. The only state kept between
 * actions is a rate whose sending ended in an unknown outcome.
 */
import { inject, Service } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { JobService } from '@app/shifts/calls/job-service';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { dollars } from '@app/core/money/money';
import { nowInSeconds } from '@app/core/time/present';
import { DataSharingService } from '../data-sharing-service';
import { isAmount, NO_AMOUNT } from '../posting/rate-options';
import { ShiftEditors } from './editors/shift-editors';
import { requestId } from './listed-requests';
import { lateFee } from './late-fee';
import { RequestNames } from './request-names';
import { DELETE_TEMPLATE, deleteOfGroup, deleteShift, meansRate, rateQuestion } from './request-questions';
import type { ListedShiftRequest } from './requests-contract';
import { ShiftRequestList } from './shift-request-list';

/**
 * What differs between deleting one shift and deleting a group: `agrees` puts the question with
 * the late fee in it, and `send` makes the call with the request's id.
 */
interface Deletion {
  agrees: (fee: string, about: string) => Promise<boolean>;
  send: (id: string) => Promise<unknown>;
}

/** What a business does with its requests. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ShiftRequestActions {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly editors = inject(ShiftEditors);
  private readonly shared = inject(DataSharingService);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  private readonly names = inject(RequestNames);
  /** By request: what was typed when the network failed stands in the field at the next try. */
  private readonly unsentRates = new Map<string, string>();

  async rebroadcastShiftAndUpdateRate(item: ListedShiftRequest): Promise<void> {
    const id = requestId(item);
    // Shared by the steps below: `ask` fills it, `send` reads it and `unknown` keeps it, so it has
    // to live outside all three.
    let rate = '';
    await this.actions.run(`rate:${id}`, {
      about: this.names.of(item),
      // A dismissed question, a refused amount and a "no" to the confirmation all arrive as an
      // empty rate, which becomes false here.
      ask: async () => Boolean((rate = await this.askHigherRate(item))),
      send: () =>
        groupIdOf(item)
          ? this.jobs.rebroadcastRecurringShiftAndUpdateRate(id, rate)
          : this.jobs.rebroadcastShiftAndUpdateRate(id, rate),
      reload: () => this.list.requests.reload(),
      done: {
        heading: 'Shift Rebroadcasted',
        message: 'Shift has been rebroadcasted successfully!',
        imgURL: 'assets/images/request-sent.png',
      },
      failed: { heading: 'Sorry!', message: 'Could not update the shift' },
      unknown: () => {
        this.unsentRates.set(id, rate);
        return {};
      },
    });
  }

  deleteShift(item: ListedShiftRequest): Promise<void> {
    // The template is looked at first, since a request that has one can carry a group id too and
    // would otherwise be deleted as a multi-day group.
    if (item.recurrentShiftTemplateId) return this.editors.deleteRecurrentShift(item);
    return groupIdOf(item) ? this.deleteMultiDayShift(item) : this.deleteSingleShift(item);
  }

  async handleRecurrenceTemplateDeletion(item: ListedShiftRequest): Promise<void> {
    const { recurrentShiftTemplateId: template } = item;
    if (!template) return;
    await this.actions.run(`delete-template:${template._id}`, {
      about: this.names.of(item),
      ask: DELETE_TEMPLATE,
      send: () => this.jobs.deleteRecurrentShiftTemplate(template._id),
      reload: () => this.list.requests.reload(),
      done: {
        heading: 'Recurrence Template',
        message: 'Recurrence template has been deleted successfully!',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed: { heading: 'Sorry!', message: 'Could not delete the recurrence template' },
    });
  }

  async editShift(item: ListedShiftRequest): Promise<void> {
    this.shared.jobItem = item;
    if (item.recurrentShiftTemplateId) await this.editors.editRecurrentShiftPopup(item);
    else await this.nav.navigateForward('/company-dashboard/edit-shift');
  }

  editShiftNotes(item: ListedShiftRequest): Promise<void> {
    return this.editors.editShiftNotes(item);
  }

  editShiftTask(item: ListedShiftRequest): Promise<void> {
    return this.editors.editShiftTask(item);
  }

  editUnitNumber(item: ListedShiftRequest, action: 'Add' | 'Edit'): Promise<void> {
    return this.editors.editUnitNumber(item, action);
  }

  /** The rate as typed; "" when there is none to send. */
  private async askHigherRate(item: ListedShiftRequest): Promise<string> {
    const id = requestId(item);
    const about = this.names.of(item);
    const question = { ...rateQuestion(this.unsentRates.get(id) ?? item.rate), about };
    const { value = '' } = await this.questions.askFor(question);
    // The kept text is used up once the question closes, even if it was dismissed; only another
    // unknown outcome stores it again.
    this.unsentRates.delete(id);
    if (!value) return '';
    const rate = Number(value);
    // With a present rate of 30, "25" is refused with the minimum of 30, while "35" goes on to
    // `isAmount` and then to a confirmation. Text that is no number becomes NaN, which is never
    // higher, so it gets the minimum message too.
    const isHigher = rate > item.rate;
    if (isHigher && isAmount(rate)) return (await meansRate(this.questions, rate, item.rate, about)) ? value : '';
    const fault = isHigher ? NO_AMOUNT : `Minimum rate allowed is ${dollars(item.rate)}`;
    await this.popups.tell('Sorry!', fault, 'sorry1');
    return '';
  }

  private deleteSingleShift(item: ListedShiftRequest): Promise<void> {
    return this.delete(item, 'Shift Deleted!', {
      agrees: async (fee, about) => (await this.questions.ask({ ...deleteShift(fee), about })) === 'yes',
      send: (id) => this.jobs.deleteNonRecurrShift(id),
    });
  }

  private deleteMultiDayShift(item: ListedShiftRequest): Promise<void> {
    return this.delete(item, 'Recurring Shift Deleted!', {
      // Any answer other than "future", a dismissal included, counts as a no.
      agrees: async (fee, about) => (await this.questions.askFor({ ...deleteOfGroup(fee), about })).value === 'future',
      send: (groupId) => this.jobs.deleteRecurrShift(groupId, 'future'),
    });
  }

  private async delete(item: ListedShiftRequest, heading: string, { agrees, send }: Deletion): Promise<void> {
    const id = requestId(item);
    // Of three shifts with one already begun, the question names the two to come. When none lies
    // ahead, all of them are named.
    const future = item.jobs?.filter(({ shiftStartTime }) => shiftStartTime > nowInSeconds()) ?? [];
    const about = this.names.of(item, future.length ? future : item.jobs);
    await this.actions.run(`delete:${id}`, {
      about,
      // The fee is worked out as the question is put, from freshly fetched shifts, so it reflects
      // the time and the confirmations of that moment.
      ask: async () => agrees(lateFee('deleting', await this.list.presentShifts(item), nowInSeconds()), about),
      send: () => send(id),
      // Reloads with the chosen date kept. If that date lost its last shift, the list moves on by
      // itself; without a chosen date, all dates stay on show.
      reload: () => this.list.handleSliderTabSelection({ selectedItem: this.list.lastSelectedDate() }, true),
      done: { heading, message: 'Shift has been deleted successfully!', imgURL: 'assets/images/thumbs-up.png' },
      failed: { heading: 'Sorry!', message: 'Could not delete the shift' },
    });
  }
}
