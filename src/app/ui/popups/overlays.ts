import { DestroyRef, Service, inject } from '@angular/core';

/** The role of an overlay that was closed without an answer: by going back or by a sign-out. */
export const LEFT = 'left';

const KINDS = ['ionModal', 'ionAlert', 'ionLoading', 'ionPopover', 'ionActionSheet'];

/** Follows all that lies over the page. */
@Service()
export class Overlays {
  private readonly open = new Set<HTMLIonModalElement>();
  private readonly closing = new Set<HTMLIonModalElement>();
  /** Those that belong to the page on show. */
  private readonly ofPage = new Set<HTMLIonModalElement>();

  constructor() {
    const life = new AbortController();
    inject(DestroyRef).onDestroy(() => life.abort());
    const on = (type: string, act: (overlay: HTMLIonModalElement) => unknown): void =>
      document.addEventListener(type, ({ target }) => act(target as HTMLIonModalElement), { signal: life.signal });

    on('ionModalWillDismiss', (modal) => this.closing.add(modal));
    for (const kind of KINDS) {
      on(`${kind}WillPresent`, (overlay) => {
        this.open.add(overlay);
        this.shutThoseBelow();
      });
      on(`${kind}DidDismiss`, (overlay) => this.closed(overlay));
    }
  }

  get isAnyOpen(): boolean {
    return this.shown.length > 0;
  }

  /** The one that a person sees and can leave. */
  get topmost(): HTMLIonModalElement | undefined {
    return this.shown.findLast(({ localName }) => localName !== 'ion-loading');
  }

  private get shown(): HTMLIonModalElement[] {
    return [...this.open].filter((overlay) => overlay.isConnected);
  }

  /** Whether something lies over the element. */
  liesOver(element: Element): boolean {
    const top = this.shown.at(-1);
    return top !== undefined && !top.contains(element) && !element.contains(top);
  }

  /** The modal closes before its page goes: the next one never shows beneath it. */
  belongsToPage(modal: HTMLIonModalElement): void {
    this.ofPage.add(modal);
  }

  /** For a page that is about to show: returns when its predecessor's modals have gone and none is still closing. */
  async afterClosing(): Promise<void> {
    await Promise.all([...this.ofPage].map((modal) => modal.dismiss(undefined, LEFT)));
    await Promise.all([...this.closing].filter((modal) => modal.isConnected).map((modal) => modal.onDidDismiss()));
  }

  /** Returns when all that lies over the element now has closed. */
  async afterThoseOver(element: Element): Promise<void> {
    const open = this.shown;
    const over = open.slice(open.findIndex((overlay) => overlay.contains(element)) + 1);
    await Promise.all(over.map((overlay) => overlay.onDidDismiss()));
  }

  private closed(overlay: HTMLIonModalElement): void {
    this.open.delete(overlay);
    this.closing.delete(overlay);
    this.ofPage.delete(overlay);
    this.shutThoseBelow();
    if (this.isAnyOpen) return;
    // Ionic frees the page only when an overlay begins to close as the last one. Of two that overlap neither does, and
    // the whole app would stay hidden from screen readers.
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }

  /** Ionic hides the page alone: what lies under another overlay could still be read out and pressed. */
  private shutThoseBelow(): void {
    for (const overlay of this.shown) overlay.inert = this.liesOver(overlay);
  }
}
