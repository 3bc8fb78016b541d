import { HttpErrorResponse } from '@angular/common/http';
import { serverErrorText } from '../errors/error-text';

/** A gateway's word: it doesn't know what the server behind it did. */
const GATEWAY = [502, 504];
const STOCK_PHRASES = ['Internal Server Error', 'Service Unavailable'];

/** The server may have done what it was asked to: the line broke or fell silent, or it failed without saying why. */
export function isUnanswered(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse)) return false;
  // 0 for no reply at all, 2xx for one that was cut short.
  if (error.status < 300 || GATEWAY.includes(error.status)) return true;
  return error.status >= 500 && STOCK_PHRASES.includes(serverErrorText(error, STOCK_PHRASES[0]));
}
