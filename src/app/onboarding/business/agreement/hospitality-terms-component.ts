/*
 * Turns the marked-up hospitality terms into sections for the shared legal text component, with
 * the line about the last update placed inside it in bold. The terms are constants, so there are
 * no inputs and the conversion runs once for each instance.
 */
import { Component } from '@angular/core';
import { LegalTextComponent } from '../../legal-text-component';
import { runsOf } from './agreement-rules';
import { HOSPITALITY_UPDATED, hospitalityTerms } from './hospitality-terms-texts';

/**
 * The terms exist in English only, whatever language the app is in. The lang attribute on the host
 * says so to browsers and screen readers, which would otherwise take the language of the
 * surrounding page.
 */
@Component({
  selector: 'app-hospitality-terms',
  imports: [LegalTextComponent],
  template: `
    <app-legal-text [sections]="sections">
      <b>{{ updated }}</b>
    </app-legal-text>
  `,
  host: { lang: 'en' },
})
export class HospitalityTermsComponent {
  protected readonly updated = HOSPITALITY_UPDATED;
  /**
   * Headings are shown as plain strings, so their asterisks are removed: 'Disputes (**“Arbitration
   * Provision”**)' becomes 'Disputes (“Arbitration Provision”)'. The empty heading of the
   * introduction stays empty. Paragraphs keep their marks until runsOf, which is handed to map
   * directly and so also receives the index and the array as further arguments; a second parameter
   * added to it would be filled with the index.
   */
  protected readonly sections = hospitalityTerms.map(({ heading, paragraphs }) => ({
    heading: heading.replaceAll('**', ''),
    paragraphs: paragraphs.map(runsOf),
  }));
}
