import { Pipe, type PipeTransform } from '@angular/core';
import { formatTime } from '@app/core/time/time';

/** `{{ shift.startTime | momentPipeUnix: 'hh:mm A' : shift.timeZone }}`; the time in Unix seconds. */
@Pipe({ name: 'momentPipeUnix' })
export class MomentPipeUnixPipe implements PipeTransform {
  transform(seconds: number | string | null | undefined, format: string, zone?: string | null): string {
    return formatTime(Number(seconds ?? 0), format, zone) || 'Invalid date';
  }
}
