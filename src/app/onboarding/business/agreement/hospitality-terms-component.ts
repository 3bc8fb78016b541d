import { Component } from '@angular/core';
import { runsOf } from './agreement-rules';
import { HOSPITALITY_UPDATED, hospitalityTerms } from './hospitality-terms-texts';

@Component({
  selector: 'app-hospitality-terms',
  template: `
    <b>{{ updated }}</b>
    @for (section of sections; track $index) {
      @if (section.heading) {
        <h2>{{ section.heading }}</h2>
      }
      @for (runs of section.paragraphs; track $index) {
        <p>
          @for (run of runs; track $index) {
            @if (run.isBold) {
              <b [textContent]="run.text"></b>
            } @else {
              <span [textContent]="run.text"></span>
            }
          }
        </p>
      }
    }
  `,
  styleUrl: './agreement-body.scss',
  host: { lang: 'en' },
})
export class HospitalityTermsComponent {
  protected readonly updated = HOSPITALITY_UPDATED;
  protected readonly sections = hospitalityTerms.map(({ heading, paragraphs }) => ({
    heading: heading.replaceAll('**', ''),
    paragraphs: paragraphs.map(runsOf),
  }));
}
