/*
 * Puts a text field and a select field on one signal form and follows a user through it in a
 * browser. Both fields are first left empty to bring out their errors, then filled to see the
 * errors go. Each step builds on the state that the former one left, so their order matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, required } from '@angular/forms/signals';
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { SelectFieldComponent } from './select-field-component';
import { TextFieldComponent } from './text-field-component';

@Component({
  imports: [SelectFieldComponent, TextFieldComponent],
  template: `
    <app-text-field label="Name" errorText="Invalid name" [field]="fields.name" />
    <app-select-field label="Home" [options]="homes" [field]="fields.home" />
  `,
})
class Form {
  readonly homes = [{ value: 'condo', name: 'Condo' }];
  readonly model = signal({ name: '', home: '' });
  /**
   * `name` has no message of its own and falls back to the field's `errorText`, while `home`
   * brings its own; both ways of wording a fault are covered.
   */
  readonly fields = form(this.model, ({ name, home }) => {
    required(name);
    required(home, { message: 'Choose one' });
  });
}

it('says what is wrong with a field that was left, and takes a choice only with "Select"', async () => {
  TestBed.configureTestingModule({ providers: [uiTestProviders()] });
  const { model } = TestBed.createComponent(Form).componentInstance;
  const name = page.getByRole('textbox', { name: 'Name' });
  const home = page.getByRole('button', { name: /^Home/ });
  // Waits until the alert has left the page, so that the next step does not meet the old one.
  const pick = async (button: string) => {
    await userEvent.click(home);
    await userEvent.click(page.getByRole('radio', { name: 'Condo' }));
    await userEvent.click(page.getByRole('button', { name: button }));
    await until(() => expect(document.querySelector('ion-alert')).toBeNull());
  };

  await userEvent.click(name);
  // Being focused is not enough to show an error; the field has to be left first.
  await expect.element(name).not.toHaveAttribute('aria-invalid');
  await userEvent.tab();
  await expect.element(name).toHaveAccessibleDescription('Invalid name');

  // "Condo" is ticked here too, but without "Select" the value stays empty and the rule still
  // fails.
  await pick('Cancel');
  await expect.element(home).toHaveAccessibleDescription('Choose one');

  await userEvent.fill(name, 'Maya');
  await pick('Select');
  await expect.element(home).toHaveAccessibleName('Home, Condo');
  expect([model(), document.querySelector('[aria-invalid]')]).toEqual([{ name: 'Maya', home: 'condo' }, null]);
});
