import { execFileSync } from 'node:child_process';
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { brotliCompressSync } from 'node:zlib';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { beside } from './run.ts';

// Ports of their own: the roads run while `npm start` does.
const APP = 4210;
const MARKETPLACE = 4310;
const folder = '.angular/e2e';

const words = process.env['MARKETPLACE_WORDS']?.split(' ') ?? [];
beside('node', ['marketplace/server.ts', ...words], {
  PORT: String(MARKETPLACE),
  APP_ORIGINS: `http://127.0.0.1:${APP}`,
});
execFileSync('ng', ['build', '--output-path', folder, '--define', `MARKETPLACE='http://127.0.0.1:${MARKETPLACE}'`], {
  stdio: 'inherit',
});
// As a host for web apps does.
for (const file of globSync(`${folder}/browser/**/*.{js,css,json,svg,html}`)) {
  writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file)));
}
serve({
  fetch: new Hono().use(serveStatic({ root: `${folder}/browser`, precompressed: true })).fetch,
  hostname: '127.0.0.1',
  port: APP,
});
