import { DOCUMENT, SecurityContext, Service, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { parseUrl } from './parse-url';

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
      this.keepApart(element);
    }
    return template.innerHTML;
  }

  /** A link must not take the app's place, nor sign its reader in as somebody else. */
  private keepApart(element: Element): void {
    const [app] = this.document.baseURI.split('#');
    const address = element.getAttribute('href');
    const url = address && parseUrl(address, app);
    if (!url || !/^https?:$/u.test(url.protocol)) return;
    // The router reads encoded letters as well.
    const page = url.hash.replace(/%[2-7][\da-f]/giu, decodeURIComponent);
    if (/\bauth\/|\btoken=/u.test(page)) {
      element.removeAttribute('href');
    } else if (!url.href.startsWith(`${app}#`)) {
      element.setAttribute('target', '_blank');
      element.setAttribute('rel', 'noopener');
    }
  }
}
