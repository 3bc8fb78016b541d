/** What a form field needs of a pattern. */
export type TextPattern = Pick<RegExp, 'test'>;

const LETTER = 'A-Za-z\u00C0-\u00FF';

/** Letters in parts; the parts are set off by one blank, hyphen, full stop or apostrophe. */
export const PERSON_NAME: RegExp = new RegExp(`^\\s*[${LETTER}]+(?:[\u2019'. -][${LETTER} ][${LETTER}]*)*\\s*$`, 'u');

/** Without slashes, for pattern attributes and string patterns. */
export const EMAIL = '[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\\.[a-zA-Z]{2,63}';

const SPECIALS = '!#$%&()*+\\-=?@\\^_{}\\|~';

/** At least 8 letters, digits and special characters, one of each among them. */
export const PASSWORD: RegExp = new RegExp(
  `^(?=.*[A-Za-z])(?=.*\\d)(?=.*[${SPECIALS}])[A-Za-z\\d${SPECIALS}]{8,}$`,
  'u',
);

type CharacterClass = 'letter' | 'capital' | 'blank' | 'space' | 'separator';

/**
 * Company names as a table of states, for every pattern that accepts the same names takes exponential time. Row:
 * state; column: next character; a missing entry refuses.
 */
const COMPANY_STATES: readonly Partial<Record<CharacterClass, number>>[] = [
  { letter: 1, capital: 1, blank: 0, space: 0 },
  { letter: 1, capital: 2, blank: 3, space: 3, separator: 4 },
  { letter: 1, capital: 2, blank: 2, space: 3, separator: 4 },
  { letter: 1, capital: 2, blank: 2, space: 5, separator: 4 },
  { letter: 1, capital: 1, blank: 1 },
  { letter: 1, capital: 1, blank: 1, space: 6 },
  { blank: 6, space: 6 },
];
const ACCEPTING: readonly number[] = [1, 2, 3, 5, 6];

function classOf(character: string): CharacterClass | undefined {
  if (/[A-Z]/u.test(character)) return 'capital';
  if (/[a-z\u00C0-\u00FF]/u.test(character)) return 'letter';
  if (character === ' ') return 'blank';
  if (/\s/u.test(character)) return 'space';
  return /[\u2019&'-`]/u.test(character) ? 'separator' : undefined;
}

export const COMPANY_NAME: TextPattern = {
  test(text) {
    let state: number | undefined = 0;
    for (const character of text) {
      const kind = classOf(character);
      state = kind && COMPANY_STATES[state][kind];
      if (state === undefined) {
        return false;
      }
    }
    return ACCEPTING.includes(state);
  },
};
