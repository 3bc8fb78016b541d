import { computed, type Signal } from '@angular/core';
import { translate } from '@ngx-translate/core';

/** The skill in the app's language; skills that the texts don't know yet show by their name. */
export function skillName(skill: () => string): Signal<string> {
  const text = translate(() => `SKILLS.${skill()}`);
  return computed(() => {
    const known = text() as string;
    return known === `SKILLS.${skill()}` ? skill() : known;
  });
}
