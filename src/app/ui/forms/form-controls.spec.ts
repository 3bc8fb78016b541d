import { Component, type Type, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormField, form, maxLength, minLength, required } from '@angular/forms/signals';
import { expect, it } from 'vitest';
import { page as browser } from 'vitest/browser';
import { until, untilThere } from '@testing/waiting';
import { FormCheckboxComponent } from './form-checkbox-component';
import { FormCircularCheckboxComponent } from './form-circular-checkbox-component';
import { FormDatePickerComponent } from './form-date-picker-component';
import { errorLines } from './form-errors-component';
import { FormInputComponent } from './form-input-component';
import { FormSelectComponent } from './form-select-component';
import { FormSelectV2Component } from './form-select-v2-component';
import { FormTextareaComponent } from './form-textarea-component';
import { uiTestProviders } from '@testing/providers';

@Component({
  imports: [
    FormCircularCheckboxComponent,
    FormInputComponent,
    FormSelectV2Component,
    FormTextareaComponent,
    ReactiveFormsModule,
  ],
  template: `
    <app-form-input labelText="Title" [formControl]="title" [control]="title" (onChange)="hear($event, title.value)" />
    <app-form-textarea labelText="Notes" [formControl]="notes" (onChange)="hear($event)" />
    <app-form-select-v2
      labelText="Rate"
      valueKey="rate"
      labelKey="text"
      [options]="[{ rate: 17.5, text: '17.50' }, { text: 'Next Day' }]"
      [formControl]="rate"
      (onChange)="hear($event, rate.value)"
    />
    <app-form-circular-checkbox labelText="Days" [options]="days()" [formControl]="chosen" />
  `,
})
class Host {
  readonly title = new FormControl('', Validators.required);
  readonly notes = new FormControl('x'.repeat(250));
  readonly rate = new FormControl('');
  readonly chosen = new FormControl<string[]>([]);
  readonly days = signal(['Monday', 'Friday'].map((value) => ({ label: value[0], value, checked: false })));
  readonly heard: unknown[] = [];
  hear(...what: unknown[]): void {
    this.heard.push(what);
  }
}

@Component({
  imports: [FormField, FormInputComponent],
  template: `<app-form-input labelText="Title" [formField]="form.title" [control]="form.title" />`,
})
class SignalHost {
  readonly values = signal({ title: 'Brunch' });
  readonly form = form(this.values, (path) => {
    required(path.title);
    minLength(path.title, 3);
  });
}

@Component({
  imports: [
    FormCheckboxComponent,
    FormCircularCheckboxComponent,
    FormDatePickerComponent,
    FormField,
    FormSelectV2Component,
    FormTextareaComponent,
  ],
  template: `
    <app-form-textarea labelText="Notes" [formField]="form.notes" />
    <app-form-textarea labelText="Unit" [formField]="form.unit" />
    <app-form-select-v2 [options]="[1, 2]" [formField]="form.interval" [control]="form.interval" />
    <app-form-checkbox [options]="[{ label: 'Training' }]" [formField]="form.isTraining" />
    <app-form-circular-checkbox [options]="[{ label: 'M', value: 'Monday' }]" [formField]="form.days" />
    <app-form-date-picker [dateConfig]="{ format: 'MM/DD/YYYY' }" [formField]="form.day" />
  `,
})
class SignalChoices {
  readonly values = signal({
    notes: 'Shoes',
    unit: '',
    interval: '',
    isTraining: true,
    days: [] as string[],
    day: '03/14/2027',
  });
  readonly form = form(this.values, (path) => {
    required(path.interval);
    maxLength(path.unit, 3);
  });
}

