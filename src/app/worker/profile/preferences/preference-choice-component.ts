/*
 * Switches between a button with projected content and a native list of numbers. The host owns the
 * value: a choice is only emitted, and the text on the button changes when the host changes it.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { FocusAtOnceDirective } from '../focus-at-once-directive';
import type { PreferenceOption } from './preference-options';

/** Shows its content with a pencil; a tap puts the list in its place, until that loses the focus. */
@Component({
  selector: 'app-preference-choice',
  imports: [FocusAtOnceDirective],
  template: `
    @if (isEditing()) {
      <select
        #list
        appFocusAtOnce
        class="field"
        [attr.aria-label]="label()"
        (change)="chosen.emit(+list.value)"
        (blur)="isEditing.set(false)"
      >
        @if (!isListed()) {
          <option value="" disabled selected></option>
        }
        @for (option of options(); track option.value) {
          <option [value]="option.value" [selected]="option.value === value()">{{ option.text }}</option>
        }
      </select>
    } @else {
      <button type="button" class="link" (click)="isEditing.set(true)">
        <span class="visually-hidden">Edit {{ label() }}: </span><ng-content /><i
          class="fa fa-pen"
          aria-hidden="true"
        ></i>
      </button>
    }
  `,
  styleUrl: './preferences.scss',
})
export class PreferenceChoiceComponent {
  readonly label = input.required<string>();
  readonly options = input.required<readonly PreferenceOption[]>();
  readonly value = input<number>();
  /**
   * A list element holds its values as text, so the template turns the choice into a number with
   * `+` before emitting.
   */
  readonly chosen = output<number>();

  protected readonly isEditing = signal(false);
  /**
   * For a value outside the options, or none, the list starts with a blank entry. Without it the
   * browser would show the first option as if chosen, and picking that one would fire no change.
   */
  protected readonly isListed = computed(() => this.options().some(({ value }) => value === this.value()));
}
