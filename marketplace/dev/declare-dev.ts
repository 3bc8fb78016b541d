import type { Query, Sent } from '../basics/wire.ts';
import type { Market } from '../store/market.ts';

export interface DevCall {
  market: Market;
  sent: Sent;
  query: Query;
  path: Record<string, string>;
}

/** Declares a call for developers, with the line that the list of them shows. */
export type DeclareDev = (call: string, about: string, answer: (call: DevCall) => unknown) => void;
