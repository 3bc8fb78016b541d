import { Service, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { DRAWER_PUT_AWAY, NOTIFICATION_DRAWER } from '@app/ui/popups/notification-drawer';
import { selectToken } from '@app/core/store/auth-selectors';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { type Question, Questions } from '@app/ui/page/questions';
import { CheckFailure } from './check-failure';
import { checkPrompts, checkQuestions } from './check-prompt-texts';

/** What the checks before applying ask and tell a worker. Every question ends, however its dialog closes. */
@Service()
export class CheckPrompts {
  private readonly popups = inject(PopupService);
  private readonly loading = inject(LoadingService);
  private readonly questions = inject(Questions);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly token = inject(Store).selectSignal(selectToken);

  /**
   * Waits for a dialog or a call, and ends the checks if the worker left the screen or was signed out meanwhile:
   * nothing more is asked, logged or sent for somebody who has gone.
   */
  async unlessLeft<T>(work: () => Promise<T>): Promise<T> {
    const session = this.token();
    let hasLeft = false;
    const watch = this.router.events.subscribe((event) => (hasLeft ||= event instanceof NavigationStart));
    const done = work();
    await Promise.allSettled([done]);
    watch.unsubscribe();
    if (hasLeft || this.token() !== session) throw new CheckFailure('screen left');
    return done;
  }

  /** Something that a check has to look up, behind the overlay. */
  waitFor<T>(call: () => Promise<T>): Promise<T> {
    return this.unlessLeft(() => this.loading.during(call));
  }

  tell(options: ModalOptions): Promise<void> {
    return this.popups.showModal(options);
  }

  /** Tells the worker of something to do on another page, and opens that page. */
  async sendOn(options: ModalOptions): Promise<void> {
    const { data } = await this.popups.openMessage(options);
    if (data === 'accept') await this.hideNotificationPopup();
  }

  /** True for yes, false for no. A question that is left ends the checks: it is no refusal to log or to answer. */
  async ask(question: Question): Promise<boolean> {
    const answer = await this.unlessLeft(() => this.questions.ask(question));
    if (answer === 'left') throw new CheckFailure('question left');
    return answer === 'yes';
  }

  recurringWarning(): Promise<boolean> {
    return this.unlessLeft(() => this.popups.recurringWarning());
  }

  tellAlreadyApplied(): Promise<void> {
    return this.popups.showPopup('Oops', 'Sorry, You have already applied on the shift.');
  }

  tellFailure(text: string): Promise<void> {
    return this.popups.showPopup('Error', text);
  }

  showDeclarationPopup(): Promise<void> {
    return this.sendOn(checkPrompts.declaration);
  }

  async reuploadCertificate(): Promise<void> {
    if (!(await this.ask(checkQuestions.upload))) return;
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
