/*
 * Runs the marketplace server as a child process and lets scripts talk to it. `startMarketplace`
 * waits for the server's first output, takes the address from it and builds `serve`, `dev` and
 * `stop` around that address and process. The child ends with `stop` or when the parent exits.
 */
import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import type { BrowserContext } from 'playwright';

const SERVER = fileURLToPath(new URL('../marketplace/server.ts', import.meta.url));

/** A marketplace on a free port, for the build that `serve-build.ts` serves. */
export interface OwnMarketplace {
  origin: string;
  /** Makes the app talk to it in every window of that browser. */
  serve(browser: BrowserContext): Promise<void>;
  /** A developer's call: `dev('POST /next', { … })`, `dev('GET /mail')`. */
  dev<T = unknown>(call: string, body?: object): Promise<T>;
  stop(): void;
}

export async function startMarketplace(app: string, words: string[] = []): Promise<OwnMarketplace> {
  const child = spawn(process.execPath, [SERVER, ...words], {
    env: { ...process.env, PORT: '0', APP_ORIGINS: app },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const stop = () => void child.kill();
  process.on('exit', stop);
  // A child that is gone needs no handler, and many starts in one process would pile them up.
  child.once('exit', () => process.off('exit', stop));
  const origin = await new Promise<string>((resolve, reject) => {
    child.stdout.once('data', (greeting: Buffer) => resolve(/http:\/\/[\d.:]+/.exec(greeting.toString())![0]));
    child.once('exit', () => reject(new Error('The marketplace did not start')));
  });
  return {
    origin,
    serve: async (browser) => {
      const own = { ownMain: `${origin}/main`, ownBusiness: `${origin}/business` };
      // The function runs inside the page and can't see this scope, so the addresses go along as
      // an argument.
      await browser.addInitScript((addresses) => void Object.assign(globalThis, addresses), own);
    },
    async dev<T>(call: string, body?: object) {
      // `POST /next` becomes the method `POST` and the path `/__dev/next`.
      const [method, path] = call.split(' ');
      const json = body && { body: JSON.stringify(body), headers: { 'Content-Type': 'application/json' } };
      const reply = await fetch(`${origin}/__dev${path}`, { method, ...json });
      if (!reply.ok) throw new Error(`${call}: ${reply.status} ${await reply.text()}`);
      return (await reply.json()) as T;
    },
    stop,
  };
}
