import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import type { UserRecord } from '@app/records/users/user-record';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { getDefaultCompanyAddress } from '../company-addresses';
import { type PostingSetup, PostingSetupService } from '../posting-setup-service';
import type { ShiftUploadRow } from './bulk-columns';
import { rowRequest } from './bulk-rows';
import { BulkRun } from './bulk-run';
import { MultiShiftFilePreviewComponent } from './multi-shift-file-preview-component';
import { MultiShiftFileUploaderComponent } from './multi-shift-file-uploader-component';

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
  templateUrl: './multi-shift-builder-page.html',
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
  protected readonly setup = new Load(() => this.setups.load());
  protected readonly csvFileContent = signal<Record<string, string>[] | null>(null);

  protected handleCreatingShift(rows: readonly ShiftUploadRow[], user: UserRecord, { tz, teams }: PostingSetup): void {
    const address = getDefaultCompanyAddress(this.setups.addresses());
    this.csvFileContent.set(null);
    void this.run.handleCreatingShift(rows.map((row) => rowRequest(row, { user, tz }, address, teams)));
  }

  protected resetBulkUploadProcess(): void {
    this.csvFileContent.set(null);
    this.run.state.set(null);
  }

  protected navigateToShifts(): void {
    this.resetBulkUploadProcess();
    void this.nav.navigateForward('/company-dashboard/home');
  }
}
