import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { serverSentence } from '../errors/error-text';

/** A gateway's word: it doesn't know what the server behind it did. */
const GATEWAY = [502, 504];
/** Signed out, too slow, too busy: none of them is a word on the deed itself. */
const NOT_NOW = [401, 408, 429];
/** What a gateway or a web server says by itself, besides a page of its own. */
const STOCK_PHRASES = ['Bad Request', 'Forbidden', 'Not Found', 'Internal Server Error', 'Service Unavailable'];

/**
 * What a failed request tells of its deed. "refused": the server itself has said no, and would again. "not done": nobody
 * has judged it, so it may be sent once more. "unknown": the server may have done it.
 */
function verdictOf(error: unknown): 'refused' | 'not done' | 'unknown' {
  if (!(error instanceof HttpErrorResponse)) return 'not done';
  const { status } = error;
  // 0 for no reply at all, 2xx for one that was cut short.
  if (status < 300 || GATEWAY.includes(status)) return 'unknown';
  const sentence = serverSentence(error);
  const isOwnWord = sentence !== null && !STOCK_PHRASES.includes(sentence) && !sentence.includes(String(status));
  if (status >= 500) return isOwnWord ? 'not done' : 'unknown';
  return isOwnWord && !NOT_NOW.includes(status) ? 'refused' : 'not done';
}

/** The server may have done what it was asked to: the line broke or fell silent, or it failed without saying why. */
export function isUnanswered(error: unknown): boolean {
  return verdictOf(error) === 'unknown';
}

/** No server has seen it: a gateway takes nothing of that size. */
export function isTooLarge(error: unknown): boolean {
  return error instanceof HttpErrorResponse && error.status === Number(HttpStatusCode.PayloadTooLarge);
}

/** The server's own no, in a sentence or a code. A page that a gateway puts in its place is none. */
export function isRefusal(error: unknown): boolean {
  return verdictOf(error) === 'refused';
}
