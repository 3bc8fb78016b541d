import type { Signal } from '@angular/core';
import { MissingTranslationHandler, type MissingTranslationHandlerParams, translate } from '@ngx-translate/core';

const SKILLS = 'SKILLS.';

/** The skill in the app's language. */
export function skillName(skill: () => string): Signal<string> {
  return translate(() => SKILLS + skill()) as Signal<string>;
}

/** The server may offer skills that the texts don't know yet: they show by their name. */
export class UnknownSkills extends MissingTranslationHandler {
  handle({ key }: MissingTranslationHandlerParams): string {
    return key.startsWith(SKILLS) ? key.slice(SKILLS.length) : key;
  }
}
