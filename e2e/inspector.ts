import { fileURLToPath } from 'node:url';
import { expect, type Page, type Request } from '@playwright/test';
import type Axe from 'axe-core';

declare const axe: typeof Axe;

type Popup = HTMLElement & { dismiss(): Promise<boolean> };

const WCAG = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];
const OVERLAYS = ':is(ion-modal, ion-alert, ion-popover, ion-action-sheet):not(.overlay-hidden)';
/** A translation key (`SECTION.key`), or what a missing value leaves in a text. */
const NOT_FOR_PEOPLE = /\b[A-Z][A-Z_]{2,}\.[A-Za-z]|\bundefined\b|NaN|\[object|Invalid Date|{{/;

/** Looks for the flaws that no page may have. */
export class Inspector {
  private readonly page: Page;
  private readonly errors: string[] = [];
  private readonly requests = new Set<Request>();

  private constructor(page: Page) {
    this.page = page;
    page.on('console', (line) => {
      if (line.type() === 'error') this.errors.push(`console: ${line.text()} (${line.location().url})`);
    });
    page.on('pageerror', (error) => this.errors.push(`uncaught: ${error.message}`));
    page.on('request', (request) => this.requests.add(request));
    page.on('requestfinished', (request) => this.requests.delete(request));
    page.on('requestfailed', (request) => this.requests.delete(request));
  }

  /** Before the app is opened. */
  static async of(page: Page): Promise<Inspector> {
    await page.addInitScript({ path: fileURLToPath(import.meta.resolve('axe-core/axe.min.js')) });
    await page.addInitScript(() => void Object.assign(window, { Ionic: { config: { animated: false } } }));
    return new Inspector(page);
  }

  /** Returns when the page of the present address is on show, with all that it loads. */
  async settled(): Promise<void> {
    const awaited = async () => {
      const [request] = this.requests;
      return request?.url() ?? ((await this.page.evaluate(unfinished)) || [...this.requests].at(0)?.url());
    };
    await expect
      .poll(awaited, { message: `${this.page.url()} comes to rest`, intervals: [20], timeout: 30_000 })
      .toBeUndefined();
  }

  /** Those of the screen and, where popups cover it, of each of them and the page below; and the errors since the last call. */
  async flaws(): Promise<string[]> {
    const flaws = await this.flawsOnScreen();
    const popups = this.page.locator(OVERLAYS);
    // One may follow another, and the last may lead elsewhere.
    while (await popups.count()) {
      await popups.evaluateAll((all: Popup[]) => Promise.all(all.map((popup) => popup.dismiss())));
      await this.settled();
      flaws.push(...(await this.flawsOnScreen()));
    }
    return [...new Set([...flaws, ...this.errors.splice(0)])];
  }

  private async flawsOnScreen(): Promise<string[]> {
    const texts = await this.page.evaluate(readTexts);
    return [
      ...texts.filter((text) => NOT_FOR_PEOPLE.test(text)).map((text) => `text: ${text}`),
      ...(await this.page.evaluate(tooWide)),
      ...(await this.page.evaluate(barriers, WCAG)),
    ];
  }
}

// What follows runs in the browser, each function by itself.

/** What the screen still waits for, if anything. */
export async function unfinished(): Promise<string> {
  let changed: Node | undefined;
  const changes = new MutationObserver(([{ target }]) => (changed = target));
  changes.observe(document.body, { subtree: true, childList: true });
  await document.fonts.ready;
  // A list draws each entry in a timer set in a frame. A busy browser lets timers wait behind several frames, but runs
  // them in the order in which they were set.
  for (let round = 0; round < 3; round++) {
    await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
  }
  changes.disconnect();

  if (document.documentElement.dataset['entered'] !== location.hash.split('?')[0]) return 'the page';
  if (changed) return `changes in ${changed.nodeName}`;
  const waiting = document.querySelectorAll('.ion-page-invisible, .loading-card, ion-loading, [aria-busy="true"]');
  const shown = [...waiting].find((sign) => sign.checkVisibility());
  if (shown) return `${shown.localName}.${shown.className}`;
  const willEnd = ({ playState, effect }: Animation) =>
    playState === 'running' && effect?.getComputedTiming().endTime !== Infinity;
  return document.getAnimations().some(willEnd) ? 'an animation' : '';
}

/** All that is shown or read out. */
function readTexts(): string[] {
  const shown = [...document.body.querySelectorAll('*')].filter((element) => element.checkVisibility());
  const named = shown.flatMap((element) => [
    ...['aria-label', 'alt', 'placeholder', 'title'].map((name) => element.getAttribute(name) ?? ''),
    element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement ? element.value : '',
  ]);
  return [document.title, ...document.body.innerText.split('\n'), ...named].filter(Boolean);
}

/** Elements and texts that pass the side of their card or page. What a box in between scrolls or cuts is meant to. */
function tooWide(): string[] {
  const found: string[] = [];
  const visit = (node: Node, bounds: Element, edges: DOMRect): void => {
    const isElement = node instanceof Element;
    if (!isElement && !(node instanceof Text && node.data.trim())) return;
    const style = isElement ? getComputedStyle(node) : undefined;
    if (style?.display === 'none' || style?.visibility === 'hidden') return;

    const range = document.createRange();
    range.selectNode(node);
    const box = (isElement ? node : range).getBoundingClientRect();
    const excess = Math.round(Math.max(box.right - edges.right, edges.left - box.left));
    if (box.width > 1 && excess > 1) {
      const name = (one: Element) => [one.localName, ...one.classList].slice(0, 2).join('.');
      const what = `${name(isElement ? node : node.parentElement!)} "${node.textContent?.trim().slice(0, 40)}"`;
      found.push(`too wide: ${what} passes ${name(bounds)} by ${excess} px`);
    } else if (isElement && box.width && node.matches('.card, ion-card, .ion-page, ion-content')) {
      for (const child of node.childNodes) visit(child, node, box);
    } else if (style?.overflowX === 'visible' || (isElement && node.querySelector('.card, ion-content'))) {
      const scrolls = isElement && style?.overflowX !== 'visible' && node.scrollWidth > node.clientWidth;
      for (const child of node.childNodes) visit(child, bounds, scrolls ? new DOMRect(-1e6, 0, 2e6) : edges);
    }
  };
  visit(document.querySelector('ion-app')!, document.body, document.body.getBoundingClientRect());
  return found;
}

async function barriers(tags: string[]): Promise<string[]> {
  const { violations } = await axe.run({ runOnly: tags, resultTypes: ['violations'], preload: false });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ target, any, all, none }) => `${id}: ${target.join(' ')}: ${[...any, ...all, ...none][0]?.message}`),
  );
}
