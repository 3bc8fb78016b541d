import { Component, computed, inject, input, output, untracked } from '@angular/core';
import { HtmlSanitizer } from '@app/core/text/html-sanitizer';

/** A box for formatted text. What was pasted loses everything that could run or call a host before anybody gets it. */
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
      [class.blank]="!notes()"
      [attr.aria-label]="labelText()"
      [innerHTML]="firstNotes()"
      (input)="report(box)"
      (blur)="focusOutShiftNote(box)"
    ></div>
  `,
  styles: `
    .field {
      min-height: max(92px, 3lh);
    }
    .blank::before {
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

  private readonly sanitizer = inject(HtmlSanitizer);
  /** Writing back what is being typed would move the cursor. */
  protected readonly firstNotes = computed(() => this.sanitizer.clean(untracked(this.notes)));

  protected focusOutShiftNote(box: HTMLElement): void {
    box.innerHTML = this.report(box);
  }

  /** While typing already: phones don't always leave the box before a button is pressed. */
  protected report(box: HTMLElement): string {
    const hasContent = box.textContent?.trim() || box.querySelector('hr, table');
    const notes = hasContent ? this.sanitizer.clean(box.innerHTML) : '';
    if (notes !== this.notes()) this.changed.emit(notes);
    return notes;
  }
}
