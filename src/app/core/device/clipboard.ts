/** Phones and browsers share this one; it fails where the user or the page's frame refuses. */
export function copyText(text: string): Promise<void> {
  return navigator.clipboard.writeText(text);
}
