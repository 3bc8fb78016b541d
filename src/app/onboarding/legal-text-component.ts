/*
 * Puts projected content first, then one `section` element for each entry, whose text the
 * directive writes.
 */
import { Component, input } from '@angular/core';
import { type LegalSection, LegalSectionDirective } from './legal-section-directive';

/** The sections of an agreement, with a line between them. */
@Component({
  selector: 'app-legal-text',
  imports: [LegalSectionDirective],
  template: `
    <ng-content />
    @for (section of sections(); track $index) {
      @if (!$first) {
        <hr />
      }
      <section class="prose out-of-sight" [appLegalSection]="section"></section>
    }
  `,
  host: { class: 'prose' },
})
export class LegalTextComponent {
  /**
   * Tracked by index: a new list reuses the elements, and the directive rewrites them.
   */
  readonly sections = input.required<readonly LegalSection[]>();
}
