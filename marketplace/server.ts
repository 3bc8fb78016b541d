import { setTimeout } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Http2Bindings, type HttpBindings, serve } from '@hono/node-server';
import { createMarketplace, type Marketplace } from './marketplace.ts';

const { values } = parseArgs({
  options: { large: { type: 'boolean', default: false }, late: { type: 'string' } },
});
let marketplace: Marketplace;

serve(
  {
    hostname: '127.0.0.1',
    // 0 takes any free one.
    port: Number(process.env['PORT'] ?? 4300),
    fetch: async (request: Request, line: HttpBindings | Http2Bindings) => {
      const isAppCall = request.method !== 'OPTIONS' && !new URL(request.url).pathname.startsWith('/__dev');
      if (values.late && isAppCall) await setTimeout(Number(values.late));
      try {
        return await marketplace.fetch(request);
      } catch {
        // A call prepared to be lost. The reply begins before the line goes dead: cut before its first byte, the
        // browser would send the request again by itself and the app would never meet the loss.
        const { outgoing } = line as HttpBindings;
        outgoing.writeHead(200, { 'Access-Control-Allow-Origin': '*', 'Content-Length': '2' });
        outgoing.write('{', () => outgoing.destroy());
        return RESPONSE_ALREADY_SENT;
      }
    },
  },
  ({ port }) => {
    const origin = `http://127.0.0.1:${port}`;
    const appOrigins = process.env['APP_ORIGINS']?.split(',') ?? [];
    marketplace = createMarketplace({ origin, seed: values.large ? 'large' : 'usual', appOrigins });
    console.log(`Marketplace at ${origin}/main, ${origin}/business and ${origin}/demo`);
    console.log(`Reset, clock, mails and more: ${origin}/__dev/`);
  },
);
