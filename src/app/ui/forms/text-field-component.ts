import { booleanAttribute, Component, computed, input } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { OutlineComponent } from './outline-component';
import { isRefused, shownFault } from './shown-fault';

/**
 * The outlined text field of a signal form. Once the user has left it, it shows the message of its first fault: a text
 * or a translation key. Content with `slot="start"` or `slot="end"` stands within it.
 */
@Component({
  selector: 'app-text-field',
  imports: [FormField, OutlineComponent, TranslatePipe],
  template: `
    @let state = field()();
    <app-outline
      #outline
      [label]="placeholder() ? '' : label()"
      [isRaised]="isStep() || !!state.value()"
      [isInvalid]="isRefused()"
      [error]="fault() | translate"
      [disabled]="state.disabled()"
    >
      <ng-content />
      <input
        class="control"
        autocorrect="off"
        spellcheck="false"
        [id]="outline.controlId"
        [type]="type()"
        [formField]="field()"
        [attr.inputmode]="inputmode()"
        [attr.autocomplete]="autocomplete()"
        [attr.autocapitalize]="capitals()"
        [attr.placeholder]="placeholder()"
        [attr.aria-label]="placeholder() ? label() : null"
        [attr.aria-invalid]="isRefused() || null"
        [attr.aria-describedby]="fault() ? outline.errorId : null"
        (input)="edited()"
      />
      <ng-content select="[slot=end]" />
      @if (isStep()) {
        <i slot="end" class="fa fa-check" aria-hidden="true" [class.valid]="state.valid()"></i>
      }
    </app-outline>
  `,
  styles: `
    :host {
      display: block;
    }
    .fa-check {
      visibility: hidden;
      color: var(--r-success);
    }
    .valid {
      visibility: visible;
    }
  `,
})
export class TextFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly label = input.required<string>();
  /** Shown in place of the label, which then only screen readers tell. */
  readonly placeholder = input<string>();
  readonly type = input<'text' | 'email' | 'tel' | 'password'>('text');
  readonly inputmode = input<'email' | 'tel' | 'url'>();
  readonly autocomplete = input('off');
  readonly capitals = input<'off' | 'words'>('off');
  /** For faults without a message of their own. */
  readonly errorText = input('');
  /** In a worker's sign-up: it ends in a tick while it is valid, and says what is wrong from the first edit on. */
  readonly isStep = input(false, { transform: booleanAttribute });

  protected readonly isRefused = computed(() => isRefused(this.field()));
  protected readonly fault = computed(() => shownFault(this.field(), this.errorText()));

  protected edited(): void {
    if (this.isStep()) this.field()().markAsTouched();
  }
}
