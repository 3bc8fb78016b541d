import { parseArgs } from 'node:util';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Http2Bindings, type HttpBindings, serve } from '@hono/node-server';
import { createMarketplace } from './marketplace.ts';

const { values } = parseArgs({ options: { large: { type: 'boolean', default: false } } });
const port = Number(process.env['PORT'] ?? 4300);
const origin = `http://127.0.0.1:${port}`;

const marketplace = createMarketplace({
  origin,
  seed: values.large ? 'large' : 'usual',
  appOrigins: process.env['APP_ORIGINS']?.split(',') ?? [],
});

serve(
  {
    hostname: '127.0.0.1',
    port,
    fetch: async (request: Request, { outgoing }: HttpBindings | Http2Bindings) => {
      try {
        return await marketplace.fetch(request);
      } catch {
        // A call prepared to be lost: the line goes dead.
        outgoing.destroy();
        return RESPONSE_ALREADY_SENT;
      }
    },
  },
  () => {
    console.log(`Marketplace at ${origin}/main, ${origin}/business and ${origin}/demo`);
    console.log(`Reset, clock, mails and more: ${origin}/__dev/`);
  },
);
