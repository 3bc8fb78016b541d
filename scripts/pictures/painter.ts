/*
 * Turns a drawing given as SVG text into compressed PNG or JPEG bytes. Both exports share one
 * rasteriser, which draws at the wanted width and passes its PNG to sharp for the final encoding.
 * The font is cut once, while the module loads, so importers wait for it and later drawings reuse
 * the same file.
 */
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import subsetFont from 'subset-font';

/** The heavy weight of the app's typeface as a font file, for the few letters that pictures hold. */
async function makeLogoFont(): Promise<string> {
  const source = createRequire(import.meta.url).resolve(
    '@fontsource-variable/hanken-grotesk/files/hanken-grotesk-latin-wght-normal.woff2',
  );
  // Only these seven letters keep their glyphs, at the fixed weight of 800. System fonts are off
  // below, so a drawing with another letter needs that letter added here.
  const font = await subsetFont(readFileSync(source), 'RostlyU', {
    targetFormat: 'truetype',
    variationAxes: { wght: 800 },
  });
  const file = join(mkdtempSync(join(tmpdir(), 'pictures-')), 'logo.ttf');
  writeFileSync(file, font);
  return file;
}

const logoFont = await makeLogoFont();

export interface PaintOptions {
  width: number;
  background?: string;
  /** Cuts away the empty edge around the drawing. */
  crop?: boolean;
}

function rasterise(drawing: string, { width, background, crop }: PaintOptions): Buffer {
  const picture = new Resvg(drawing, {
    background,
    fitTo: { mode: 'width', value: width },
    font: { loadSystemFonts: false, fontFiles: [logoFont], defaultFontFamily: 'Hanken Grotesk' },
  });
  // An empty drawing may have no box; it is then rendered uncropped.
  const box = crop ? picture.getBBox() : undefined;
  if (box) picture.cropByBBox(box);
  return picture.render().asPng();
}

export function png(drawing: string, options: PaintOptions): Promise<Buffer> {
  return sharp(rasterise(drawing, options))
    .png({ palette: true, quality: 85, effort: 10, compressionLevel: 9 })
    .toBuffer();
}

export function jpg(drawing: string, options: PaintOptions): Promise<Buffer> {
  // The caller's options come last, so their background wins over white; flatten fills whatever is
  // still transparent, because JPEG has no alpha channel.
  return sharp(rasterise(drawing, { background: '#fff', ...options }))
    .flatten({ background: '#fff' })
    .jpeg({ quality: 80, mozjpeg: true })
    .toBuffer();
}
