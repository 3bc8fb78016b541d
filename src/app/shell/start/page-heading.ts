import { DestroyRef, Service, afterEveryRender, inject } from '@angular/core';
import { Overlays } from '@app/ui/popups/overlays';

const APP_NAME = 'Rostly';
const PAGE = 'ion-router-outlet > *';
const OVER_THE_PAGE = 'ion-modal, ion-alert, ion-loading, ion-popover, ion-action-sheet, ion-menu';
const CLOSINGS = ['Modal', 'Alert', 'Loading', 'Popover', 'ActionSheet'].map((kind) => `ion${kind}DidDismiss`);

/**
 * After each navigation the new page's `h1` names the window and gets the focus, as soon as it is there and nothing
 * lies over it. Until then, and on a page without one, the page itself holds the focus.
 */
@Service()
export class PageHeading {
  private readonly overlays = inject(Overlays);
  /** The page on show and its frame, which may hold the heading for it. */
  private readonly shown = new Set<Element>();
  private page?: Element;
  private heading?: HTMLElement;
  /** "due" on a new page; "if lost" when what had the focus may have gone. */
  private focus: 'due' | 'if lost' | 'settled' = 'settled';
  private frame = 0;

  constructor() {
    const life = new AbortController();
    inject(DestroyRef).onDestroy(() => life.abort());
    const on = (types: string[], act: (target: Element) => void): void => {
      const heard = ({ target }: Event) => target instanceof Element && act(target);
      for (const type of types) document.addEventListener(type, heard, { capture: true, signal: life.signal });
    };

    on(['ionViewDidEnter'], (page) => {
      if (!page.matches(PAGE)) return;
      this.shown.add(page);
      // Asked once: to go through a long page after each rendering would be felt.
      if (!page.querySelector('ion-router-outlet')) this.page = page;
      this.heading = undefined;
      this.focus = 'due';
      this.lookSoon();
    });
    on(['ionViewWillLeave'], (page) => this.shown.delete(page));
    on([...CLOSINGS, 'ionDidClose'], () => {
      if (this.focus === 'settled') this.focus = 'if lost';
      this.lookSoon();
    });
    // Whoever has begun to use the page isn't pulled back by a heading that comes late.
    on(['pointerdown', 'keydown'], (target) => {
      if (!target.closest(OVER_THE_PAGE)) this.focus = 'settled';
    });
    afterEveryRender(() => this.lookSoon());
  }

  private lookSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.look());
  }

  private look(): void {
    for (const page of this.shown) if (!page.isConnected) this.shown.delete(page);
    const { page } = this;
    // Between two pages.
    if (!(page instanceof HTMLElement && this.shown.has(page))) return;

    if (!this.heading?.isConnected) {
      if (this.heading && this.focus === 'settled') this.focus = 'if lost';
      this.heading = [...document.querySelectorAll('h1')].findLast(
        (heading) => this.shown.has(heading.closest(PAGE) ?? heading) && heading.getClientRects().length > 0,
      );
    }
    const title = [this.heading && textOf(this.heading), APP_NAME].filter(Boolean).join(' · ');
    if (document.title !== title) document.title = title;
    this.giveFocus(page);
  }

  private giveFocus(page: HTMLElement): void {
    if (this.focus === 'settled' || this.overlays.isAnyOpen || document.querySelector('ion-menu.show-menu')) return;
    const holder = document.activeElement ?? document.body;
    const isLost = holder === document.body || holder === page;
    if (isLost || (this.focus === 'due' && !page.contains(holder))) {
      const target = this.heading ?? page;
      target.tabIndex = -1;
      // It is no control: a ring would look like a fault.
      target.style.outline = 'none';
      // Ionic hands the focus back to it when an overlay closes: that must not throw a long page to its top either.
      target.focus = () => HTMLElement.prototype.focus.call(target, { preventScroll: true });
      target.focus();
      if (!this.heading) return;
    }
    this.focus = 'settled';
  }
}

function textOf(heading: HTMLElement): string {
  const parts = [...heading.childNodes].map((node) =>
    node instanceof HTMLBRElement ? ' ' : node instanceof Comment ? '' : node.textContent,
  );
  return parts.join('').replace(/\s+/gu, ' ').trim();
}
