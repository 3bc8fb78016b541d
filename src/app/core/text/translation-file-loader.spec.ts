/*
 * Runs the real translation files through the loader and the translator, with the requests
 * answered by hand, to see what is shown for skills that have no text. French is shown and English
 * is the fallback, so both files are asked for and both are answered before a text is looked up.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import {
  TranslateService,
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { expect, it } from 'vitest';
import english from '../../../assets/i18n/en.json';
import french from '../../../assets/i18n/fr.json';
import { UnknownSkills } from '../skills/skill-name';
import { TranslationFileLoader } from './translation-file-loader';

it('shows a skill without a text by its name, also where every object has something of that name', () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService({
        loader: provideTranslateLoader(TranslationFileLoader),
        missingTranslationHandler: provideMissingTranslationHandler(UnknownSkills),
        fallbackLang: 'en',
        lang: 'fr',
      }),
    ],
  });
  const texts = TestBed.inject(TranslateService);
  const files = TestBed.inject(HttpTestingController);
  // The loader takes the prototype off `SKILLS` in the very object it receives; a copy keeps the
  // imported JSON as it was.
  files.expectOne('assets/i18n/en.json').flush(structuredClone(english));
  files.expectOne('assets/i18n/fr.json').flush(structuredClone(french));

  const named = (skill: string) => texts.instant(`SKILLS.${skill}`) as unknown;
  // With an ordinary prototype the last two names would find something inherited and not count as
  // missing.
  expect(['cheesemonger', 'constructor', '__proto__'].map(named)).toEqual(['cheesemonger', 'constructor', '__proto__']);
  expect(named('bartender')).toBe(french.SKILLS.bartender);
});
