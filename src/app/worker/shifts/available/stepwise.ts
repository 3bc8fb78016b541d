import { effect, type Signal, signal } from '@angular/core';

/** Follows the goal by one a frame: a list that draws its entries one by one never holds up a scroll. */
export function stepwise(goal: () => number): Signal<number> {
  const reached = signal(0);
  effect((onCleanup) => {
    const [current, end] = [reached(), goal()];
    if (current > end) reached.set(end);
    if (current >= end) return;
    const frame = requestAnimationFrame(() => reached.set(current + 1));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return reached.asReadonly();
}
