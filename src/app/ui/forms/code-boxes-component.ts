import { Component, type ElementRef, computed, input, model, viewChildren } from '@angular/core';

const LENGTH = 6;
export const EMPTY_CODE: readonly string[] = Array<string>(LENGTH).fill('');

/** Six boxes for a code that was sent or handed on. Typing moves on to the next box, erasing back. */
@Component({
  selector: 'app-code-boxes',
  template: `
    @for (character of code(); track $index) {
      <input
        #box
        class="field"
        type="text"
        maxlength="1"
        required
        autocomplete="off"
        [attr.id]="idPrefix() ? idPrefix() + ($index + 1) : null"
        [attr.inputmode]="digitsOnly() ? 'numeric' : null"
        [attr.autocapitalize]="digitsOnly() ? null : 'characters'"
        [attr.aria-label]="kind() + ' ' + ($index + 1) + ' of ' + code().length"
        [value]="character"
        (focus)="box.select()"
        (input)="typed($index, box)"
        (keydown.backspace)="stepBack($index, $event)"
        (keydown.delete)="stepBack($index, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 6px;
    }
    .field {
      min-width: 0;
      padding-inline: 0;
      font-size: 22px;
      font-weight: 700;
      font-variant-numeric: tabular-nums;
      text-align: center;
    }
  `,
})
export class CodeBoxesComponent {
  /** A character or an empty text for each box. */
  readonly code = model(EMPTY_CODE);
  readonly digitsOnly = input(false);
  /** The boxes' ids are this and their number. */
  readonly idPrefix = input('');

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');
  protected readonly kind = computed(() => (this.digitsOnly() ? 'Digit' : 'Character'));

  /** Moves on with the character, not with the key's release: quick fingers press the next key before that. */
  protected typed(index: number, box: HTMLInputElement): void {
    const wasErased = box.value === '';
    if (this.digitsOnly() && !/^\d$/u.test(box.value)) box.value = '';
    this.code.update((code) => code.with(index, box.value));
    if (box.value) this.focus(index + 1);
    else if (wasErased) this.focus(index - 1);
  }

  /** Erasing in an empty box changes nothing, so no input event tells of it. */
  protected stepBack(index: number, key: Event): void {
    if (this.code()[index]) return;
    key.preventDefault();
    this.focus(index - 1);
  }

  private focus(index: number): void {
    if (index >= 0) this.boxes().at(index)?.nativeElement.focus();
  }
}
