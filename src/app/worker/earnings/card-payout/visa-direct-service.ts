/*
 * Gets the token that opens the card form, shows the form, and passes the card token that comes
 * out of it to the server. A native shell shows it in a web view and a browser in a modal, both
 * from the same form object with its address, reader and stop signal.
 */
import { Service, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { type OutsideForm, showInWebView } from '@app/core/device/form-window';
import { isNativeShell } from '@app/core/device/platform';
import { environment } from '@app/core/environment';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import { type CardFormOutcome, readCardFormMessage } from './card-form-rules';

/** Payouts to a card. Its number goes into the server's own form and never through the app. */
@Service()
export class VisaDirectService {
  private readonly api = inject(HttpPromiseService);
  private readonly modals = inject(ModalController);

  async getAuthToken(): Promise<string> {
    const address = '/api/berkeleyPayment/directsend/authtoken/';
    return (await this.api.httpGetRequest<{ data: { temp_token: string } }>(address)).data.temp_token;
  }

  finishDirectSendSetup(token: string): Promise<{ supportFastFunds: boolean }> {
    return this.api.httpPostRequest('/api/berkeleyPayment/directsend/setup', { token });
  }

  /** Undefined when the form was closed before its end. */
  showCardForm(authToken: string, stop: AbortSignal): Promise<CardFormOutcome | undefined> {
    const address = environment.API_BASE_URL + path`/visa-direct-setup?authToken=${authToken}`;
    const form = { address, title: 'Visa direct', read: readCardFormMessage, stop };
    return isNativeShell() ? showInWebView(form) : this.showInFrame(form);
  }

  private async showInFrame<T>(form: OutsideForm<T>): Promise<T | undefined> {
    const { FormFrameComponent: component } = await import('./form-frame-component');
    // The visit may have ended during the import, and a listener added after an abort is never
    // called.
    if (form.stop.aborted) return undefined;
    const modal = await this.modals.create({
      component,
      componentProps: { form },
      cssClass: 'sheet',
      backdropDismiss: false,
      htmlAttributes: { 'aria-label': form.title },
    });
    // The form may answer while the modal is still coming in.
    const closed = modal.onDidDismiss<T>();
    await modal.present();
    const close = (): void => void modal.dismiss();
    // Catches an abort that came while the modal was being created or presented, before the
    // listener below was there.
    if (form.stop.aborted) close();
    form.stop.addEventListener('abort', close);
    const { data } = await closed;
    // The signal can outlast this modal: a worker who starts again gets a new form with the same
    // one, and old listeners would pile up on it.
    form.stop.removeEventListener('abort', close);
    return data;
  }
}
