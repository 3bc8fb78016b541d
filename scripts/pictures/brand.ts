export const colours = {
  brand: '#FF4D00',
  deep: '#B83600',
  soft: '#FFB391',
  dark: '#202C3A',
  ink: '#1C1F37',
  line: '#E2E5EC',
  grey: '#A6ACAF',
  info: '#1F5FBF',
  success: '#1A7A3C',
};

const upperBars = 'M9.2 10.2h8.6M14.2 16h8.6M9.2 21.8h3.6';
const dot = 'M18.6 21.8h0';
const plus = 'M19.2 18.9v6M16.2 21.9h6';

export type Trade = 'hospitality' | 'healthcare';

export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;
}

/** The white bars of the mark, in a box of 32 × 32; the health-care set ends in a plus instead of a dot. */
export function markBars(colour = '#fff', trade: Trade = 'hospitality'): string {
  const bars = `<path fill="none" stroke="${colour}" stroke-width="4.4" stroke-linecap="round" d="${upperBars}${trade === 'hospitality' ? dot : ''}"/>`;
  return trade === 'hospitality'
    ? bars
    : `${bars}<path fill="none" stroke="${colour}" stroke-width="2.2" d="${plus}"/>`;
}

export function mark(trade: Trade = 'hospitality', tile = colours.brand, bars = '#fff'): string {
  return `<rect width="32" height="32" rx="9" fill="${tile}"/>${markBars(bars, trade)}`;
}

/** Width of `logo` in its own units; it is 32 high. */
export const logoWidth = 130;

/** Mark and name side by side. */
export function logo(trade: Trade = 'hospitality'): string {
  return `${mark(trade)}<text x="41" y="26" font-size="29" font-weight="800" letter-spacing="-1.015" fill="${colours.ink}">Rostly</text>`;
}

export function place(content: string, x: number, y: number, scale: number): string {
  return `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;
}
