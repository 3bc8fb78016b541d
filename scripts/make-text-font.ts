// Cuts the app's typeface down to the weights and letters in use (`npm run pictures`).
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import subsetFont from 'subset-font';

/** Code points, both ends included: the Latin letters of the app's languages, and those of people's names. */
const letterRanges: Record<string, [number, number][]> = {
  latin: [
    [0x20, 0x7e],
    [0xa0, 0xff],
    [0x152, 0x153],
    [0x2010, 0x2027],
    [0x2030, 0x203a],
    [0x20ac, 0x20ac],
    [0x2122, 0x2122],
    [0x2190, 0x2193],
    [0x2212, 0x2212],
  ],
  'latin-ext': [
    [0x100, 0x151],
    [0x154, 0x17f],
    [0x218, 0x21b],
  ],
};

const require = createRequire(import.meta.url);
for (const [part, ranges] of Object.entries(letterRanges)) {
  const source = require.resolve(`@fontsource-variable/hanken-grotesk/files/hanken-grotesk-${part}-wght-normal.woff2`);
  const letters = ranges.flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, index) => from + index));
  const font = await subsetFont(readFileSync(source), String.fromCodePoint(...letters), {
    targetFormat: 'woff2',
    keepFeatures: ['kern', 'tnum', 'mark', 'ccmp', 'locl'],
    variationAxes: { wght: { min: 400, max: 800 } },
  });
  writeFileSync(`src/styles/fonts/text-${part}.woff2`, font);
}
