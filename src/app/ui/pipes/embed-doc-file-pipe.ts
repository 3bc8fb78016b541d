import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { officeViewerAddress } from '../documents/embedded-document';

/** The office viewer showing a document, for the `src` of a frame; null for an address that may not be shown. */
@Pipe({ name: 'embedDOCFile' })
export class EmbedDOCFilePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl | null {
    const viewer = officeViewerAddress(address);
    return viewer && this.sanitizer.bypassSecurityTrustResourceUrl(viewer);
  }
}
