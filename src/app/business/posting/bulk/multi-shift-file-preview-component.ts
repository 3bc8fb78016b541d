/*
 * Checks the lines of a file and shows what was found before anything is posted. The first line
 * gives the headers, from which the missing and unknown columns follow; all lines are turned into
 * cells and validated against the setup, the user and the zone. The counts, the table, the
 * calendar and the broadcast all use that one result, so what is sent is what was shown. Rows
 * leave the component only when no errors are counted.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslateService } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { capitalizeFirstCharacter } from '@app/core/text/texts';
import { nowInSeconds } from '@app/core/time/present';
import type { Zone } from '@app/core/time/time';
import { LateBlock } from '@app/ui/page/late-block';
import type { UserRecord } from '@app/records/users/user-record';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import type { PostingSetup } from '../posting-setup-service';
import { type ShiftUploadRow, cellsOf, columnOf, labelOf, validateColumnNames } from './bulk-columns';
import { validateRows } from './bulk-rows';
import { DataTableComponent } from './data-table-component';
import { FileCalendarComponent } from './file-calendar-component';

@Component({
  selector: 'app-multi-shift-file-preview',
  imports: [DataTableComponent, FileCalendarComponent, IonButton, LoadStateComponent, SharedToggleBarComponent],
  template: `
    <div class="fields">
      <div role="status">
        <h2>{{ checked().rows.length }} SHIFTS FOUND</h2>
        <p [class]="totalErrors() ? 'field-error' : 'secondary'">{{ totalErrors() }} ERRORS FOUND</p>
        @if (missing().length) {
          <p class="field-error">Error: Missing required column(s): {{ missing().join(',') }}</p>
          @if (headers().length === 1) {
            <p class="field-error">Separate the columns by commas.</p>
          }
        }
      </div>
      <app-shared-toggle-bar [data]="views" (toggleBar)="showsCalendar.set($event === true)" />
      <div class="card">
        @if (showsCalendar()) {
          <app-load-state [of]="calendar" [shapes]="1" />
          @defer (when calendarCode.isHere()) {
            <app-file-calendar [rows]="checked().rows" [zone]="zone()" />
          }
        } @else {
          <app-data-table [columns]="columns()" [rows]="checked().rows" [unknownColumns]="unknownColumns()" />
        }
      </div>
      <ion-button expand="block" [class.dimmed]="totalErrors()" (click)="broadcast()">Broadcast Shifts</ion-button>
    </div>
  `,
  styles: `
    .card {
      margin: 0;
      padding: 0;
      overflow: hidden;
    }
    .field-error {
      padding: 0;
    }
    .dimmed {
      opacity: 0.6;
    }
  `,
})
export class MultiShiftFilePreviewComponent {
  /**
   * One record for each line, with the headers as its keys.
   */
  readonly fileContent = input.required<readonly Record<string, string>[]>();
  readonly setup = input.required<PostingSetup>();
  readonly userData = input.required<UserRecord>();
  /** Of the place at which the shifts will be. */
  readonly zone = input.required<Zone>();
  /**
   * Fires only when no errors are counted, so a listener need not look at the rows' faults again.
   */
  readonly onBroadcastRequest = output<ShiftUploadRow[]>();

  private readonly popups = inject(PopupService);
  private readonly texts = inject(TranslateService);
  private readonly once = inject(RunOnce);
  private readonly names = computed(() => validateColumnNames(this.headers()));

  /**
   * Taken from the first line alone; a file without lines has no headers.
   */
  protected readonly headers = computed(() => Object.keys(this.fileContent().at(0) ?? {}));
  protected readonly views = { leftText: 'Table', rightText: 'Calendar' };
  /**
   * False stands for the table, which is therefore shown first.
   */
  protected readonly showsCalendar = signal(false);
  protected readonly calendarCode = new LateBlock(() => import('./file-calendar-component'));
  /** "Try again" fetches it anew. */
  protected readonly calendar = new Load(
    async () => {
      // While the table is shown there is nothing to fetch: the calendar's code is loaded once
      // somebody switches to it.
      if (this.showsCalendar()) await this.calendarCode.fetch();
      return this.showsCalendar();
    },
    { per: this.showsCalendar },
  );
  /**
   * Without headers nothing is reported as missing, rather than every required column.
   */
  protected readonly missing = computed(() =>
    this.headers().length ? this.names().missingColumns.map(capitalizeFirstCharacter) : [],
  );
  protected readonly unknownColumns = computed(() => this.names().unknownColumns);
  protected readonly columns = computed(() =>
    this.headers().map((header) => {
      // A known header is shown under its standard label, however the file spells it. An unknown
      // one keeps its own text with a capital first letter and has no `prop`, so the table shows
      // "-" in its cells.
      const prop = columnOf(header);
      return { name: prop ? labelOf(prop) : capitalizeFirstCharacter(header), prop };
    }),
  );
  /**
   * Computed, so a new setup, user, zone or file leads to a new check of all rows.
   */
  protected readonly checked = computed(() => {
    const { allSkills: industries, subSkills, teams } = this.setup();
    const skillName = (skill: string) => this.texts.instant(`SKILLS.${skill}`) as string;
    // A user without an entity, or an entity without units, counts as having no unit numbers.
    const unitNumbers = this.userData().entityId?.unitNumber ?? [];
    const known = { industries, skillName, subSkills, teams, unitNumbers };
    return validateRows(this.fileContent().map(cellsOf), known, nowInSeconds(), this.zone());
  });
  /**
   * Each missing column counts once on top of the faults in the rows: three of those and two
   * missing columns make five.
   */
  protected readonly totalErrors = computed(() => this.checked().totalErrors + this.missing().length);

  /**
   * The button is only dimmed when there are errors, not disabled, so a click still arrives here
   * and gets an explanation instead of silence.
   */
  protected async broadcast(): Promise<void> {
    if (!this.totalErrors()) return this.onBroadcastRequest.emit(this.checked().rows);
    const message = 'Please resolve all errors in csv file and upload again';
    await this.once.run('refuse-file', () =>
      this.popups.showModal({ heading: 'Error: Broadcasting Request', message, btn: 'DISMISS' }),
    );
  }
}
