import { Service, inject } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { DRAWER_PUT_AWAY, NOTIFICATION_DRAWER } from '../../notifications/notification-drawer';
import type { ModalOptions } from '../../shell/modal-options';
import { PopupService } from '../../shell/popup-service';
import { checkPrompts, policeCheckFee } from './check-prompt-texts';

/** What the checks before applying ask and tell a worker. Every question ends, however its dialog closes. */
@Service()
export class CheckPrompts {
  private readonly popups = inject(PopupService);
  private readonly alerts = inject(AlertController);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(NavController);

  tell(options: ModalOptions): Promise<void> {
    return this.popups.showModal(options);
  }

  /** Tells the worker of something to do on another page, and opens that page. */
  async sendOn(options: ModalOptions): Promise<void> {
    await this.popups.showModal(options);
    await this.hideNotificationPopup();
  }

  async ask(options: ModalOptions): Promise<boolean> {
    let isAccepted = false;
    await this.popups.showModal(options, () => (isAccepted = true));
    return isAccepted;
  }

  recurringWarning(): Promise<boolean> {
    return this.popups.recurringWarning();
  }

  tellAlreadyApplied(): Promise<void> {
    return this.popups.showPopup('Oops', 'Sorry, You have already applied on the shift.');
  }

  tellFailure(text: string): Promise<void> {
    return this.popups.showPopup('Error', text);
  }

  /** Only a tap on "Accept" takes on the fee. */
  async askForRCMP(): Promise<boolean> {
    const alert = await this.alerts.create({
      ...policeCheckFee,
      cssClass: 'alert-modal',
      buttons: [
        { text: 'Reject', role: 'reject', cssClass: 'danger' },
        { text: 'Accept', role: 'accept' },
      ],
    });
    await alert.present();
    const { role } = await alert.onDidDismiss();
    return role === 'accept';
  }

  async reuploadCertificate(): Promise<void> {
    if (!(await this.ask(checkPrompts.upload))) return;
    await this.hideNotificationPopup();
    await this.nav.navigateForward('talent-dashboard/profile');
  }

  /** Closes the notification drawer, which would cover the page that opens next. */
  async hideNotificationPopup(): Promise<void> {
    try {
      await this.modals.dismiss(DRAWER_PUT_AWAY, undefined, NOTIFICATION_DRAWER);
    } catch {
      // No drawer is open.
    }
  }
}
