import { Pipe, type PipeTransform } from '@angular/core';

/** A number in the device's format with two or three decimals. */
@Pipe({ name: 'formatTotalEarnings' })
export class FormatTotalEarningsPipe implements PipeTransform {
  transform<T extends number | string | null | undefined>(amount: T): T | string {
    return Number(amount)
      ? Number(amount).toLocaleString(undefined, { minimumFractionDigits: 2, maximumFractionDigits: 3 })
      : amount;
  }
}
