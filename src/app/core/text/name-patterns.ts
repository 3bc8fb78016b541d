/** Of any language; an accent may be a character of its own. */
const LETTER = '\\p{L}\\p{M}';

/** Letters in parts; the parts are set off by one blank, hyphen, full stop or apostrophe. */
export const PERSON_NAME: RegExp = new RegExp(`^\\s*[${LETTER}]+(?:[\u2019'. -][${LETTER} ][${LETTER}]*)*\\s*$`, 'u');

/** A company may be called anything. */
export const COMPANY_NAME = /\S/u;

/** Without slashes, for pattern attributes and string patterns. */
export const EMAIL = '[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\\.[a-zA-Z]{2,63}';

const SPECIALS = '!#$%&()*+\\-=?@\\^_{}\\|~';

/** At least 8 letters, digits and special characters, one of each among them. */
export const PASSWORD: RegExp = new RegExp(
  `^(?=.*[A-Za-z])(?=.*\\d)(?=.*[${SPECIALS}])[A-Za-z\\d${SPECIALS}]{8,}$`,
  'u',
);
