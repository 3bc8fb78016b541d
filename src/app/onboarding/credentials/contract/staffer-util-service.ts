import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { KeptReply } from '@app/core/async/kept-reply';
import { PdfGeneratorService, agreementPdfStyles } from '@app/ui/documents/pdf-generator-service';

/** Makes the PDF of the worker contract. */
@Service()
export class StafferUtilService {
  private readonly pdfs = inject(PdfGeneratorService);
  /** It names neither the worker nor a date, so one serves every signing. */
  private readonly pdf = new KeptReply(async () => {
    const { getStafferContent } = await import('./contract-document');
    const definition = { content: getStafferContent(), styles: agreementPdfStyles };
    return firstValueFrom(this.pdfs.generatePDFandConvertToBase64(definition));
  });

  /** For a page that will need the PDF, when it opens. */
  prepare(): void {
    this.pdfs.prepare();
  }

  /** As base64 text. */
  contractPdf(): Promise<string> {
    return this.pdf.get();
  }
}
