import { Pipe, type PipeTransform } from '@angular/core';
import { formatSpan } from '@app/core/time/time';

/** Milliseconds as "h:mm", the hours not limited to 24. */
@Pipe({ name: 'formatTimeTracked' })
export class FormatTimeTrackedPipe implements PipeTransform {
  transform(duration: number | null | undefined): string {
    return duration ? formatSpan(duration) : '';
  }
}
