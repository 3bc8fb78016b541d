/*
 * Tells whether a text holds markup, as a plain function and as a pipe.
 */
import { Pipe, type PipeTransform } from '@angular/core';

export function isHtml(text: string | null | undefined): boolean {
  // A letter must directly follow the opening bracket, and [^] lets the match run across line
  // breaks.
  return /<[a-z][^]*>/i.test(text ?? '');
}

@Pipe({ name: 'isHtml' })
export class IsHtmlPipe implements PipeTransform {
  transform(text: string | null | undefined): boolean {
    return isHtml(text);
  }
}
