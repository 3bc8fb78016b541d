import { Component, computed, type ElementRef, inject, input, viewChild } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { isSameOrigin, type OutsideForm } from '@app/core/device/form-window';

/** The browser's place for an outside form. Closes with the form's outcome, or without one. */
@Component({
  selector: 'app-form-frame',
  template: `
    <header>
      <h2>{{ form().title }}</h2>
      <button type="button" class="icon-button filled" aria-label="Close" (click)="close()">
        <i class="fa fa-times" aria-hidden="true"></i>
      </button>
    </header>
    <iframe
      #frame
      sandbox="allow-forms allow-scripts allow-same-origin"
      [title]="form().title"
      [src]="source()"
    ></iframe>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 12px 12px 12px 20px;
      border-bottom: 1px solid var(--r-line);
    }
    iframe {
      flex: 1;
      border: 0;
    }
  `,
  host: { '(window:message)': 'hear($event)' },
})
export class FormFrameComponent {
  readonly form = input.required<OutsideForm<unknown>>();

  private readonly sanitizer = inject(DomSanitizer);
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  /** Made by the app from its own server's address. */
  protected readonly source = computed(() => this.sanitizer.bypassSecurityTrustResourceUrl(this.form().address));

  protected hear({ source, origin, data }: MessageEvent<unknown>): void {
    if (source !== this.frame().nativeElement.contentWindow || !isSameOrigin(origin, this.form().address)) return;
    const outcome = this.form().read(data);
    if (outcome !== undefined) this.close(outcome);
  }

  protected close(outcome?: unknown): void {
    void this.frame().nativeElement.closest('ion-modal')?.dismiss(outcome);
  }
}
