import { Component, input, output } from '@angular/core';

/** What has been chosen, as chips that a tap removes. A tap on the rest of the field asks for the list of choices. */
@Component({
  selector: 'app-chips-field',
  template: `
    @if (chosen().length) {
      <div class="chips">
        @for (name of chosen(); track name) {
          <button
            type="button"
            class="chip new"
            [attr.aria-label]="'Remove ' + name"
            [disabled]="isLocked()"
            (click)="removed.emit(name)"
          >
            {{ name }} <i class="fa fa-times" aria-hidden="true"></i>
          </button>
        }
      </div>
    }
    <button
      type="button"
      class="toggle"
      [attr.aria-label]="placeholder() && !chosen().length ? label() + ' ' + placeholder() : label()"
      [attr.aria-haspopup]="isOpen() === undefined ? 'dialog' : null"
      [attr.aria-expanded]="isOpen()"
      (click)="toggled.emit()"
    >
      <span>{{ chosen().length ? '' : (placeholder() ?? label()) }}</span>
      <i class="fa fa-caret-down" aria-hidden="true" [class.open]="isOpen()"></i>
    </button>
  `,
  styleUrl: './chips-field-component.scss',
  host: { class: 'field' },
})
export class ChipsFieldComponent {
  readonly chosen = input.required<readonly string[]>();
  readonly label = input.required<string>();
  /** While nothing is chosen; without it, the label. */
  readonly placeholder = input<string>();
  /** Of a list that opens below the field; not set for one in a modal. */
  readonly isOpen = input<boolean>();
  /** The chips can't be removed. */
  readonly isLocked = input(false);
  readonly toggled = output();
  readonly removed = output<string>();
}
