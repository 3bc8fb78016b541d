export type RefusalStatus = 401 | 403 | 404 | 409 | 422 | 500;

/** A "no" of the marketplace: a text goes out as plain text, a record as JSON. */
export class Refusal extends Error {
  readonly status: RefusalStatus;
  readonly body: string | object;

  constructor(status: RefusalStatus, body: string | object) {
    super(typeof body === 'string' ? body : JSON.stringify(body));
    this.status = status;
    this.body = body;
  }
}

export function refuse(status: RefusalStatus, body: string | object): never {
  throw new Refusal(status, body);
}

export const notYours = (): never => refuse(403, 'You are not allowed to do this');
export const notFound = (): never => refuse(404, 'Not found');

/** For callers that read a refusal only as `{message}`. */
export function refusingWithMessage(act: () => void): void {
  try {
    act();
  } catch (error) {
    if (error instanceof Refusal && typeof error.body === 'string') refuse(error.status, { message: error.body });
    throw error;
  }
}

/** Whoever a path, a query or a body names as acting must be the caller; nobody named is fine. */
export function checkIsMe({ _id }: { _id: string }, named: unknown): void {
  if (named !== undefined && named !== null && named !== '' && named !== _id) notYours();
}

/** The value, or a refusal that names the field. */
export function need<T>(value: T, field: string): NonNullable<T> {
  if (value === undefined || value === null || value === '') refuse(422, `${field} is missing or not valid`);
  return value;
}

export function needNumber(value: unknown, field: string): number {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof number !== 'number' || !Number.isFinite(number)) refuse(422, `${field} is missing or not valid`);
  return number;
}
