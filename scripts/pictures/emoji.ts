/*
 * Turns icon names into SVG drawings from the Fluent emoji set, which is read and parsed once,
 * when the module loads. `emojiSvg` gives a whole document and `emojiAt` a piece to put inside a
 * larger one; both take the bare drawing from `emojiBody`. The table at the end is data for
 * `make-pictures.ts`, which draws each entry with `emojiSvg`.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

interface IconSet {
  /**
   * Just the part of the set's JSON that is used here; the cast below checks nothing.
   */
  icons: Record<string, { body: string }>;
}

/**
 * An ES module has no `require` of its own; this one finds the file wherever the package is
 * installed.
 */
const iconSetFile = createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json');
const iconSet = JSON.parse(readFileSync(iconSetFile, 'utf8')) as IconSet;

/** The drawing of an icon, in a box of 32 × 32. */
function emojiBody(name: string): string {
  const icon = iconSet.icons[name];
  // Names are plain strings that the compiler can't check, so a misspelt one stops the script here
  // and is named in the message.
  if (!icon) throw new Error(`The icon set has no icon "${name}"`);
  return icon.body;
}

/**
 * The document has a `viewBox` but no width or height, so its size is left to whoever renders or
 * shows it.
 */
export function emojiSvg(name: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${emojiBody(name)}</svg>`;
}

/**
 * `x` and `y` are the top left corner and `size` the side, in units of the surrounding drawing. A
 * `size` of 64 scales the 32-unit box by 2; the move stands before the scale, so it isn't enlarged
 * with it.
 */
export function emojiAt(name: string, x: number, y: number, size: number): string {
  return `<g transform="translate(${x} ${y}) scale(${size / 32})">${emojiBody(name)}</g>`;
}

/** Picture file → icon it shows. */
export const emojiPictures: Record<string, string> = {
  'alarm.png': 'alarm-clock',
  'alert.png': 'warning',
  'book.png': 'open-book',
  'calender2.png': 'spiral-calendar',
  'camera.png': 'camera',
  'clap.png': 'clapping-hands',
  'Covid-Button-Icon.svg': 'syringe',
  'distinguishedService.svg': 'military-medal',
  'download-dpi.png': 'mobile-phone-with-arrow',
  'dustbin.png': 'wastebasket',
  'edit-pencil.png': 'pencil',
  'feather-alert-triangle.png': 'warning',
  'fire_svg.svg': 'fire',
  'hands-up.png': 'raising-hands',
  'healthcare-worker.png': 'health-worker-medium',
  'hospitality-worker.png': 'cook-medium',
  'hours-worked-clock.png': 'hourglass-not-done',
  'human.png': 'bust-in-silhouette',
  'hundredhours.svg': 'hundred-points',
  'incomplete.png': 'puzzle-piece',
  'interested_staffers.png': 'waving-hand',
  'lastMinuteHero.svg': 'high-voltage',
  'lateNightHero.svg': 'crescent-moon',
  'luggage.png': 'luggage',
  'map-school.png': 'world-map',
  'money-note.png': 'dollar-banknote',
  'noAvailableShift.png': 'tear-off-calendar',
  'notice.png': 'bell',
  'open-document.png': 'memo',
  'peoples.png': 'busts-in-silhouette',
  'pin-pointer.png': 'round-pushpin',
  'profile.png': 'identification-card',
  'punctual.svg': 'alarm-clock',
  'red-seal.png': '1st-place-medal',
  'repeat.png': 'repeat-button',
  'request-sent.png': 'incoming-envelope',
  'rostly-award.png': 'trophy',
  'search.png': 'magnifying-glass-tilted-left',
  'shift-bulletins.png': 'clipboard',
  'sms.png': 'mobile-phone',
  'sorry.png': 'slightly-frowning-face',
  'sorry1.png': 'worried-face',
  'sorting.png': 'up-down-arrow',
  'think.png': 'thinking-face',
  'thirtyhours.svg': 'stopwatch',
  'thumbs-up.png': 'thumbs-up',
  'tick.png': 'check-mark-button',
};
