/*
 * Checks which addresses may leave the app and how they are opened. A table runs `safeLink` over
 * allowed, refused and missing addresses; then a spy stands in for `window.open`, so nothing
 * really opens.
 */
import { expect, it, vi } from 'vitest';
import { openSafeLink, safeLink } from './safe-link';

// Parsing drops the line break in `java\nscript:` and lowers the scheme's case, so these are
// refused by the parsed protocol, not by the look of the text.
it.each([
  ['https://example.com/a?b=1#c', 'https://example.com/a?b=1#c'],
  [' mailto:help@example.com ', 'mailto:help@example.com'],
  ['tel:+14165550100', 'tel:+14165550100'],
  ['javascript:alert(1)', null],
  ['java\nscript:alert(1)', null],
  ['JAVASCRIPT://example.com/%0Aalert(1)', null],
  ['data:text/html,<script>', null],
  ['blob:https://example.com/1', null],
  ['intent://scan#Intent;end', null],
  ['/invoices/1', null],
  ['', null],
  [undefined, null],
])('lets %s through as %s', (address, link) => {
  expect(safeLink(address)).toBe(link);
});

it('opens only what is safe, without a way back to the app', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  expect(openSafeLink('javascript:alert(1)')).toBe(false);
  expect(open).not.toHaveBeenCalled();
  // With the base this becomes an https address, which is why `_blank` is expected.
  expect(openSafeLink('guide.pdf', 'https://example.com/files/')).toBe(true);
  expect(open).toHaveBeenCalledWith(
    'https://example.com/files/guide.pdf',
    '_blank',
    expect.stringContaining('noopener'),
  );
  open.mockRestore();
});
