import { refuse } from './refusal.ts';

/** The query as the app writes it: empty pairs, repeated names, "undefined" for "not given". */
export class Query {
  readonly #pairs: [string, string][] = [];

  constructor(url: string) {
    const start = url.indexOf('?');
    if (start < 0) return;
    for (const pair of url
      .slice(start + 1)
      .split('#')[0]
      .split('&')) {
      const at = pair.indexOf('=');
      const name = decode(at < 0 ? pair : pair.slice(0, at));
      const value = at < 0 ? '' : decode(pair.slice(at + 1));
      if (name && value !== 'undefined') this.#pairs.push([name, value]);
    }
  }

  text(name: string): string | undefined {
    return this.#pairs.find(([key]) => key === name)?.[1];
  }

  all(name: string): string[] {
    return this.#pairs.filter(([key]) => key === name || key === `${name}[]`).map(([, value]) => value);
  }

  /** true, false, or undefined when not given. */
  flag(name: string): boolean | undefined {
    const value = this.text(name);
    return value === undefined || value === '' ? undefined : value === 'true' || value === '1';
  }

  number(name: string, otherwise: number): number {
    const value = this.text(name);
    const number = value ? Number(value) : NaN;
    return Number.isFinite(number) ? number : otherwise;
  }
}

function decode(text: string): string {
  const plain = text.replaceAll('+', ' ');
  try {
    return decodeURIComponent(plain);
  } catch {
    return plain;
  }
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What came in the body: JSON, or a form with files. */
export class Sent {
  readonly value: unknown;
  readonly files: File[];

  constructor(value: unknown, files: File[] = []) {
    this.value = value;
    this.files = files;
  }

  static async read(request: Request): Promise<Sent> {
    if (request.method === 'GET') return new Sent({});
    if (request.headers.get('Content-Type')?.startsWith('multipart/')) {
      const form = await request.formData();
      const fields: Record<string, string> = {};
      const files: File[] = [];
      for (const [name, value] of form) {
        if (typeof value !== 'string') files.push(value);
        else if (value !== 'undefined') fields[name] = value;
      }
      return new Sent(fields, files);
    }
    const text = await request.text();
    if (!text.trim()) return new Sent({});
    try {
      return new Sent(JSON.parse(text));
    } catch {
      return new Sent(text);
    }
  }

  /** The body as one record; every field may be missing. */
  record<T extends object = Record<string, unknown>>(): Partial<T> {
    return isRecord(this.value) ? this.value : {};
  }

  /** The body as a list of records, or a refusal that calls it `name`. */
  list<T>(name: string): T[] {
    const isList = Array.isArray(this.value) && this.value.every(isRecord);
    return isList ? (this.value as T[]) : refuse(422, `${name} is missing or not valid`);
  }
}
