/*
 * Assembles the marketplace as a single fetch function over a Hono app. Two markets, live and
 * demo, are built and seeded on first use and then kept, and each declared call is routed to both.
 * A request passes the fault step, is read, lets time events happen, has its caller identified and
 * then reaches the call's own answer; a refusal thrown on the way becomes its HTTP status. The
 * development calls can swap a market for a new one, so routes look it up for each request.
 */
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { accountCalls } from './calls/accounts/account-calls.ts';
import { attendanceCalls } from './calls/shifts/attendance-calls.ts';
import { bookedShiftCalls } from './calls/shifts/booked-shift-calls.ts';
import { businessListCalls } from './calls/shifts/business-list-calls.ts';
import { businessMoneyCalls } from './calls/money/business-money-calls.ts';
import { type BusinessCall, Calls, type DeclaredCall } from './calls/calls.ts';
import { catalogueCalls } from './calls/catalogue-calls.ts';
import { credentialCalls } from './calls/accounts/credential-calls.ts';
import { devCalls } from './dev/dev-calls.ts';
import { editingCalls } from './calls/shifts/editing-calls.ts';
import { meetFault } from './dev/faults.ts';
import { fileAnswer } from './store/files.ts';
import { findingCalls } from './calls/shifts/finding-calls.ts';
import { hiringCalls } from './calls/shifts/hiring-calls.ts';
import { homeCareCalls } from './calls/shifts/home-care-calls.ts';
import { Market, type MarketOptions } from './store/market.ts';
import { notificationCalls } from './calls/notification-calls.ts';
import { readToken } from './basics/passwords.ts';
import { postingCalls } from './calls/shifts/posting-calls.ts';
import { checkIsMe, notFound, notYours, Refusal, refuse } from './basics/refusal.ts';
import { searchCalls } from './calls/shifts/search-calls.ts';
import { type SeedSize, seed } from './seed/seed.ts';
import { teamCalls } from './calls/accounts/team-calls.ts';
import { templateCalls } from './calls/shifts/template-calls.ts';
import { passTime } from './events/time-events.ts';
import { Query, Sent } from './basics/wire.ts';
import { workerMoneyCalls } from './calls/money/worker-money-calls.ts';

/**
 * Browsers let a page on another origin read the answers only if that origin is in this list or in
 * `appOrigins`.
 */
const APP_ORIGINS = [
  'http://localhost:4200',
  'http://127.0.0.1:4200',
  'capacitor://localhost',
  'http://localhost',
  'https://localhost',
];

export interface MarketplaceOptions extends MarketOptions {
  /** "large" for measuring, "none" for an empty marketplace with the accounts alone. */
  seed?: SeedSize;
  /** Further origins of the app. */
  appOrigins?: string[];
}

function declaredCalls(): Calls {
  const calls = new Calls();
  accountCalls(calls);
  credentialCalls(calls);
  catalogueCalls(calls);
  findingCalls(calls);
  bookedShiftCalls(calls);
  attendanceCalls(calls);
  postingCalls(calls);
  templateCalls(calls);
  searchCalls(calls);
  businessListCalls(calls);
  hiringCalls(calls);
  editingCalls(calls);
  homeCareCalls(calls);
  notificationCalls(calls);
  workerMoneyCalls(calls);
  businessMoneyCalls(calls);
  teamCalls(calls);
  return calls;
}

export interface Marketplace {
  fetch(request: Request): Promise<Response>;
}

