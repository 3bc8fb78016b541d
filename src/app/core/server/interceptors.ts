import {
  HttpContextToken,
  type HttpErrorResponse,
  type HttpEvent,
  type HttpInterceptorFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, tap, throwError } from 'rxjs';
import { logOutAction } from '../store/auth-actions';
import { selectToken, selectUser } from '../store/auth-selectors';
import { ConfigService } from '../config-service';
import { environment } from '../environment';
import { noteServerTime } from '../time/present';

/** Puts the main server's address before paths such as "/api/users/me". */
export const baseUrlInterceptor: HttpInterceptorFn = (request, next) =>
  next(request.url.startsWith('/') ? request.clone({ url: environment.API_BASE_URL + request.url }) : request);

/** Charging a card, or holding money on it, takes its time. Given up too early, people would pay once more. */
export const MOVES_MONEY = new HttpContextToken(() => false);

const LIMIT_MS = 30_000;
const LONG_LIMIT_MS = 180_000;
/** Characters: documents also travel as text within a record. */
const UPLOAD_SIZE = 50_000;

/** On a line that has gone quiet a request ends as unanswered, and with it the overlay and the lock of whoever waits. */
export const timeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const body = request.serializeBody();
  const isUpload = typeof body === 'string' ? body.length > UPLOAD_SIZE : body !== null;
  const isLong = isUpload || request.context.get(MOVES_MONEY);
  return next(request.clone({ timeout: isLong ? LONG_LIMIT_MS : LIMIT_MS }));
};

/**
 * Gives requests to our two servers the session's token and signs out when one of them no longer takes it.
 * No other host ever sees the token or can end the session.
 */
export const authInterceptor: HttpInterceptorFn = (request, next) => {
  if (!goesToOurServers(request)) return next(request);
  const store = inject(Store);
  const config = inject(ConfigService);
  const token = store.selectSignal(selectToken);
  const sent = isWithoutToken(request) ? null : token();
  const authorised = request.clone({
    // Whoever uses the browser next could read a stored answer: a record with its wages and papers. It would also show
    // an old record, and its date would put the clock of worked time back.
    cache: 'no-store',
    ...(sent && { setHeaders: { Authorization: request.headers.get('Authorization') ?? `Bearer ${sent}` } }),
  });
  return next(authorised).pipe(
    tap(noteTimeOf),
    catchError((error: HttpErrorResponse) => {
      // A late 401 of an older session must not end the one that has begun since.
      const carried = authorised.headers.get('Authorization');
      const concernsSession = isWithoutToken(request) || (carried !== null && carried === `Bearer ${token()}`);
      if (error.status === 401 && concernsSession) {
        config.revertToDefault();
        const isSignedIn = Boolean(store.selectSignal(selectUser)());
        // A wrong password ends no session, and the codes of the link by which somebody came are still needed.
        if (isSignedIn || carried) store.dispatch(logOutAction({ keepsPage: !isSignedIn, hasExpired: isSignedIn }));
      }
      return throwError(() => error);
    }),
  );
};

/** A server that doesn't expose its `Date` header to other origins leaves the device's clock as it is. */
function noteTimeOf(answer: HttpEvent<unknown>): void {
  const time = answer instanceof HttpResponse ? Date.parse(answer.headers.get('Date') ?? '') : NaN;
  if (!Number.isNaN(time)) noteServerTime(time);
}

function goesToOurServers({ url }: HttpRequest<unknown>): boolean {
  // A path alone is given the main server's address, whichever interceptor runs first.
  if (url.startsWith('/')) return true;
  return [environment.API_BASE_URL, environment.API_BASE_URL_COMPANIES].some(
    (base) => url === base || url.startsWith(`${base}/`),
  );
}

function isWithoutToken({ urlWithParams }: HttpRequest<unknown>): boolean {
  return urlWithParams.includes('auth/local') || urlWithParams.includes('api/users/createUser');
}
