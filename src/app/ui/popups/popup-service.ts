import { Service, type Type, inject, injectAsync, onIdle } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import type { Bulletin, UserRecord } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';
import type { DetailPopupData } from './detail-popup-component';
import type { ListChoice, ListEntry } from '../pickers/select-experience-component';
import { logError } from '@app/core/errors/log-error';
import type { CustomModalOptions, ModalCallback, ModalClose, ModalOptions } from './modal-options';
import { pending } from '@app/core/pending';

export interface StafferRating {
  /** Null after Cancel, missing when nothing was chosen. */
  rating?: number | null;
}

export interface OpenModal {
  /** What a screen reader calls it. */
  label?: string;
  component: Type<unknown>;
  componentProps?: Record<string, unknown>;
  id?: string;
  cssClass?: string;
  backdropDismiss?: boolean;
}

/**
 * Reports outcomes and asks questions. A modal closes with "accept", "reject" or no result; only "reject" counts as
 * a refusal, so never give a question a close mark or a backdrop that closes it.
 */
@Service()
export class PopupService {
  /** The first screen is drawn without it; it is there before anybody can have lost the network. */
  private readonly alerts = injectAsync(
    () => import('@ionic/angular/alert-controller').then((m) => m.AlertController),
    { prefetch: onIdle },
  );
  private readonly modals = inject(ModalController);
  private readonly menus = inject(MenuController);

  constructor() {
    // The message that says the network is gone can't be fetched once it is.
    onIdle().then(messageComponent).catch(logError);
  }

  /** Returns as soon as the alert is shown. */
  async showPopup(header: string, message: string, buttonText = 'OK'): Promise<void> {
    const alert = await (await this.alerts()).create({ header, message, cssClass: 'showPopup', buttons: [buttonText] });
    await alert.present();
  }

  /** Returns when the modal has closed and the callback has been called. */
  async showModal(options: ModalOptions, onAccept?: ModalCallback, onReject?: ModalCallback): Promise<void> {
    const component = options.component ?? (await messageComponent());
    const cssClass = options.specificClass || (options.class ? 'certificatesModal' : 'wideModal');
    const { data } = await this.open({
      label: options.heading,
      component,
      componentProps: { data: options },
      cssClass,
    });
    answer(data, onAccept, onReject);
  }

  /**
   * Says something that only has to be read; returns when it has been. The picture is one of `assets/images`, without
   * its ending. A sign-out closes the modal as well, then without the callback.
   */
  tell(heading: string, message: string, picture: string, onDismiss?: ModalCallback): Promise<void> {
    const imgURL = `assets/images/${picture}.png`;
    return this.showModal({ heading, message, btn: 'Dismiss', imgURL, navigateRoute: null }, onDismiss);
  }

  async showCustomComponentModal(
    { component, customComponentParams, modalId, backdropDismiss, cssClass }: CustomModalOptions,
    onAccept?: ModalCallback,
    onReject?: ModalCallback,
  ): Promise<void> {
    const { data } = await this.open({
      component,
      componentProps: { data: customComponentParams },
      id: modalId,
      cssClass,
      backdropDismiss,
    });
    answer(data, onAccept, onReject);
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
    if (close.role === 'reject') onReject?.();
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
    let confirmed = false;
    await this.showModal(
      {
        heading: 'Notice',
        message:
          'By pressing the Confirm button below, you are accepting all the posted shifts and dates. <br> ' +
          'Failure to complete all your shifts may result in deactivation from the Rostly platform.',
        btn: 'Confirm',
        rejectBtnText: 'Reject',
        navigateRoute: null,
        imgURL: 'assets/images/notice.png',
      },
      () => (confirmed = true),
      () => (confirmed = false),
    );
    return confirmed;
  }

  async fullDetailModal(
    _data: { job: Shift; user: UserRecord; currentInvoice: unknown },
    _onMarkedAsPaid?: ModalCallback,
    _onInvoicePaid?: ModalCallback,
  ): Promise<void> {
    pending('show a shift with its invoice');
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

  /** Returns as soon as the list is shown. */
  async viewShiftBulletins(bulletins: readonly Bulletin[], entityId: string): Promise<void> {
    const { BulletinsComponent } = await import('@app/shifts/views/bulletins/bulletins-component');
    await this.present({
      label: 'Shift Bulletins',
      component: BulletinsComponent,
      componentProps: { bulletins, entityId },
    });
  }

  async showPlatformServiceFeeUpdateNotice(
    staffer: UserRecord,
    callback?: (close: ModalClose) => unknown,
  ): Promise<void> {
    const { SERVICE_FEE_NOTICE_MODAL, ServiceFeeUpdateNoticeComponent } =
      await import('@app/worker/earnings/service-fee-notice/service-fee-update-notice-component');
    const close = await this.open({
      label: 'Important Update',
      component: ServiceFeeUpdateNoticeComponent,
      componentProps: { staffer },
      id: SERVICE_FEE_NOTICE_MODAL,
      backdropDismiss: true,
    });
    callback?.(close);
  }

  /** Closes all that lies over the page: every modal and alert, each as refused, and the side menu. */
  async closeAll(): Promise<void> {
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert, ion-popover');
    for (const overlay of [...open].reverse()) await overlay.dismiss('reject', 'reject');
    await this.menus.close();
  }

  /** Opens a modal with inputs of its own; gives the way it was closed. */
  async open<T = unknown>(options: OpenModal): Promise<ModalClose<T>> {
    return (await this.present(options)).onDidDismiss<T>();
  }

  /** Like `open`, but returns as soon as the modal is shown. */
  async present({ label, ...options }: OpenModal): Promise<HTMLIonModalElement> {
    const modal = await this.modals.create({
      ...options,
      ...(label ? { htmlAttributes: { 'aria-label': label } } : {}),
      cssClass: options.cssClass || 'wideModal',
      backdropDismiss: options.backdropDismiss ?? false,
    });
    await modal.present();
    return modal;
  }
}

async function messageComponent(): Promise<Type<unknown>> {
  return (await import('./success-popup-component')).SuccessPopupComponent;
}

function answer(result: unknown, onAccept?: ModalCallback, onReject?: ModalCallback): void {
  if (result === 'reject') onReject?.();
  else onAccept?.();
}
