/*
 * Mounts the developer calls on a Hono app under one prefix and lists them as plain text at the
 * prefix itself. Each group of acts receives the same `dev` function, which notes a line for the
 * list and registers a route. The route reads the request, hands it to the act together with the
 * market, and answers with the result as JSON.
 */
import type { Hono } from 'hono';
import { accountActs } from './account-acts.ts';
import type { Market, PreparedFault } from '../store/market.ts';
import type { DeclareDev } from './declare-dev.ts';
import { moneyActs } from './money-acts.ts';
import { needNumber } from '../basics/refusal.ts';
import type { SeedSize } from '../seed/seed.ts';
import { shiftActs } from './shift-acts.ts';
import { Query, Sent } from '../basics/wire.ts';

/** `now`: Unix seconds, 0 for the present. */
type Restart = (size: SeedSize | undefined, now: number) => void;

/** For developers and tests: what no call of the app does. `GET /__dev/` lists them. */
export function devCalls(app: Hono, prefix: string, market: () => Market, restart: Restart): void {
  // Filled by the declarations further down. The list route joins the lines on each request, so it
  // shows them all although it is registered first.
  const lines: string[] = [];
  app.get(prefix, () => new Response(`${lines.join('\n')}\n`));

  const dev: DeclareDev = (call, about, answer) => {
    const [method, path] = call.split(' ');
    lines.push(`${method.padEnd(6)} ${prefix}${path}  ${about}`);
    app.on(method, prefix + path, async ({ req }) => {
      const sent = await Sent.read(req.raw);
      // The market is asked for on each request instead of being kept, so an act works on the
      // current one even after a restart has swapped it.
      const value = await answer({ market: market(), sent, query: new Query(req.raw.url), path: req.param() });
      // Many acts return nothing, and undefined can't be turned into JSON; they answer with an
      // empty object.
      return Response.json(value ?? {});
    });
  };

  dev('POST /reset', 'starts anew; ?seed=usual|large|none, ?now=seconds as if at that time', ({ query }) => {
    restart(query.text('seed') as SeedSize | undefined, query.number('now', 0));
  });
  worldCalls(dev);
  shiftActs(dev);
  accountActs(dev);
  moneyActs(dev);
}

function worldCalls(dev: DeclareDev): void {
  dev('GET /clock', "the marketplace's time", ({ market: { clock } }) => ({ now: clock.now(), iso: clock.iso() }));

  dev('POST /clock', '{now: seconds} sets it, {advance: seconds} moves it', ({ market: { clock }, sent }) => {
    const { now, advance } = sent.record<{ now: number; advance: number }>();
    // Setting comes before moving, so a body with now 1000 and advance 60 ends 60 seconds past
    // 1000.
    if (now !== undefined) clock.set(needNumber(now, 'now'));
    if (advance !== undefined) clock.advance(needNumber(advance, 'advance'));
    return { now: clock.now(), iso: clock.iso() };
  });

  dev('GET /mail', 'all mails, newest first; ?to=address', ({ market: { mails }, query }) => {
    const to = query.text('to')?.toLowerCase();
    return to ? mails.filter((mail) => mail.to.toLowerCase() === to) : mails;
  });

  dev(
    'POST /next',
    '{call: "POST /api/tracker/start", status, text, delay (ms), lost: "request"|"answer", isLasting}: what happens to its next call; a status with a lost answer comes after the deed',
    ({ market, sent }) => {
      // Without a `call` the empty text stays, and meetFault compares by prefix: the fault then
      // meets whichever call comes next.
      market.faults.push({ call: '', ...sent.record<PreparedFault>() });
    },
  );

  dev('DELETE /next', 'forgets all that was prepared', ({ market }) => {
    market.faults = [];
  });

  dev('PATCH /settings', "changes the app's settings", ({ market, sent }) => {
    // Merges the top level only: a nested object such as currentPolicyAndContractVersions is
    // replaced whole.
    market.settings = { ...market.settings, ...sent.record() };
    return market.settings;
  });
}
