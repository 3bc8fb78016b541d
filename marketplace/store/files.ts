import { hash32 } from '../basics/ids.ts';
import type { Market } from './market.ts';

/** The app cuts picture addresses after this many characters to put a size between. */
const PICTURE_PREFIX_LENGTH = 46;

const COLOURS = ['#0f766e', '#b45309', '#1d4ed8', '#be185d', '#4d7c0f', '#7c3aed', '#b91c1c', '#0369a1'];

export function picturePrefix(origin: string): string {
  const start = `${origin}/pictures/`;
  return `${start.padEnd(PICTURE_PREFIX_LENGTH - 1, 'rostly-picture-store')}/`;
}

/** The address of a picture drawn from initials. */
export const initialsPicture = (market: Market, first: string, last: string): string =>
  `${picturePrefix(market.origin)}initials-${encodeURIComponent((first.charAt(0) + last.charAt(0)).toUpperCase())}-${hash32(first + last) % COLOURS.length}.svg`;

function initialsDrawing(name: string): string | undefined {
  const [, initials, colour] = /^initials-(.*)-(\d)\.svg$/.exec(name) ?? [];
  if (initials === undefined) return undefined;
  const letters = initials.replace(/[^\p{L}\p{N}]/gu, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="${COLOURS[Number(colour)]}"/><text x="50" y="53" fill="#fff" font-family="sans-serif" font-size="40" text-anchor="middle" dominant-baseline="middle">${letters}</text></svg>`;
}

/** Lower case; viewers judge a document by it. */
const extensionOf = ({ name, type }: File): string =>
  (/\.([a-z0-9]+)$/i.exec(name) ?? /\/([a-z0-9]+)/i.exec(type))?.[1].toLowerCase() ?? 'pdf';

/** Keeps an uploaded picture and gives its address. */
export function keepPicture(market: Market, file: File): string {
  const name = `${market.newId()}.${extensionOf(file)}`;
  market.files.set(name, file);
  return picturePrefix(market.origin) + name;
}

/** Keeps a document; its address starts with "//". */
export function keepDocument(market: Market, file: File): string {
  const name = `${market.newId()}.${extensionOf(file)}`;
  market.files.set(name, file);
  return documentAddress(market, name);
}

export const documentAddress = (market: Market, name: string): string =>
  `${market.origin.replace(/^https?:/, '')}/files/${name}`;

/** Pictures and documents have one address for all marketplaces of the process. */
export function fileAnswer(markets: Market[], request: Request): Response {
  const name = decodeURIComponent(new URL(request.url).pathname.split('/').pop() ?? '');
  const file = markets.map(({ files }) => files.get(name)).find(Boolean);
  if (file) return new Response(file, { headers: { 'Content-Type': file.type || 'application/octet-stream' } });
  const drawing = initialsDrawing(name);
  if (!drawing) return new Response('Not found', { status: 404 });
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml' } });
}
