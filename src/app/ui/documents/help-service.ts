/*
 * Posts support requests to the server and opens web pages over the app. The two posts hand their
 * promise to the caller, who must deal with a failure, whereas opening a link logs its own failure
 * and returns nothing.
 */
import { inject, Service } from '@angular/core';
import { AppBrowser } from '@app/core/device/app-browser';
import { logError } from '@app/core/errors/log-error';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import { safeLink } from '@app/core/text/safe-link';

@Service()
export class HelpService {
  private readonly browser = inject(AppBrowser);
  private readonly api = inject(HttpPromiseService);

  sendContactUsEmail(form: FormData): Promise<unknown> {
    return this.api.httpPostRequest('/api/appInfo/sendContactUsEmail', form);
  }

  sendTestPushNotification(userId: string): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/appInfo/testPushNotification/${userId}`, {});
  }

  /** Shows a web page over the app, with its address. Whatever else an address may start is left alone. */
  openAppBrowserLink(url: string | null | undefined): void {
    const address = safeLink(url, document.baseURI);
    // Just http and https go on to the browser; null or a tel: address ends in the warning.
    if (address && /^https?:/u.test(address)) {
      this.browser.open(address).catch(logError);
    } else {
      console.warn('This address is no web page');
    }
  }
}
