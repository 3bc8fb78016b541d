import { Pipe, type PipeTransform } from '@angular/core';
import { formatTime, type Zone } from '@app/core/time/time';

/** `{{ invoice.created_date | momentPipeUnix: 'MM-DD-YYYY' : zone() }}`; the time in Unix seconds. */
@Pipe({ name: 'momentPipeUnix' })
export class MomentPipeUnixPipe implements PipeTransform {
  transform(seconds: number | string | null | undefined, format: string, zone: Zone): string {
    return formatTime(Number(seconds ?? 0), format, zone) || 'Invalid date';
  }
}
