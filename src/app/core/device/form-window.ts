import type { PluginListenerHandle } from '@capacitor/core';
import { parseUrl } from '../text/parse-url';

/** A form of another site that is shown over the app and answers by posting a message. */
export interface OutsideForm<T> {
  address: string;
  title: string;
  /** The outcome that a message tells of, if any. It only gets messages from the origin of `address`. */
  read: (message: unknown) => T | undefined;
  /** Closes the form. */
  stop: AbortSignal;
}

export function isSameOrigin(one: string, other: string): boolean {
  const origin = parseUrl(one)?.origin;
  return origin !== undefined && origin === parseUrl(other)?.origin;
}

/** In the installed app. Gives the first outcome once the form has closed; undefined when it was closed without one. */
export async function showInWebView<T>({ address, title, read, stop }: OutsideForm<T>): Promise<T | undefined> {
  const { InAppBrowser, ToolBarType } = await import('@capgo/capacitor-inappbrowser');
  let end!: (outcome?: T) => void;
  const ended = new Promise<T | undefined>((resolve) => (end = resolve));
  const leave = (): void => end();
  let id: string | undefined;
  // A message doesn't say where it comes from: the address on show does.
  let shown = address;
  let isOpen = false;
  const isOurs = (event: { id?: string }): boolean => !id || !event.id || event.id === id;

  const listeners: PluginListenerHandle[] = await Promise.all([
    InAppBrowser.addListener('urlChangeEvent', (event) => isOurs(event) && (shown = event.url)),
    InAppBrowser.addListener('messageFromWebview', (event) => {
      const outcome = isOurs(event) && isSameOrigin(shown, address) ? read(event.detail) : undefined;
      if (outcome !== undefined) end(outcome);
    }),
    InAppBrowser.addListener('closeEvent', (event) => {
      if (!isOurs(event)) return;
      isOpen = false;
      end();
    }),
  ]);
  stop.addEventListener('abort', leave);
  try {
    if (stop.aborted) return undefined;
    ({ id } = await InAppBrowser.openWebView({ url: address, title, toolbarType: ToolBarType.COMPACT }));
    isOpen = true;
    return await ended;
  } finally {
    stop.removeEventListener('abort', leave);
    await Promise.all(listeners.map((listener) => listener.remove()));
    if (isOpen) await InAppBrowser.close({ id });
  }
}
