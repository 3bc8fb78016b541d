import { firstValueFrom, fromEvent, map, merge, timer } from 'rxjs';
import type { Millis } from '@app/core/time/time';

const LEFT_WITHIN: Millis = 2000;

/**
 * Speaks by the browser's own `alert` or `confirm`, where the line has broken before the app's popups had come. Leaving a
 * page breaks off its scripts as well: then it says nothing.
 */
export async function sayNatively<T>(say: () => T): Promise<T | undefined> {
  const left = fromEvent(window, 'pagehide').pipe(map(() => true));
  const stayed = timer(LEFT_WITHIN).pipe(map(() => false));
  return (await firstValueFrom(merge(left, stayed))) ? undefined : say();
}
