/*
 * Runs drafts and the form check in a real browser, against Angular's signal forms and Ionic's
 * fields. The first test works on signals alone, the second puts a draft under a form to see that
 * its rows survive a reload, and the third submits a form with two empty required fields and then
 * a filled one.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormField, form, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { FormErrorsComponent } from '../forms/form-errors-component';
import { draft } from './draft';
import { FormCheck } from './form-check';

it('keeps what was typed into a draft through reloads, and follows the rest', () => {
  const saved = signal({ name: 'Ann', about: '', tags: ['a'], address: { street: 'King St', city: 'Toronto' } });
  const model = draft(saved);
  model.update((now) => ({ ...now, about: 'Cook', address: { ...now.address, street: 'Queen St' } }));
  for (const name of ['Anne', 'Anna']) {
    // The second round matters: each overlay compares with the record saved just before, so "Cook"
    // has to outlast "old" as well as the first empty text. The address is kept whole once one
    // line of it is changed, hence Toronto and not Ottawa.
    saved.set({ name, about: 'old', tags: ['a', name], address: { street: 'Bay St', city: 'Ottawa' } });
    expect(model()).toEqual({
      name,
      about: 'Cook',
      tags: ['a', name],
      address: { street: 'Queen St', city: 'Toronto' },
    });
  }
});

it('leaves the field of a list that somebody is in where it is when a reload brings nothing new', async () => {
  @Component({
    imports: [FormField],
    template: `
      @for (row of rows; track row) {
        <input aria-label="Name" [formField]="row.name" />
      }
    `,
  })
  class People {
    readonly saved = signal([{ name: 'Ann' }]);
    readonly rows = form(draft(this.saved));
  }
  const people = TestBed.createComponent(People);
  await people.whenStable();
  const field = (people.nativeElement as HTMLElement).querySelector('input')!;
  // An equal list made of new objects. The template tracks rows by identity, so if the draft
  // passed these on as new rows, the input would be replaced and lose its focus.
  people.componentInstance.saved.set([{ name: 'Ann' }]);
  await people.whenStable();
  expect(field.isConnected).toBe(true);
});

it('brings the first refused field into view, with its reason and the focus', async () => {
  @Component({
    imports: [FormErrorsComponent, FormField, IonInput],
    template: `
      <div style="height: 400px; overflow: auto">
        <ion-input label="Name" [formField]="fields.name" />
        <div style="height: 3000px"></div>
        <ion-input label="City" [formField]="fields.city" />
        <app-form-errors [control]="fields.city" />
        <ion-input label="Street" [formField]="fields.street" />
      </div>
    `,
  })
  class Page {
    /**
     * Has to be made in a field initializer, where `inject` works and gives this component's
     * element and injector.
     */
    readonly check = new FormCheck();
    readonly model = signal({ name: 'Ann', city: '', street: '' });
    readonly fields = form(this.model, ({ city, street }) => [city, street].forEach((field) => required(field)));
  }
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const { check, fields, model } = TestBed.createComponent(Page).componentInstance;
  await expect.element(page.getByLabelText('City')).toBeInTheDocument();

  expect(check.passes(fields)).toBe(false);
  // The focus comes some frames after `passes` has returned, so this polls for it.
  await expect.element(page.getByLabelText('City')).toHaveFocus();
  await expect.element(page.getByText('This field is required')).toBeInViewport();
  model.set({ name: 'Ann', city: 'Ottawa', street: 'Bank St' });
  expect(check.passes(fields)).toBe(true);
});
