import { Pipe, type PipeTransform } from '@angular/core';
import { type Markup, htmlOf } from '@app/core/text/markup';

/** Plain text or markup, for `[innerHTML]="text | asHtml | sanitizeHtml"`. */
@Pipe({ name: 'asHtml' })
export class AsHtmlPipe implements PipeTransform {
  transform(content: string | Markup | null | undefined): string {
    return htmlOf(content ?? '');
  }
}
