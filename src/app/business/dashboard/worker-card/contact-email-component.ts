/*
 * Opens a popover with the e-mail address on hover or focus, and lets it linger for a while after
 * the pointer or the focus has left. Opening and closing share one timer and both cancel it first,
 * so at most one hide is pending.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { CopyPopoverComponent } from '@app/ui/popups/copy-popover-component';

/**
 * Milliseconds, long enough for the pointer to leave and come back without the popover closing.
 */
const HIDE_AFTER = 2000;

/** An envelope that shows the worker's address and copies it. */
@Component({
  selector: 'app-contact-email',
  imports: [CopyPopoverComponent],
  template: `
    <button type="button" class="icon-button" aria-label="Copy e-mail address" (click)="handleEmailCopyToClipBoard()">
      <i class="fa fa-envelope" aria-hidden="true"></i>
    </button>
    <app-copy-popover [text]="email()" [showPopover]="showEmailPopOver()" [copiedToClipBoard]="emailCopied()" />
  `,
  styles: `
    /* The popover begins where the nearest positioned element does, so that long addresses have room. */
    :host {
      display: inline-block;
    }
    .icon-button {
      margin: -10px;
      color: var(--r-strong);
      font-size: 16px;
    }
  `,
  host: {
    '(pointerenter)': 'showPopover()',
    '(focusin)': 'showPopover()',
    '(pointerleave)': 'hidePopover()',
    '(focusout)': 'hidePopover()',
  },
})
export class ContactEmailComponent {
  readonly email = input.required<string>();

  protected readonly showEmailPopOver = signal(false);
  protected readonly emailCopied = signal(false);
  private hideTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    // Without this, a hide still pending when the component is destroyed would run afterwards.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.hideTimer));
  }

  /**
   * Returning within the delay has to cancel the pending hide, or the popover would close under
   * the pointer. It also clears the copied state, so each new visit starts afresh.
   */
  protected showPopover(): void {
    clearTimeout(this.hideTimer);
    this.emailCopied.set(false);
    this.showEmailPopOver.set(true);
  }

  /**
   * Starts the delay anew each time: if the pointer leaves at 0 and the focus at 1500, the popover
   * closes at 3500.
   */
  protected hidePopover(): void {
    clearTimeout(this.hideTimer);
    this.hideTimer = setTimeout(() => {
      this.showEmailPopOver.set(false);
      this.emailCopied.set(false);
    }, HIDE_AFTER);
  }

  /**
   * Only raises the flag, which the popover receives as `copiedToClipBoard`. It stays up until the
   * popover hides or is shown anew.
   */
  protected handleEmailCopyToClipBoard(): void {
    this.emailCopied.set(true);
  }
}
