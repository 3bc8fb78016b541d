import { signal } from '@angular/core';
import { isPlatform } from '@ionic/core/components';
import { settings } from '../environment';
import { logError } from '../errors/log-error';

/** Whether the app runs from one of the maker's own web addresses. */
function isBrowserCheck(): boolean {
  return [settings.webAppHost, settings.cloudHost].some((host) => host && location.href.includes(host));
}

/** Runs as the installed phone app, with the phone's own functions at hand; not on the maker's web address. */
export function isNativeShell(): boolean {
  return isPlatform('capacitor') && !isBrowserCheck();
}

/** True on an iPad as well. The browser of a phone counts like its app here and below. */
export function isIos(): boolean {
  return isPlatform('ios');
}

export function isAndroid(): boolean {
  return isPlatform('android');
}

export function isDesktop(): boolean {
  return isPlatform('desktop');
}

export function isIPad(): boolean {
  return isPlatform('ipad');
}

const narrowWindow = matchMedia('(max-width: 767px)');
const isNarrow = signal(narrowWindow.matches);
narrowWindow.addEventListener('change', ({ matches }) => isNarrow.set(matches));

/** Which of the two layouts to show. Reads a signal: templates and computed values follow the window. */
export function isPhone(): boolean {
  return isNarrow() || isIos() || isAndroid();
}

/** The shell hands over its functions before the first script runs, so there is nothing to wait for. */
export function deviceReady(): Promise<void> {
  return Promise.resolve();
}

/**
 * Calls back each time the app returns to the foreground, until the function that it gives is called. A browser only
 * says so after it has frozen the page.
 */
export function onResume(callback: () => void): () => void {
  if (!isNativeShell()) {
    document.addEventListener('resume', callback);
    return () => document.removeEventListener('resume', callback);
  }
  const listener = import('@capacitor/app').then(({ App }) => App.addListener('resume', callback)).catch(logError);
  return () => void listener.then((handle) => handle?.remove()).catch(logError);
}
