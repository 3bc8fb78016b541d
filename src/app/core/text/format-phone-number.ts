/** The stored form of a number typed in a form: "+1" and its digits; empty when there are none. */
export function formatPhoneNumber(text: string): string {
  const digits = text.replace(/\D/gu, '');
  return digits && `+1${digits}`;
}
