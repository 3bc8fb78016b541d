/*
 * Runs failed replies through both tests of a failure. A row marked "neither" is one where nobody
 * has judged the deed, so that it may be sent once more.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { expect, it } from 'vitest';
import { isRefusal, isUnanswered } from './unanswered';

it.each<[string, number, unknown, 'refused' | 'unanswered' | 'neither']>([
  ['a sentence', 409, 'These hours are already settled', 'refused'],
  ['a code in a record', 422, { message: 'VACANCIES_FULL' }, 'refused'],
  ["a gateway's page", 404, '<html><h1>404 Not Found</h1></html>', 'neither'],
  ["a gateway's line", 404, '404 page not found', 'neither'],
  ["a gateway's record", 403, { status: 403, error: 'Forbidden' }, 'neither'],
  ['an ended session', 401, 'Please log in', 'neither'],
  ['a busy server', 429, 'Too many requests', 'neither'],
  ['a fault that it explains', 500, 'The bank is closed', 'neither'],
  ['a fault that it does not', 500, 'Internal Server Error', 'unanswered'],
  ['a gateway that gave up', 504, 'Please wait', 'unanswered'],
  ['a dead line', 0, null, 'unanswered'],
])('%s (%i) is taken for what it is', (_case, status, error, verdict) => {
  const failure = new HttpErrorResponse({ status, error });
  // Both are asked of the same failure, so a row also fails where the two claim it together. For
  // the 504 the status decides before its text is read.
  expect([isRefusal(failure), isUnanswered(failure)]).toEqual([verdict === 'refused', verdict === 'unanswered']);
});
