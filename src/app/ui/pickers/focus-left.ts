/**
 * Whether the focus goes on to something beside the element that listens: its open list closes then. Nobody takes the
 * focus over when a tap falls on an entry in a browser that doesn't focus buttons.
 */
export function focusLeft({ currentTarget, relatedTarget }: FocusEvent): boolean {
  return relatedTarget instanceof Node && !(currentTarget as Element).contains(relatedTarget);
}