@Component({
  imports: [FormSelectComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <app-form-select
        name="patient"
        formControlName="patient"
        dataKey="code"
        [options]="patients"
        (onChange)="heard.push($event)"
      />
    </form>
  `,
})
class NamedSelect {
  readonly form = new FormGroup({ patient: new FormControl('', Validators.required) });
  readonly patients = [{ code: 'P-104' }, { code: 'P-105' }];
  readonly heard: unknown[] = [];
}

const choose = (page: HTMLElement, value: string) =>
  page.querySelector('ion-select')?.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));

const type = (field: HTMLInputElement | HTMLTextAreaElement, text: string): void => {
  field.value = text;
  field.dispatchEvent(new Event('input'));
};

async function setUp<T = Host>(component: Type<T> = Host as Type<T>, inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, host: fixture.componentInstance, page: fixture.nativeElement as HTMLElement };
}

it('writes the messages in their order and leaves out unknown kinds', () => {
  const errors = { message: 'Please select team', required: true, other: true, min: { min: 1 } };
  expect(errorLines(errors)).toEqual(['This field is required', 'minimum allowed value 1', 'Please select team']);
  expect(errorLines({ minlength: { requiredLength: 8 } })).toEqual(['atleaset 8 characters required']);
});

it('shows a message only once the user has been there, and tells the host before the form', async () => {
  const { fixture, host, page } = await setUp();
  const field = page.querySelector('input')!;
  expect(page.textContent).not.toContain('This field is required');
  field.dispatchEvent(new Event('blur'));
  await fixture.whenStable();
  expect(page.textContent).toContain('This field is required');
  expect(field.getAttribute('aria-invalid')).toBe('true');
  type(field, 'Brunch');
  await fixture.whenStable();
  expect(page.textContent).not.toContain('This field is required');
  expect([host.heard, host.title.value]).toEqual([[['Brunch', '']], 'Brunch']);
});

it('takes part in a signal form, messages included', async () => {
  const { fixture, host, page } = await setUp(SignalHost);
  const field = page.querySelector('input')!;
  const messages = async () => {
    await fixture.whenStable();
    return [...page.querySelectorAll('.field-error')].map((line) => line.textContent);
  };
  host.values.set({ title: '' });
  expect([await messages(), field.value]).toEqual([[], '']);
  field.dispatchEvent(new Event('blur'));
  expect(await messages()).toEqual(['This field is required']);
  type(field, 'No');
  expect([await messages(), host.values()]).toEqual([['atleaset 3 characters required'], { title: 'No' }]);
  type(field, 'Noon');
  expect(await messages()).toEqual([]);
});

it('so do the other controls, and the form’s limit is that of a text area', async () => {
  const { fixture, host, page } = await setUp(SignalChoices);
  for (const text of ['5 / 100', '0 / 3', '03/14/2027']) expect(page.textContent).toContain(text);
  page.querySelector('ion-select')?.dispatchEvent(new Event('ionCancel'));
  await fixture.whenStable();
  expect(page.textContent).toContain('This field is required');
  choose(page, '2');
  type(page.querySelectorAll('textarea')[1], '12345');
  await browser.getByText('Training').click();
  await browser.getByRole('button', { name: 'Monday' }).click();
  expect(host.values()).toMatchObject({ unit: '123', interval: '2', isTraining: false, days: ['Monday'] });
});

it('the select bound by name hands its record to the host, and only touches the form', async () => {
  const { fixture, host, page } = await setUp(NamedSelect);
  expect(page.textContent).not.toContain('This is a required field');
  choose(page, 'P-105');
  await fixture.whenStable();
  expect([host.heard, host.form.value.patient]).toEqual([[{ code: 'P-105' }], '']);
  expect(page.textContent).toContain('This is a required field');
});

it('keeps a long stored text until it is edited', async () => {
  const { fixture, host, page } = await setUp();
  expect(page.textContent).toContain('250 / 100');
  type(page.querySelector('textarea')!, 'y'.repeat(249));
  await fixture.whenStable();
  expect(page.textContent).toContain('100 / 100');
  expect(host.notes.value).toBe('y'.repeat(100));
});

it('reports the value of a record as text and offers no entry without a value', async () => {
  const { host, page } = await setUp();
  const options = [...page.querySelectorAll<HTMLIonSelectOptionElement>('ion-select-option')];
  expect(options.map(({ value, disabled }) => [value as string, disabled])).toEqual([
    ['17.5', false],
    [undefined, true],
  ]);
  expect(page.querySelector('ion-select')?.shadowRoot?.textContent).not.toContain('Next Day');
  choose(page, '17.5');
  expect(host.heard).toEqual([['17.5', '17.5']]);
});

it('reports the checked days in the order of the options and takes new flags from the host', async () => {
  const { fixture, host, page } = await setUp();
  const [monday, friday] = page.querySelectorAll<HTMLElement>('app-form-circular-checkbox button');
  friday.click();
  monday.click();
  expect(host.chosen.value).toEqual(['Monday', 'Friday']);
  host.days.update((days) => days.map((day) => ({ ...day, checked: day.value === 'Friday' })));
  await fixture.whenStable();
  monday.click();
  friday.click();
  expect(host.chosen.value).toEqual(['Monday']);
});

it('goes to a month without choosing a day there, and closes with a chosen day', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(FormDatePickerComponent);
  fixture.componentRef.setInput('dateConfig', { format: 'DD MMM,YY' });
  fixture.componentInstance.writeValue('14 Mar,27');
  const heard: string[] = [];
  fixture.componentInstance.onChange.subscribe((day) => heard.push(day));
  fixture.componentInstance.open();
  const press = (name: string) => browser.getByRole('button', { name }).click();
  await press('Show year picker');
  await press('April');
  await expect.element(browser.getByText('April 2027')).toBeVisible();
  expect(heard).toEqual([]);
  await press('Hide year picker');
  await press('Tuesday, April 20');
  await until(() => expect(document.querySelector('ion-popover ion-datetime')).toBeNull());
  expect(heard).toEqual(['20 Apr,27']);
});

it('goes back to the current month without marking a day that nobody chose', async () => {
  const { fixture, host, page } = await setUp(FormDatePickerComponent, {
    dateConfig: { format: 'MM/DD/YYYY', showGoToCurrent: true },
  });
  host.writeValue('03/14/2001');
  host.open();
  await expect.element(browser.getByText('March 2001')).toBeVisible();
  await browser.getByRole('button', { name: 'Go to current month' }).click();
  const calendar = document.querySelector('ion-datetime')?.shadowRoot;
  await untilThere(() => calendar?.querySelector('.calendar-day-today'));
  await fixture.whenStable();
  expect([calendar?.querySelector('.calendar-day-active'), page.textContent]).toEqual([
    null,
    expect.stringContaining('03/14/2001'),
  ]);
  await calendar?.host.closest('ion-popover')?.dismiss();
});
