/*
 * Lets the user pick one or several texts from a list in a modal and reports the choice to the
 * form and the host. The host's inputs set the state in ngOnChanges, and a click opens the list
 * with the current ticks. The list answers through two callbacks: selecting confirms a new choice,
 * cancelling returns to the confirmed one. Two lists are kept for this, `current` for the ticks
 * and `confirmed` for what is reported.
 */
import { Component, type OnChanges, inject, input, output, signal } from '@angular/core';
import type { AbstractControl, ControlValueAccessor } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { valueAccessor } from './form-value-control';

/**
 * Also the sign of an empty field: the template compares the shown text with it to set the `empty`
 * class.
 */
const placeholder = 'Select Sub Skill';
type Choice = string | readonly string[] | null | undefined;

/**
 * "Cook" gives ["Cook"], while an empty text, null and undefined give an empty list. A list is
 * copied, so the caller's own stays untouched.
 */
export function choiceList(choice: Choice): string[] {
  return typeof choice === 'string' ? [choice].filter(Boolean) : [...(choice ?? [])];
}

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
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      text-transform: capitalize;
    }
    span {
      overflow-wrap: anywhere;
    }
    .empty {
      color: var(--r-text-3);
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
  readonly control = input<AbstractControl | null>();
  readonly onSelect = output<string[]>();

  private readonly modals = inject(ModalController);
  protected readonly placeHolderText = signal(placeholder);
  private current: string[] = [];
  private confirmed: string[] = [];
  /**
   * Kept after opening, so that the callbacks and the next click can dismiss it.
   */
  private modal: HTMLIonModalElement | undefined;
  /**
   * Does nothing until a form registers, so the component also works without one.
   */
  private report: (choice: string[]) => void = () => undefined;

  ngOnChanges(): void {
    const given = choiceList(this.selectedOptions());
    const control = this.control();
    // Null, an empty text and an empty list all count as no value. Without a control this is
    // undefined, which reads as false below.
    const isUntouched = control?.pristine && !(control.value as { length: number } | null)?.length;
    if (!this.multiple()) {
      this.current = this.confirmed = given;
      this.show(given);
    } else if (given.length > 0) {
      this.current = given;
    }
    // Stands after the branches above because it overrides the text they set: an untouched control
    // shows the placeholder even if a single choice was given.
    if ((this.multiple() && given.length === 0) || isUntouched) {
      this.show([]);
      this.confirmed = given;
    }
  }

  /** What the form writes changes neither the text nor the ticks: the host gives the choice. */
  writeValue(): void {}
  registerOnChange(report: (choice: string[]) => void): void {
    this.report = report;
  }
  registerOnTouched(): void {}

  async handleSubSkillDropDownClick(): Promise<void> {
    // A list left from an earlier click goes first, so that two never lie on top of each other.
    await this.modal?.dismiss();
    // Loaded on the first click, which keeps the modal out of the code needed to show the button.
    const { SearchableSelectModalComponent } = await import('./searchable-select-modal-component');
    this.modal = await this.modals.create({
      component: SearchableSelectModalComponent,
      backdropDismiss: false,
      cssClass: 'searchable-select-modal',
      htmlAttributes: { 'aria-label': this.labelText() || placeholder },
      componentProps: {
        options: this.options(),
        selectedOptions: this.current,
        multiple: this.multiple(),
        // Arrow functions keep `this` on this component when the modal calls them.
        onCancel: () => this.handleCancel(),
        onSelect: (choice: string[]) => this.handleSelect(choice),
      },
    });
    await this.modal.present();
  }

  /**
   * The choice has to be confirmed before finish(), which reports `confirmed` and not its own
   * argument. ["cook", "server"] is shown as "cook,server".
   */
  async handleSelect(choice: readonly string[]): Promise<void> {
    this.show(choice);
    this.confirmed = [...choice];
    await this.finish();
  }

  /**
   * With several choices, cancelling reports the last confirmed list once more; with a single one
   * it only resets the tick and closes, and neither form nor host hears of it.
   */
  async handleCancel(): Promise<void> {
    if (this.multiple()) return this.finish();
    this.current = this.confirmed;
    await this.modal?.dismiss();
  }

  /** Reports the last confirmed choice; the form has it before the host hears of it. */
  private async finish(): Promise<void> {
    // Ticks, form and host each get a copy of their own, so a change made by one cannot reach the
    // confirmed list.
    this.current = [...this.confirmed];
    this.report([...this.confirmed]);
    this.onSelect.emit([...this.confirmed]);
    await this.modal?.dismiss();
  }

  private show(choice: readonly string[]): void {
    this.placeHolderText.set(choice.join(',') || placeholder);
  }
}
