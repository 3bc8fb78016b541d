import { Component, output } from '@angular/core';
import { ModalCloseComponent } from './modal-close-component';

/** The top of a modal: its `h2`, then the close mark. Within content that has edges of its own it is `inset`. */
@Component({
  selector: 'app-modal-head',
  imports: [ModalCloseComponent],
  template: `<ng-content /><app-modal-close (closed)="closed.emit()" />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px 8px 12px 20px;
    }
    :host(.inset) {
      padding: 0;
    }
    app-modal-close {
      position: static;
      align-self: flex-start;
      margin-inline-start: auto;
    }
    :host(.inset) app-modal-close {
      margin: -9px -12px -9px auto;
    }
  `,
})
export class ModalHeadComponent {
  readonly closed = output();
}
