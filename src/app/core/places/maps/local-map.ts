/*
 * Draws a movable pin over one repeating street picture and reports where it is dropped. The map's
 * centre is kept as world pixels: toPixels makes them from degrees, show shifts the picture to
 * match, and toPoint turns a dropped offset back into degrees. A drop changes neither the centre
 * nor the picture, so the map follows only when the caller answers onPinDropped with moveTo.
 */
import type { DrawnMap, MapOptions, MapPoint } from './map-place';

/** Pixels of the whole world's map at zoom 18. */
const WORLD = 256 * 2 ** 18;
const TILE = 512;
const STEP = 24;

/**
 * The wide roads and the blue band meet opposite edges at the same spot, so repeated copies join
 * without a seam.
 */
const streets = `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}">
<rect width="512" height="512" fill="#e3eae5"/>
<path d="M0 400q128-60 256 0t256 0v44q-128 60-256 0t-256 0z" fill="#cfe2f3"/>
<path d="M0 90q128-36 256 0t256 0M0 300q128 30 256 0t256 0M110 0q-36 128 0 256t0 256M360 0q30 128 0 256t0 256"
 fill="none" stroke="#fff" stroke-width="20" stroke-linecap="square"/>
<path d="M0 195q128-30 256 0t256 0M235 0q20 110 0 210t0 100" fill="none" stroke="#fff" stroke-width="9"/></svg>`;

const ARROWS: Readonly<Partial<Record<string, readonly [number, number]>>> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
};

/** Draws streets that stand for all streets, with a pin that can be dragged or moved with the arrow keys. */
export function drawLocalMap(element: HTMLElement, { centre, pinPicture, onPinDropped }: MapOptions): DrawnMap {
  let at = toPixels(centre);
  let grip: readonly [number, number] | null = null;
  const pin = document.createElement('button');
  pin.type = 'button';
  pin.setAttribute('aria-label', 'Pin: drag it, or move it with the arrow keys');
  pin.style.cssText =
    'position:absolute;left:50%;bottom:50%;width:44px;height:55px;margin-left:-22px;padding:0;background:none;' +
    'touch-action:none;cursor:grab;color:var(--r-brand);font-size:44px';
  const sign = document.createElement(pinPicture ? 'img' : 'i');
  if (sign instanceof HTMLImageElement) Object.assign(sign, { src: pinPicture, alt: '', width: 40, height: 55 });
  else sign.className = 'fa fa-map-marker-alt';
  // Leaves the press to the button, so the browser doesn't start its own drag of the image and
  // cancel the pointer.
  sign.style.pointerEvents = 'none';
  pin.append(sign);

  element.style.cssText = `position:relative;overflow:hidden;background:url("data:image/svg+xml,${encodeURIComponent(streets)}");transition:background-position .24s`;
  element.replaceChildren(pin);
  const show = (): void => {
    // Puts the tile's pixel for the centre under the pin's tip: 50% lines up the two middles, and
    // a remainder of 100 then shifts the picture by 256 - 100 = 156 px.
    element.style.backgroundPosition = at.map((pixels) => `calc(50% + ${TILE / 2 - (pixels % TILE)}px)`).join(' ');
  };
  const drop = (right: number, down: number): void => onPinDropped(toPoint([at[0] + right, at[1] + down]));

  pin.addEventListener('pointerdown', ({ pointerId, clientX, clientY }) => {
    // Moves and the release still reach the pin after the pointer has left it.
    pin.setPointerCapture(pointerId);
    grip = [clientX, clientY];
  });
  pin.addEventListener('pointermove', ({ clientX, clientY }) => {
    if (grip) pin.style.translate = `${clientX - grip[0]}px ${clientY - grip[1]}px`;
  });
  pin.addEventListener('pointercancel', () => {
    grip = null;
    pin.style.translate = '';
  });
  pin.addEventListener('pointerup', ({ clientX, clientY }) => {
    const [right, down] = grip ? [clientX - grip[0], clientY - grip[1]] : [0, 0];
    grip = null;
    pin.style.translate = '';
    // A plain click has no offset and reports nothing.
    if (right || down) drop(right, down);
  });
  pin.addEventListener('keydown', (event) => {
    const step = ARROWS[event.key];
    if (!step) return;
    event.preventDefault();
    drop(...step);
  });

  show();
  return {
    moveTo(point) {
      at = toPixels(point);
      show();
    },
  };
}

function toPixels({ lat, lng }: MapPoint): readonly [number, number] {
  // Mercator projection: latitude 0 gives 0 and so the middle row. Rows grow southwards, which is
  // why ArrowUp has a negative step.
  const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
  return [(0.5 + lng / 360) * WORLD, (0.5 - north / (2 * Math.PI)) * WORLD];
}

function toPoint([x, y]: readonly [number, number]): MapPoint {
  const north = (0.5 - y / WORLD) * 2 * Math.PI;
  return { lat: (2 * Math.atan(Math.exp(north)) - Math.PI / 2) * (180 / Math.PI), lng: (x / WORLD - 0.5) * 360 };
}
