import { Component, SecurityContext, inject, input, linkedSignal, output } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** A box for formatted text. What was pasted loses everything that could run before anybody gets it. */
@Component({
  selector: 'app-notes-box',
  template: `
    <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    <div
      #box
      class="field"
      contenteditable="true"
      role="textbox"
      aria-multiline="true"
      tabindex="0"
      data-placeholder="Add Shift Notes here..."
      [class.empty]="isEmpty()"
      [attr.aria-label]="labelText()"
      [innerHTML]="notes()"
      (input)="isEmpty.set(!hasContent(box))"
      (blur)="focusOutShiftNote(box)"
    ></div>
  `,
  styles: `
    .field {
      min-height: 92px;
      overflow-wrap: anywhere;
    }
    .empty::before {
      content: attr(data-placeholder);
      float: left;
      height: 0;
      color: var(--r-text-3);
      pointer-events: none;
    }
  `,
})
export class NotesBoxComponent {
  readonly labelText = input.required<string>();
  /** HTML. */
  readonly notes = input.required<string>();
  readonly changed = output<string>();

  private readonly sanitizer = inject(DomSanitizer);
  protected readonly isEmpty = linkedSignal(() => !this.notes());

  protected hasContent(box: HTMLElement): boolean {
    return Boolean(box.textContent?.trim() || box.querySelector('img, hr, table'));
  }

  protected focusOutShiftNote(box: HTMLElement): void {
    const notes = this.hasContent(box) ? (this.sanitizer.sanitize(SecurityContext.HTML, box.innerHTML) ?? '') : '';
    // The binding writes only what differs from the notes before.
    box.innerHTML = notes;
    this.isEmpty.set(!notes);
    this.changed.emit(notes);
  }
}
