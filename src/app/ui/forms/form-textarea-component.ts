/*
 * Lets the user edit a form's text and counts its characters against a limit. The base class keeps
 * the text in `value`, which the template draws; typing in the textarea goes through `onInput`,
 * which enforces the limit and reports the result with `change`.
 */
import { Component, input } from '@angular/core';
import { FormValueControl, valueAccessor } from './form-value-control';
import { SanitizeHtmlPipe } from '../pipes/sanitize-html-pipe';

/** Text of limited length with a counter. A stored text may be longer: the first edit cuts it. */
@Component({
  selector: 'app-form-textarea',
  imports: [SanitizeHtmlPipe],
  providers: [valueAccessor(() => FormTextareaComponent)],
  template: `
    <label class="field-label" [attr.for]="fieldId">{{ labelText() }}</label>
    @if (contentEditable()) {
      <div
        class="field"
        contenteditable="true"
        role="textbox"
        aria-multiline="true"
        [attr.aria-label]="labelText() || placeholder()"
        [innerHTML]="value() | sanitizeHtml"
      ></div>
    } @else {
      <textarea
        #field
        class="field"
        [id]="fieldId"
        [rows]="rows() || 7"
        [maxLength]="maxLength()"
        [placeholder]="placeholder() ?? ''"
        [value]="value() ?? ''"
        [attr.aria-label]="labelText() ? null : placeholder()"
        (input)="onInput(field)"
      ></textarea>
    }
    <p class="field-help counter">{{ value()?.length ?? '' }} / {{ maxLength() }}</p>
  `,
  styles: `
    .counter {
      text-align: end;
    }
  `,
})
export class FormTextareaComponent extends FormValueControl<string> {
  readonly labelText = input<string>();
  readonly placeholder = input<string>();
  /**
   * 0 also ends up as 7, through the `||` in the template.
   */
  readonly rows = input(7);
  /** A signal form sets it from its own `maxLength` rule. */
  readonly maxLength = input(100, { transform: (length: number | undefined) => length ?? 100 });
  readonly contentEditable = input(false);

  protected onInput(field: HTMLTextAreaElement): void {
    // The browser's own limit does not shorten a text set by script, hence the cut here: of 120
    // stored characters, 100 stay. `slice` counts as the counter's `length` does, so an emoji may
    // take two.
    field.value = field.value.slice(0, this.maxLength());
    this.change(field.value);
  }
}
