import { inject, Service } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { BroadcastJobsUtilService } from '@app/shifts/posting/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { pending } from '@app/core/pending';
import { RunOnce } from '@app/core/async/run-once';
import { requestId } from './listed-requests';
import { isUnanswered, RequestOutcomes } from './request-outcomes';
import { RequestPrompts } from './request-prompts';
import type { ListedShiftRequest } from './requests-contract';
import { ShiftRequestList } from './shift-request-list';

/** What a business does with its requests. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ShiftRequestActions {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly broadcasts = inject(BroadcastJobsUtilService);
  private readonly prompts = inject(RequestPrompts);
  private readonly outcomes = inject(RequestOutcomes);
  private readonly loading = inject(LoadingService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  /** By request: what was typed when the network failed stands in the field at the next try. */
  private readonly unsentRates = new Map<string, string>();

  async rebroadcastShiftAndUpdateRate(item: ListedShiftRequest): Promise<void> {
    const id = requestId(item);
    await this.runOnce.run(`rate:${id}`, async () => {
      const present = (groupIdOf(item) && item.initialRate) || item.rate;
      const rate = await this.prompts.askRate(this.unsentRates.get(id) ?? present);
      this.unsentRates.delete(id);
      if (rate) await this.validateAndUpdateRate(item, rate);
    });
  }

  async deleteShift(item: ListedShiftRequest): Promise<void> {
    await this.runOnce.run(`delete:${requestId(item)}`, async () => {
      if (item.recurrentShiftTemplateId) await this.deleteRecurrentShift();
      else if (groupIdOf(item)) await this.deleteMultiDayShift(item);
      else await this.deleteSingleShift(item);
    });
  }

  /** The template's shifts stay, so the list does too. */
  async handleRecurrenceTemplateDeletion({ recurrentShiftTemplateId }: ListedShiftRequest): Promise<void> {
    if (!recurrentShiftTemplateId) return;
    const { _id } = recurrentShiftTemplateId;
    await this.runOnce.run(`delete:${_id}`, async () => {
      if (!(await this.prompts.showDeleteRecurrenceTemplateConfirmation())) return;
      try {
        await this.loading.during(() => this.jobs.deleteRecurrentShiftTemplate(_id));
      } catch (error) {
        const refusal = serverErrorText(error, 'Could not delete the recurrence template');
        return this.outcomes.tellFailure(error, 'Sorry!', refusal);
      }
      await this.outcomes.tell(
        'Recurrence Template',
        'Recurrence template has been deleted successfully!',
        'thumbs-up',
      );
    });
  }

  async editShift(item: ListedShiftRequest, _event?: Event): Promise<void> {
    pending('hand the shift over to its editor');
    if (item.recurrentShiftTemplateId) await this.sayNotBuilt();
    else await this.nav.navigateForward('/company-dashboard/edit-shift');
  }

  async editShiftNotes(_item: ListedShiftRequest): Promise<void> {
    pending('edit the notes of a filled shift');
    await this.sayNotBuilt();
  }

  async editShiftTask(_item: ListedShiftRequest): Promise<void> {
    pending('edit the tasks of a filled shift');
    await this.sayNotBuilt();
  }

  async editUnitNumber(item: ListedShiftRequest, action: 'Add' | 'Edit'): Promise<void> {
    await this.runOnce.run(`units:${requestId(item)}`, async () => {
      const edited = await this.broadcasts.editUnitNumber(item, this.list.allClientUnits(), action);
      if (edited !== item) this.list.keepUnitNumbers(edited);
      pending('let the business choose a unit');
      await this.sayNotBuilt();
    });
  }

  private async validateAndUpdateRate(item: ListedShiftRequest, rate: string): Promise<void> {
    if (!(Number(rate) > item.rate)) {
      return this.outcomes.tell('Sorry!', `Minimum rate allowed is $ ${item.rate}`, 'sorry1');
    }
    const id = requestId(item);
    try {
      await this.loading.during(() =>
        groupIdOf(item)
          ? this.jobs.rebroadcastRecurringShiftAndUpdateRate(id, rate)
          : this.jobs.rebroadcastShiftAndUpdateRate(id, rate),
      );
    } catch (error) {
      if (isUnanswered(error)) this.unsentRates.set(id, rate);
      return this.outcomes.tellFailure(error, 'Sorry!', serverErrorText(error, 'Could not update the shift'));
    }
    await this.outcomes.tell('Shift Rebroadcasted', 'Shift has been rebroadcasted successfully!', 'request-sent');
    await this.list.getJobs();
  }

  private async deleteSingleShift(item: ListedShiftRequest): Promise<void> {
    if (!(await this.prompts.confirmDeletion())) return;
    await this.delete('Shift Deleted!', () => this.jobs.deleteNonRecurrShift(requestId(item)));
  }

  private async deleteMultiDayShift(item: ListedShiftRequest): Promise<void> {
    const choice = await this.prompts.chooseDeletion();
    if (!choice) return;
    await this.delete('Recurring Shift Deleted!', () => this.jobs.deleteRecurrShift(requestId(item), choice));
  }

  private async deleteRecurrentShift(): Promise<void> {
    pending('delete chosen shifts of a recurring group');
    await this.sayNotBuilt();
  }

  /** Goes with the last `pending` of this class. */
  private sayNotBuilt(): Promise<void> {
    return this.outcomes.tell('Not built yet', 'Your shift stays as it is.', 'incomplete');
  }

  private async delete(heading: string, send: () => Promise<unknown>): Promise<void> {
    try {
      await this.loading.during(send);
    } catch (error) {
      return this.outcomes.tellFailure(error, 'Sorry!', serverErrorText(error, 'Could not delete the shift'));
    }
    await this.outcomes.tell(heading, 'Shift has been deleted successfully!', 'thumbs-up');
    await this.list.handleSliderTabSelection({ selectedItem: this.list.lastSelectedDate() }, true);
  }
}
