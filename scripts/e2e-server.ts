import { execFileSync } from 'node:child_process';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { beside } from './run.ts';

// Ports of their own: the roads run while `npm start` does.
const APP = 4210;
const MARKETPLACE = 4310;
const folder = '.angular/e2e';

beside('node', ['marketplace/server.ts'], {
  PORT: String(MARKETPLACE),
  APP_ORIGINS: `http://127.0.0.1:${APP}`,
});
execFileSync('ng', ['build', '--output-path', folder, '--define', `MARKETPLACE='http://127.0.0.1:${MARKETPLACE}'`], {
  stdio: 'inherit',
});
serve({ fetch: new Hono().use(serveStatic({ root: folder })).fetch, hostname: '127.0.0.1', port: APP });
