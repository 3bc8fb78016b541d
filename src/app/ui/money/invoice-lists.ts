import { HttpErrorResponse } from '@angular/common/http';
import { ServerErrorCode } from '@app/core/server/api-error';
import type { Part } from '../page/paged-load';

/** The server refuses a list of invoices that would be empty; `none` takes the place of that refusal. */
export async function orNoInvoices<T>(reply: Promise<T>, none: T): Promise<T> {
  try {
    return await reply;
  } catch (error) {
    if (error instanceof HttpErrorResponse && error.error === ServerErrorCode.INVOICES_NOT_FOUND) return none;
    throw error;
  }
}

/** For a `PagedLoad`: the entries that follow the first `skip` of `count`. */
export function countedPart<T>(items: readonly T[], skip: number, count: number): Part<T> {
  return { items, hasMore: items.length > 0 && skip + items.length < count };
}

export async function invoicesPart<T>(
  reply: Promise<{ invoices: T[]; count: number }>,
  skip: number,
): Promise<Part<T>> {
  const { invoices, count } = await orNoInvoices(reply, { invoices: [], count: 0 });
  return countedPart(invoices, skip, count);
}
