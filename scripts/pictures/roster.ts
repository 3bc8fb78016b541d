/*
 * Composes SVG backgrounds in which four rows of rounded bars run across a brand-coloured ground.
 * The exported functions choose the canvas size and what the bars hold, and `rows` works out every
 * position, width, colour and icon from `turn` alone. Nothing is random, so the same arguments
 * give the same arrangement.
 */
import { colours, logo, place, svg } from './brand.ts';
import { emojiAt } from './emoji.ts';

const rowHeight = 62;
const gap = 14;
const barColours = ['#fff', colours.deep, colours.soft, colours.dark];
const barWidths = [196, 214, 142, 178];
const rowStarts = [190, 36, 86, 18];
/**
 * The rows start 76 apart, so the last begins at 276 and ends at 338, inside the 352 of a slide.
 */
const firstRowY = 48;

const icons = [
  'man-cook-medium',
  'stethoscope',
  'health-worker-medium-dark',
  'wine-glass',
  'bellhop-bell',
  'woman-cook-light',
  'fork-and-knife-with-plate',
  'adhesive-bandage',
  'health-worker-light',
  'hot-beverage',
  'cook-dark',
  'thermometer',
  'cocktail-glass',
  'man-health-worker-medium',
  'teapot',
  'pill',
  'cooking',
];

function bar(x: number, y: number, width: number, colour: string, icon?: string): string {
  const radius = rowHeight / 2;
  const body = `<rect x="${x}" y="${y}" width="${width}" height="${rowHeight}" rx="${radius}" fill="${colour}"/>`;
  if (!icon) return body;
  const ground = colour === '#fff' ? '#FFE6DB' : '#fff';
  // The icon is 36 wide in a bar 62 high, so an offset of 13 centres it on the circle at the bar's
  // rounded end.
  return `${body}<circle cx="${x + radius}" cy="${y + radius}" r="26" fill="${ground}"/>${emojiAt(icon, x + 13, y + 13, 36)}`;
}

/** Four rows of bars like a roster; each `turn` moves the bars and changes who is on them. */
function rows(width: number, turn: number, show: 'logo and icons' | 'icons' | 'bars'): string {
  const parts: string[] = [];
  // Counts on through all four rows, so a new row doesn't repeat the icons of the last. With 17
  // icons, turn 1 begins at index 7, the bandage.
  let iconIndex = turn * 7;
  rowStarts.forEach((rowStart, row) => {
    const y = firstRowY + row * (rowHeight + gap);
    const holdsLogo = show === 'logo and icons' && row === 0;
    // In turn 2 the second row starts at (36 + 2 * 46) % 120 = 8, too near the edge for a bar
    // before it; the third starts at 82 and gets one that ends at 68, one gap earlier.
    const start = holdsLogo ? rowStart : (rowStart + turn * (34 + row * 12)) % 120;
    let colourIndex = row + turn + 1;
    if (holdsLogo) parts.push(bar(-40, y, start - gap + 40, '#fff'), place(logo(), 24, y + 16, 0.94));
    else if (start > 30) parts.push(bar(-200, y, start - gap + 200, barColours[(colourIndex + 3) % 4]));
    for (let x = start, index = row + turn; x < width; index++, colourIndex++) {
      // The logo lies on a white bar, so white is swapped for the next colour in that row.
      const colour = barColours[holdsLogo && colourIndex % 4 === 0 ? 1 : colourIndex % 4];
      const icon = show === 'bars' ? undefined : icons[iconIndex++ % icons.length];
      parts.push(bar(x, y, barWidths[index % 4], colour, icon));
      x += barWidths[index % 4] + gap;
    }
  });
  return parts.join('');
}

const ground = (width: number, height: number) => `<rect width="${width}" height="${height}" fill="${colours.brand}"/>`;

/** A picture of the slideshow beside the sign-in forms. */
export function slide(turn: number): string {
  return svg(390, 352, ground(390, 352) + rows(390, turn, 'logo and icons'));
}

/** A tall background: the rows stand at the bottom, the text of the page above them. */
export function tallBackground(): string {
  return svg(390, 844, ground(390, 844) + place(rows(390, 2, 'icons'), 0, 480, 1));
}

/** One large icon before the rows. */
export function scene(icon: string, turn: number): string {
  // Circle and icon share the centre of the canvas: 120 + 75 = 195 and 118 + 75 = 193.
  const circle = `<circle cx="195" cy="193" r="116" fill="#fff" stroke="${colours.brand}" stroke-width="14"/>`;
  return svg(390, 386, ground(390, 386) + rows(390, turn, 'bars') + circle + emojiAt(icon, 120, 118, 150));
}
