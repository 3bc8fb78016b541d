import { DestroyRef, Service, afterEveryRender, inject } from '@angular/core';
import { Overlays } from '@app/ui/popups/overlays';

const APP_NAME = 'Rostly';
const PAGE = 'ion-router-outlet > *';
const OVERLAY = 'ion-modal, ion-alert, ion-popover, ion-action-sheet';
const OVER_THE_PAGE = `${OVERLAY}, ion-loading, ion-menu`;
const CLOSINGS = ['Modal', 'Alert', 'Loading', 'Popover', 'ActionSheet'].map((kind) => `ion${kind}DidDismiss`);
/** What lists are made of: shifts, applicants, invoices. */
const ENTRY = 'article, [role="article"], .card:not(.loading-card)';
/** Milliseconds. What takes the place of a pressed button may be drawn a little later. */
const PATIENCE = 500;

/** Where somebody was at work, so that the next thing there can be found once this one has gone. */
interface Place {
  control: HTMLElement;
  isPressed: boolean;
  entry: HTMLElement | null;
  /** All that were there then, and the number of those before the place. */
  entries: readonly HTMLElement[];
  index: number;
}

/**
 * After each navigation the new page's `h1` names the window and gets the focus, as soon as it is there and nothing
 * lies over it. Until then, and on a page without one, the page itself holds the focus.
 *
 * From then on the focus stays where the work is. When the control that had it goes, its entry of the list takes it
 * over, or the next one where that has gone too. Who comes back to a list finds it at the entry that led away.
 */
@Service()
export class PageHeading {
  private readonly overlays = inject(Overlays);
  /** The page on show and its frame, which may hold the heading for it. */
  private readonly shown = new Set<Element>();
  /** Of each page, and of what lies over it. */
  private readonly places = new WeakMap<Element, Place>();
  private page?: Element;
  private heading?: HTMLElement;
  /** "due" on a new page; "if lost" when what had the focus may have gone. */
  private focus: 'due' | 'if lost' | 'settled' = 'settled';
  private lostAt?: number;
  private isByKey = false;
  private frame = 0;

  constructor() {
    const life = new AbortController();
    inject(DestroyRef).onDestroy(() => life.abort());
    const on = (types: string[], act: (target: Element, type: string) => void): void => {
      const heard = ({ target, type }: Event) => target instanceof Element && act(target, type);
      for (const type of types) document.addEventListener(type, heard, { capture: true, signal: life.signal });
    };

    on(['ionViewDidEnter'], (page) => {
      if (!page.matches(PAGE)) return;
      this.shown.add(page);
      // Asked once: to go through a long page after each rendering would be felt.
      if (!page.querySelector('ion-router-outlet')) this.page = page;
      this.heading = undefined;
      this.focus = 'due';
      // Who opens a page hears its heading first; who comes back to a list goes on where they left it.
      if (!this.places.get(page)?.entry) this.places.delete(page);
      this.lookSoon();
    });
    on(['ionViewWillLeave'], (page) => this.shown.delete(page));
    on([...CLOSINGS, 'ionDidClose'], () => {
      if (this.focus === 'settled') this.focus = 'if lost';
      this.lookSoon();
    });
    // Whoever has begun to use the page isn't pulled back by a heading that comes late.
    on(['pointerdown', 'keydown'], (target, type) => {
      this.isByKey = type === 'keydown';
      if (!target.closest(OVER_THE_PAGE)) this.focus = 'settled';
    });
    on(['focusin'], (control) => this.remember(control, false));
    // By now the list may have changed, and not every browser gives a pressed button the focus.
    on(['click'], (target) => this.remember(target.closest('a, button, ion-button'), true));
    afterEveryRender(() => this.lookSoon());
  }

