import type { Type } from '@angular/core';
import type { Markup } from '@app/core/text/markup';

/** What `PopupService.showModal` takes and hands to the modal as `data`. */
export interface ModalOptions {
  heading?: string;
  /** A string is plain text; a line feed in it begins a new paragraph. A function's text follows its signals. */
  message?: string | Markup | (() => string);
  /** Whom or which shift it is about, in a line of its own: one of many cards was pressed. */
  about?: string;
  btn?: string;
  imgURL?: string | null;
  /** Opened when either button is pressed, once the modal has closed. */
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
  /** The main button deletes something, and looks it. */
  isDestructive?: boolean;
  /** A close mark; closing by it counts as accepted, so never on a question. */
  showDismissButton?: boolean;
  /** Closes it when the page is left. */
  visit?: AbortSignal;
}

export function messageNow({ message }: ModalOptions): string | Markup | undefined {
  return typeof message === 'function' ? message() : message;
}

export interface CustomModalOptions {
  component: Type<unknown>;
  customComponentParams?: unknown;
  modalId?: string;
  visit?: AbortSignal;
  backdropDismiss?: boolean;
  cssClass?: string;
}

/** How a modal was closed; `data` is its answer where it gives one. */
export interface ModalClose<T = unknown> {
  data?: T;
  role?: string;
}

export interface StafferRating {
  /** Null after Cancel, missing when nothing was chosen. */
  rating?: number | null;
}

export type ModalCallback = () => unknown;
