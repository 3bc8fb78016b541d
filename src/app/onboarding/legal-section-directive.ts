import { Directive, ElementRef, effect, inject, input } from '@angular/core';
import { HelpService } from '@app/ui/documents/help-service';

export interface LegalSection {
  /** Empty for an introduction. */
  heading: string;
  paragraphs: readonly (readonly { text: string; bold?: boolean | string; link?: string }[])[];
}

/**
 * Writes a section into its element by itself. An agreement has a thousand runs of text: a view for each would take
 * longer than all else on its page.
 */
@Directive({
  selector: 'section[appLegalSection]',
  host: { '(click)': 'openLink($event)' },
})
export class LegalSectionDirective {
  readonly appLegalSection = input.required<LegalSection>();

  private readonly help = inject(HelpService);

  constructor() {
    const { nativeElement: place } = inject<ElementRef<HTMLElement>>(ElementRef);
    effect(() => {
      const { heading, paragraphs } = this.appLegalSection();
      const lines = paragraphs.map((runs) =>
        element(
          'p',
          runs.map(({ text, bold, link }) => {
            if (link) return Object.assign(element('a', [text]), { href: link });
            return bold ? element('b', [text]) : text;
          }),
        ),
      );
      place.replaceChildren(...(heading ? [element('h2', [heading])] : []), ...lines);
    });
  }

  protected openLink(press: Event): void {
    const link = press.target instanceof HTMLAnchorElement && press.target.getAttribute('href');
    if (!link) return;
    press.preventDefault();
    void this.help.openAppBrowserLink(link);
  }
}

function element<Name extends 'a' | 'b' | 'h2' | 'p'>(name: Name, content: (Node | string)[]) {
  const made = document.createElement(name);
  made.append(...content);
  return made;
}
