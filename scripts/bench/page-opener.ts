import type { Request, Route } from 'playwright';
import type { Phone } from './phone.ts';

const OVERLAYS = ':is(ion-modal, ion-alert):not(.overlay-hidden)';
/** Milliseconds. */
const LONGEST_WAIT = 1500;
const QUIET = 250;

export interface Opening {
  /** Milliseconds of work until the page is on show and waits for the server. */
  waiting: number;
  /** Milliseconds for which the main thread is busy until then, with that work or anything else. */
  busy: number;
  /** The work of `waiting`, and that of reading the answers and drawing them. */
  drawn: number;
  /** Another address, where the page sends its user on. */
  reached: string;
}

/** Opens pages on a phone whose server answers only when the page has nothing else left to do. */
export class PageOpener {
  private readonly phone: Phone;
  private readonly underWay = new Set<Request>();
  /** Missing while the server answers. */
  private heldBack?: Route[];

  private constructor(phone: Phone) {
    this.phone = phone;
    phone.page.on('request', (request) => this.underWay.add(request));
    phone.page.on('requestfinished', (request) => this.underWay.delete(request));
    phone.page.on('requestfailed', (request) => this.underWay.delete(request));
  }

  /** Before the app is opened. */
  static async on(phone: Phone, server: string): Promise<PageOpener> {
    const opener = new PageOpener(phone);
    await phone.page.addInitScript(() => {
      const entered = () => Object.assign(window, { entered: location.hash });
      document.addEventListener('ionViewDidEnter', entered, true);
    });
    await phone.page.route(`${server}/**`, (route) => opener.heldBack?.push(route) ?? route.continue());
    return opener;
  }

  get address(): string {
    return new URL(this.phone.page.url()).hash.slice(1);
  }

  /** Starts the app anew: it has no code but what that address needs. */
  async startAt(address: string): Promise<void> {
    await this.phone.page.goto('about:blank');
    this.underWay.clear();
    await this.phone.page.goto(`/#${address}`);
    await this.entered();
    await this.quiet();
    await this.phone.rest();
  }

  async open(address: string): Promise<Opening> {
    if (this.address === address) throw new Error(`${address} is open already.`);
    await this.closePopups();
    const held: Route[] = (this.heldBack = []);
    let waiting = NaN;
    const busy = await this.phone.busy(async () => (waiting = await this.phone.work(() => this.go(address))));
    const answers = await this.phone.work(async () => {
      this.heldBack = undefined;
      await Promise.all(held.map((route) => route.continue()));
      await this.quiet();
    });
    const reached = this.address;
    await this.closePopups();
    return { waiting, busy, drawn: waiting + answers, reached };
  }

  async go(address: string): Promise<void> {
    await this.phone.page.evaluate((hash) => (location.hash = hash), address);
    await this.entered();
    await this.quiet();
  }

  private async entered(): Promise<void> {
    // Not frame by frame: that would be counted as the page's work.
    await this.phone.page.waitForFunction(() => Reflect.get(window, 'entered') === location.hash, null, {
      polling: 100,
    });
  }

  /** What never comes to rest, a spinner for one, is counted for a while. */
  private async quiet(): Promise<void> {
    const isHeld = (request: Request) => this.heldBack?.some((route) => route.request() === request);
    const isFetching = () => ![...this.underWay].every(isHeld);
    const deadline = Date.now() + 60_000;
    for (let waited = 0; waited < LONGEST_WAIT;) {
      if (Date.now() > deadline)
        throw new Error(`${this.address} waits for ${[...this.underWay].map((each) => each.url()).join()}`);
      const wasFetching = isFetching();
      const work = await this.phone.work(() => this.phone.page.waitForTimeout(QUIET));
      if (wasFetching || isFetching()) continue;
      if (work < 2) return;
      waited += QUIET;
    }
  }

  private async closePopups(): Promise<void> {
    const popups = this.phone.page.locator(OVERLAYS);
    while (await popups.count()) {
      await popups.evaluateAll((all: (HTMLElement & { dismiss(data: null, role: string): Promise<boolean> })[]) =>
        Promise.all(all.map((popup) => popup.dismiss(null, 'left'))),
      );
      await this.quiet();
    }
  }
}
