import { ErrorHandler, Injector, Service, inject } from '@angular/core';
import { type NavigationError, Router } from '@angular/router';
import { ErrorReports } from '@app/core/outside/error-reports';
import { LoadingService } from '@app/ui/popups/loading-service';
import { sayNatively } from '@app/ui/popups/say-natively';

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

const PAGE = { header: "This page can't be opened", message: 'Please check your connection and try again.' };
const PART = { header: "This can't be opened yet", message: 'Please check your connection, then press again.' };
const RELOAD = {
  header: "This can't be opened",
  message: 'Rostly has to be reloaded for it. What you have typed and not saved will be gone.',
};
const RELOADED_FOR = 'reloadedForMissingFile';
/** One failure arrives from the router and from the opener; a later press brings another, and is told of it. */
const SAME_FAILURE_WITHIN = 1000;

/** Errors that nobody caught. */
@Service({ autoProvided: false })
export class AppErrorHandler implements ErrorHandler {
  /** Asked late: what it gives may itself need an error handler. */
  private readonly injector = inject(Injector);
  private readonly reports = inject(ErrorReports);
  private readonly told = new WeakSet<object>();
  private readonly missedBefore = new Set<string>();
  private isAsking = false;

  handleError(error: unknown): void {
    if (typeof error === 'object' && error) {
      if (this.told.has(error)) return;
      this.told.add(error);
      setTimeout(() => this.told.delete(error), SAME_FAILURE_WITHIN);
    }
    const text = withoutSecrets(describe(error));
    console.error('uncaught: ', text);
    this.reports.send(text);
    if (isMissingFile(text)) void this.offerAgain(missingFile(text));
  }

  /** Scripts load late: without a network, or because a newer version of the app has replaced them, they are missing. */
  private async offerAgain(file: string): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      const failedPage = this.injector.get(FailedPage);
      const { url } = failedPage;
      failedPage.url = undefined;
      await (url ? this.offerPage(url, file) : this.offerPart(file));
    } finally {
      this.isAsking = false;
    }
  }

  private async offerPage(url: string, file: string): Promise<void> {
    const isOnline = await isServerThere();
    const wasReplaced = this.isMissedAgain(file) && isOnline;
    if (wasReplaced && sessionStorage.getItem(RELOADED_FOR) !== file) {
      sessionStorage.setItem(RELOADED_FOR, file);
      reloadAt(url);
    } else if (isOnline && !wasReplaced) {
      this.openAgain(url);
    } else if (await this.ask(PAGE, 'Try again')) {
      if (wasReplaced) reloadAt(url);
      else this.openAgain(url);
    }
  }

  /** Another failure comes back here by way of the router. */
  private openAgain(url: string): void {
    const loading = this.injector.get(LoadingService);
    const router = this.injector.get(Router);
    loading.during(() => router.navigateByUrl(url)).catch(() => undefined);
  }

  /** A modal, say, or what a button does: the next press fetches it again, and nothing typed is lost meanwhile. */
  private async offerPart(file: string): Promise<void> {
    const wasReplaced = this.isMissedAgain(file) && (await isServerThere());
    if (!wasReplaced) await this.ask(PART);
    else if (await this.ask(RELOAD, 'Reload')) location.reload();
  }

  private isMissedAgain(file: string): boolean {
    const isAgain = this.missedBefore.has(file);
    this.missedBefore.add(file);
    return isAgain;
  }

  private async ask(question: typeof PAGE, yes?: string): Promise<boolean> {
    try {
      const { AlertController } = await import('@ionic/angular/alert-controller');
      const alert = await this.injector.get(AlertController).create({
        ...question,
        cssClass: 'showPopup',
        buttons: yes
          ? [
              { text: 'Cancel', role: 'cancel' },
              { text: yes, role: 'yes' },
            ]
          : ['OK'],
      });
      await alert.present();
      return (await alert.onDidDismiss()).role === 'yes';
    } catch {
      // The alert is loaded late as well. Its own failure, left uncaught, would come back here without end.
      const text = `${question.header}. ${question.message}`;
      return Boolean(await sayNatively(() => (yes ? confirm(text) : alert(text))));
    }
  }
}

function reloadAt(url: string): void {
  history.replaceState(null, '', `#${url}`);
  location.reload();
}

/** Asks past the service worker, which answers without a network as well. */
async function isServerThere(): Promise<boolean> {
  try {
    return (await fetch('index.html?ngsw-bypass', { cache: 'no-store', signal: AbortSignal.timeout(5000) })).ok;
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

/** Chrome's `stack` begins with the message, others hold none. It comes first: the missing file is read from it. */
function describe(error: unknown): string {
  if (error instanceof Error) {
    const { message, stack = '' } = error;
    return stack.includes(message) ? stack : `${String(error)}\n${stack}`;
  }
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
