/*
 * Tests the form input, selects and checkbox from outside, through small host components that bind
 * them to reactive or signal forms. Each test builds one host, acts on the page with DOM events or
 * a browser click, and compares the shown messages, the form's value and what the host heard. The
 * hosts record events because the order and shape of what they receive is part of what is tested.
 */
import { Component, type Type, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormField, form, minLength, required } from '@angular/forms/signals';
import { expect, it } from 'vitest';
import { page as browser } from 'vitest/browser';
import { FormCheckboxComponent } from './form-checkbox-component';
import { FormInputComponent } from './form-input-component';
import { FormSelectComponent } from './form-select-component';
import { FormSelectV2Component } from './form-select-v2-component';
import { uiTestProviders } from '@testing/providers';

/**
 * Its handlers pass on the event together with the control's value at that moment, which reveals
 * whether the host hears of a change before or after the form has it.
 */
@Component({
  imports: [FormInputComponent, FormSelectV2Component, ReactiveFormsModule],
  template: `
    <app-form-input labelText="Title" [formControl]="title" [control]="title" (onChange)="hear($event, title.value)" />
    <app-form-select-v2
      labelText="Rate"
      valueKey="rate"
      labelKey="text"
      [options]="[{ rate: 17.5, text: '17.50' }, { text: 'Next Day' }]"
      [formControl]="rate"
      (onChange)="hear($event, rate.value)"
    />
  `,
})
class Host {
  readonly title = new FormControl('', Validators.required);
  readonly rate = new FormControl('');
  readonly heard: unknown[] = [];
  hear(...what: unknown[]): void {
    this.heard.push(what);
  }
}

/**
 * Starts with a valid title, so a message can only come from a later change.
 */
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

/**
 * The interval starts empty and is required, while the checkbox starts checked, so one click must
 * turn it to false.
 */
@Component({
  imports: [FormCheckboxComponent, FormField, FormSelectV2Component],
  template: `
    <app-form-select-v2 [options]="[1, 2]" [formField]="form.interval" [control]="form.interval" />
    <app-form-checkbox [options]="[{ label: 'Training' }]" [formField]="form.isTraining" />
  `,
})
class SignalChoices {
  readonly values = signal({ interval: '', isTraining: true });
  readonly form = form(this.values, (path) => required(path.interval));
}

/**
 * Binds the select by name to a required control, with whole records as options and code as their
 * key.
 */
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

/**
 * Sends the event that ion-select gives after a choice, without opening its list. If the page has
 * no select, nothing happens and only the later expectations fail.
 */
const choose = (page: HTMLElement, value: string) =>
  page.querySelector('ion-select')?.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));

/**
 * Setting value from code fires no event, so the input event is sent by hand.
 */
const type = (field: HTMLInputElement, text: string): void => {
  field.value = text;
  field.dispatchEvent(new Event('input'));
};

/**
 * Providers must be registered before the first component is created. Waiting for the fixture lets
 * the first render finish before a test looks at the page.
 */
async function setUp<T>(component: Type<T>) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  return { fixture, host: fixture.componentInstance, page: fixture.nativeElement as HTMLElement };
}

it('shows a message only once the user has been there, and tells the host before the form', async () => {
  const { fixture, host, page } = await setUp(Host);
  const field = page.querySelector('input')!;
  expect(page.textContent).not.toContain('This field is required');
  // Leaving the field marks it as touched; it was empty and invalid before, but showed no message.
  field.dispatchEvent(new Event('blur'));
  await fixture.whenStable();
  expect(page.textContent).toContain('This field is required');
  expect(field.getAttribute('aria-invalid')).toBe('true');
  type(field, 'Brunch');
  await fixture.whenStable();
  expect(page.textContent).not.toContain('This field is required');
  // The host heard "Brunch" while the control still held the empty text; only afterwards did the
  // control take the new value.
  expect([host.heard, host.title.value]).toEqual([[['Brunch', '']], 'Brunch']);
});

it('takes part in a signal form, messages included', async () => {
  const { fixture, host, page } = await setUp(SignalHost);
  const field = page.querySelector('input')!;
  // Lets pending rendering finish first, so each call reads the messages that belong to the latest
  // change.
  const messages = async () => {
    await fixture.whenStable();
    return [...page.querySelectorAll('.field-error')].map((line) => line.textContent);
  };
  // A change made from code empties the field and makes it invalid, but nobody has touched it, so
  // no message is due yet.
  host.values.set({ title: '' });
  expect([await messages(), field.value]).toEqual([[], '']);
  field.dispatchEvent(new Event('blur'));
  expect(await messages()).toEqual(['This field is required']);
  type(field, 'No');
  // "No" has 2 characters, below the minimum of 3. The model still takes the invalid text; "Noon"
  // with 4 then clears the message.
  expect([await messages(), host.values()]).toEqual([['atleaset 3 characters required'], { title: 'No' }]);
  type(field, 'Noon');
  expect(await messages()).toEqual([]);
});

it('so do the select and the checkbox', async () => {
  const { fixture, host, page } = await setUp(SignalChoices);
  // Closing the list without a choice counts as a visit, so the required message appears.
  page.querySelector('ion-select')?.dispatchEvent(new Event('ionCancel'));
  await fixture.whenStable();
  expect(page.textContent).toContain('This field is required');
  choose(page, '2');
  await browser.getByText('Training').click();
  // The options are the numbers 1 and 2, but the choice arrives and is stored as the text "2".
  expect(host.values()).toEqual({ interval: '2', isTraining: false });
});

it('the select bound by name hands its record to the host, and only touches the form', async () => {
  const { fixture, host, page } = await setUp(NamedSelect);
  expect(page.textContent).not.toContain('This is a required field');
  choose(page, 'P-105');
  await fixture.whenStable();
  // The host gets the whole record for the chosen code, while the control keeps its empty text.
  // The control therefore stays invalid and, now touched, shows its message.
  expect([host.heard, host.form.value.patient]).toEqual([[{ code: 'P-105' }], '']);
  expect(page.textContent).toContain('This is a required field');
});

it('reports the value of a record as text and offers no entry without a value', async () => {
  const { host, page } = await setUp(Host);
  const options = [...page.querySelectorAll<HTMLIonSelectOptionElement>('ion-select-option')];
  // The record with rate 17.5 offers the text "17.5", not its label "17.50". The one without a
  // rate has no value and is disabled.
  expect(options.map(({ value, disabled }) => [value as string, disabled])).toEqual([
    ['17.5', false],
    [undefined, true],
  ]);
  // The closed select draws its chosen text in the shadow root; an empty control must not make the
  // entry without a value look chosen.
  expect(page.querySelector('ion-select')?.shadowRoot?.textContent).not.toContain('Next Day');
  choose(page, '17.5');
  // Unlike the text input above, this select has already updated the control when the host hears
  // of the change, so both values are equal.
  expect(host.heard).toEqual([['17.5', '17.5']]);
});
