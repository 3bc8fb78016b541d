/*
 * Fetches past shifts for the calendar and saves either half of it as a spreadsheet. Both exports
 * go through one private method that hands the action runner a reading step, the conversion into
 * rows and the error popup. Upcoming shifts are passed in already loaded, whereas completed ones
 * are fetched anew for a longer period than the calendar shows.
 */
import { Service, inject } from '@angular/core';
import { settings } from '@app/core/environment';
import { markup } from '@app/core/text/markup';
import { JobService } from '@app/shifts/calls/job-service';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { type Day, formatDay, stepped } from '../../calendar/calendar-days';
import { ExcelService } from './excel-service';
import { type StafferShift, exportRow, stafferShifts } from './staffer-shift-events';

const NOT_SAVED = {
  heading: 'Sorry!',
  message: 'Unable to export the shifts right now',
  imgURL: 'assets/images/sorry1.png',
};

/** A business's workers and shifts, for the calendar and as spreadsheets. */
@Service()
export class ShiftExportService {
  private readonly jobs = inject(JobService);
  private readonly excel = inject(ExcelService);
  private readonly actions = inject(ActionRunner);

  /**
   * Day numbers are sent as plain dates without a zone: 20152 becomes '2025-03-05'.
   */
  async pastShifts(from: Day, to: Day): Promise<StafferShift[]> {
    const [start, end] = [from, to].map((day) => formatDay(day, 'YYYY-MM-DD'));
    return stafferShifts(await this.jobs.fetchPastShiftsGroupedByShiftDate(start, end));
  }

  exportUpcoming(upcoming: readonly StafferShift[]): Promise<boolean> {
    return this.save('filled_requests_calendar', () => Promise.resolve(upcoming));
  }

  exportCompleted(today: Day): Promise<boolean> {
    const mailbox = settings.operationsMailbox;
    // The period is the twelve months up to today: on 5 March 2025 it starts at 5 March 2024. The
    // question belongs to this export alone; the upcoming one asks nothing.
    return this.save('completed_requests_calendar', () => this.pastShifts(stepped(today, 'month', -12), today), {
      heading: 'Download Completed Shifts',
      message: markup`We can provide up to one calendar year of completed shift information. If you would like to go back further please contact the Ops team via email at <a class="contact-email" href="mailto:${mailbox}">${mailbox}</a>`,
      yes: 'Download',
      no: 'Cancel',
    });
  }

  private save(
    name: string,
    read: () => Promise<readonly StafferShift[]>,
    ask?: Action<void>['ask'],
  ): Promise<boolean> {
    return this.actions.run(`export:${name}`, {
      ask,
      // Reading happens inside the action, not before it, so a failed request and a failed file
      // both reject the same promise. The name serves as action key and as the start of the file
      // name.
      send: async () => this.excel.exportAsExcelFile((await read()).map(exportRow), name),
      failed: () => NOT_SAVED,
      unknown: NOT_SAVED,
    });
  }
}
