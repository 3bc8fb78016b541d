/*
 * Takes a CSV file from the user, reads it and hands its lines to the parent. The state goes from
 * "waiting" to "reading" and, if anything goes wrong, to "failed", from where another file can be
 * chosen. After success it stays at "reading", since the parent then shows the preview in place of
 * this component. A template file can be downloaded as well.
 */
import { Component, inject, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { DeviceFiles } from '@app/core/device/device-files';
import { logError } from '@app/core/errors/log-error';
import { getCsvContent } from '@app/core/text/csv';
import { takeFile } from '@app/ui/documents/take-file';
import { ActionRunner } from '@app/ui/page/action-runner';
import { SAMPLE_CSV } from './bulk-columns';

@Component({
  selector: 'app-multi-shift-file-uploader',
  imports: [IonButton, IonSpinner],
  template: `
    <p class="secondary">With Shift-Loader Pro, you can efficiently schedule multiple shifts on different dates</p>
    <div class="card empty-list" role="status">
      @if (state() === 'reading') {
        <ion-spinner aria-hidden="true" />
        <strong>Processing</strong>
      } @else if (state() === 'failed') {
        <i class="fa fa-exclamation-triangle" aria-hidden="true"></i>
        <strong>The file could not be processed. be sure to upload a CSV file</strong>
        <ion-button (click)="chooser.click()">Upload another file</ion-button>
      } @else {
        <i class="fa fa-upload" aria-hidden="true"></i>
        <strong>Upload your CSV file</strong>
        <ion-button (click)="chooser.click()">Select File</ion-button>
      }
    </div>
    <input #chooser type="file" hidden (change)="read(chooser)" />
    <p><strong>Not sure what to upload?</strong></p>
    <ion-button fill="outline" (click)="downloadSampleCSV()">Download template</ion-button>
  `,
  styles: `
    p {
      margin-bottom: 12px;
    }
  `,
})
export class MultiShiftFileUploaderComponent {
  /**
   * One record for each line of the file.
   */
  readonly onFileUpload = output<Record<string, string>[]>();

  private readonly files = inject(DeviceFiles);
  private readonly actions = inject(ActionRunner);

  protected readonly state = signal<'waiting' | 'reading' | 'failed'>('waiting');

  protected downloadSampleCSV(): Promise<boolean> {
    return this.actions.run('download-template', {
      overlay: false,
      send: async () => {
        const address = await this.files.save(SAMPLE_CSV, 'text/csv;charset=utf-8;', 'template.csv');
        // Without an address there is nothing to open, and the action ends without an error.
        if (address) await this.files.open(address);
      },
      failed: () => ({ message: 'The template could not be saved' }),
    });
  }

  protected async read(chooser: HTMLInputElement): Promise<void> {
    const file = takeFile(chooser);
    // No file at all ends here too, as the optional chain then yields undefined. The name is
    // compared in lower case, so "Shifts.CSV" passes.
    if (!file?.name.toLowerCase().endsWith('.csv')) return this.state.set('failed');
    this.state.set('reading');
    // A failed read is logged rather than thrown, so the method goes on and can show the failure.
    const lines = await getCsvContent(file).catch(logError);
    // An empty list counts as read and is handed on; only a missing result means failure.
    if (lines) this.onFileUpload.emit(lines);
    else this.state.set('failed');
  }
}
