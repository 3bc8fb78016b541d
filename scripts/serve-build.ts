import { execSync } from 'node:child_process';
import { globSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { type Context, Hono } from 'hono';
import { securityPolicy } from './security-policy.ts';

/** Where the roads' build is made. */
export const ROADS_BUILD = '.angular/e2e';

/** The production build, but each browser is told which marketplace is its own (own-marketplace.ts). */
export const buildCommand = (folder: string): string =>
  `npm run --silent build -- --output-path "${folder}" --define MAIN_SERVER=globalThis.ownMain --define BUSINESS_SERVER=globalThis.ownBusiness`;

/** The address of the app that APP_URL names, else of one that is built now and lasts as long as this process. */
export async function servedApp(): Promise<string> {
  const named = process.env['APP_URL'];
  if (named) return new URL(named).origin;
  const folder = mkdtempSync(join(tmpdir(), 'rostly-build-'));
  process.on('exit', () => rmSync(folder, { recursive: true }));
  return serveBuild(folder, 0);
}

/** Builds the app into the folder and serves it; gives its address. Port 0 takes any free one. */
export async function serveBuild(folder: string, port: number): Promise<string> {
  execSync(buildCommand(folder), { stdio: 'inherit' });
  const root = `${folder}/browser`;
  // As a host for web apps does.
  await Promise.all(globSync(`${root}/**/*.{js,css,json,svg,html}`).map(compress));
  return (await serveFiles(() => root, port)).origin;
}

/** Each marketplace has a port of its own. */
const MARKETPLACES = { server: 'http://127.0.0.1:*', files: 'http://127.0.0.1:*' };

/** Serves the folder that `root` names at the time of each request, the page under its security policy. */
export function serveFiles(root: () => string, port: number): Promise<{ origin: string; server: Server }> {
  const onFound = (file: string, { header }: Context) => {
    const [page] = /.*\/index\.html/.exec(file) ?? [];
    if (!page) return;
    header('Cache-Control', 'no-cache');
    header('Content-Security-Policy', securityPolicy(readFileSync(page, 'utf8'), MARKETPLACES));
  };
  const { fetch } = new Hono().use((call, next) =>
    serveStatic({ root: root(), precompressed: true, onFound })(call, next),
  );
  return new Promise((resolve) => {
    const server = serve({ fetch, hostname: '127.0.0.1', port }, (address) =>
      resolve({ origin: `http://127.0.0.1:${address.port}`, server: server as Server }),
    );
  });
}

async function compress(file: string): Promise<void> {
  writeFileSync(`${file}.br`, await promisify(brotliCompress)(readFileSync(file)));
}
