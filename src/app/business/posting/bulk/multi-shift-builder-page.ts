/*
 * Leads from choosing a file to posted shifts, steered by two signals: the lines of the file and
 * the state of the run. Without a run the page loads the setup, then shows the uploader, and once
 * there are lines, the preview. When the preview asks for a broadcast, its rows become requests
 * for the run, whose state then takes over the page with progress, a stop or success. Going back
 * clears both signals, which brings the uploader again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import type { UserRecord } from '@app/records/users/user-record';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import type { Team } from '@app/records/users/team';
import { BusinessFrameComponent } from '../../business-frame-component';
import { getDefaultCompanyAddress } from '../company-addresses';
import { type PostingSetup, PostingSetupService } from '../posting-setup-service';
import type { ShiftUploadRow } from './bulk-columns';
import { rowRequest } from './bulk-rows';
import { BulkRun } from './bulk-run';
import { MultiShiftFilePreviewComponent } from './multi-shift-file-preview-component';
import { MultiShiftFileUploaderComponent } from './multi-shift-file-uploader-component';
import { zoneOfCard } from '../card-dates';

/** Where a business posts many shifts from one file. */
@Component({
  selector: 'app-multi-shift-builder',
  imports: [
    BusinessFrameComponent,
    IonButton,
    LoadStateComponent,
    MultiShiftFilePreviewComponent,
    MultiShiftFileUploaderComponent,
  ],
  template: `
    @let user = setups.user();
    @let state = run.state();
    <app-business-frame column="wide" heading="Shift-Loader Pro">
      @if (!state) {
        <app-load-state [of]="setup" [shapes]="1" />
        @if (user && setup.value(); as offered) {
          @if (csvFileContent(); as lines) {
            <app-multi-shift-file-preview
              [fileContent]="lines"
              [setup]="offered"
              [userData]="user"
              [zone]="zoneOfCard({ selectedCompanyAddress: site() }, user)"
              (onBroadcastRequest)="handleCreatingShift($event, user, offered.teams)"
            />
          } @else {
            <app-multi-shift-file-uploader (onFileUpload)="csvFileContent.set($event)" />
          }
        }
      } @else if (state.step === 'done') {
        <div class="card empty-list" role="status">
          <img src="assets/images/clap.png" alt="" width="96" height="96" />
          <h2>Success!</h2>
          <p>{{ state.totalShifts }} shifts have been created</p>
          <ion-button (click)="navigateToShifts()">Go to shifts</ion-button>
        </div>
      } @else {
        @let posted = state.progressValue;
        <div class="card empty-list">
          <h2>Creating Shifts...</h2>
          <progress aria-label="Shifts posted" [max]="state.totalShifts" [value]="posted"></progress>
          <strong>{{ posted }}/{{ state.totalShifts }}</strong>
          @if (state.step !== 'posting') {
            <p role="alert">
              Stopped at row {{ posted + 1 }}.
              @if (posted) {
                {{ posted > 1 ? 'Rows 1 to ' + posted + ' are posted: take them' : 'Row 1 is posted: take it' }}
                out of the file before you upload it again.
              }
              @if (state.step === 'uncertain') {
                Row {{ posted + 1 }} is uncertain: look for it in your open requests.
              }
            </p>
          }
        </div>
      }
      @if (state ? state.step === 'refused' || state.step === 'uncertain' : csvFileContent()) {
        <button type="button" class="link" (click)="resetBulkUploadProcess()">
          <i class="fa fa-arrow-left" aria-hidden="true"></i> Go back
        </button>
      }
    </app-business-frame>
  `,
  styles: `
    progress {
      width: min(320px, 100%);
      accent-color: var(--r-strong);
    }
  `,
})
export class MultiShiftBuilderPage {
  private readonly nav = inject(NavController);

  protected readonly setups = inject(PostingSetupService);
  protected readonly run = inject(BulkRun);
  /**
   * The type is written out because the initializer refers to the field itself, from which
   * TypeScript could not infer it. Each load hands the service the value loaded before.
   */
  protected readonly setup: Load<PostingSetup> = new Load(() => this.setups.load(this.setup.value()));
  /**
   * A template reaches only members of its class, so the imported function has to be one.
   */
  protected readonly zoneOfCard = zoneOfCard;
  /**
   * Used twice: for the zone in which the preview checks the rows, and for the requests made from
   * them. Both must mean the same place, or a time checked on one clock would be posted on
   * another.
   */
  protected readonly site = computed(() => getDefaultCompanyAddress(this.setups.addresses()));
  /**
   * Null means that no file has been read. An empty list is not null and still opens the preview.
   */
  protected readonly csvFileContent = signal<Record<string, string>[] | null>(null);

  protected handleCreatingShift(rows: readonly ShiftUploadRow[], user: UserRecord, teams: readonly Team[]): void {
    // The rows come as an argument, so they outlast the file's removal. Were the lines kept,
    // clearing the run's state alone would bring the old preview back.
    this.csvFileContent.set(null);
    // Not awaited: the page follows the run through `run.state`. The requests are all built before
    // the run gets them, with the default address of this moment.
    void this.run.handleCreatingShift(rows.map((row) => rowRequest(row, user, this.site(), teams)));
  }

  /**
   * The template offers this while a file is in preview or after a run has stopped as "refused" or
   * "uncertain", but not while it is posting.
   */
  protected resetBulkUploadProcess(): void {
    this.csvFileContent.set(null);
    this.run.state.set(null);
  }

  protected navigateToShifts(): void {
    // The run is injected and holds its own state, so without this the page would go on showing
    // the success of the finished run.
    this.resetBulkUploadProcess();
    void this.nav.navigateForward('/company-dashboard/home');
  }
}
