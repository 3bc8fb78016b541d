import { Pipe, type PipeTransform } from '@angular/core';

/** The entries whose field holds the text, whatever its case: `skills | searchFilter: 'name' : typed`. */
@Pipe({ name: 'searchFilter' })
export class SearchFilterPipe implements PipeTransform {
  transform<T extends object>(entries: readonly T[] | null | undefined, field: keyof T, text: string): readonly T[] {
    const wanted = text.trim().toLowerCase();
    return (entries ?? []).filter((entry) =>
      String(entry[field] ?? '')
        .toLowerCase()
        .includes(wanted),
    );
  }
}
