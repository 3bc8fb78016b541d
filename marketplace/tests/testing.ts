import { vi } from 'vitest';
import { createMarketplace, type Marketplace, type MarketplaceOptions } from '../marketplace.ts';

const ORIGIN = 'http://127.0.0.1:4300';

export interface TestMarketplace extends Marketplace {
  /** The requests that reached it, "POST /main/auth/local", in order. */
  seen: string[];
  dev(call: string, body?: object): Promise<unknown>;
  token(email: string): Promise<string>;
}

/** Answers every request of the test to the marketplace; anything else goes where it says. */
export function useMarketplace(options: MarketplaceOptions = {}): TestMarketplace {
  const marketplace = createMarketplace({ origin: ORIGIN, ...options });
  const seen: string[] = [];
  const elsewhere = globalThis.fetch;

  const call = async (request: Request): Promise<unknown> => {
    const reply = await marketplace.fetch(request);
    if (!reply.ok) throw new Error(`${request.method} ${request.url}: ${reply.status} ${await reply.text()}`);
    return reply.json();
  };

  vi.stubGlobal('fetch', async (input: RequestInfo | URL, init?: RequestInit) => {
    const address = input instanceof Request ? input.url : String(input);
    if (!address.startsWith(ORIGIN)) return elsewhere(input, init);
    // A request made in the browser carries a signal of another kind than the marketplace's own.
    const request = new Request(address, { ...init, signal: undefined });
    seen.push(`${request.method} ${address.slice(ORIGIN.length)}`);
    return marketplace.fetch(request);
  });

  return {
    fetch: (request) => marketplace.fetch(request),
    seen,
    dev: (what, body) => {
      const [method, path] = what.split(' ');
      return call(new Request(`${ORIGIN}/__dev${path}`, { method, ...(body && json(body)) }));
    },
    token: async (email) => {
      const credentials = json({ email, password: 'Rostly-2027' });
      const reply = await call(new Request(`${ORIGIN}/main/auth/local`, { method: 'POST', ...credentials }));
      return (reply as { token: string }).token;
    },
  };
}

const json = (body: object): RequestInit => ({
  body: JSON.stringify(body),
  headers: { 'Content-Type': 'application/json' },
});
