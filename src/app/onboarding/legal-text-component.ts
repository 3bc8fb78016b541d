import { Component, inject, input } from '@angular/core';
import { HelpService } from '@app/ui/documents/help-service';

export interface LegalSection {
  /** Empty for an introduction. */
  heading: string;
  paragraphs: readonly (readonly { text: string; bold?: boolean | string; link?: string }[])[];
}

/** The sections of an agreement, with a line between them. */
@Component({
  selector: 'app-legal-text',
  template: `
    <ng-content />
    @for (section of sections(); track $index) {
      @if (!$first) {
        <hr />
      }
      <section class="prose out-of-sight">
        @if (section.heading) {
          <h2>{{ section.heading }}</h2>
        }
        @for (runs of section.paragraphs; track $index) {
          <p>
            @for (run of runs; track $index) {
              @if (run.link) {
                <a
                  [href]="run.link"
                  [textContent]="run.text"
                  (click)="$event.preventDefault(); help.openAppBrowserLink(run.link)"
                ></a>
              } @else if (run.bold) {
                <b [textContent]="run.text"></b>
              } @else {
                <span [textContent]="run.text"></span>
              }
            }
          </p>
        }
      </section>
    }
  `,
  host: { class: 'prose' },
})
export class LegalTextComponent {
  readonly sections = input.required<readonly LegalSection[]>();

  protected readonly help = inject(HelpService);
}
