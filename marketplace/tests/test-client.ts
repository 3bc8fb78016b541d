import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type { Marketplace } from '../marketplace.ts';

export interface Reply<T = unknown> {
  status: number;
  /** JSON where it came as such, else the plain text. */
  body: T;
}

export type Send = <T = unknown>(call: string, body?: unknown) => Promise<Reply<T>>;

/** Sends "POST /main/auth/local" and the like, as a visitor or with a token. */
export const visitor =
  (marketplace: Marketplace, token?: string): Send =>
  async <T>(call: string, body?: unknown) => {
    const [method, path] = call.split(/ (.*)/);
    const response = await marketplace.fetch(
      new Request(`http://127.0.0.1:4300${path}`, {
        method,
        headers: token ? { Authorization: `Bearer ${token}` } : {},
        body: body === undefined ? undefined : JSON.stringify(body),
      }),
    );
    const text = await response.text();
    const isJson = response.headers.get('Content-Type')?.startsWith('application/json');
    return { status: response.status, body: (isJson ? JSON.parse(text) : text) as T };
  };

/** What a call answered; anything but a success ends the test with the refusal in its message. */
export function ok<T>({ status, body }: Reply<T>): T {
  if (status !== 200) throw new Error(`Refused with ${status}: ${JSON.stringify(body)}`);
  return body;
}

export type Account = Send & { id: string; entity: string };

/** Signs in one of the seeded accounts: `worker`, `business`, … */
export async function signIn(marketplace: Marketplace, name: string): Promise<Account> {
  const credentials = { email: `${name}@rostly.example`, password: 'Rostly-2027' };
  const { token } = ok(await visitor(marketplace)<{ token: string }>('POST /main/auth/local', credentials));
  const send = visitor(marketplace, token);
  const me = ok(await send<UserRecord>('GET /main/api/users/me'));
  return Object.assign(send, { id: me._id, entity: me.entityId?._id ?? '' });
}
