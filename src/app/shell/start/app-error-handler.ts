import { ErrorHandler, Injector, Service, inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { ErrorReports } from '@app/core/outside/error-reports';

/** Where somebody was going when the page could not be fetched. */
@Service()
class FailedPage {
  url: string | undefined;
}

/** For the router's `withNavigationErrorHandler`: the page is offered again, whatever its opener does with the failure. */
export function reportFailedPage({ url, error }: NavigationError): void {
  inject(FailedPage).url = url;
  inject(ErrorHandler).handleError(error);
}

const QUESTION = { header: "This page can't be opened", message: 'Please check your connection and try again.' };
const RELOADED_FOR = 'reloadedForMissingFile';

/** Errors that nobody caught. */
@Service({ autoProvided: false })
export class AppErrorHandler implements ErrorHandler {
  /** Asked late: what it gives may itself need an error handler. */
  private readonly injector = inject(Injector);
  private readonly reports = inject(ErrorReports);
  private readonly told = new WeakSet<object>();
  private isAsking = false;

  handleError(error: unknown): void {
    if (typeof error === 'object' && error) {
      if (this.told.has(error)) return;
      this.told.add(error);
    }
    const text = withoutSecrets(error instanceof Error ? (error.stack ?? error.message) : describe(error));
    console.error('uncaught: ', text);
    this.reports.send(text);
    if (isMissingFile(text)) void this.offerAgain(text);
  }

  /** Pages load late: without a network, or because a newer version of the app has replaced them, they are missing. */
  private async offerAgain(text: string): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      const failedPage = this.injector.get(FailedPage);
      const { url } = failedPage;
      failedPage.url = undefined;
      const wasReplaced = await isServerThere();
      if (wasReplaced && url && sessionStorage.getItem(RELOADED_FOR) !== missingFile(text)) {
        sessionStorage.setItem(RELOADED_FOR, missingFile(text));
        reloadAt(url);
        return;
      }
      // The alert is loaded late as well. Its own failure, left uncaught, would come back here without end.
      if (await this.ask().catch(() => confirm(`${QUESTION.header}. ${QUESTION.message}`))) {
        if (wasReplaced) reloadAt(url);
        else if (url) void this.injector.get(Router).navigateByUrl(url);
      }
    } finally {
      this.isAsking = false;
    }
  }

  private async ask(): Promise<boolean> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create({
      ...QUESTION,
      cssClass: 'showPopup',
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        { text: 'Try again', role: 'again' },
      ],
    });
    await alert.present();
    return (await alert.onDidDismiss()).role === 'again';
  }
}

function reloadAt(url: string | undefined): void {
  if (url) history.replaceState(null, '', `#${url}`);
  location.reload();
}

/** Asks past the service worker, which answers without a network as well. */
async function isServerThere(): Promise<boolean> {
  try {
    return (await fetch('index.html?ngsw-bypass', { cache: 'no-store' })).ok;
  } catch {
    return false;
  }
}

/** The three browser families word it each in their own way; for a `@defer` block Angular gives only its number. */
function isMissingFile(text: string): boolean {
  return /dynamically imported module|importing a module script failed|NG0750/iu.test(text);
}

function missingFile(text: string): string {
  return /[^/\s]+\.js/u.exec(text)?.[0] ?? text;
}

function describe(error: unknown): string {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : String(error);
}

/** Addresses and headers in error texts can hold what opens somebody's account. */
export function withoutSecrets(text: string): string {
  return text
    .replace(/Bearer\s+[^\s"']+/giu, 'Bearer …')
    .replace(/((?:reset|set)-password\/)[^\s/?"']+/giu, '$1…')
    .replace(/([?&;][\w-]*(?:token|password|code|key)[\w-]*=)[^\s&#"']+/giu, '$1…')
    .replace(/\beyJ[\w-]+\.[\w-]+\.[\w-]*/gu, '…');
}
