// The production build; further words go to `ng build`.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const { status } = spawnSync('ng', ['build', ...process.argv.slice(2)], { stdio: 'inherit' });

const { projects } = JSON.parse(readFileSync('angular.json', 'utf8')) as {
  projects: { app: { architect: { build: { configurations: { production: { define: Record<string, string> } } } } } };
};
const servers = projects.app.architect.build.configurations.production.define;
const local = Object.keys(servers).filter((name) => servers[name].includes('127.0.0.1'));
if (status === 0 && local.length) {
  console.warn(`
  DON'T SHIP THIS BUILD: it sends logins to the machine of whoever opens it.
  Put your server's addresses into angular.json, under "production" > "define": ${local.join(', ')}
`);
}
process.exit(status ?? 1);
