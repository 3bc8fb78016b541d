/** The parameter is given ready-made: name, "=", encoded value. */
export function appendQueryParam(address: string, parameter: string): string {
  return `${address}${address.includes('?') ? '&' : '?'}${parameter}`;
}
