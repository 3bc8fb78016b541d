import { afterEach } from 'vitest';

type Overlay = Element & { dismiss(): Promise<boolean> };

/**
 * Test files share a window: what one leaves open, or still closing, would take clicks and the focus from the next.
 * Runs before every test file (angular.json).
 */
afterEach(async () => {
  const overlays = document.querySelectorAll<Overlay>('ion-modal, ion-alert, ion-popover, ion-loading');
  for (const overlay of [...overlays].reverse()) await overlay.dismiss();
});
