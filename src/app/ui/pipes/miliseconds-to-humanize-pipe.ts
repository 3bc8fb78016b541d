/*
 * Lets templates write a duration through `humanizeSpan`; zero, null and undefined come back as
 * they are.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { humanizeSpan } from '@app/core/time/time';

@Pipe({ name: 'milisecondsToHumanize' })
export class MilisecondsToHumanizePipe implements PipeTransform {
  transform<T extends number | null | undefined>(duration: T): T | string {
    return duration ? humanizeSpan(duration) : duration;
  }
}
