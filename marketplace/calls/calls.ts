import type { Market } from '../store/market.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';
import type { Query, Sent } from '../basics/wire.ts';

export type Base = 'main' | 'business';

export interface VisitorCall {
  market: Market;
  /** Values of the placeholders; "undefined" arrives as "". */
  path: Record<string, string>;
  query: Query;
  sent: Sent;
}

export interface UserCall extends VisitorCall {
  me: StoredUser;
}

export interface BusinessCall extends UserCall {
  entity: StoredEntity;
}

/** What is returned goes out as JSON; nothing gives `{}`; a `Response` goes as it is. */
type Answer = unknown;

export interface DeclaredCall {
  base: Base;
  method: string;
  pattern: string;
  who: 'visitor' | 'worker' | 'business' | 'user';
  answer: (call: BusinessCall) => Answer;
}

/**
 * Where the families of calls declare theirs: `calls.worker('main', 'GET /api/placesWorked', …)`. The placeholders
 * `:me` and `:myEntity` take no other id than the caller's and its company's.
 */
export class Calls {
  readonly declared: DeclaredCall[] = [];

  visitor(base: Base, call: string, answer: (call: VisitorCall) => Answer): void {
    this.#declare('visitor', base, call, answer);
  }

  worker(base: Base, call: string, answer: (call: UserCall) => Answer): void {
    this.#declare('worker', base, call, answer);
  }

  business(base: Base, call: string, answer: (call: BusinessCall) => Answer): void {
    this.#declare('business', base, call, answer);
  }

  user(base: Base, call: string, answer: (call: UserCall) => Answer): void {
    this.#declare('user', base, call, answer);
  }

  /** Fixed words before placeholders, so that `/users/me` wins over `/users/:userId`. */
  inOrder(): DeclaredCall[] {
    const rank = ({ pattern }: DeclaredCall) => pattern.replace(/[^/]+/g, (word) => (word.startsWith(':') ? '1' : '0'));
    return this.declared.toSorted((a, b) => (rank(a) < rank(b) ? -1 : 1));
  }

  #declare(who: DeclaredCall['who'], base: Base, call: string, answer: DeclaredCall['answer']): void {
    const [method, pattern] = call.split(' ');
    this.declared.push({ who, base, method, pattern, answer });
  }
}
