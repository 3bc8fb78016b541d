/*
 * Shows a choice on a button and lets the user change it in a modal that is created anew for each
 * opening. The host's choice comes in through `selectedOptions` and is kept as the last confirmed
 * list; the modal gets that list and calls back with Select or Cancel. Select replaces the
 * confirmed list, then tells the form and the host; Cancel leaves it as it was. The text on the
 * button is kept separately, so whatever changes the choice must also decide whether to call
 * `show`.
 */
import { Component, type OnChanges, type SimpleChanges, inject, input, output, signal } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { RunOnce } from '@app/core/async/run-once';
import { valueAccessor } from '../forms/form-value-control';
import type { AnyControl } from '../forms/shown-errors';
import { type Choice, choiceList } from './choice-list';

/**
 * Serves as the text, as the dialog's fallback name and as the template's test for the `empty`
 * class. It is put between single quotes in the template, so an apostrophe in it would break that
 * expression.
 */
const placeholder = 'Select Sub Skill';

/** A button that shows the choice and opens a searchable list. Its value is always a list of texts. */
@Component({
  selector: 'app-searchable-select',
  providers: [valueAccessor(() => SearchableSelectComponent)],
  template: `
    @if (labelText()) {
      <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    }
    <button
      type="button"
      class="field"
      aria-haspopup="dialog"
      [class.empty]="placeHolderText() === '${placeholder}'"
      [attr.aria-label]="labelText() ? labelText() + ': ' + placeHolderText() : null"
      (click)="handleSubSkillDropDownClick()"
    >
      <span>{{ placeHolderText() }}</span>
      <i class="fa fa-caret-down" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      text-transform: capitalize;
    }
    span {
      overflow-wrap: anywhere;
    }
    :host(.reusable-select) .empty {
      font-size: 14px;
    }
  `,
})
export class SearchableSelectComponent implements ControlValueAccessor, OnChanges {
  readonly options = input<readonly string[]>([]);
  readonly selectedOptions = input<Choice>([]);
  readonly multiple = input(false);
  readonly labelText = input('');
  /**
   * Read just to find out whether the field is blank; values go out through `report` and
   * `onSelect`.
   */
  readonly control = input<AnyControl | null>();
  readonly onSelect = output<string[]>();

  private readonly modals = inject(ModalController);
  private readonly runOnce = inject(RunOnce);
  protected readonly placeHolderText = signal(placeholder);
  /** What the list opens with, and what Cancel goes back to. */
  private originalSelectedOptions: readonly string[] = [];
  /**
   * Still refers to the last modal after that has closed, until the next opening replaces it.
   */
  private modal: HTMLIonModalElement | undefined;
  /**
   * Does nothing until a form registers, so the select also works without one.
   */
  private report: (choice: string[]) => void = () => undefined;

  /**
   * Takes over the host's choice only if that input changed: new options alone leave a choice
   * confirmed by the user in place. An empty choice or a blank control brings the placeholder
   * back. Otherwise the text is set here for single choice; with `multiple` it stays as
   * `handleSelect` left it.
   */
  ngOnChanges(changes: SimpleChanges): void {
    if ('selectedOptions' in changes) this.originalSelectedOptions = choiceList(this.selectedOptions());
    const choice = this.originalSelectedOptions;
    if (choice.length === 0 || isBlank(this.control())) this.show([]);
    else if (!this.multiple()) this.show(choice);
  }

  /** What the form writes changes neither the text nor the ticks: the host gives the choice. */
  writeValue(): void {}
  registerOnChange(report: (choice: string[]) => void): void {
    this.report = report;
  }
  registerOnTouched(): void {}

  async handleSubSkillDropDownClick(): Promise<void> {
    // Of two lists the lower one could never be closed.
    await this.runOnce.run('open a searchable list', async () => {
      await this.modal?.dismiss();
      this.modal = await this.createModal();
      await this.modal.present();
    });
  }

  /**
   * The new list must be stored before `reportChoice`, which sends the stored one. It is copied
   * because the modal passes the array held in its own signal.
   */
  async handleSelect(choice: readonly string[]): Promise<void> {
    this.show(choice);
    this.originalSelectedOptions = [...choice];
    this.reportChoice();
    await this.modal?.dismiss();
  }

  /**
   * With `multiple` the confirmed list is reported again, so a choice that came from the host gets
   * into the form even if the user cancels. With single choice nothing is reported.
   */
  async handleCancel(): Promise<void> {
    if (this.multiple()) this.reportChoice();
    await this.modal?.dismiss();
  }

  private async createModal(): Promise<HTMLIonModalElement> {
    // Loaded at the first opening, so the modal's code isn't needed to draw the button.
    const { SearchableSelectModalComponent } = await import('./searchable-select-modal-component');
    return this.modals.create({
      component: SearchableSelectModalComponent,
      backdropDismiss: false,
      cssClass: 'searchable-select-modal',
      htmlAttributes: { 'aria-label': this.labelText() || placeholder },
      componentProps: {
        options: this.options(),
        selectedOptions: this.originalSelectedOptions,
        multiple: this.multiple(),
        // The props are values read at this moment, so inputs that change later don't reach an
        // open list. Closing it is left to these two callbacks, since a tap on the backdrop does
        // nothing.
        onCancel: () => this.handleCancel(),
        onSelect: (choice: string[]) => this.handleSelect(choice),
      },
    });
  }

  /** The form has the choice before the host hears of it. */
  private reportChoice(): void {
    // Form and host each get their own copy, so neither can alter the list that Cancel goes back
    // to.
    this.report([...this.originalSelectedOptions]);
    this.onSelect.emit([...this.originalSelectedOptions]);
  }

  private show(choice: readonly string[]): void {
    this.placeHolderText.set(choice.join(',') || placeholder);
  }
}

/** Holds nothing and wasn't changed by the user: new, or just reset. */
function isBlank(control: AnyControl | null | undefined): boolean {
  // Without a control nothing counts as blank, and the given choice is shown.
  if (!control) return false;
  // A signal form's field is a function that returns its state, with `value` and `dirty` as
  // signals; other controls have both as plain properties.
  const isField = typeof control === 'function';
  const value: unknown = isField ? control().value() : control.value;
  return !(isField ? control().dirty() : control.dirty) && choiceList(value as Choice).length === 0;
}
