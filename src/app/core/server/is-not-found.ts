import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';

/** The server doesn't know the record, or no longer. */
export const isNotFound = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && error.status === Number(HttpStatusCode.NotFound);
