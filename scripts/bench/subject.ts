import type { BenchMarketplace } from './marketplace.ts';
import type { Phone } from './phone.ts';

export interface Figure {
  what: string;
  value: number;
  unit: 'ms' | 'kB' | 'pages';
  /** Left out: a figure to watch, without a limit. */
  most?: number;
}

/** What a file in `subjects/` exports as `measure`. Phone and marketplace (20,000 shifts) are new, and its alone. */
export type Subject = (bench: {
  phone: Phone;
  marketplace: BenchMarketplace;
  /** One more, on the same marketplace. */
  newPhone: (serviceWorkers?: 'allow') => Promise<Phone>;
}) => Promise<Figure[]>;

/** The middle one of five tries: a busy machine spoils single ones. */
export async function middleOf(measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  while (values.length < 5) values.push(await measure());
  return values.sort((one, other) => one - other)[2];
}
