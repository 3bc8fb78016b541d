import { Service } from '@angular/core';
import type { Content, StyleDictionary } from 'pdfmake/interfaces';
import { type Observable, defer, timeout } from 'rxjs';
import { KeptReply } from '@app/core/async/kept-reply';
import { logError } from '@app/core/errors/log-error';

/** Long enough to fetch the PDF maker over a poor line. */
const LIMIT_MS = 120_000;

export const agreementPdfStyles: StyleDictionary = {
  header: { fontSize: 18, bold: true },
  subheader: { fontSize: 15, bold: true },
  bolder: { fontSize: 13, bold: true },
  boldest: { fontSize: 16, bold: true },
  quote: { italics: true },
  small: { fontSize: 8 },
};

export interface PdfDefinition {
  content: Content[];
  styles: StyleDictionary;
}

/** Makes a PDF on the device. */
@Service()
export class PdfGeneratorService {
  private readonly maker = new KeptReply(async () => {
    const [{ default: maker }, { default: fonts }] = await Promise.all([
      import('pdfmake/build/pdfmake'),
      import('pdfmake/build/vfs_fonts'),
    ]);
    maker.addVirtualFileSystem(fonts);
    return maker;
  });

  /** The maker weighs more than the app: a page that will need it starts fetching it when it opens. */
  prepare(): void {
    this.maker.get().catch(logError);
  }

  generatePDFandConvertToBase64({ content, styles }: PdfDefinition): Observable<string> {
    // The maker writes its measurements into what it is given.
    const definition = structuredClone({ content, styles });
    return defer(async () => (await this.maker.get()).createPdf(definition).getBase64()).pipe(timeout(LIMIT_MS));
  }
}
