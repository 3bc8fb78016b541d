import { execFileSync } from 'node:child_process';
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/** Builds the app for production into the folder and serves it; gives its address. Port 0 takes any free one. */
export async function serveBuild(folder: string, port: number): Promise<string> {
  // Each browser is told which marketplace is its own (own-marketplace.ts).
  execFileSync('ng', ['build', '--output-path', folder, '--define', 'MARKETPLACE=globalThis.ownMarketplace'], {
    stdio: 'inherit',
  });
  const root = `${folder}/browser`;
  // As a host for web apps does.
  await Promise.all(globSync(`${root}/**/*.{js,css,json,svg,html}`).map(compress));
  const { fetch } = new Hono().use(serveStatic({ root, precompressed: true }));
  return new Promise((resolve) => {
    serve({ fetch, hostname: '127.0.0.1', port }, (address) => resolve(`http://127.0.0.1:${address.port}`));
  });
}

async function compress(file: string): Promise<void> {
  writeFileSync(`${file}.br`, await promisify(brotliCompress)(readFileSync(file)));
}
