/*
 * Tests how long lists are drawn part by part, with two small host components. `TestList` scrolls
 * in a real layout and with the real queue, so its checks poll while frames go by. `SteppedList`
 * gets a queue that the test empties by hand, which makes each drawing one turn that can be
 * compared as text.
 */
import { SlicePipe } from '@angular/common';
import { Component, signal, viewChild, viewChildren } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { ListEndComponent } from './list-end-component';
import { ListPartDirective } from './list-part-directive';
import { ListStepDirective } from './list-step-directive';
import { DrawingQueue } from './drawing-queue';
import { uiTestProviders } from '@testing/providers';

const HEIGHT = 300;
/**
 * Six entries of 300 pixels, so 1800 for a part and 14400 for all eight.
 */
const PART = 6 * HEIGHT;

@Component({
  imports: [ListEndComponent, ListPartDirective, SlicePipe],
  template: `
    @for (part of parts(); track part) {
      <div [appListPart]="6" #near="listPart">
        @for (entry of [0, 1, 2, 3, 4, 5] | slice: 0 : near.drawn(); track entry) {
          <p style="height: ${HEIGHT}px; margin: 0; content-visibility: auto">{{ part }}.{{ entry }}</p>
        }
      </div>
    }
    @if (parts().length < 8) {
      <app-list-end (reached)="showMore()" />
    }
  `,
  host: { style: 'display: block; height: 500px; overflow-y: auto' },
})
class TestList {
  readonly parts = signal([0]);
  private readonly drawn = viewChildren(ListPartDirective);

  showMore(): void {
    // The list end asks again as long as it is in view. Requests that come while the last part is
    // still being drawn are dropped, or parts would pile up undrawn.
    if (this.drawn().at(-1)?.isComplete()) this.parts.update((parts) => [...parts, parts.length]);
  }
}

it('keeps only what is near the screen in the document, and every entry in its place', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const list = TestBed.createComponent(TestList).nativeElement as HTMLElement;
  const entries = () => [...list.querySelectorAll('p')];
  /** The entry at the upper edge, and how far it stands out. */
  const atTop = () => {
    const { top } = list.getBoundingClientRect();
    const entry = entries().find((each) => each.getBoundingClientRect().bottom > top);
    return entry && [entry.textContent, entry.getBoundingClientRect().top - top];
  };
  // Scrolls anew at each poll, which keeps the list end in view and so brings the next part.
  const toEnd = () => {
    list.scrollTop = list.scrollHeight;
    return [list.scrollHeight, entries().at(-1)?.textContent];
  };
  await expect.poll(toEnd).toEqual([8 * PART, '7.5']);
  // Out of 48 entries in all: the far parts must have given theirs up.
  await expect.poll(() => entries().length).toBeLessThan(30);

  // 1800 + 600 + 50 = 2450 pixels: past part 0 and two entries of part 1, so 1.2 is at the top
  // with 50 pixels cut off.
  list.scrollTop = PART + 2 * HEIGHT + 50;
  await expect.poll(atTop).toEqual(['1.2', -50]);
  await expect.poll(() => entries().length).toBeLessThan(30);
  expect(list.scrollHeight).toBe(8 * PART);
});

@Component({
  imports: [ListPartDirective, ListStepDirective, SlicePipe],
  template: `
    <div [appListPart]="2" #near="listPart">
      @for (entry of entries() | slice: 0 : near.drawn(); track entry) {
        <b>{{ entry }}</b>
        <i *appListStep>1</i>
        <i *appListStep>2</i>
      }
    </div>
    <i *appListStep>.</i>
  `,
})
class SteppedList {
  readonly entries = signal(['a', 'b']);
  readonly part = viewChild.required(ListPartDirective);
}

it('draws one entry or step a turn, from the top down, also after a search brought other entries', () => {
  const waiting = new Set<() => void>();
  const add = (draw: () => void) => {
    waiting.add(draw);
    return () => waiting.delete(draw);
  };
  TestBed.configureTestingModule({ providers: [{ provide: DrawingQueue, useValue: { add } }] });
  const fixture = TestBed.createComponent(SteppedList);
  const list = fixture.componentInstance;
  /** What stands there after each turn; "!" once the part says that it is complete. */
  const turns = (count: number) =>
    Array.from({ length: count }, () => {
      fixture.detectChanges();
      // A set keeps the order of adding, so this is the oldest request. With none left, `draw` is
      // undefined, `delete` gives false and nothing is called.
      const [draw] = waiting;
      if (waiting.delete(draw)) draw();
      return (fixture.nativeElement as HTMLElement).textContent + (list.part().isComplete() ? '!' : '');
    });
  // The dot's step lies outside the part and is there from the start. No "!" yet, as b still lacks
  // its second step.
  expect(turns(5)).toEqual(['a.', 'a1.', 'a12.', 'a12b.', 'a12b1.']);

  list.entries.set(['a', 'c']);
  // Entry a keeps its place and steps; b goes, along with its waiting step, and c is drawn from
  // its beginning.
  list.part().redrawFrom(1);
  expect(turns(3)).toEqual(['a12c.', 'a12c1.', 'a12c12.!']);
  expect(waiting.size).toBe(0);
});
