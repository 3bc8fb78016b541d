import { createHash } from 'node:crypto';
import { cp, glob, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import type { Server } from 'node:http';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { type Config, type Filesystem, Generator } from '@angular/service-worker/config';
import { ROADS_BUILD, serveFiles } from '../scripts/serve-build.ts';

const BUILD = process.env['APP_FILES'] ?? `${ROADS_BUILD}/browser`;
/** The scripts that are named after their content. */
const SCRIPT = /\b(main|chunk)-[\w-]{8}\.js/g;

const sha1 = (content: string | Buffer): string => createHash('sha1').update(content).digest('hex');

/** Serves the production build on a port of its own, can fall out of reach, and takes new versions. */
export class WebHost {
  origin = '';
  private server?: Server;
  private root = BUILD;
  private isReachable = true;
  private readonly releases: string[] = [];

  async start(): Promise<void> {
    ({ origin: this.origin, server: this.server } = await serveFiles(() => this.root, 0));
    // It keeps its port meanwhile: a free one could be taken.
    this.server.on('connection', (socket) => this.isReachable || socket.destroy());
  }

  setReachable(isReachable: boolean): void {
    this.isReachable = isReachable;
    if (!isReachable) this.server?.closeAllConnections();
  }

  /**
   * Puts a new version in place of the present one, and gives the name of its entry script. It is the same app with
   * every script renamed, as after a change to code that all pages share: a second build would take a minute.
   */
  async release(): Promise<string> {
    const folder = await mkdtemp(join(tmpdir(), 'rostly-release-'));
    this.releases.push(folder);
    const renamed = (text: string) =>
      text.replace(SCRIPT, (name, kind: string) => `${kind}-${sha1(folder + name).slice(0, 8)}.js`);
    const isRewritten = (file: string) => file.endsWith('index.html') || renamed(file) !== file;

    const filter = (file: string) => !isRewritten(file) && !/(\.br|ngsw\.json)$/.test(file);
    await cp(BUILD, folder, { recursive: true, filter });
    for await (const file of glob('*.{js,html}', { cwd: BUILD })) {
      if (!isRewritten(file)) continue;
      await writeFile(join(folder, renamed(file)), renamed(await readFile(join(BUILD, file), 'utf8')));
    }
    const config = JSON.parse(await readFile('ngsw-config.json', 'utf8')) as Config;
    const manifest = await new Generator(filesOf(folder), './').process(config);
    await writeFile(join(folder, 'ngsw.json'), JSON.stringify(manifest));

    this.root = folder;
    return /main-\w+\.js/.exec(await readFile(join(folder, 'index.html'), 'utf8'))![0];
  }

  /** Moves the app below a folder, and gives its address there. */
  async moveBelow(folder: string): Promise<string> {
    this.root = await mkdtemp(join(tmpdir(), 'rostly-release-'));
    this.releases.push(this.root);
    await cp(BUILD, join(this.root, folder), { recursive: true });
    return `${this.origin}/${folder}/`;
  }

  async stop(): Promise<void> {
    this.server?.close().closeAllConnections();
    await Promise.all(this.releases.map((folder) => rm(folder, { recursive: true })));
  }
}

function filesOf(folder: string): Filesystem {
  return {
    async list() {
      const files: string[] = [];
      for await (const entry of glob(`${folder}/**`, { withFileTypes: true })) {
        if (entry.isFile()) files.push(`/${relative(folder, join(entry.parentPath, entry.name))}`);
      }
      return files;
    },
    read: (file) => readFile(join(folder, file), 'utf8'),
    hash: async (file) => sha1(await readFile(join(folder, file))),
    write: (file, content) => writeFile(join(folder, file), content),
  };
}
