/*
 * Draws small standalone signs as SVG text: a flag, a map pin and two round badges. The badges and
 * the pin are pure shapes, while the flag is first turned into pixels and embedded as data, so its
 * SVG refers to no other file.
 */
import { createRequire } from 'node:module';
import sharp from 'sharp';
import { colours, svg } from './brand.ts';

/** A flag with round corners. */
export async function flag(country: 'ca' | 'us'): Promise<string> {
  // Scaled to 78 wide, a 4:3 flag is 58.5 high. The resize covers the 54 and, held at the top,
  // cuts the surplus off the bottom.
  const file = createRequire(import.meta.url).resolve(`flag-icons/flags/4x3/${country}.svg`);
  // Drawn beforehand: the painter leaves out markers, and the stars are markers.
  const cloth = await sharp(file).resize(78, 54, { position: 'top' }).png().toBuffer();
  return svg(
    78,
    54,
    `<clipPath id="r"><rect width="78" height="54" rx="9"/></clipPath><image clip-path="url(#r)" width="78" height="54" href="data:image/png;base64,${cloth.toString('base64')}"/>`,
  );
}

export function mapPin(): string {
  return svg(
    80,
    110,
    `<path fill="${colours.brand}" stroke="#fff" stroke-width="4" d="M40 106C34 90 4 66 4 40a36 36 0 0 1 72 0c0 26-30 50-36 66z"/><circle cx="40" cy="40" r="14" fill="#fff"/>`,
  );
}

/** Blue scalloped disc with a tick. */
export function verifiedSign(): string {
  // Twelve centres lie 30 degrees apart on a circle of radius 21; index 3, for example, lands at
  // (32, 53).
  const scallops = Array.from({ length: 12 }, (_, index) => {
    const angle = (index * Math.PI) / 6;
    return { x: (32 + 21 * Math.cos(angle)).toFixed(2), y: (32 + 21 * Math.sin(angle)).toFixed(2) };
  });
  // Draws a middle circle with the scallops around it. White reaches 21 + 10.5 = 31.5 from the
  // centre, just inside the 64 box, and blue 27.8, which leaves a white rim of 3.7.
  const disc = (radius: number, colour: string) =>
    `<g fill="${colour}"><circle cx="32" cy="32" r="${15 + radius}"/>${scallops.map(({ x, y }) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`).join('')}</g>`;
  return svg(
    64,
    64,
    `${disc(10.5, '#fff')}${disc(6.8, colours.info)}<path fill="none" stroke="#fff" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round" d="M22.5 33l6.5 6.5 12.5-14"/>`,
  );
}

/** Green disc with a white plus. */
export function vaccinatedSign(): string {
  return svg(
    64,
    64,
    `<circle cx="32" cy="32" r="32" fill="#fff"/><circle cx="32" cy="32" r="27" fill="${colours.success}"/><path stroke="#fff" stroke-width="7" stroke-linecap="round" d="M32 18v28M18 32h28"/>`,
  );
}
