import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type TranslateLoader } from '@ngx-translate/core';
import { type Observable, retry, tap, timer } from 'rxjs';

/** Texts by section and key; a few sections nest one level more. */
export type TranslationFile = Record<string, Record<string, string | Record<string, string>>>;

@Service()
export class TranslationFileLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  /** Asked for until it is there: the translator would show the keys for good. */
  getTranslation(language: string): Observable<TranslationFile> {
    const delay = (_: unknown, attempt: number) => timer(Math.min(attempt * 1000, 30_000));
    return this.http.get<TranslationFile>(`assets/i18n/${language}.json`).pipe(
      retry({ delay }),
      // The server names the skills: one called "constructor" must not find what every object has.
      tap((texts) => void Object.setPrototypeOf(texts['SKILLS'], null)),
    );
  }
}
