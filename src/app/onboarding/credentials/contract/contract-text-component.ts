/*
 * Shows the contract on the page from the same texts as the PDF, marked as English whatever
 * language the app uses.
 */
import { Component } from '@angular/core';
import { LegalTextComponent } from '../../legal-text-component';
import { contractSections, preamble } from './contract-texts';

@Component({
  selector: 'app-contract-text',
  imports: [LegalTextComponent],
  template: `<app-legal-text class="bars" [sections]="sections" />`,
  host: { lang: 'en' },
})
export class ContractTextComponent {
  /**
   * The preamble is wrapped as a section with an empty heading, so one list holds the whole text
   * in reading order.
   */
  protected readonly sections = [{ heading: '', paragraphs: preamble }, ...contractSections];
}
