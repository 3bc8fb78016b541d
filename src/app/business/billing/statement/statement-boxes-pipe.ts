import { Pipe, type PipeTransform } from '@angular/core';
import { boxesOf } from './statement-rules';

/** Of thousands of items, only those that are drawn are put into words, and each once. */
@Pipe({ name: 'statementBoxes' })
export class StatementBoxesPipe implements PipeTransform {
  readonly transform = boxesOf;
}
