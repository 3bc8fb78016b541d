import { Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { embeddableAddress } from '@app/ui/documents/embedded-document';

/** A document's own address for the `src` of a frame; null for an address that may not be shown. */
@Pipe({ name: 'safeUrl' })
export class SafeUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl | null {
    const document = embeddableAddress(address);
    return document && this.sanitizer.bypassSecurityTrustResourceUrl(document);
  }
}
