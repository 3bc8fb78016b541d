import { signal } from '@angular/core';
import { nowInSeconds } from './present';
import type { Seconds } from './time';

const steps = signal(0);
const step = (): void => {
  if (!document.hidden) steps.update((count) => count + 1);
};
setInterval(step, 60_000);
document.addEventListener('visibilitychange', step);

/**
 * The present for what stands on the screen. Whatever a template or computed value makes of it moves along, each minute
 * and as soon as somebody looks again: "starts in 2 hours", what is late, what is over.
 */
export function thisMinute(): Seconds {
  steps();
  return nowInSeconds();
}
