/*
 * Compares the two language files key by key, so a text that only one of them has makes the test
 * fail.
 */
import { expect, it } from 'vitest';
import english from '../../../assets/i18n/en.json';
import french from '../../../assets/i18n/fr.json';

/**
 * Nested sections become dotted paths, such as `SKILLS.bartender`; an empty section adds nothing.
 */
const keysOf = (texts: object, group = ''): string[] =>
  Object.entries(texts).flatMap(([key, text]: [string, unknown]) =>
    typeof text === 'object' && text ? keysOf(text, `${group}${key}.`) : `${group}${key}`,
  );

it('has every text in both languages', () => {
  expect(keysOf(french).sort()).toEqual(keysOf(english).sort());
});
