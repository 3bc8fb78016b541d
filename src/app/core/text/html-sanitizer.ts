import { DOCUMENT, SecurityContext, Service, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** Of what the framework lets through, these fetch something as soon as they are shown. */
const MEDIA = 'img, picture, video, audio, source, track';
const FETCHING_ATTRIBUTES = ['background', 'src', 'srcset', 'poster'];
/** The app's own styles and scripts go by these: a note could lay itself over the screen. */
const HANDLES = ['class', 'id', 'name'];

@Service()
export class HtmlSanitizer {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly document = inject(DOCUMENT);

  /** Markup that others wrote, without anything that could run, tell a foreign host who is reading, or pass for a
   * part of the app. */
  clean(html: string): string {
    // A template's content loads nothing.
    const template = this.document.createElement('template');
    template.innerHTML = this.sanitizer.sanitize(SecurityContext.HTML, html) ?? '';
    for (const element of template.content.querySelectorAll('*')) {
      if (element.matches(MEDIA)) element.remove();
      for (const name of [...FETCHING_ATTRIBUTES, ...HANDLES]) element.removeAttribute(name);
    }
    return template.innerHTML;
  }
}
