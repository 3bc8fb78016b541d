import { Pipe, type PipeTransform } from '@angular/core';

/** Each line feed becomes an empty line between two paragraphs. */
@Pipe({ name: 'replaceLineBreaks' })
export class ReplaceLineBreaksPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '').replaceAll('\n', '<br/><br/>');
  }
}
