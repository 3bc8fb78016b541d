/*
 * Sends made-up keyboard and pointer events to the slider and compares the values its knobs show
 * with what its two outputs report. `createSlider` mounts it at a fixed width and returns helpers
 * that wait for the fixture to be stable after each event, so a test can read the result at once.
 * Two tables cover single keys and whole drags; the last test covers a cancelled touch and the
 * disabled state, where both outputs must stay silent.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { RangeSliderComponent } from './range-slider-component';

/** A line of 240 px for a day of 24 hours that ends a minute early. */
async function createSlider(values: readonly number[], inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(RangeSliderComponent);
  const heard: { move: unknown[]; settle: unknown[] } = { move: [], settle: [] };
  fixture.componentInstance.move.subscribe((moved) => heard.move.push(moved));
  fixture.componentInstance.settle.subscribe((settled) => heard.settle.push(settled));
  // One pixel is about 6 minutes (1439 / 240), so a step of 60 takes about 10 px: x = 70 means
  // 419.7 and lands on 420.
  const all = { min: 0, max: 1439, step: 60, label: 'Today', values, ...inputs };
  for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
  const line = fixture.nativeElement as HTMLElement;
  line.style.width = '240px';
  await fixture.whenStable();
  const knobs = () => [...line.querySelectorAll<HTMLElement>('[role=slider]')];
  // Measured after the width has been set, because `point` adds its x to this edge.
  const { left } = line.getBoundingClientRect();
  // The browser captures real fingers only.
  line.setPointerCapture = () => undefined;
  const point = async (type: string, x: number) => {
    line.dispatchEvent(new PointerEvent(type, { clientX: left + x, pointerId: 1, isPrimary: true, bubbles: true }));
    await fixture.whenStable();
  };
  return {
    heard,
    point,
    shown: () => knobs().map((knob) => Number(knob.ariaValueNow)),
    press: async (knob: number, key: string) => {
      knobs()[knob].dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
      await fixture.whenStable();
    },
    // Ends with both pointerup and lostpointercapture, as a browser does for a captured finger.
    // The table still expects exactly one settle.
    drag: async (...way: number[]) => {
      await point('pointerdown', way[0]);
      for (const x of way.slice(1)) await point('pointermove', x);
      await point('pointerup', way.at(-1)!);
      await point('lostpointercapture', way.at(-1)!);
    },
  };
}

// Keys go to multiples of 60, not 60 away from the knob: 547 goes up to 600 and down to 540. The
// end, 1439, can be reached although it is no such multiple.
it.each([
  [0, 'ArrowRight', [600, 1080]],
  [0, 'ArrowDown', [480, 1080]],
  [0, 'End', [1080, 1080]],
  [1, 'End', [540, 1439]],
  [1, 'Home', [540, 540]],
  [1, 'PageDown', [540, 900]],
  [0, 'ArrowRight', [600, 1080], 547],
  [0, 'ArrowLeft', [540, 1080], 547],
])('knob %i goes by %s to %j, and not past the other', async (knob, key, moved, first = 540) => {
  const slider = await createSlider([first, 1080]);
  await slider.press(knob, key);
  expect([slider.shown(), slider.heard]).toEqual([moved, { move: [moved], settle: [moved] }]);
});

// At 92 px the value is about 552, so the knob at 540 is taken and follows to 150 px, which is
// 900. With a max of 1097, 239 px means about 1092: nearer to the end than to the step 1080.
it.each([
  ['a tap brings the nearer knob', [540, 1080], [70], [420, 1080]],
  ['a drag takes the knob that it began at', [540, 1080], [92, 110, 150], [900, 1080]],
  ['of two on one spot the upper one goes up', [600, 600], [100, 130], [600, 780]],
  ['and the lower one down', [600, 600], [100, 60], [360, 600]],
  ['a step back from the end, which lies on none', [0, 1439], [240, 230], [0, 1380]],
  ['the other knob keeps a value between two steps', [547, 1052], [175, 200], [547, 1200]],
  ['one knob goes to either end', [600], [100, 300], [1439]],
  ['the end counts as a step, wherever it lies', [600], [100, 239], [1097], 1097],
])('%s', async (_, values, way, moved, max = 1439) => {
  const slider = await createSlider(values, { max });
  await slider.drag(...way);
  expect([slider.shown(), slider.heard.settle]).toEqual([moved, [moved]]);
});

it('stays where it is while the page scrolls under the finger, and while it is off', async () => {
  const slider = await createSlider([540, 1080]);
  await slider.point('pointerdown', 70);
  await slider.point('pointermove', 74);
  await slider.point('pointercancel', 74);
  await slider.point('lostpointercapture', 74);
  const off = await createSlider([540, 1080], { disabled: true });
  await off.drag(70, 100);
  await off.press(0, 'ArrowRight');
  expect([slider.heard, off.heard]).toEqual([slider, off].map(() => ({ move: [], settle: [] })));
});
