import { InjectionToken } from '@angular/core';
import { isNativeShell } from './platform';

/** What services inject to reach the device: the phone's own functions in the installed app, else the browser's. */
export function deviceAdapter<T>(name: string, native: T, browser: T): InjectionToken<T> {
  return new InjectionToken<T>(name, { factory: () => (isNativeShell() ? native : browser) });
}
