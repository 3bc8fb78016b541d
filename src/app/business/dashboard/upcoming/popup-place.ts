/**
 * Works out from measured boxes alone where a popup goes beside its calendar event and where its
 * arrow points, clamping each position to its bounds.
 */
type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

const GAP = 8;
const CORNER = 24;
/**
 * The lower bound wins when the bounds cross, as they do for a popup wider than the calendar.
 */
const between = (least: number, value: number, most: number): number => Math.max(least, Math.min(value, most));

/** Pixels from the calendar's corner: below the event, above it where only that fits, and never outside. */
export function popupPlace(calendar: Box, event: Box, popup: Pick<Box, 'width' | 'height'>) {
  // Cuts the event to the calendar's width first, so the arrow aims at its visible part. In a
  // calendar 800 wide, an event from 700 to 900 has its middle at 750; a popup 300 wide then gets
  // left 492 and arrow 258.
  const [start, end] = [event.left, event.left + event.width].map((x) => between(0, x - calendar.left, calendar.width));
  const middle = (start + end) / 2;
  const left = between(GAP, middle - popup.width / 2, calendar.width - popup.width - GAP);
  const below = event.top - calendar.top + event.height + GAP;
  const above = event.top - calendar.top - popup.height - GAP;
  // Above needs both conditions. If neither side has room, the popup stays below and the clamp on
  // `top` pushes it up over the event.
  const isAbove = below + popup.height > calendar.height && above >= 0;
  return {
    left,
    top: between(0, isAbove ? above : below, calendar.height - popup.height),
    arrow: between(CORNER, middle - left, popup.width - CORNER),
    direction: isAbove ? 'above' : 'below',
  };
}
