/*
 * Fetches a language's texts as JSON when the result is subscribed to: 'en' asks for
 * assets/i18n/en.json, and a failure goes to the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import type { Observable } from 'rxjs';

@Service()
export class TranslationFileLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  getTranslation(language: string): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(`assets/i18n/${language}.json`);
  }
}
