import { PASSWORD } from './people.ts';
import { type PageRoute, pageRoutes } from './route-tables.ts';

const VISITOR = 'visitor';

/** Whose page it is, by the first pattern that fits: the name of a seeded account. */
const OWNERS: [RegExp, string][] = [
  [/^\/company-dashboard\/(patients|tasks)$/, 'homecare'],
  [/^\/company-dashboard\//, 'business'],
  [/^\/onboarding-company\//, 'signup'],
  [/\/(sub-skills-health-care|covid-assessment|payment-method-setup)$/, 'nurse'],
  [/^\/onboarding-staffer\/(remaining-steps|background-check)$/, 'pending'],
  [/^\/onboarding-staffer\//, 'newcomer'],
  [/./, 'worker'],
];

function ownerOf({ path, guards }: PageRoute): string {
  const isForGuests =
    guards.includes('guestGuard') || !guards.some((guard) => /^(auth|unapprovedUser)Guard$/.test(guard));
  return isForGuests ? VISITOR : OWNERS.find(([pattern]) => pattern.test(path))![1];
}

/** The worker's table hangs below this as well; one of its pages shows that the way there works. */
const isRepeat = ({ path }: PageRoute) => /^\/shared\/talent-dashboard\/(?!faqs$)/.test(path);

/** The paths of all pages, by whom they are for. `user` is missing for those of visitors. */
export function pathsByUser(): { user?: string; paths: string[] }[] {
  const routes = pageRoutes().filter((route) => !isRepeat(route));
  return [...new Set(routes.map(ownerOf))].map((user) => ({
    user: user === VISITOR ? undefined : user,
    paths: routes.filter((route) => ownerOf(route) === user).map(({ path }) => path),
  }));
}

/** What stands in the place of a path's parameters; each value is opened. */
const VALUES: Partial<Record<string, (seed: Seed) => string[] | Promise<string[]>>> = {
  'reset-password/:id': () => ['token'],
  'set-password/:id': () => ['token'],
  'upload-file/:type': () => ['profilePic', 'apparel', 'Smart%20Serve%20Certified'],
  'shift-requests/:status/:isRecurrent': () => ['open/all', 'filled/all', 'ongoing-shifts/all'],
  'view-invoice/:id': (seed) => seed('/api/invoicesNewModel/:entity'),
  'invoice-file-dispute/:id': (seed) => seed('/api/invoicesNewModel/:entity'),
  'view-receipt/:id': (seed) => seed('/api/receipts/fetchReceiptsForInvoicesAndReceipts/all'),
  'edit-team/:id': (seed) => seed('/api/teams/allTeams/:entity'),
  'view-profile/:id': (seed) => seed('/api/teams/allTeamMembers/Ontario'),
};

/** The id of the first record in one of the business's lists. */
type Seed = (list: string) => Promise<string[]>;

export async function addressesOf(path: string, marketplace: { origin: string }): Promise<string[]> {
  const [, start, parameters] = /^(.*?\/)(:.*)$/.exec(path) ?? [];
  if (!parameters) return [path];
  const values = VALUES[`${start.split('/').at(-2)}/${parameters}`];
  if (!values) throw new Error(`No value for the parameters of ${path}: add one in e2e/addresses.ts`);
  return (await values((list) => firstId(marketplace, list))).map((value) => start + value);
}

async function firstId(marketplace: { origin: string }, list: string): Promise<string[]> {
  const { ask, me } = await signedIn(marketplace, 'business');
  const reply = await ask<object>(`GET ${list.replace(':entity', me.entityId!._id)}`);
  // Some lists come bare, some within a record.
  const [{ _id }] = [reply, ...(Object.values(reply) as unknown[])].find(Array.isArray) as { _id: string }[];
  return [_id];
}

/** Names, notes and an address that no line can hold: what people write may not widen a page. */
export async function writeLongWords(marketplace: { origin: string }): Promise<void> {
  const word = 'Donaudampfschifffahrtselektrizitätenhauptbetriebswerkbauunterbeamtengesellschaft';
  const business = await signedIn(marketplace, 'business');
  await business.ask(`PUT /api/entitys/${business.me.entityId!._id}`, { name: word, siteNotes: word });
  await business.ask(`PUT /api/users/${business.me._id}`, { otherAddresses: [{ street: word, city: 'Toronto' }] });
  const worker = await signedIn(marketplace, 'worker');
  await worker.ask(`PUT /api/users/${worker.me._id}`, { lastName: word, bio: word });
}

interface Me {
  _id: string;
  entityId?: { _id: string };
}

async function signedIn({ origin }: { origin: string }, name: string) {
  let token = '';
  const ask = async <T>(call: string, sent?: object): Promise<T> => {
    const [method, path] = call.split(' ');
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
    const reply = await fetch(`${origin}/main${path}`, { method, headers, body: sent && JSON.stringify(sent) });
    if (!reply.ok) throw new Error(`${call}: ${reply.status} ${await reply.text()}`);
    return (await reply.json()) as T;
  };
  const login = { email: `${name}@rostly.example`, password: PASSWORD };
  ({ token } = await ask<{ token: string }>('POST /auth/local', login));
  return { ask, me: await ask<Me>('GET /api/users/me') };
}
