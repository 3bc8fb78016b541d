/*
 * Tests the form controls as a user meets them, in classic reactive forms, in signal forms and on
 * their own. Two small hosts bind the controls to a form, and a helper renders a component and
 * waits until it has settled. The tests then type, press buttons or turn the calendar's wheels,
 * and compare the form's values with the text on the page. Calendars are looked up in the whole
 * document, because they open in a popover.
 */
import { Component, type Type, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { FormField, form, maxLength } from '@angular/forms/signals';
import { expect, it } from 'vitest';
import { page as browser } from 'vitest/browser';
import { turnWheelsTo } from '@testing/calendar';
import { until, untilThere } from '@testing/waiting';
import { FormCircularCheckboxComponent } from './form-circular-checkbox-component';
import { FormDatePickerComponent } from './form-date-picker-component';
import { errorLines } from './form-errors-component';
import { FormTextareaComponent } from './form-textarea-component';
import { uiTestProviders } from '@testing/providers';

@Component({
  imports: [FormCircularCheckboxComponent, FormTextareaComponent, ReactiveFormsModule],
  template: `
    <app-form-textarea labelText="Notes" [formControl]="notes" />
    <app-form-circular-checkbox labelText="Days" [options]="days()" [formControl]="chosen" />
  `,
})
class Host {
  /**
   * Longer than the text area's limit of 100, as a text stored earlier may be.
   */
  readonly notes = new FormControl('x'.repeat(250));
  readonly chosen = new FormControl<string[]>([]);
  /**
   * A signal, so that a test can hand the toggles a new list of options.
   */
  readonly days = signal(['Monday', 'Friday'].map((value) => ({ label: value[0], value, checked: false })));
}

@Component({
  imports: [FormCircularCheckboxComponent, FormDatePickerComponent, FormField, FormTextareaComponent],
  template: `
    <app-form-textarea labelText="Notes" [formField]="form.notes" />
    <app-form-textarea labelText="Unit" [formField]="form.unit" />
    <app-form-circular-checkbox [options]="[{ label: 'M', value: 'Monday' }]" [formField]="form.days" />
    <app-form-date-picker [dateConfig]="{ format: 'MM/DD/YYYY' }" [formField]="form.day" />
  `,
})
class SignalChoices {
  readonly values = signal({
    notes: 'Shoes',
    unit: '',
    days: [] as string[],
    day: '03/14/2027',
  });
  readonly form = form(this.values, (path) => {
    // The one field with a limit of its own; the notes keep the text area's 100.
    maxLength(path.unit, 3);
  });
}

const type = (field: HTMLTextAreaElement, text: string): void => {
  field.value = text;
  // Setting the value from code fires no event, so the control would not notice the text without
  // this.
  field.dispatchEvent(new Event('input'));
};

async function setUp<T = Host>(component: Type<T> = Host as Type<T>, inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(component);
  // Set before the first wait, so that the component already has its inputs when it renders.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, host: fixture.componentInstance, page: fixture.nativeElement as HTMLElement };
}

it('writes the messages in their order and leaves out unknown kinds', () => {
  // The message stands first here but comes out last, and "other", for which there is no text, is
  // dropped.
  const errors = { message: 'Please select team', required: true, other: true, min: { min: 1 } };
  expect(errorLines(errors)).toEqual(['This field is required', 'minimum allowed value 1', 'Please select team']);
  expect(errorLines({ minlength: { requiredLength: 8 } })).toEqual(['atleaset 8 characters required']);
});

it('takes part in a signal form, whose limit is that of a text area', async () => {
  const { host, page } = await setUp(SignalChoices);
  // "Shoes" has 5 characters of 100, the empty unit 0 of its 3, and the day is written out in
  // words.
  for (const text of ['5 / 100', '0 / 3', 'Sun, Mar 14, 2027']) expect(page.textContent).toContain(text);
  type(page.querySelectorAll('textarea')[1], '12345');
  await browser.getByRole('button', { name: 'Monday' }).click();
  // The five typed characters are cut to the form's limit of 3 before they reach the model.
  expect(host.values()).toMatchObject({ unit: '123', days: ['Monday'] });
});

it('keeps a long stored text until it is edited', async () => {
  const { fixture, host, page } = await setUp();
  // The stored 250 characters are shown and counted in full, although the limit is 100.
  expect(page.textContent).toContain('250 / 100');
  type(page.querySelector('textarea')!, 'y'.repeat(249));
  await fixture.whenStable();
  expect(page.textContent).toContain('100 / 100');
  // The first edit applies the limit: of 249 typed characters, 100 remain in the control.
  expect(host.notes.value).toBe('y'.repeat(100));
});

it('reports the checked days in the order of the options and takes new flags from the host', async () => {
  const { fixture, host, page } = await setUp();
  const [monday, friday] = page.querySelectorAll<HTMLElement>('app-form-circular-checkbox button');
  friday.click();
  monday.click();
  // Friday was pressed first, yet the values follow the order of the options.
  expect(host.chosen.value).toEqual(['Monday', 'Friday']);
  // The new flags replace what was pressed: just Friday is checked now. Pressing Monday adds it
  // and pressing Friday removes that, which leaves Monday.
  host.days.update((days) => days.map((day) => ({ ...day, checked: day.value === 'Friday' })));
  await fixture.whenStable();
  // These are still the same buttons, because the list tracks its options by their value.
  monday.click();
  friday.click();
  expect(host.chosen.value).toEqual(['Monday']);
});

it('goes to a month without choosing a day there, and closes with a chosen day', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(FormDatePickerComponent);
  fixture.componentRef.setInput('dateConfig', { format: 'DD MMM,YY' });
  fixture.componentInstance.writeValue('14 Mar,27');
  // Collects each day that the picker reports, so that an early or a double report would show.
  const heard: string[] = [];
  fixture.componentInstance.onChange.subscribe((day) => heard.push(day));
  await fixture.componentInstance.open();
  const press = (name: string) => browser.getByRole('button', { name }).click();
  await turnWheelsTo('April');
  await expect.element(browser.getByText('April 2027')).toBeVisible();
  // Turning to April has changed the month in view, but no day may be reported for it.
  expect(heard).toEqual([]);
  await press('Hide year picker');
  await press('Tuesday, April 20');
  // Nothing here closes the popover; the chosen day must do that by itself.
  await until(() => expect(document.querySelector('ion-popover ion-datetime')).toBeNull());
  // The day comes back in the format of the configuration, the same in which it was written.
  expect(heard).toEqual(['20 Apr,27']);
});

it('goes back to the current month without marking a day that nobody chose', async () => {
  const { fixture, host, page } = await setUp(FormDatePickerComponent, {
    dateConfig: { format: 'MM/DD/YYYY', showGoToCurrent: true },
  });
  host.writeValue('03/14/2001');
  await host.open();
  await expect.element(browser.getByText('March 2001')).toBeVisible();
  await browser.getByRole('button', { name: 'Go to current month' }).click();
  const calendar = document.querySelector('ion-datetime')?.shadowRoot;
  // The mark for today exists only in the current month, so its arrival proves that the calendar
  // has moved there.
  await untilThere(() => calendar?.querySelector('.calendar-day-today'));
  await fixture.whenStable();
  // No day is marked as chosen in the current month, and the field still shows the day from 2001.
  // The null also proves that the calendar was found, since without one the result would be
  // undefined.
  expect([calendar?.querySelector('.calendar-day-active'), page.textContent]).toEqual([
    null,
    expect.stringContaining('Wed, Mar 14, 2001'),
  ]);
  // No day was chosen, so the popover is still open and has to be closed here.
  await calendar?.host.closest('ion-popover')?.dismiss();
});
