import type { Browser, BrowserContext, CDPSession, Page } from 'playwright';
import type { OwnMarketplace } from '../own-marketplace.ts';
import { PASSWORD } from './marketplace.ts';

/** A phone of the lower middle class takes so many times as long as a developer's machine. */
const SLOWER = 4;
/** Bytes a second, and milliseconds. */
export const WEAK_LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 96_000 };
const FREE_LINE = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 };
/** Else the page's own thread copies and decodes every answer once more for each session that listens: no phone does. */
const KEEP_NO_ANSWERS = { maxTotalBufferSize: 0, maxResourceBufferSize: 0 };

type Action = () => Promise<unknown>;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds that the thread really ran. */
  tdur?: number;
  args: { name?: string };
}

/** The session through which Playwright itself drives the page. It has no option for what that one keeps. */
function playwrightsSession(page: Page): Pick<CDPSession, 'send'> {
  type Inside = { delegate: { _mainFrameSession: { _client: CDPSession } } };
  const { _connection } = page as unknown as { _connection: { toImpl(page: Page): Inside } };
  return _connection.toImpl(page).delegate._mainFrameSession._client;
}

/**
 * The app on a slow phone. Work is counted in the main thread's own processor time, which other programs on the machine
 * hardly change; only what includes waiting is timed by the clock, with the browser slowed down.
 */
export class Phone {
  readonly page: Page;
  private readonly session: CDPSession;

  static async open(
    browser: Browser,
    app: string,
    marketplace: OwnMarketplace,
    serviceWorkers: 'allow' | 'block' = 'block',
  ): Promise<Phone> {
    const viewport = { width: 390, height: 844 };
    // The measuring code is put into the page.
    const context = await browser.newContext({ baseURL: app, viewport, serviceWorkers, bypassCSP: true });
    context.setDefaultTimeout(120_000);
    await marketplace.serve(context);
    await context.addInitScript(() => performance.setResourceTimingBufferSize(10_000));
    return Phone.withNewWindow(context);
  }

  private static async withNewWindow(context: BrowserContext): Promise<Phone> {
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    for (const each of [session, playwrightsSession(page)]) await each.send('Network.enable', KEEP_NO_ANSWERS);
    await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    return new Phone(page, session);
  }

  private constructor(page: Page, session: CDPSession) {
    this.page = page;
    this.session = session;
  }

  /** The same device after the app was closed: all that it has stored is there, and no page is open. */
  async restarted(): Promise<Phone> {
    await this.page.close();
    return Phone.withNewWindow(this.page.context());
  }

  async signIn(email: string): Promise<void> {
    await this.page.goto('/#/auth/login');
    await this.page.locator('input[type=email]').fill(email);
    await this.page.locator('input[type=password]').fill(PASSWORD);
    await this.page.getByRole('button', { name: 'Login' }).click();
    await this.page.waitForURL(/dashboard|onboarding/);
    await this.rest();
  }

  /** Goes to an address of the running app; returns when what the selector names shows and the page is at rest. */
  async go(address: string, selector: string): Promise<void> {
    await this.page.evaluate((hash) => (location.hash = hash), address);
    await this.rest();
    await this.shown(selector);
    await this.rest();
  }

  /** When an element shows, by the page's own clock and frame by frame: this script hears of things much later. */
  async shown(selector: string): Promise<number> {
    const time = await this.page.waitForFunction(
      (wanted) => [...document.querySelectorAll(wanted)].some((each) => each.checkVisibility()) && performance.now(),
      selector,
    );
    return Number(await time.jsonValue());
  }

  /** When the last request with this in its address was sent and answered, by the same clock. */
  request(part: string): Promise<{ sent: number; answered: number }> {
    return this.page.evaluate((wanted) => {
      const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const last = requests.filter(({ name }) => name.includes(wanted)).at(-1);
      if (!last) throw new Error(`No request for ${wanted} was answered.`);
      return { sent: last.startTime, answered: last.responseEnd };
    }, part);
  }

  /** Returns when the page has done next to nothing for a while. */
  async rest(): Promise<void> {
    for (let tries = 0; tries < 50; tries++) if ((await this.work(() => this.page.waitForTimeout(400))) < 4) return;
    throw new Error('The page does not come to rest.');
  }

