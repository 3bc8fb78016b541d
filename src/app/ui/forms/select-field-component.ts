/*
 * Shows a signal form's chosen option on an outlined button and offers the options as radios in an
 * Ionic alert. What is drawn derives from the field's state and the options. `open` builds the
 * alert from the options of that moment, writes the choice to the field and marks it as touched
 * when the alert closes, which is what allows `isRefused` and `fault` to show an error.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Field } from '@angular/forms/signals';
import { injectLate } from '@app/core/async/inject-late';
import { RunOnce } from '@app/core/async/run-once';
import { OutlineComponent } from './outline-component';
import { isRefused, shownFault } from './shown-fault';

/**
 * `value` goes into the form and `name` is what the user reads. Values should differ within a
 * list, since the choice is found by value alone.
 */
export interface SelectOption {
  value: string;
  name: string;
}

/** The outlined field of a signal form for one choice from a list. The list is made when it is opened. */
@Component({
  selector: 'app-select-field',
  imports: [OutlineComponent],
  template: `
    <app-outline
      #outline
      [label]="label()"
      [isRaised]="!!text()"
      [isInvalid]="isRefused()"
      [error]="fault()"
      [disabled]="state().disabled()"
    >
      <button
        type="button"
        class="control"
        aria-haspopup="dialog"
        [id]="outline.controlId"
        [class.empty]="!state().value()"
        [disabled]="state().disabled()"
        [attr.aria-label]="text() ? label() + ', ' + text() : label()"
        [attr.aria-invalid]="isRefused() || null"
        [attr.aria-describedby]="fault() ? outline.errorId : null"
        (click)="open()"
      >
        {{ text() }}
      </button>
    </app-outline>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class SelectFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly label = input.required<string>();
  readonly options = input.required<readonly SelectOption[]>();
  readonly placeholder = input('');
  /** In place of the chosen option's name, where the options may come late. */
  readonly selectedText = input('');

  private readonly alerts = injectLate(() => import('@ionic/angular/alert-controller').then((m) => m.AlertController));
  private readonly runOnce = inject(RunOnce);

  protected readonly state = computed(() => this.field()());
  protected readonly text = computed(() => {
    // For the value "condo" the text is "Condo". If no option matches, the placeholder is shown; a
    // `selectedText` goes before both.
    const chosen = this.options().find(({ value }) => value === this.state().value());
    return this.selectedText() || (chosen?.name ?? this.placeholder());
  });
  protected readonly isRefused = computed(() => isRefused(this.field()));
  protected readonly fault = computed(() => shownFault(this.field(), ''));

  protected async open(): Promise<void> {
    // The key is the same for all select fields, and the task lasts until the list starts to
    // close.
    await this.runOnce.run('select-field', async () => {
      // `chosen` is the field's writable signal, not a copy: it is read to tick a radio and set by
      // "Select". With nothing ticked the handler gets undefined and keeps the former value.
      const { value: chosen } = this.state();
      const alerts = await this.alerts();
      const list = await alerts.create({
        header: this.label(),
        inputs: this.options().map(({ value, name }) => ({
          type: 'radio',
          label: name,
          value,
          checked: value === chosen(),
        })),
        buttons: [
          { text: 'Cancel', role: 'cancel' },
          { text: 'Select', handler: (value?: string) => chosen.set(value ?? chosen()) },
        ],
      });
      await list.present();
      // The radios are on the page only after `present`. Without a chosen option there is nothing
      // to focus here.
      list.querySelector<HTMLElement>('[aria-checked="true"]')?.focus();
      // Marking the field earlier would show the error behind the open list. A choice is already
      // set by now, while "Cancel" on a required, empty field brings up its message.
      await list.onWillDismiss();
      this.state().markAsTouched();
    });
  }
}
