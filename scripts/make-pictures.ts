// Makes every picture under src/assets/images (`npm run pictures`).
import { mkdirSync, writeFileSync } from 'node:fs';
import { extname } from 'node:path';
import { colours, logo, logoWidth, mark, markBars, place, svg, type Trade } from './pictures/brand.ts';
import { emojiPictures, emojiSvg } from './pictures/emoji.ts';
import { jpg, type PaintOptions, png } from './pictures/painter.ts';
import { scene, slide, tallBackground } from './pictures/roster.ts';
import { flag, mapPin, vaccinatedSign, verifiedSign } from './pictures/signs.ts';

/**
 * The paths are relative, so the script has to start in the project's root.
 */
const folder = 'src/assets/images';
mkdirSync(folder, { recursive: true });

/**
 * The extension of `file` chooses how the drawing is written, and an extension other than these
 * three makes the call fail. The entries are functions so that only the chosen kind is made: plain
 * values would render a PNG and a JPG for every file. An SVG is written as it is, so `options`
 * changes nothing in it.
 */
async function save(file: string, drawing: string, options: PaintOptions): Promise<void> {
  const kinds: Record<string, () => string | Promise<Buffer>> = {
    '.svg': () => drawing,
    '.png': () => png(drawing, options),
    '.jpg': () => jpg(drawing, options),
  };
  writeFileSync(`${folder}/${file}`, await kinds[extname(file)]());
}

for (const [file, icon] of Object.entries(emojiPictures)) await save(file, emojiSvg(icon), { width: 400 });

const tile = (trade: Trade) => svg(32, 32, mark(trade));
await save('mark.svg', tile('hospitality'), { width: 256 });
/**
 * Several names share one drawing; each is written as a file of its own. `rostly-logo-icon` has
 * white bars and no tile, so it shows only on a darker ground.
 */
const marks: Record<string, string> = {
  'rostly-hospitality-logo-icon': tile('hospitality'),
  'rostly-user-hospitality-icon': tile('hospitality'),
  'rostly-hospitality-icon-orange': tile('hospitality'),
  'rostly-healthcare-logo-icon': tile('healthcare'),
  'rostly-healthcare-icon-orange': tile('healthcare'),
  'logo-sigil': tile('hospitality'),
  'rostly-logo-icon': svg(32, 32, markBars()),
  'rostly-gray': svg(32, 32, mark('hospitality', colours.line, colours.grey)),
};
for (const [name, drawing] of Object.entries(marks)) await save(`${name}.png`, drawing, { width: 256 });

/**
 * The box is 40 high while the logo counts as 32, which leaves 8 units free below it.
 */
const closeLogos: Record<string, Trade> = {
  logo: 'hospitality',
  'genric-logo-orange': 'hospitality',
  'hospitality-text-logo': 'hospitality',
  'healthcare-text-logo': 'healthcare',
};
for (const [name, trade] of Object.entries(closeLogos)) {
  await save(`${name}.png`, svg(logoWidth, 40, logo(trade)), { width: 520, crop: true });
}

const headerLogos: Record<string, Trade> = {
  'hospitality-logo': 'hospitality',
  'hospitality-user-logo': 'hospitality',
  'healthcare-logo': 'healthcare',
};
/**
 * Makes the logo 112 units high: 32 × 3.5. Its width becomes 130 × 3.5 = 455, so it starts at (800
 * - 455) / 2 = 172.5 from the left, and 144 from the top leaves the same 144 below.
 */
const headerScale = 112 / 32;
for (const [name, trade] of Object.entries(headerLogos)) {
  const drawing = svg(800, 400, place(logo(trade), (800 - logoWidth * headerScale) / 2, 144, headerScale));
  await save(`${name}.png`, drawing, { width: 800 });
}

// Turns count from 0 and file names from 1: `slide(0)` becomes `slider1.png`, `slide(4)` becomes
// `slider5.png`.
for (let turn = 0; turn < 5; turn++) await save(`slider${turn + 1}.png`, slide(turn), { width: 1170 });
await save('quiz_bg.png', tallBackground(), { width: 780 });
const scenes: Record<string, string> = {
  widget0: 'woman-cook-medium',
  widget1: 'handshake',
  widget2: 'alarm-clock',
  widget3: 'money-bag',
  widget4: 'wrapped-gift',
  'account-type-worker': 'health-worker-medium',
  'account-type-business': 'hotel',
};
// The position in the table is handed to `scene` as its turn: `widget0` gets 0,
// `account-type-business` gets 6. A new entry in the middle therefore changes the turn of all that
// follow.
for (const [turn, [name, icon]] of Object.entries(scenes).entries()) {
  await save(`${name}.jpg`, scene(icon, turn), { width: 780 });
}

await save('ca-flag.png', await flag('ca'), { width: 78 });
await save('usa-flag.png', await flag('us'), { width: 78 });
await save('map-marker.png', mapPin(), { width: 80 });
await save('rostly_verified.png', verifiedSign(), { width: 128 });
await save('Covid-Badge.svg', vaccinatedSign(), { width: 64 });
