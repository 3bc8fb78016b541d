// The production build; further words go to `ng build`.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

const words = process.argv.slice(2);

// A browser that has the app stored takes a page, and the headers it comes with, anew only when the page has changed.
const page = '.angular/index.html';
const time = `<meta name="build" content="${new Date().toISOString()}" />`;
mkdirSync('.angular', { recursive: true });
writeFileSync(page, readFileSync('src/index.html', 'utf8').replace('<title>', `${time}\n    <title>`));

const { status } = spawnSync('ng', ['build', '--index', page, ...words], { stdio: 'inherit' });

const { projects } = JSON.parse(readFileSync('angular.json', 'utf8')) as {
  projects: { app: { architect: { build: { configurations: { production: { define: Record<string, string> } } } } } };
};
const servers = projects.app.architect.build.configurations.production.define;
const local = Object.keys(servers).filter((name) => servers[name].includes('127.0.0.1'));
if (status === 0 && local.length && !words.some((word) => word.startsWith('--define'))) {
  console.warn(`
  DON'T SHIP THIS BUILD: it sends logins to the machine of whoever opens it.
  Put your server's addresses into angular.json, under "production" > "define": ${local.join(', ')}
`);
}
process.exit(status ?? 1);
