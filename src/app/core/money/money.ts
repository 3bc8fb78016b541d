import Big from 'big.js';

/** An exact decimal number, with its arithmetic as methods. */
export type Decimal = Big;
export type Amount = Decimal | number | string | null | undefined;

/** The amount as an exact decimal. A missing amount is 0; texts may carry thousands separators. */
export function decimal(value: Amount): Decimal {
  if (typeof value === 'string') {
    return new Big(value.replaceAll(',', '').trim() || 0);
  }
  return new Big(value === null || value === undefined || Number.isNaN(value) ? 0 : value);
}

/** The amount cut (rounded toward zero) to `places` decimals. */
export function cutDecimals(value: Amount, places = 2): Decimal {
  return decimal(value).round(places, Big.roundDown);
}

/** The amount for people: rounded half up to two decimals, thousands separated by commas. */
export function formatMoney(value: Amount): string {
  const [whole, fraction] = decimal(value).toFixed(2, Big.roundHalfUp).split('.');
  return `${whole.replace(/\B(?=(?:\d{3})+$)/gu, ',')}.${fraction}`;
}

/** "$1,234.50": wherever money stands on the screen. */
export const dollars = (amount: Amount): string => `$${formatMoney(amount)}`;

/** With `format` the text of `formatMoney`, otherwise the decimal number cut to `places`. */
export function bigDeci(value: Amount, format: true): string;
export function bigDeci(value: Amount, format?: false, places?: number): Decimal;
export function bigDeci(value: Amount, format = false, places = 2): Decimal | string {
  return format ? formatMoney(value) : cutDecimals(value, places);
}

/** Cut to two decimals and always written with both: "12.30". */
export function removeExtraDecimalsPlaces(value: Amount): string {
  return cutDecimals(value).toFixed(2);
}
