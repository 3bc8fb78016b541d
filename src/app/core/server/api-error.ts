import type { HttpErrorResponse } from '@angular/common/http';

/** What both request wrappers hand to their callers when a call fails; the reply body stands in `error`. */
export type ApiErrorReply = HttpErrorResponse;

/** Reply bodies that callers compare, letter for letter. */
export const ServerErrorCode = {
  VACANCIES_FULL: 'VACANCIES_FULL',
  INVOICES_NOT_FOUND: 'INVOICES_NOT_FOUND',
  INVOICES_NOT_FOUND_FOR_YEAR: 'Invoices not found',
  PAYMENT_FAILURE: 'PAYMENT FAILURE',
  USER_NOT_ON_JOB_LOCATION: 'USER_NOT_ON_JOB_LOCATION',
  INVALID_STOP_TIME: 'INVALID_STOP_TIME',
  USER_NOT_FOUND: 'USER_NOT_FOUND',
  JOB_DELETED: 'Job Deleted',
  VACANCIES_ARE_FULL: 'Vacancies are Full',
  ALREADY_BOOKED: 'Already booked in this time frame',
  AVAILABILITY_NOT_SET: 'Availability is not set for job specific days',
} as const;