  /** Runs the action at the phone's own pace, for times that are read from the clock. */
  async slowed<T>(line: 'weak line' | 'free line', action: () => Promise<T>): Promise<T> {
    await this.session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    await this.session.send('Network.emulateNetworkConditions', line === 'weak line' ? WEAK_LINE : FREE_LINE);
    const result = await action();
    await this.session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await this.session.send('Network.emulateNetworkConditions', FREE_LINE);
    return result;
  }

  /**
   * Milliseconds of scripts, styles and layout during the action, as the browser counts them: it leaves out what a
   * promise runs at the end of a task, such as the router making a page. Not inside `slowed`.
   */
  work(action: Action): Promise<number> {
    return this.spent(/^(Script|Layout|RecalcStyle)Duration$/, action);
  }

  /** Milliseconds of all that the main thread does during the action: `work`, promises, painting. Not inside `slowed`. */
  busy(action: Action): Promise<number> {
    return this.spent(/^TaskDuration$/, action);
  }

  private async spent(on: RegExp, action: Action): Promise<number> {
    const worked = async () => {
      const { metrics } = await this.session.send('Performance.getMetrics');
      const parts = metrics.filter(({ name }) => on.test(name));
      return parts.reduce((sum, { value }) => sum + 1000 * value, 0);
    };
    const before = await worked();
    await action();
    return SLOWER * ((await worked()) - before);
  }

  /** Milliseconds for which the main thread answered nobody, at the worst, during the action. Not inside `slowed`. */
  async longestTask(action: Action): Promise<number> {
    const browser = this.page.context().browser()!;
    await browser.startTracing(this.page, { categories: ['disabled-by-default-devtools.timeline'] });
    await action();
    const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
    const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
    const main = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf));
    const tasks = traceEvents.filter((event) => event.name === 'RunTask' && main.has(threadOf(event)));
    if (!tasks.length) throw new Error('The trace holds no task.');
    return (SLOWER * tasks.reduce((longest, { tdur = 0 }) => Math.max(longest, tdur), 0)) / 1000;
  }

  /** Milliseconds from the tap that the action makes until the request with this in its address is sent. */
  async tapToRequest(part: string, tap: Action): Promise<number> {
    await this.page.evaluate(() =>
      addEventListener('click', ({ timeStamp }) => performance.mark('tap', { startTime: timeStamp }), {
        capture: true,
        once: true,
      }),
    );
    const answered = () => this.page.waitForEvent('requestfinished', (request) => request.url().includes(part));
    await this.slowed('free line', () => Promise.all([answered(), tap()]));
    await this.rest();
    const tapped = await this.page.evaluate(() => performance.getEntriesByName('tap').at(-1)!.startTime);
    return (await this.request(part)).sent - tapped;
  }

  /** Kilobytes of scripts, styles and fonts that come over the wire during the action, but for files whose text fits `aside`. */
  async codeLoaded(action: Action, aside?: RegExp): Promise<number> {
    const code = new Set<string>();
    const sizes = new Map<string, number>();
    const counter = await this.page.context().newCDPSession(this.page);
    // What was under way before that is not the action's, and its text can't be asked for.
    counter.on('Network.requestWillBeSent', ({ requestId, type }) => {
      if (['Script', 'Stylesheet', 'Font'].includes(type ?? '')) code.add(requestId);
    });
    counter.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      if (code.has(requestId)) sizes.set(requestId, encodedDataLength);
    });
    await counter.send('Network.enable');
    await action();
    let bytes = 0;
    for (const [requestId, size] of sizes) {
      if (!aside?.test((await counter.send('Network.getResponseBody', { requestId })).body)) bytes += size;
    }
    await counter.detach();
    return bytes / 1000;
  }

  /** Scrolls the page on show down by so many pixels, as a quick thumb does. */
  async scroll(pixels: number): Promise<void> {
    const content = await this.page.locator('ion-content:visible').last().elementHandle();
    const position = () =>
      content.evaluate((element) => element.shadowRoot!.querySelector('[part~=scroll]')!.scrollTop);
    const before = await position();
    await this.page.mouse.move(195, 500);
    for (let done = 0; done < pixels; done += 600) {
      await this.page.mouse.wheel(0, 600);
      await this.page.waitForTimeout(100);
    }
    if ((await position()) === before) throw new Error('The page did not scroll.');
  }
}
