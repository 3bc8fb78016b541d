import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type TranslateLoader } from '@ngx-translate/core';
import type { Observable } from 'rxjs';

/** Texts by section and key; a few sections nest one level more. */
export type TranslationFile = Record<string, Record<string, string | Record<string, string>>>;

@Service()
export class TranslationFileLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  getTranslation(language: string): Observable<TranslationFile> {
    return this.http.get<TranslationFile>(`assets/i18n/${language}.json`);
  }
}
