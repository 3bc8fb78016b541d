// Runs before all that needs the packages, on whatever Node the machine has: plain old JavaScript only.
const { execSync } = require('node:child_process');
const { copyFileSync, existsSync, lstatSync, readFileSync, statSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const packages = join(root, 'node_modules');
const installed = join(packages, '.package-lock.json');
const wanted = join(root, 'package-lock.json');
/** What `wanted` said at the last install. Its time alone tells little: a checkout or a clone makes it new. */
const copy = join(packages, 'package-lock.json');

const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');
const isOlder = () => statSync(installed).mtimeMs < statSync(wanted).mtimeMs;

if (!existsSync(installed) || (isOlder() && read(copy) !== read(wanted))) {
  if (lstatSync(packages, { throwIfNoEntry: false })?.isSymbolicLink()) tellWhatIsMissing();
  else install();
}

function install() {
  console.log('Installing what the project needs (once)...');
  // The machine's own Node only installs; everything else runs on the one that is installed here.
  execSync('npm ci --no-audit --no-fund --loglevel=error', { cwd: root, stdio: 'inherit' });
  copyFileSync(wanted, copy);
}

/** Linked packages are somebody else's, and may be in use. */
function tellWhatIsMissing() {
  const missing = Object.entries(JSON.parse(read(wanted)).packages)
    .filter(([path, { optional }]) => path && !optional)
    .filter(([path, { version }]) => JSON.parse(read(join(root, path, 'package.json')) || '{}').version !== version)
    .map(([path, { version }]) => `${path.replace(/^node_modules\//, '')} ${version}`);
  if (missing.length) console.warn(`node_modules is a link: install there what is missing.\n${missing.join('\n')}\n`);
}
