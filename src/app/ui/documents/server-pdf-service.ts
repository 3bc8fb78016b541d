import { Service, inject } from '@angular/core';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';
import { ActionRunner, type Message, type Action } from '../page/action-runner';
import { DownloadService } from './download-service';

export interface PdfOptions extends Pick<Action<unknown>, 'ask'> {
  /** Of the message on a phone once the file is saved. */
  savedHeading?: string;
  failedHeading?: string;
  failedPicture?: string;
}

/** Fetches a PDF that the server makes, and saves it. */
@Service()
export class ServerPdfService {
  private readonly actions = inject(ActionRunner);
  private readonly downloads = inject(DownloadService);

  /** Never fails. The name comes without its extension. */
  async save(name: string, fetch: () => Promise<PdfAttachmentReply>, options: PdfOptions = {}): Promise<void> {
    const failed: Message = {
      heading: options.failedHeading ?? 'Error',
      message: 'Sorry, Unable to download, try again',
      imgURL: options.failedPicture ?? 'assets/images/sorry1.png',
    };
    await this.actions.run('download-pdf', {
      ask: options.ask,
      send: fetch,
      done: ({ attachment }) => this.downloads.downloadPdf(attachment, name, options.savedHeading),
      failed,
      unknown: failed,
    });
  }
}