/** The whole marketplace behind one function: `/main`, `/business` and, with a state of its own, `/demo`. */
export function createMarketplace(options: MarketplaceOptions = {}): Marketplace {
  const start = (size: SeedSize = options.seed ?? 'usual', now?: number) => {
    const market = new Market(options);
    // Set before seeding, so that the seed already meets the new time.
    if (now) market.clock.set(now);
    seed(market, size);
    return market;
  };
  const markets: Partial<Record<'live' | 'demo', Market>> = {};
  const live = () => (markets.live ??= start());
  // `options.seed` does not count here: even beside an empty live market the demo first starts
  // with the usual data.
  const demo = () => (markets.demo ??= start('usual'));

  const app = new Hono({ strict: false });
  // Scripts on another origin cannot read `Date` by default, hence its place among the exposed
  // headers.
  app.use(
    cors({
      origin: [...APP_ORIGINS, ...(options.appOrigins ?? [])],
      allowHeaders: ['Authorization', 'Content-Type'],
      exposeHeaders: ['Date'],
    }),
  );
  // The marketplace's clock may have been set.
  app.use(async (context, next) => {
    // The header is added once the answer exists, and it comes from the live clock even for
    // `/demo`. Reading that clock builds the live market if it is not there yet.
    await next();
    context.header('Date', new Date(live().clock.ms()).toUTCString());
  });
  app.onError((error) => {
    if (error instanceof Refusal) return refusalAnswer(error);
    // Thrown on instead of answered, so that `fetch` rejects as it does for a lost connection
    // rather than giving a 500.
    if (error instanceof TypeError && error.message === 'Failed to fetch') throw error;
    console.error(error);
    return new Response(`The marketplace failed: ${error.message}`, { status: 500 });
  });
  app.notFound(() => new Response('Not found', { status: 404 }));

  for (const call of declaredCalls().inOrder()) {
    // Takes a function and not a market: a route that held the market itself would go on serving
    // the old one after a restart.
    const answer = (marketOf: () => Market) => (context: { req: { raw: Request; param(): Record<string, string> } }) =>
      answerCall(call, marketOf(), context.req.raw, context.req.param());
    app.on(call.method, `/${call.base}${call.pattern}`, answer(live));
    // The base is left out: `/main/api/jobs/7` becomes `/demo/api/jobs/7`. Calls of two bases with
    // the same method and pattern would therefore meet on one route.
    app.on(call.method, `/demo${call.pattern}`, answer(demo));
  }
  for (const path of ['/pictures/*', '/files/*']) {
    // The demo is searched only once it exists; asking for a picture does not build it.
    app.get(path, ({ req }) => fileAnswer([live(), ...(markets.demo ? [markets.demo] : [])], req.raw));
  }
  devCalls(app, '/__dev', live, (size, now) => (markets.live = start(size, now)));
  devCalls(app, '/demo/__dev', demo, (size, now) => (markets.demo = start(size, now)));

  return { fetch: async (request) => app.fetch(request) };
}

async function answerCall(
  call: DeclaredCall,
  market: Market,
  request: Request,
  placeholders: Record<string, string>,
): Promise<Response> {
  // Comes first, so a fault can strike before the body is read or the caller is known. The
  // function it gives back receives the finished response.
  const finish = await meetFault(market, call);
  // A path put together from an undefined value holds the word `undefined`, which is passed on as
  // an empty string.
  const path = Object.fromEntries(
    Object.entries(placeholders).map(([name, value]) => [name, value === 'undefined' ? '' : value]),
  );
  const sent = await Sent.read(request);
  const visitor = { market, path, query: new Query(request.url), sent };
  // Runs before the caller is looked up, so that the lookup and the answer both see what the
  // passing of time has changed.
  passTime(market);
  const caller = await whoCalls(call, market, request);
  if (caller.me) checkIsMe(caller.me, path['me']);
  if (caller.entity) checkIsMe(caller.entity, path['myEntity']);
  const value = await call.answer({ ...visitor, ...caller } as BusinessCall);
  // A ready response goes out through `finish` as it is; a call that returns nothing sends `{}`,
  // so there is still JSON to parse.
  return finish(value instanceof Response ? value : Response.json(value ?? {}));
}

/** Only a missing, unknown or ended token is answered with 401: the app signs its user out on any. */
async function whoCalls({ who }: DeclaredCall, market: Market, request: Request): Promise<Partial<BusinessCall>> {
  if (who === 'visitor') return {};
  const me = market.users.find(await readToken(request.headers.get('Authorization')));
  if (!me || me.hidden.isBlocked) refuse(401, 'Please sign in again');
  // The token was good and only the kind of account is wrong, so this must not become a 401.
  if (who === 'worker' && me.type !== 'staffer') notYours();
  // Workers and plain users get no entity; below this line only business calls remain, and they
  // need an employer whose company exists.
  if (who !== 'business') return { me };
  if (me.type !== 'employer') notYours();
  return { me, entity: market.entities.find(me.entityId) ?? notFound() };
}

const refusalAnswer = ({ status, body }: Refusal): Response =>
  typeof body === 'string'
    ? new Response(body, { status, headers: { 'Content-Type': 'text/plain; charset=utf-8' } })
    : Response.json(body, { status });
