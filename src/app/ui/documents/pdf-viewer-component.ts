import {
  Component,
  DestroyRef,
  type ElementRef,
  ViewEncapsulation,
  afterNextRender,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { PopupService } from '../popups/popup-service';
import { safeLink } from '@app/core/text/safe-link';

/** Fills the area that its host gives it with the pages of one document. */
@Component({
  selector: 'app-pdf-viewer',
  template: `
    <div #box class="pages" tabindex="0" role="document" aria-label="Document" [attr.aria-busy]="isLoading()">
      <div class="pdfViewer" [class.loading]="isLoading()"></div>
    </div>
    @if (isLoading()) {
      <div class="loading-ring"></div>
    }
  `,
  styleUrl: './pdf-viewer-component.scss',
  // The pages are the PDF library's own elements.
  encapsulation: ViewEncapsulation.None,
})
export class PdfViewerComponent {
  /** Read once, when the viewer starts. */
  readonly url = input<string | null>('');
  /** Told when the document can't be loaded. */
  readonly failureText = input('Failed to load document. Please try again.');

  private readonly popups = inject(PopupService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly box = viewChild.required<ElementRef<HTMLDivElement>>('box');
  protected readonly isLoading = signal(true);

  constructor() {
    afterNextRender(() => {
      const address = safeLink(this.url());
      if (address?.startsWith('http')) void this.show(address);
      else this.isLoading.set(false);
    });
  }

  private async show(address: string): Promise<void> {
    try {
      const { showPdf } = await import('./pdf-document');
      const end = await showPdf(this.box().nativeElement, address, {
        onProgress: () => this.isLoading.set(true),
        onShown: () => this.isLoading.set(false),
      });
      if (this.destroyRef.destroyed) end();
      else this.destroyRef.onDestroy(end);
    } catch (error) {
      if (this.destroyRef.destroyed) return;
      console.warn('document: ', error);
      this.isLoading.set(false);
      await this.popups.tell('Error', this.failureText(), 'sorry1');
    }
  }
}
