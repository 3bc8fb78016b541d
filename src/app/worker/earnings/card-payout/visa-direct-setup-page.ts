/*
 * Connects a payout card in rounds: fetch a token, show the form, then either send the card token
 * to the server or offer another try. The signal of the visit is passed down to the form, so that
 * leaving the page closes it. After a wait the page checks that the worker is still there before
 * it shows a message or navigates.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { type CardFormOutcome, setupFailureText, TRY_LATER } from './card-form-rules';
import { VisaDirectService } from './visa-direct-service';

const CONNECTED = 'You have successfully connected your payment card';
/**
 * Begins with a space because it is put straight behind CONNECTED.
 */
const SLOW =
  ' but your card does not support fast funds transer. Your funds will take 24-48 hrs to reflect in your account.';

const EXPIRED: Message = {
  heading: 'Session expired',
  message: 'Please click the button below to restart your session',
  btn: 'Reload',
  imgURL: 'assets/images/sorry1.png',
};
const LEFT_FORM: Message = {
  heading: 'Failed!',
  message: 'You did not complete the form. Do you want start again?',
  btn: 'Yes',
  rejectBtnText: 'No',
  imgURL: 'assets/images/sorry1.png',
};
const FAILED: Message = { heading: 'Failed!', imgURL: 'assets/images/profile.png' };

/**
 * No outcome means that the form was closed early. A card is excluded by the type, as start deals
 * with it before it asks here.
 */
function offerToStartAgain(outcome: Exclude<CardFormOutcome, { kind: 'card' }> | undefined): Message {
  if (!outcome) return LEFT_FORM;
  if (outcome.kind === 'expired') return EXPIRED;
  return { ...FAILED, message: outcome.text, btn: 'Retry', rejectBtnText: 'Cancel' };
}

/** Leads the worker through the card entry form, and home afterwards. */
@Component({
  selector: 'app-visa-direct-setup',
  imports: [WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Visa direct">
      <h2 class="empty-list">Redirecting you to card entry form...</h2>
    </app-worker-frame>
  `,
})
export class VisaDirectSetupPage {
  private readonly actions = inject(ActionRunner);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly router = inject(Router);
  private readonly user = inject(SignedInUser).user;
  private readonly visaDirect = inject(VisaDirectService);
  private hasStarted = false;

  constructor() {
    // However often the callback runs, the flag lets one page instance start a single time.
    whileShown((visit) => (this.hasStarted ? undefined : this.start(visit)));
  }

  private async start(visit: AbortSignal): Promise<void> {
    this.hasStarted = true;
    // Taken before the first wait, for stays to compare with the address of that later moment.
    const address = this.router.url;
    // A sign-out ends the rounds as well, since there is no user then.
    const isHere = (): boolean => !visit.aborted && Boolean(this.user());
    // Going back takes down what lies over the page before it leaves the page.
    const stays = (): boolean => isHere() && !this.router.currentNavigation() && this.router.url === address;
    while (isHere()) {
      const outcome = await this.showForm(visit);
      // Comes before the message: a form taken down by the signal gives undefined, just like one
      // that the worker closed, and would bring up the offer to start again on another page.
      if (!stays()) return;
      if (outcome?.kind === 'card') {
        await this.finish(outcome.token);
        break;
      }
      // Only 'accept' leads to another round, which fetches a new token; any other way out of the
      // message ends the loop.
      if ((await this.popups.openMessage(offerToStartAgain(outcome))).data !== 'accept') break;
    }
    // Replaces this page in the history, so that going back from home doesn't open the form again.
    if (stays()) await this.router.navigateByUrl('/talent-dashboard/home', { replaceUrl: true });
  }

  private async showForm(visit: AbortSignal): Promise<CardFormOutcome | undefined> {
    try {
      const authToken = await this.loading.during(() => this.visaDirect.getAuthToken());
      return await this.visaDirect.showCardForm(authToken, visit);
    } catch (error) {
      logError(error);
      // Turned into an outcome, so that a failed token call leads to the same offer to retry as an
      // error that the form reports.
      return { kind: 'error', text: TRY_LATER };
    }
  }

  private finish(token: string): Promise<boolean> {
    return this.actions.run('connect-payout-card', {
      send: () => this.visaDirect.finishDirectSendSetup(token),
      done: ({ supportFastFunds }) => ({
        heading: 'Success',
        message: supportFastFunds ? CONNECTED : CONNECTED + SLOW,
        btn: 'Done',
        imgURL: 'assets/images/thumbs-up.png',
      }),
      // Only an HTTP error has a body to read; null gives the general text.
      failed: (error) => ({
        ...FAILED,
        message: setupFailureText(error instanceof HttpErrorResponse ? error.error : null),
        btn: 'OK',
      }),
      unknown: {
        message:
          'We got no answer from Rostly, so your card may or may not have been connected. ' +
          'To be sure, please check your connection and enter it again.',
      },
    });
  }
}
