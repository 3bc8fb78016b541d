import { Component, inject } from '@angular/core';
import { HelpService } from '@app/ui/documents/help-service';
import { contractSections, preamble } from './contract-texts';

@Component({
  selector: 'app-contract-text',
  template: `
    @for (section of sections; track $index) {
      <section>
        @if (section.heading) {
          <h2>{{ section.heading }}</h2>
        }
        @for (runs of section.paragraphs; track $index) {
          <p class="para">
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
  styles: `
    :host {
      display: block;
      font-size: 15px;
      line-height: 22px;
      overflow-wrap: anywhere;
    }
    h2 {
      margin-top: 24px;
      font-size: 17px;
      line-height: 22px;
    }
    h2::before {
      content: '';
      display: block;
      width: 28px;
      height: 4px;
      margin-bottom: 12px;
      border-radius: 2px;
      background: var(--r-brand);
    }
    p {
      margin-top: 10px;
    }
  `,
  host: { lang: 'en' },
})
export class ContractTextComponent {
  protected readonly help = inject(HelpService);
  protected readonly sections = [{ heading: '', paragraphs: preamble }, ...contractSections];
}
