/*
 * Pins how values are encoded into paths and queries, and how replies that arrive as an empty list
 * are read.
 */
import { expect, it } from 'vitest';
import { countOf, isYes, path, queryOf } from './server-call';

it('lets no value turn a call into another one', () => {
  const name = 'a/b?c=1&d#é +';
  expect(path`/api/users/username/${name}/${'u1'}`).toBe('/api/users/username/a%2Fb%3Fc%3D1%26d%23%C3%A9%20%2B/u1');
  expect(queryOf({ type: 'CPI & N95', since: 0, none: undefined })).toBe('type=CPI%20%26%20N95&since=0');
  // Behind the question mark dots are no steps between folders, so only the part before it is
  // tested.
  expect(path`/api/certificates?type=${'..'}`).toBe('/api/certificates?type=..');
  expect(() => path`/api/users/username/${'..'}/${'u1'}`).toThrow();
  expect(() => path`/api/users/${'.'}`).toThrow();
});

it('reads false and 0 back from the empty list that stands for them', () => {
  expect([isYes([]), isYes(true), countOf([]), countOf(3)]).toEqual([false, true, 0, 3]);
});
