/*
 * Checks how the toggle bar and the small switch combine the user's taps with inputs that the host
 * changes later. `createBar` renders a bar and returns helpers to change inputs, tap a segment by
 * its text and read the pressed one, while `heard` collects what is emitted. The switch is simple
 * enough to be driven directly in its own test.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { SharedToggleBarComponent } from './shared-toggle-bar-component';
import { ToggleComponent } from './toggle-component';

async function createBar(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(SharedToggleBarComponent);
  const heard: unknown[] = [];
  fixture.componentInstance.toggleBar.subscribe((value) => heard.push(value));
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  // Given inputs come last, so a test can replace the texts. They are set before the first
  // rendering, as a bar treats its first value differently from later ones.
  await set({ data: { leftText: 'Left', rightText: 'Right' }, ...inputs });
  const page = fixture.nativeElement as HTMLElement;
  const active = () => page.querySelector('[aria-pressed="true"]')?.textContent?.trim();
  const tap = async (text: string) => {
    [...page.querySelectorAll('button')].find((each) => each.textContent?.trim() === text)!.click();
    await fixture.whenStable();
  };
  return { heard, set, active, tap };
}

it('switches a bar of two whichever segment is tapped', async () => {
  const { heard, set, active, tap } = await createBar({ availabilityView: true, isWeeklyEnabled: true });
  // Left, although weekly is on: a bar of two ignores the views when it opens.
  expect(active()).toBe('Left');
  await tap('Left');
  expect([heard, active()]).toEqual([[true], 'Right']);
  await tap('Left');
  await set({ isWeeklyEnabled: false });
  expect(active()).toBe('Left');
  // Now weekly does count, because this is a change after the opening.
  await set({ isWeeklyEnabled: true });
  expect(active()).toBe('Right');
});

it('chooses in a bar of three and follows the view that the host names', async () => {
  const { heard, set, active, tap } = await createBar({ userType: 'client' });
  expect(active()).toBe('all');
  await tap('Left');
  await tap('Left');
  // The second tap changes nothing on the bar but is still reported.
  expect(heard).toEqual([false, false]);
  await set({ recurrentView: true });
  expect(active()).toBe('Right');
  // `recurrentView` is still true here, so this also shows that "all" comes before the right
  // segment.
  await set({ allView: true });
  expect(active()).toBe('all');
});

it('reports a flip and goes back when the host says so', async () => {
  const fixture = TestBed.createComponent(ToggleComponent);
  const heard: unknown[] = [];
  fixture.componentInstance.toggleChange.subscribe((event) => heard.push(event));
  fixture.componentRef.setInput('checked', false);
  await fixture.whenStable();
  const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  box.click();
  await fixture.whenStable();
  expect([heard, box.checked]).toEqual([[{ value: true }], true]);
  // Null rather than false: the input is false already, and setting it to the same value would be
  // no change and so wouldn't undo the flip.
  fixture.componentRef.setInput('checked', null);
  await fixture.whenStable();
  expect(box.checked).toBe(false);
});
