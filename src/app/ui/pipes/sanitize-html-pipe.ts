import { Pipe, type PipeTransform, inject } from '@angular/core';
import { HtmlSanitizer } from '@app/core/text/html-sanitizer';

/** Markup that others wrote, without anything that could run or call a host: for `[innerHTML]`. */
@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(HtmlSanitizer);

  transform(html: string | null | undefined): string {
    return this.sanitizer.clean(html ?? '');
  }
}
