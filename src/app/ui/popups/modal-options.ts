import type { Type } from '@angular/core';

/** What `PopupService.showModal` takes and hands to the modal as `data`. */
export interface ModalOptions {
  heading?: string;
  /** May hold markup: it is shown sanitised. */
  message?: string;
  btn?: string;
  imgURL?: string | null;
  /** Opened when either button is pressed. */
  navigateRoute?: string | null;
  /** Adds a second button, whose result is "reject". */
  rejectBtnText?: string;
  /** Opened outside the app by the main button when there is no `navigateRoute`. */
  externalNavigationUrl?: string;
  list?: string[];
  specificClass?: string;
  /** With no `specificClass`: the style class "certificatesModal". */
  class?: boolean;
  component?: Type<unknown>;
  disableSubmission?: boolean;
  iconClass?: string;
  /** A close mark; closing by it counts as accepted, so never on a question. */
  showDismissButton?: boolean;
}

export interface CustomModalOptions {
  component: Type<unknown>;
  customComponentParams?: unknown;
  modalId?: string;
  backdropDismiss?: boolean;
  cssClass?: string;
}

/** How a modal was closed; `data` is its answer where it gives one. */
export interface ModalClose<T = unknown> {
  data?: T;
  role?: string;
}

export type ModalCallback = () => unknown;
