// Draws the mark into every launcher icon and splash screen of the phone shells, each in the size it has.
import { globSync } from 'node:fs';
import { basename } from 'node:path';
import sharp from 'sharp';
import { colours, markBars } from './pictures/brand.ts';

const files = globSync(['android/app/src/main/res/*/*.png', 'ios/App/App/Assets.xcassets/*/*.png']);

/** By file: how much of the shorter side the mark takes, and the rounding of its ground (none: no ground). */
function shapeOf(name: string): { size: number; rounding?: number } {
  if (name.startsWith('splash')) return { size: name === 'splash.png' ? 0.25 : 0.12, rounding: 0 };
  if (name === 'ic_launcher_foreground.png') return { size: 0.6 };
  if (name === 'ic_launcher_round.png') return { size: 0.9, rounding: 0.5 };
  // iOS rounds its icon itself.
  return { size: 1, rounding: name === 'ic_launcher.png' ? 9 / 32 : 0 };
}

for (const file of files) {
  const { width, height } = await sharp(file).metadata();
  const { size, rounding } = shapeOf(basename(file));
  const side = Math.min(width, height) * size;
  const ground =
    rounding === undefined ? '' : `<rect width="100%" height="100%" rx="${rounding * width}" fill="${colours.brand}"/>`;
  const bars = `<g transform="translate(${(width - side) / 2} ${(height - side) / 2}) scale(${side / 32})">${markBars()}</g>`;
  const picture = sharp(Buffer.from(`<svg width="${width}" height="${height}">${ground}${bars}</svg>`));
  // The App Store refuses an icon that could be seen through.
  await (rounding === 0 ? picture.removeAlpha() : picture).png({ compressionLevel: 9 }).toFile(file);
}
