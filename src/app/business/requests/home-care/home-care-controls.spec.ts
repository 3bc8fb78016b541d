/*
 * Tests the patient picker and the task picker in a real browser, both bound to form controls of a
 * small host component. Each test calls open for a fresh host, works the controls as a user would,
 * and then reads the form values or the offered options. What lies outside the two pickers, such
 * as the patient form and the popup, is replaced by spies.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { By } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { page, userEvent } from 'vitest/browser';
import { expect, it, vi } from 'vitest';
import type { CompanyTask, Patient } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { CatalogueForms } from '../catalogues/catalogue-forms';
import { type PatientChoice, ShiftPatientV2Component } from './shift-patient-v2-component';
import { ShiftTasksComponent } from './shift-tasks-component';
import { VisitAddressComponent } from './visit-address-component';

const [walk, meals, bath] = ['Walk', 'meals', 'Bath'].map((title) => ({ _id: title, title, description: 'Daily' }));

/**
 * Binds the pickers in the two ways they take values: through a form control, and through inputs.
 * catalogue and given are signals so that a test can change those inputs while the form is in use.
 */
@Component({
  imports: [ReactiveFormsModule, ShiftPatientV2Component, ShiftTasksComponent],
  template: `
    <app-shift-patient-v2 [formControl]="patient" [control]="patient" [availablePatients]="patients" />
    <app-shift-tasks [formControl]="tasks" [availableTasks]="catalogue()" [selectedTaskList]="given()" />
  `,
})
class VisitForm {
  /**
   * Both patients have the id '12' and differ only in _id and street, so the tests can tell by the
   * street which one was taken.
   */
  readonly patients = ['Elm Street', 'Oak Street'].map((street) => ({ _id: street, id: '12', address: { street } }));
  readonly catalogue = signal([walk, meals]);
  readonly given = signal<CompanyTask[]>([]);
  readonly patient = new FormControl<PatientChoice | null>(null);
  readonly tasks = new FormControl<CompanyTask[]>([]);
  readonly picker = viewChild.required(ShiftPatientV2Component);
}

async function open() {
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ mode: 'md', useSetInputAPI: true })] });
  const fixture = TestBed.createComponent(VisitForm);
  await fixture.whenStable();
  return { fixture, form: fixture.componentInstance };
}

it('gives the form a patient at their own address or another, and empties with it', async () => {
  const { fixture, form } = await open();
  const list = page.getByRole('combobox', { name: 'Patient ID' });
  await userEvent.selectOptions(list, '12');
  expect(form.patient.value).toMatchObject({ id: '12', address: { street: 'Elm Street' } });

  const address = fixture.debugElement.query(By.directive(VisitAddressComponent));
  // The event is raised by hand, so no address lookup is needed. Only the street may change; the
  // id has to stay '12'.
  address.triggerEventHandler('placeChosen', { formatted_address: '5 New Road' });
  expect(form.patient.value).toMatchObject({ id: '12', address: { street: '5 New Road' } });

  // Resetting through the component must reach both sides: the form value becomes null and the
  // list shows its placeholder again.
  form.picker().resetPatientValues();
  expect(form.patient.value).toBeNull();
  await expect.element(list).toHaveDisplayValue('Select/Add patient ID');
});

it('chooses the patient who was added on the way, and keeps its choice when the form is left', async () => {
  const { form } = await open();
  const added = { _id: 'new', id: '40', address: { street: 'Ash Lane' } } as Patient;
  const patientForm = vi.spyOn(TestBed.inject(CatalogueForms), 'showPatientForm');
  const tell = vi.spyOn(TestBed.inject(PopupService), 'tell').mockResolvedValue();

  // The first round returns a new patient, the second returns undefined, as when the form is left.
  // The same expectation holds in both, so the second round proves that the earlier choice
  // survives.
  for (const outcome of [added, undefined]) {
    patientForm.mockResolvedValueOnce(outcome);
    await page.getByRole('button', { name: 'Add New' }).first().click();
    expect(form.patient.value).toMatchObject({ id: '40', address: { street: 'Ash Lane' } });
  }
  // One call for two rounds: leaving the form must not announce a success.
  expect(tell).toHaveBeenCalledExactlyOnceWith('Success', 'Patient has been added successfully', 'thumbs-up');
});

it('offers in order the tasks that are not chosen, and keeps the choice when the catalogue grows', async () => {
  const { form } = await open();
  const list = page.getByRole('combobox', { name: 'Tasks' });
  // Reads the option texts from the select element at the moment of the call, which lets poll
  // repeat it until the view has caught up.
  const offered = () => [...(list.element() as HTMLSelectElement).options].map(({ text }) => text);
  await userEvent.selectOptions(list, 'meals');
  expect(form.tasks.value).toEqual([meals]);

  form.catalogue.set([walk, meals, bath]);
  // A new but empty list, given while the user has already chosen meals. That choice must hold, so
  // meals is missing from the options below while the added Bath appears.
  form.given.set([]);
  await expect.poll(offered).toEqual(['Select a Task', 'Bath', 'Walk']);
  await expect.element(list).toHaveDisplayValue('Select a Task');

  // A list with content does replace the choice: Walk leaves the options and meals returns to
  // them.
  form.given.set([walk]);
  await expect.poll(offered).toEqual(['Select a Task', 'Bath', 'meals']);
  await page.getByRole('button', { name: 'Remove Walk' }).click();
  // Removing the only task, which came from the input and not from the user, must empty the form
  // value too.
  expect(form.tasks.value).toEqual([]);
});
