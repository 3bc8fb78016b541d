/*
 * Draws a labelled icon button and turns its click into the `closed` output; it dismisses nothing
 * itself, so the parent decides what follows.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The close mark in a modal's upper corner. */
@Component({
  selector: 'app-modal-close',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'HOME_TALENT.Close' | translate"
      (click)="closed.emit()"
    >
      <i class="fa fa-times" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 8px 8px auto auto;
      z-index: 11;
      display: flex;
    }
    /* Over what scrolls beneath it. */
    :host(.filled) button {
      background: var(--r-sunk);
    }
  `,
})
export class ModalCloseComponent {
  /**
   * Carries no value; `ModalHeadComponent` passes it on as its own `closed`.
   */
  readonly closed = output();
}
