import type { DeclaredCall } from '../calls/calls.ts';
import type { Market } from '../store/market.ts';
import { Refusal, type RefusalStatus } from '../basics/refusal.ts';

const lose = (): never => {
  throw new TypeError('Failed to fetch');
};

/** Whatever the placeholders are called. */
const plain = (call: string): string => call.replace(/:\w+/g, ':');

/** Lets a prepared fault happen; what it returns lets the answer out. */
export async function meetFault(
  market: Market,
  { method, pattern }: DeclaredCall,
): Promise<(answer: Response) => Response> {
  const call = plain(`${method} ${pattern}`);
  const fault = market.faults.find((prepared) => call.startsWith(plain(prepared.call)));
  if (!fault) return (answer) => answer;
  if (!fault.isLasting) market.faults = market.faults.filter((prepared) => prepared !== fault);
  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault.lost === 'request') lose();
  // As a gateway answers that gave up on a server which went on working.
  if (fault.lost === 'answer' && fault.status) return () => new Response(null, { status: fault.status });
  if (fault.status) throw new Refusal(fault.status as RefusalStatus, fault.text ?? 'Something went wrong');
  return (answer) => (fault.lost === 'answer' ? lose() : answer);
}
