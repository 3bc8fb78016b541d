import type { OwnMarketplace } from '../own-marketplace.ts';

export const WORKER = 'worker@rostly.example';
export const BUSINESS = 'business@rostly.example';
export const PASSWORD = 'Rostly-2027';
export const AVAILABLE_SHIFTS = '/api/v2/jobs/available-shifts?showMyApplications=false&skills=Hospitality';

export type Read = <T>(path: string) => Promise<T>;

/** The marketplace as a subject sees it: where its records come from. */
export class BenchMarketplace {
  readonly dev: OwnMarketplace['dev'];
  readonly origin: string;

  constructor(marketplace: OwnMarketplace) {
    this.dev = (call, body) => marketplace.dev(call, body);
    this.origin = marketplace.origin;
  }

  async readAs(email: string): Promise<Read> {
    const body = JSON.stringify({ email, password: PASSWORD });
    const { token } = await this.call<{ token: string }>('/auth/local', { method: 'POST', body });
    return (path) => this.call(path, { headers: { Authorization: `Bearer ${token}` } });
  }

  private async call<T>(path: string, request: RequestInit): Promise<T> {
    const reply = await fetch(`${this.origin}/main${path}`, request);
    if (!reply.ok) throw new Error(`${path} was refused with ${reply.status}: ${await reply.text()}`);
    return (await reply.json()) as T;
  }
}

/** Exactly so many records: the given ones over and over, each with an id of its own. */
export function repeated(records: object[], count: number): object[] {
  return Array.from({ length: count }, (_, index) => ({
    ...records[index % records.length],
    _id: index.toString(16).padStart(24, '0'),
  }));
}
