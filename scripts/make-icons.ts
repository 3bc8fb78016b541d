// Makes the icon font and its classes from the icons that the source names (`npm run pictures`). With `--check` it only
// fails when they have to be made anew.
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import subsetFont from 'subset-font';

interface IconRecord {
  unicode: string;
  aliases?: { names?: string[] };
  familyStylesByLicense: { free: { family: string; style: string }[] };
}

interface Icon {
  codepoint: string;
  file: 'solid' | 'brands';
}

/** The login page's icons have a font of their own: it stays small however many the app comes to have. */
const FIRST_SCREEN = ['arrow-right', 'eye', 'eye-slash'];

const require = createRequire(import.meta.url);
const packageFile = (path: string) => readFileSync(require.resolve(`@fortawesome/fontawesome-free/${path}`));

function knownIcons(): Map<string, Icon> {
  const records = JSON.parse(packageFile('metadata/icon-families.json').toString()) as Record<string, IconRecord>;
  const known = new Map<string, Icon>();
  for (const [name, { unicode, aliases, familyStylesByLicense }] of Object.entries(records)) {
    const styles = familyStylesByLicense.free.map(({ style }) => style);
    const file = styles.includes('brands') ? 'brands' : styles.includes('solid') ? 'solid' : undefined;
    if (!file) continue;
    for (const each of [name, ...(aliases?.names ?? [])]) known.set(each, { codepoint: unicode, file });
  }
  return known;
}

/** Icon name → the first place that names it. */
function namedInSource(): Map<string, string> {
  const places = new Map<string, string>();
  for (const file of globSync('src/**/*.{ts,html}')) {
    readFileSync(file, 'utf8')
      .split('\n')
      .forEach((line, index) => {
        for (const [, name] of line.matchAll(/\bfa-([a-z0-9]+(?:-[a-z0-9]+)*)(?![\w-]|\{\{|\$\{)/g)) {
          if (!places.has(name)) places.set(name, `${file}:${index + 1}`);
        }
      });
  }
  return places;
}

const known = knownIcons();
const places = namedInSource();
const names = [...places.keys()].sort();
const unknown = names.filter((name) => !known.has(name));
if (unknown.length > 0) {
  for (const name of unknown) console.error(`${places.get(name)}: no icon "fa-${name}"`);
  process.exit(1);
}

const sheet = 'src/styles/icons.css';
const rules = names.map((name) => `.fa-${name}::before{content:"\\${known.get(name)!.codepoint}"}`).join('\n');
if (process.argv.includes('--check')) {
  if (readFileSync(sheet, 'utf8').endsWith(`\n${rules}\n`)) process.exit();
  console.error('The icon font differs from the icons in use: run `npm run pictures`');
  process.exit(1);
}

const inFile = (file: Icon['file']) => names.filter((name) => known.get(name)!.file === file);
// Of two fonts that hold an icon the browser fetches the later one.
const fonts = [
  { file: 'solid', source: 'fa-solid-900', icons: inFile('solid') },
  { file: 'brands', source: 'fa-brands-400', icons: inFile('brands') },
  { file: 'first', source: 'fa-solid-900', icons: inFile('solid').filter((name) => FIRST_SCREEN.includes(name)) },
];

const faces: string[] = [];
for (const { file, source, icons } of fonts) {
  const codepoints = [...new Set(icons.map((name) => known.get(name)!.codepoint))];
  const text = String.fromCodePoint(...codepoints.map((codepoint) => parseInt(codepoint, 16)));
  const font = await subsetFont(packageFile(`webfonts/${source}.woff2`), text, {
    targetFormat: 'woff2',
    keepFeatures: [],
  });
  writeFileSync(`src/styles/fonts/icons-${file}.woff2`, font);
  // A line takes its height from the font that is meant for the blank, and would fetch the big one for that.
  const covered = file === 'first' ? ['20', ...codepoints] : codepoints;
  const range = file === 'solid' ? '' : `;unicode-range:${covered.map((codepoint) => `U+${codepoint}`).join()}`;
  faces.push(
    `@font-face{font-family:Icons;font-display:block;src:url(fonts/icons-${file}.woff2) format("woff2")${range}}`,
  );
}

writeFileSync(sheet, `/* Made by scripts/make-icons.ts */\n${[...faces, rules].join('\n')}\n`);
console.log(`${names.length} icons`);
