import { formatTime } from '@app/core/time/time';
import type { ShiftAssignment } from '@app/records/shifts/shift';

/** What a worker is told of a clock-out that the server hasn't got; empty where there is none. */
export function clockOutNote({ unsent, wishToGo }: Partial<ShiftAssignment>, timeZone: string): string {
  const time = (at: number) => formatTime(at, 'hh:mm A', timeZone).replace(' ', '\u00A0');
  if (unsent?.end) return `Clocked out at ${time(unsent.end.end)}, not sent yet`;
  return wishToGo ? `You pressed ${wishToGo.button} at ${time(wishToGo.at)}` : '';
}
