import { HttpErrorResponse } from '@angular/common/http';
import { describe, expect, it } from 'vitest';
import { serverErrorText } from './error-text';

const reply = (error: unknown): HttpErrorResponse => new HttpErrorResponse({ status: 400, error, url: '/api/users' });
const circle: Record<string, unknown> = {};
circle['error'] = circle;

describe('serverErrorText', () => {
  it.each([
    ['a text body', reply('Job Deleted'), 'Job Deleted'],
    ['a record with a message', reply({ message: 'Card declined', knownError: true }), 'Card declined'],
    ['a record in a record', reply({ error: { message: 'E-mail taken' } }), 'E-mail taken'],
    ['a record with data', reply({ data: { errMsg: 'Too late' } }), 'Too late'],
    ['an error of our own', new Error('Choose a date first'), 'Choose a date first'],
    ['no network', reply(new ProgressEvent('error')), 'Try later'],
    ['a read that gave up', reply(new DOMException('signal timed out', 'TimeoutError')), 'Try later'],
    ['an empty body', reply(''), 'Try later'],
    ['a web page in place of a reply', reply('<html><body>502 Bad Gateway</body></html>'), 'Try later'],
    ['a reply that could not be read', reply({ error: new SyntaxError('Unexpected token'), text: 'x' }), 'Try later'],
    ['an endless record', circle, 'Try later'],
    ['nothing', undefined, 'Try later'],
  ])('finds the sentence in %s', (_, error, text) => {
    expect(serverErrorText(error, 'Try later')).toBe(text);
  });

  it('is never empty', () => {
    expect(serverErrorText({}, ' ')).toBe('Something went wrong, please try again');
  });
});
