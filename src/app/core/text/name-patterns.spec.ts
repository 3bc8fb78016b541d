/*
 * Tries the name, e-mail and password patterns on texts they must accept and refuse, then times
 * the person pattern on long input.
 */
import { expect, it } from 'vitest';
import { COMPANY_NAME, EMAIL, PASSWORD, PERSON_NAME } from './name-patterns';

/**
 * Splits the texts by the pattern and keeps their order, so a failure shows which text landed on
 * the wrong side.
 */
const sorted = (pattern: RegExp, texts: string[]): [string[], string[]] => [
  texts.filter((text) => pattern.test(text)),
  texts.filter((text) => !pattern.test(text)),
];

// `EMAIL` is a bare string without anchors, so it is wrapped in `^` and `$` here. Among the
// passwords, `abcde1!` fails by length alone: it has seven characters.
it.each<[string, RegExp, string[], string[]]>([
  [
    'person names',
    PERSON_NAME,
    [
      'Jean-Luc',
      "O'Brien",
      'St. John',
      'Zoë',
      ' Ann ',
      'Mary Ann Lee',
      'Dvořák',
      'Łukasz',
      'Nguyễn',
      'Nguyễn'.normalize('NFD'),
      '王小明',
    ],
    ['', ' -Ann', 'Ann2', 'Ann--Lee', 'Ann_Lee'],
  ],
  ['company names', COMPANY_NAME, ['Pier 21', 'Bistro Inc.', '7'], ['', '  ']],
  ['e-mail addresses', new RegExp(`^${EMAIL}$`, 'u'), ['a.b+c@mail.example.com'], ['a@b', 'a b@c.de', 'a@b.c1']],
  [
    'passwords',
    PASSWORD,
    ['abcdef1!', 'ABCDEF1-', '1234567a^', 'a1|~{}_@='],
    ['abcdefg1', 'abcdef!!', '1234567!', 'abcde1!', 'abcdef1!,', 'abcdef1!.', 'abcdef1! '],
  ],
])('tells %s from other texts', (_, pattern, accepted, refused) => {
  expect(sorted(pattern, [...accepted, ...refused])).toEqual([accepted, refused]);
});

it('refuses long wrong names at once', () => {
  const start = performance.now();
  // The final "!" makes each match fail only at the end, when a pattern with ambiguous repeats
  // would retry countless splits.
  for (const name of ['a'.repeat(5000), "a'".repeat(5000), `a${' '.repeat(5000)}`]) {
    expect(PERSON_NAME.test(`${name}!`)).toBe(false);
  }
  expect(performance.now() - start).toBeLessThan(2000);
});
