import { formatTime } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';

/** What a worker is told of a clock-out that the server hasn't got; empty where there is none. */
export function clockOutNote({ unsent, wishToGo }: Partial<ShiftAssignment>, shift: Shift): string {
  const time = (at: number) => formatTime(at, 'hh:mm A', shiftClock(shift).zone).replace(' ', '\u00A0');
  if (unsent?.end) return `Clocked out at ${time(unsent.end.end)}, not sent yet`;
  return wishToGo ? `You pressed ${wishToGo.button} at ${time(wishToGo.at)}` : '';
}
