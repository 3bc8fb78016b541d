import { signal } from '@angular/core';
import { isPlatform } from '@ionic/core/components';
import { settings } from '../environment';
import { logError } from '../errors/log-error';
import type { Millis } from '../time/time';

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

const A_MINUTE: Millis = 60_000;
const A_FEW_MINUTES: Millis = 180_000;
const returning = new Set<(absence: Millis) => void>();
let isWatched = false;

/**
 * Calls back each time somebody returns to the app, until the function that it gives is called: to the phone's app, or
 * to a tab that was out of sight for `away`.
 */
export function onResume(callback: () => void, away = A_MINUTE): () => void {
  if (!isWatched) watchForReturn();
  isWatched = true;
  const entry = (absence: Millis): void => void (absence >= away && callback());
  returning.add(entry);
  return () => void returning.delete(entry);
}

/** Calls back on each return, and every few minutes while the app is in view; never while it is hidden. */
export function whileInView(callback: () => void): () => void {
  const timer = setInterval(() => document.hidden || callback(), A_FEW_MINUTES);
  const stop = onResume(callback);
  return () => {
    clearInterval(timer);
    stop();
  };
}

function watchForReturn(): void {
  const tell = (absence = Infinity): void => [...returning].forEach((entry) => entry(absence));
  if (isNativeShell()) {
    import('@capacitor/app').then(({ App }) => App.addListener('resume', () => tell())).catch(logError);
    return;
  }
  let left = 0;
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) left = Date.now();
    else tell(Date.now() - left);
  });
  // Of a page that the browser had frozen.
  document.addEventListener('resume', () => tell());
}
