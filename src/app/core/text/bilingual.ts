import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** A long text that loads with its page, not with the language files. */
export type Bilingual = readonly [english: string, french: string];

/** Picks the app's language from such texts. It reads a signal, so templates follow a switch. */
export function inAppLanguage(): (text: Bilingual) => string {
  const language = inject(TranslateService).currentLang;
  return ([english, french]) => (language() === 'fr' ? french : english);
}
