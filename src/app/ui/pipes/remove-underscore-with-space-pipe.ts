/*
 * Shows underscores as spaces, 'New_York' as 'New York'; empty, null and undefined pass through.
 */
import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'removeUnderscoreWithSpace' })
export class RemoveUnderscoreWithSpacePipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T): T | string {
    return text ? text.replaceAll('_', ' ') : text;
  }
}
