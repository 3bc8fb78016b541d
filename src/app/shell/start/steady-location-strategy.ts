import {
  HashLocationStrategy,
  type LocationChangeEvent,
  type LocationChangeListener,
  PlatformLocation,
} from '@angular/common';
import { Service, inject } from '@angular/core';
import { LEFT, Overlays } from '@app/ui/popups/overlays';

/**
 * The browser's back button, with a message or question over the page, closes that and nothing else. The browser has
 * moved by the time it says so: it is sent back to the page's entry, and the router hears of neither move.
 */
@Service({ autoProvided: false })
export class SteadyLocationStrategy extends HashLocationStrategy {
  private readonly overlays = inject(Overlays);
  private shown = presentEntry();
  private isReturning = false;

  constructor() {
    super(inject(PlatformLocation));
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      if (event.type !== 'popstate' || !this.stays(event)) listener(event);
    });
  }

  override pushState(...entry: Parameters<HashLocationStrategy['pushState']>): void {
    super.pushState(...entry);
    this.shown = presentEntry();
  }

  private stays({ state }: LocationChangeEvent): boolean {
    const moved = presentEntry() - this.shown;
    if (this.isReturning && !moved) {
      this.isReturning = false;
      return true;
    }
    // An address that was typed has no state yet: it leaves the page.
    const top = state && moved ? this.overlays.topmost : undefined;
    this.isReturning = Boolean(top);
    if (top) {
      this.historyGo(-moved);
      void top.dismiss(undefined, LEFT);
    } else {
      this.shown = presentEntry();
    }
    return Boolean(top);
  }
}

/** Always 0 in an older browser, where going back leaves the page with all that lies over it. */
function presentEntry(): number {
  return (globalThis.navigation as Navigation | undefined)?.currentEntry?.index ?? 0;
}
