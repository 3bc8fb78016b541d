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
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 3px 4px 3px 12px;
    }
    .chips {
      flex: 1;
      padding-block: 6px;
    }
    .chip {
      position: relative;
      z-index: 1;
      min-height: 36px;
      padding-inline: 12px;
      border-radius: 18px;
      font-size: 14px;
      text-align: start;
      text-transform: capitalize;
    }
    .chip:disabled {
      opacity: 0.5;
      pointer-events: none;
    }
    .toggle {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: space-between;
      min-height: 44px;
      padding-inline: 14px;
      background: none;
      color: var(--r-text-3);
    }
    // A tap anywhere on the field, but for its chips, opens the list.
    .toggle::after {
      content: '';
      position: absolute;
      inset: 0;
    }
    .toggle:only-child {
      flex: 1;
      padding-inline-start: 4px;
    }
    .open {
      transform: scaleY(-1);
    }
  `,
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
