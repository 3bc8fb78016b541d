/*
 * Shows one PDF in a scrolling box and covers it with a loading ring while the document is on its
 * way. After the first render the address is checked and handed to showPdf, whose two callbacks
 * switch the shared loading signal on and off. The function that showPdf gives back is tied to the
 * component's destruction, so the document ends with its viewer. A failed load turns the ring off
 * and opens a popup, unless the viewer has gone by then.
 */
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
  styles: `
    app-pdf-viewer {
      position: relative;
      display: block;
      height: 100%;
      min-height: 240px;

      .pages {
        position: absolute;
        inset: 0;
        overflow: auto;
        scroll-snap-type: y proximity;

        &:has(.page) {
          background: var(--r-sunk);
        }
      }
      > .loading-ring {
        position: absolute;
        inset: 0;
        margin: auto;
      }
      .pdfViewer {
        --scale-factor: 1;
        transition: opacity 0.16s;

        &.loading {
          opacity: 0.3;
        }
      }

      // What the library expects of its elements.
      .page {
        --user-unit: 1;
        --total-scale-factor: calc(var(--scale-factor) * var(--user-unit));
        --scale-round-x: 1px;
        --scale-round-y: 1px;

        position: relative;
        margin: 0 auto 8px;
        direction: ltr;
        background: #fff;
        scroll-snap-align: start;
      }
      .canvasWrapper {
        width: 100%;
        height: 100%;
        overflow: hidden;

        canvas {
          position: absolute;
          inset: 0;
          width: 100%;
          height: 100%;
        }
      }
      .textLayer {
        --min-font-size: 1;
        --text-scale-factor: calc(var(--total-scale-factor) * var(--min-font-size));
        --min-font-size-inv: calc(1 / var(--min-font-size));

        position: absolute;
        inset: 0;
        overflow: clip;
        line-height: 1;
        text-align: initial;
        text-size-adjust: none;
        transform-origin: 0 0;

        :is(span, br) {
          position: absolute;
          color: transparent;
          white-space: pre;
          cursor: text;
          transform-origin: 0 0;
        }
        > :not(.markedContent),
        .markedContent span:not(.markedContent) {
          --font-height: 0;
          --scale-x: 1;
          --rotate: 0deg;

          font-size: calc(var(--text-scale-factor) * var(--font-height));
          transform: rotate(var(--rotate)) scaleX(var(--scale-x)) scale(var(--min-font-size-inv));
        }
        .markedContent {
          display: contents;
        }
        .endOfContent {
          display: none;
        }
      }
      .annotationLayer {
        position: absolute;
        top: 0;
        left: 0;
        pointer-events: none;
        transform-origin: 0 0;

        section {
          position: absolute;
          transform-origin: 0 0;
        }
        .linkAnnotation > a {
          position: absolute;
          inset: 0;
          pointer-events: auto;
        }
      }
      [data-main-rotation='90'] {
        transform: rotate(90deg) translateY(-100%);
      }
      [data-main-rotation='180'] {
        transform: rotate(180deg) translate(-100%, -100%);
      }
      [data-main-rotation='270'] {
        transform: rotate(270deg) translateX(-100%);
      }
      .hidden,
      [hidden] {
        display: none;
      }
    }
  `,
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
  /**
   * Can be read only once the view exists, which is why loading waits for the first render.
   */
  private readonly box = viewChild.required<ElementRef<HTMLDivElement>>('box');
  /**
   * Starts as true, so the ring is there from the first render, before anything has been fetched.
   */
  protected readonly isLoading = signal(true);

  constructor() {
    // The PDF library measures the box to fit the pages to its width, so the box must be in the
    // page by now.
    afterNextRender(() => {
      const address = safeLink(this.url());
      // The prefix covers https too. With no usable address the ring just goes away: no popup,
      // since nothing was tried.
      if (address?.startsWith('http')) void this.show(address);
      else this.isLoading.set(false);
    });
  }

  private async show(address: string): Promise<void> {
    try {
      // Imported on demand, so that pages with a viewer don't load this code until there is a
      // document to show.
      const { showPdf } = await import('./pdf-document');
      const end = await showPdf(this.box().nativeElement, address, {
        // Data can still arrive after a page was drawn; the ring then returns until the next page
        // or text layer is shown.
        onProgress: () => this.isLoading.set(true),
        onShown: () => this.isLoading.set(false),
      });
      // The user may leave while showPdf is still waiting. The destruction has then already
      // happened and a callback registered now would come too late, so the document is ended at
      // once.
      if (this.destroyRef.destroyed) end();
      else this.destroyRef.onDestroy(end);
    } catch (error) {
      // Nobody is waiting for a document whose viewer has closed, so its failure opens no popup
      // over the next page.
      if (this.destroyRef.destroyed) return;
      console.warn('document: ', error);
      // Before the popup, because the wait for it may last until the user answers; the ring must
      // not turn behind it.
      this.isLoading.set(false);
      await this.popups.tell('Error', this.failureText(), 'sorry1');
    }
  }
}
