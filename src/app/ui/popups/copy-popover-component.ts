/*
 * Shows a text as a button that copies it, and says "Copied!" in its place afterwards. A click and
 * the `copiedToClipBoard` input both lead to `copy`; hiding the popover or turning that input off
 * brings the text back.
 */
import { Component, effect, input, signal, untracked } from '@angular/core';
import { copyText } from '@app/core/device/clipboard';

/** Shows a contact detail below its element and copies it; place it inside that element. */
@Component({
  selector: 'app-copy-popover',
  template: `
    @if (showPopover()) {
      <button type="button" (click)="copy($event)">
        <span role="status">{{ isCopied() ? 'Copied!' : text() }}</span>
        <i class="fa fa-copy" role="img" aria-label="Copy"></i>
      </button>
    }
  `,
  styles: `
    button {
      position: absolute;
      z-index: 20;
      inset-inline-start: 0;
      display: flex;
      align-items: center;
      min-width: 120px;
      min-height: 44px;
      padding: 0 12px;
      border-radius: 12px;
      background: #fff;
      box-shadow: var(--r-float);
      font-size: 14px;
    }
    span {
      flex: 1;
      padding-inline-end: 10px;
      text-transform: lowercase;
      white-space: nowrap;
    }
    .fa {
      padding-inline-start: 10px;
      border-inline-start: 1px solid var(--r-line);
      color: var(--r-strong);
      line-height: 24px;
    }
  `,
})
export class CopyPopoverComponent {
  readonly text = input('');
  readonly showPopover = input(false);
  /** Copies when it is turned on. */
  readonly copiedToClipBoard = input(false);

  protected readonly isCopied = signal(false);

  constructor() {
    effect(() => {
      if (!this.showPopover()) this.isCopied.set(false);
    });
    effect(() => {
      // `copy` reads the text. If that were tracked, a new text would be copied by itself while
      // the input is still on.
      if (this.copiedToClipBoard()) untracked(() => void this.copy());
      else this.isCopied.set(false);
    });
  }

  protected async copy(event?: Event): Promise<void> {
    // The popover lies inside another element, whose own click handler would otherwise run as
    // well.
    event?.stopPropagation();
    // Said at once, without waiting for the clipboard; a failure takes it back.
    this.isCopied.set(true);
    try {
      await copyText(this.text());
    } catch (error) {
      console.warn('copy: ', error);
      this.isCopied.set(false);
    }
  }
}
