/*
 * Checks the debounced click inside a form, with a fake clock and a host that records submits and
 * clicks in one list, so an unwanted submit would show up there as well.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { DebounceClickDirective } from './debounce-click-directive';

@Component({
  imports: [DebounceClickDirective],
  template: `
    <form (submit)="heard.push('submit')">
      <button appDebounceClick [debounceTime]="700" (debounceClick)="heard.push('click')">Apply</button>
    </form>
  `,
})
class Host {
  readonly heard: string[] = [];
}

afterEach(() => vi.useRealTimers());

it('turns a burst of clicks into one, without sending the form, and forgets it when the button goes', async () => {
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  const { heard } = fixture.componentInstance;
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  vi.useFakeTimers();
  // The clicks fall at 0, 100, 200, 300 and 400 ms, and the loop ends at 500. Another 599 makes
  // 699 ms since the last click, one short of the 700 that the host sets.
  for (let click = 0; click < 5; click++) {
    button.click();
    vi.advanceTimersByTime(100);
  }
  vi.advanceTimersByTime(599);
  expect(heard).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(heard).toEqual(['click']);
  // This click is still waiting when the fixture goes; destroying it ends the output's
  // subscription, so the list stays at one entry.
  button.click();
  fixture.destroy();
  vi.advanceTimersByTime(1000);
  expect(heard).toEqual(['click']);
});
