/*
 * Shows an outside form in an iframe inside a modal and listens for what it posts. Each message to
 * the window goes to hear, which drops those of other senders and gives the data to the form's own
 * read. The first outcome other than undefined closes the modal; the button in the head closes it
 * without one.
 */
import { Component, computed, type ElementRef, inject, input, viewChild } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { isSameOrigin, type OutsideForm } from '@app/core/device/form-window';
import { ownModal } from '@app/ui/popups/own-modal';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';

/** The browser's place for an outside form. Closes with the form's outcome, or without one. */
@Component({
  selector: 'app-form-frame',
  imports: [ModalHeadComponent],
  template: `
    <app-modal-head (closed)="close()">
      <h2>{{ form().title }}</h2>
    </app-modal-head>
    <iframe
      #frame
      sandbox="allow-forms allow-scripts allow-same-origin"
      [title]="form().title"
      [src]="source()"
    ></iframe>
  `,
  styles: `
    iframe {
      flex: 1;
      border: 0;
      border-top: 1px solid var(--r-line);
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

  protected readonly close = ownModal();

  protected hear({ source, origin, data }: MessageEvent<unknown>): void {
    // Both checks are needed: a frame can move on to a page of another origin, and other windows
    // can have the same origin as the form.
    if (source !== this.frame().nativeElement.contentWindow || !isSameOrigin(origin, this.form().address)) return;
    const outcome = this.form().read(data);
    if (outcome !== undefined) void this.close(outcome);
  }
}
