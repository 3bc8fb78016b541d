import type { EmptyStateContent } from '@app/ui/page/no-context-found-component';

export const PAGE_SIZE = 10;
/** Milliseconds at a list's end before its next page is asked for. */
export const PAGE_DELAY = 2000;

export const emptyPanel = (text: string): EmptyStateContent => ({ text, imageUrl: 'assets/images/money-note.png' });

/** An empty panel that leads to work. */
export const findWorkPanel = (text = 'Complete a shift to access your wallet'): EmptyStateContent => ({
  ...emptyPanel(text),
  buttonText: 'See available shifts',
  navigateRoute: 'talent-dashboard/home',
});