  private remember(control: Element | null, isPressed: boolean): void {
    const within = control?.closest(OVERLAY) ?? this.page;
    if (!(control instanceof HTMLElement) || !within || control === within) return;
    if (control.closest('ion-menu, ion-loading')) return;
    const entry = control.closest<HTMLElement>(ENTRY);
    const entries = entriesOf(within);
    const index = entry ? entries.indexOf(entry) : entries.findLastIndex((other) => isBefore(other, control)) + 1;
    this.places.set(within, { control, isPressed, entry, entries, index });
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
      if (this.heading) {
        // The page shows something else now, such as the next step of a form.
        if (hasGone(this.places.get(page)?.control)) this.places.delete(page);
        if (this.focus === 'settled') this.focus = 'if lost';
      }
      this.heading = [...document.querySelectorAll('h1')].findLast(
        (heading) => this.shown.has(heading.closest(PAGE) ?? heading) && heading.getClientRects().length > 0,
      );
    }
    const title = [this.heading && textOf(this.heading), APP_NAME].filter(Boolean).join(' · ');
    if (document.title !== title) document.title = title;
    this.giveFocus(page);
  }

  private giveFocus(page: HTMLElement): void {
    const within = this.overlays.topmost ?? page;
    if (this.overlays.liesOver(within) || document.querySelector('ion-menu.show-menu')) return;
    const holder = document.activeElement ?? document.body;
    const isLost = holder === document.body || holder === within;
    const place = this.places.get(within);
    const due = within === page ? this.focus : 'settled';
    // "Load More" stays, below what it has brought.
    const added = place?.isPressed && !place.entry && holder === place.control && nextOf(place, within);
    if (added && !place.entries.includes(added) && isBefore(added, holder)) return focusOn(added, this.isByKey);

    if (due === 'due' ? isLost || !page.contains(holder) : isLost && (due === 'if lost' || hasGone(place?.control))) {
      const target = place ? this.whereToGoOn(place, within) : (this.heading ?? page);
      if (!target) return;
      focusOn(target, this.isByKey);
      if (target === page) return;
    }
    this.lostAt = undefined;
    if (within === page) this.focus = 'settled';
  }

  /** Nothing while it may still come. */
  private whereToGoOn(place: Place, within: HTMLElement): HTMLElement | undefined {
    if (!hasGone(place.control)) return place.control;
    if (place.entry && !hasGone(place.entry)) return place.entry;
    const next = nextOf(place, within);
    if (next) return next;
    this.lostAt ??= performance.now();
    if (performance.now() - this.lostAt > PATIENCE) return entriesOf(within).at(-1) ?? this.heading ?? within;
    setTimeout(() => this.lookSoon(), PATIENCE);
    return undefined;
  }
}

const entriesOf = (within: Element): HTMLElement[] => [...within.querySelectorAll<HTMLElement>(ENTRY)];

const isBefore = (one: Element, other: Element): boolean =>
  (one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING) > 0;

/** The entry that now stands in the place. */
function nextOf({ entries, index }: Place, within: Element): HTMLElement | undefined {
  const present = entriesOf(within);
  // A list may have been drawn anew: counted is from the last entry before the place that is still the same.
  const known = entries.findLastIndex((other, at) => at < index && present.includes(other));
  return present.at(present.indexOf(entries[known]) + index - known);
}

/** Also by being hidden or disabled. */
function hasGone(element: HTMLElement | undefined): boolean {
  return element !== undefined && (!element.getClientRects().length || element.matches(':disabled, .button-disabled'));
}

function focusOn(target: HTMLElement, isByKey: boolean): void {
  const control = target.shadowRoot?.querySelector<HTMLElement>('button, a') ?? target;
  if (control.tabIndex < 0) {
    const isEntry = target.matches(ENTRY);
    target.tabIndex = -1;
    target.style.scrollMargin = '12px';
    // Neither is a control, but an entry shows somebody without a mouse where they are.
    target.style.outline = isEntry && isByKey ? '' : 'none';
    target.style.outlineOffset = '0';
    // Ionic hands the focus back to it when an overlay closes: that must not throw a long page to its top either.
    target.focus = () => {
      if (isEntry) describe(target);
      HTMLElement.prototype.focus.call(target, { preventScroll: true });
    };
  }
  control.focus({ preventScroll: true });
  if (isByKey && target.localName !== 'h1') target.scrollIntoView({ block: 'nearest' });
}

/** A screen reader reads the entry out, and with it what has come of the press. */
function describe(entry: HTMLElement): void {
  let text = entry.innerText;
  // A list gives all that it offers.
  for (const list of entry.querySelectorAll('select')) {
    text = text.replace(list.innerText, () => list.selectedOptions[0]?.text ?? '');
  }
  entry.setAttribute('aria-description', text);
  entry.addEventListener('blur', () => entry.removeAttribute('aria-description'), { once: true });
}

function textOf(heading: HTMLElement): string {
  const parts = [...heading.childNodes].map((node) =>
    node instanceof HTMLBRElement ? ' ' : node instanceof Comment ? '' : node.textContent,
  );
  return parts.join('').replace(/\s+/gu, ' ').trim();
}
