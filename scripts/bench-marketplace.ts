const MAIN = 'http://127.0.0.1:4310/main';
export const PASSWORD = 'Rostly-2027';
export const AVAILABLE_SHIFTS = '/api/v2/jobs/available-shifts?showMyApplications=false&skills=Hospitality';

export type Read = <T>(path: string) => Promise<T>;

async function call<T>(path: string, request: RequestInit): Promise<T> {
  const reply = await fetch(`${MAIN}${path}`, request);
  if (!reply.ok) throw new Error(`${path} was refused with ${reply.status}: ${await reply.text()}`);
  return (await reply.json()) as T;
}

/** Reads from the benchmark's marketplace as the given account. */
export async function readAs(email: string): Promise<Read> {
  const body = JSON.stringify({ email, password: PASSWORD });
  const { token } = await call<{ token: string }>('/auth/local', { method: 'POST', body });
  return (path) => call(path, { headers: { Authorization: `Bearer ${token}` } });
}

/** Exactly so many: the worker's own, over and over where the seed has fewer. */
export async function availableShifts(worker: Read, count: number): Promise<object[]> {
  const { results } = await worker<{ results: object[] }>(AVAILABLE_SHIFTS);
  return Array.from({ length: count }, (_, index) => ({
    ...results[index % results.length],
    _id: index.toString(16).padStart(24, '0'),
  }));
}

/** Milliseconds until the whole answer is read; the middle one of five. */
export async function answerTime(read: Read, path: string): Promise<number> {
  const times: number[] = [];
  while (times.length < 5) {
    const start = performance.now();
    await read(path);
    times.push(performance.now() - start);
  }
  return times.sort((one, other) => one - other)[2];
}
