/*
 * Runs the select inside a small host with a signal form, and works the real modal through the
 * page. `setUp` renders the host; its `open` taps the button and returns helpers for the list that
 * appears. Tests then compare three things: the ticks in the list, the text on the button and the
 * form's value in `skills`. Each list has to be closed by `press` before the next `open`, or the
 * old one could be found again.
 */
import { ApplicationRef, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormField, form } from '@angular/forms/signals';
import { expect, it } from 'vitest';
import { until } from '@testing/waiting';
import { SearchableSelectComponent } from './searchable-select-component';
import { uiTestProviders } from '@testing/providers';

@Component({
  imports: [FormField, SearchableSelectComponent],
  template: `<app-searchable-select
    [options]="options()"
    [multiple]="multiple()"
    [selectedOptions]="given()"
    [formField]="field"
  />`,
})
class Host {
  readonly options = signal(['line cook', 'prep cook', 'host']);
  readonly given = signal<string[]>([]);
  readonly multiple = signal(false);
  readonly skills = signal<string[]>([]);
  /**
   * The form writes into `skills`, so reading that signal shows what the select has reported.
   */
  readonly field = form(this.skills);
}

async function setUp(multiple: boolean) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(Host);
  const { skills, multiple: isMultiple } = fixture.componentInstance;
  isMultiple.set(multiple);
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;

  const open = async () => {
    button.click();
    // The modal's code is loaded on demand and its rows are drawn later still, so this retries
    // until a checkbox exists. It searches the document, as the modal isn't inside the fixture.
    const list = await until(() => {
      const found = document.querySelector<HTMLElement>('ion-modal app-searchable-select-modal');
      if (!found?.querySelector('ion-checkbox')) throw new Error('not open yet');
      return found;
    });
    const boxes = () => [...list.querySelectorAll<HTMLIonCheckboxElement>('ion-checkbox')];
    return {
      boxes,
      // Takes the first row that contains the text, so "cook" alone would tick "line cook". A text
      // without a row does nothing here, whereas `press` throws for a missing button.
      tick: async (text: string) => {
        boxes()
          .find((box) => box.textContent?.includes(text))
          ?.click();
        await TestBed.inject(ApplicationRef).whenStable();
      },
      // Lists the ticks in the order of the rows, which may differ from the order in which they
      // were chosen.
      ticked: () => boxes().flatMap((box) => (box.checked ? box.textContent.trim() : [])),
      search: (value: string) =>
        Object.assign(list.querySelector('input[type=search]')!, { value }).dispatchEvent(new Event('input')),
      press: async (text: string) => {
        [...list.querySelectorAll('ion-button')].find((each) => each.textContent?.trim() === text)!.click();
        await until(() => expect(document.querySelectorAll('ion-modal')).toHaveLength(0));
      },
    };
  };
  return { fixture, button, open, skills };
}

it('holds one choice at most, and none again', async () => {
  const { button, open, skills } = await setUp(false);
  const first = await open();
  first.search('COOK');
  await until(() => expect(first.boxes()).toHaveLength(2));
  await first.tick('line cook');
  await first.tick('prep cook');
  // With single choice the second tick replaces the first.
  await until(() => expect(first.ticked()).toEqual(['prep cook']));
  await first.press('Select');
  expect(skills()).toEqual(['prep cook']);
  expect(button.textContent?.trim()).toBe('prep cook');

  const second = await open();
  // The list opens with "prep cook" ticked, so this click unticks it and Select confirms an empty
  // choice.
  await second.tick('prep cook');
  await second.press('Select');
  expect(skills()).toEqual([]);
  expect(button.textContent?.trim()).toBe('Select Sub Skill');
});

it('goes back to the last confirmed list on Cancel', async () => {
  const { button, open, skills } = await setUp(true);
  const first = await open();
  await first.tick('host');
  await first.tick('line cook');
  await first.press('Select');
  expect(button.textContent?.trim()).toBe('host,line cook');

  const second = await open();
  await second.tick('host');
  await second.press('Cancel');
  // Unticking "host" changed just the modal's own copy; Cancel reports the confirmed list again.
  expect(skills()).toEqual(['host', 'line cook']);
  const third = await open();
  // Rows follow the options, so "line cook" comes first here although "host" was ticked first.
  await until(() => expect(third.ticked()).toEqual(['line cook', 'host']));
  await third.press('Cancel');
});

it('keeps what the host has chosen through Cancel and new options, until the host takes it back', async () => {
  const { fixture, open, skills } = await setUp(true);
  const host = fixture.componentInstance;
  host.given.set(['host']);
  await fixture.whenStable();
  // A choice given by the host reaches the form no sooner than this: Cancel reports it when
  // several may be chosen.
  await (await open()).press('Cancel');
  expect(skills()).toEqual(['host']);

  const second = await open();
  await second.tick('line cook');
  await second.press('Select');
  // New options also trigger `ngOnChanges`, which must not bring back the older `given` list.
  host.options.update((options) => [...options, 'barista']);
  await fixture.whenStable();
  await (await open()).press('Cancel');
  expect(skills()).toEqual(['host', 'line cook']);

  host.given.set([]);
  await fixture.whenStable();
  await (await open()).press('Select');
  expect(skills()).toEqual([]);
});

it('opens one list for a double tap', async () => {
  const { button, open } = await setUp(false);
  // This tap isn't awaited, so the one in `open` comes while the first list is still being made.
  // `press` waits until no modal is left, which a second list would prevent.
  button.click();
  await (await open()).press('Cancel');
});
