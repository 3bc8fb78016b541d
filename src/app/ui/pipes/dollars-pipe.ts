/*
 * Lets templates write an amount of money through the shared `dollars` function, unchanged.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { type Amount, dollars } from '@app/core/money/money';

/** "$1,234.50". */
@Pipe({ name: 'dollars' })
export class DollarsPipe implements PipeTransform {
  transform(amount: Amount): string {
    return dollars(amount);
  }
}
