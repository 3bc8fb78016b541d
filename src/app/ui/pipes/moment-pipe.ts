import { Pipe, type PipeTransform } from '@angular/core';
import { formatTime, parseIso, type Zone } from '@app/core/time/time';

/** A time that comes as an ISO text or in Unix seconds. */
@Pipe({ name: 'momentPipe' })
export class MomentPipe implements PipeTransform {
  transform(time: string | number | null | undefined, format: string, zone: Zone): string {
    const seconds = typeof time === 'string' && time.includes('-') ? parseIso(time, zone) : Number(time || NaN);
    return formatTime(seconds, format, zone);
  }
}
