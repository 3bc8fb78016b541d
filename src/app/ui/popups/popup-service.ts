import { Service, type Type, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { type Markup, htmlOf, markup } from '@app/core/text/markup';
import type { DetailPopupData } from './detail-popup-component';
import type { ListChoice, ListEntry } from '../pickers/select-experience-component';
import {
  type CustomModalOptions,
  type ModalCallback,
  type ModalClose,
  type ModalOptions,
  type StafferRating,
  messageNow,
} from './modal-options';
import { LEFT, Overlays } from './overlays';
import { PageChange } from './page-change';
import { sayNatively } from './say-natively';

export interface OpenModal {
  /** What a screen reader calls it. */
  label?: string;
  component: Type<unknown>;
  componentProps?: Record<string, unknown>;
  id?: string;
  cssClass?: string;
  backdropDismiss?: boolean;
  /** Of the page that it belongs to (`whileShown`): it closes when that is left, also while it is still opening. */
  visit?: AbortSignal;
}

/**
 * Shows messages and opens modals. The callbacks of `showModal` take a close without a result as accepted, so whatever
 * sends, pays or deletes asks through `Questions`.
 */
@Service()
export class PopupService {
  /** The first screen is drawn without it and without the message modal; start-up fetches both ahead. */
  private readonly alerts = injectLate(() => import('@ionic/angular/alert-controller').then((m) => m.AlertController));
  private readonly modals = inject(ModalController);
  private readonly menus = inject(MenuController);
  private readonly overlays = inject(Overlays);
  private readonly pageChange = inject(PageChange);

  /** Returns as soon as the alert is shown. */
  async showPopup(header: string, message: string, buttonText = 'OK'): Promise<void> {
    const alerts = await this.alerts().catch(logError);
    if (!alerts) return sayPlainly(header, message);
    const alert = await alerts.create({ header, message, cssClass: 'showPopup', buttons: [buttonText] });
    await alert.present();
  }

  /** Returns when the modal has closed and the callback has been called. */
  async showModal(options: ModalOptions, onAccept?: ModalCallback, onReject?: ModalCallback): Promise<void> {
    answer(await this.openMessage(options), onAccept, onReject);
  }

  /** The message modal; gives the way it was closed. */
  async openMessage(options: ModalOptions): Promise<ModalClose> {
    const component = options.component ?? (await messageComponentFor(options));
    if (!component) {
      await sayPlainly(options.heading, messageNow(options));
      return { data: 'accept' };
    }
    const cssClass = options.specificClass || (options.class ? 'certificatesModal' : 'wideModal');
    return this.open({
      label: options.heading,
      component,
      componentProps: { data: options },
      cssClass,
      visit: options.visit,
    });
  }

  /**
   * Says something that only has to be read; returns when it has been. The picture is one of `assets/images`, without
   * its ending. A sign-out closes the modal as well, then without the callback.
   */
  tell(heading: string, message: string | Markup, picture: string, onDismiss?: ModalCallback): Promise<void> {
    const imgURL = `assets/images/${picture}.png`;
    return this.showModal({ heading, message, btn: 'Dismiss', imgURL, navigateRoute: null }, onDismiss);
  }

  async showCustomComponentModal(
    { component, customComponentParams, modalId, backdropDismiss, cssClass, visit }: CustomModalOptions,
    onAccept?: ModalCallback,
    onReject?: ModalCallback,
  ): Promise<void> {
    const close = await this.open({
      component,
      componentProps: { data: customComponentParams },
      id: modalId,
      cssClass,
      backdropDismiss,
      visit,
    });
    answer(close, onAccept, onReject);
  }

  /** Lets somebody pick from a list; the chosen item comes as `data`, absent after Cancel. */
  async showExperienceModal(
    data: ListChoice,
    onAccept?: (close?: ModalClose<ListEntry>) => unknown,
    onReject?: ModalCallback,
  ): Promise<void> {
    const { SelectExperienceComponent } = await import('../pickers/select-experience-component');
    const close = await this.open<ListEntry>({
      label: data.heading,
      component: SelectExperienceComponent,
      componentProps: { data },
    });
    if (close.role === 'reject' || close.role === LEFT) onReject?.();
    else onAccept?.(close);
  }

  async showDetails(data: DetailPopupData, cssClass?: string): Promise<void> {
    const { DetailPopupComponent } = await import('./detail-popup-component');
    await this.open({ label: data.heading, component: DetailPopupComponent, componentProps: { data }, cssClass });
  }

  async showStafferRatingPopup(
    data: { name: string; message: string },
    callback?: (close: ModalClose<StafferRating>) => unknown,
  ): Promise<void> {
    const { StafferRatingPopupComponent } = await import('./staffer-rating-popup-component');
    const close = await this.open<StafferRating>({
      label: data.name,
      component: StafferRatingPopupComponent,
      componentProps: { data },
    });
    callback?.(close);
  }

  /** Asks before a worker takes a whole group of shifts. */
  async recurringWarning(): Promise<boolean> {
    const accepting = 'By pressing the Confirm button below, you are accepting all the posted shifts and dates.';
    const warning = 'Failure to complete all your shifts may result in deactivation from the Rostly platform.';
    const { data } = await this.openMessage({
      heading: 'Notice',
      message: markup`${accepting} <br> ${warning}`,
      btn: 'Confirm',
      rejectBtnText: 'Reject',
      imgURL: 'assets/images/notice.png',
    });
    return data === 'accept';
  }

  showScreeningPopup(bookingLink: string, clientName: string): Promise<void> {
    return this.showModal({
      heading: 'Shift requested',
      message:
        'You have successfully requested this shift. We will send you a notification if you are approved. ' +
        `${clientName} requires a one-on-one call before hiring you for this your shift`,
      btn: 'Book Call',
      rejectBtnText: 'Not Now',
      imgURL: 'assets/images/calender2.png',
      navigateRoute: null,
      externalNavigationUrl: bookingLink,
    });
  }

  /** Closes all that lies over the page: every modal and alert, each without an answer, and the side menu. */
  async closeAll(): Promise<void> {
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert, ion-popover');
    for (const overlay of [...open].reverse()) await overlay.dismiss(undefined, LEFT);
    await this.menus.close();
  }

  /** Opens a modal with inputs of its own; gives the way it was closed. */
  async open<T = unknown>(options: OpenModal): Promise<ModalClose<T>> {
    if (options.visit) await this.pageChange.over();
    if (options.visit?.aborted) return { role: LEFT };
    return (await this.present(options)).onDidDismiss<T>();
  }

  /** Like `open`, but returns as soon as the modal is shown. */
  async present({ label, visit, ...options }: OpenModal): Promise<HTMLIonModalElement> {
    const modal = await this.modals.create({
      ...options,
      ...(label ? { htmlAttributes: { 'aria-label': label } } : {}),
      cssClass: options.cssClass || 'wideModal',
      backdropDismiss: options.backdropDismiss ?? false,
    });
    if (visit) this.overlays.belongsToPage(modal);
    await modal.present();
    const leave = () => void modal.dismiss(undefined, LEFT);
    if (visit?.aborted) leave();
    else visit?.addEventListener('abort', leave);
    return modal;
  }
}

/** Nothing for a message that can be told without it; who has asked a question learns that it can't be shown. */
async function messageComponentFor({ rejectBtnText, visit }: ModalOptions): Promise<Type<unknown> | undefined> {
  const component = import('./success-popup-component').then((m) => m.SuccessPopupComponent);
  return rejectBtnText || visit ? component : component.catch(logError);
}

/** An outcome is told also where the line has broken before the popups had come. */
function sayPlainly(heading = '', message: string | Markup = ''): Promise<void> {
  const text = new DOMParser().parseFromString(htmlOf(message), 'text/html').body.textContent;
  return sayNatively(() => window.alert([heading, text].filter(Boolean).join('\n\n')));
}

function answer({ data, role }: ModalClose, onAccept?: ModalCallback, onReject?: ModalCallback): void {
  if (data === 'reject' || role === LEFT) onReject?.();
  else onAccept?.();
}
