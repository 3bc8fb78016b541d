import { type HttpEvent, HttpResponse } from '@angular/common/http';
import type { Millis, Seconds } from '../time/time';

/** An answer's way takes seconds, and a good clock is as exact: only beyond this was a clock set wrong. */
const TOLERANCE: Millis = 60_000;
/** By how much the device's clock is ahead; negative where it is behind. */
let lead: Millis = 0;

/** Compares the clocks. A server that doesn't expose its `Date` header to other origins leaves the device's as it is. */
export function noteServerTime(answer: HttpEvent<unknown>): void {
  const date = answer instanceof HttpResponse ? Date.parse(answer.headers.get('Date') ?? '') : NaN;
  if (Number.isNaN(date)) return;
  const difference = Date.now() - date;
  lead = Math.abs(difference) > TOLERANCE ? difference : 0;
}

/** The present for worked time: on a phone whose clock is ahead a shift would begin late and end late. */
export function workTime(): Seconds {
  return Math.floor((Date.now() - lead) / 1000);
}
