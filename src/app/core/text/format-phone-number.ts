/** Ten digits, however the number was written. Other countries' keep their "+". */
export function plainPhoneNumber(text: string): string {
  return text.replace(/[^\d+]/gu, '').replace(/^(?:\+1|1(?=\d{10}$))/u, '');
}

/** The stored form of a number typed in a form: "+1" and its digits; empty when there are none. */
export function formatPhoneNumber(text: string): string {
  const plain = plainPhoneNumber(text);
  return plain && !plain.startsWith('+') ? `+1${plain}` : plain;
}
