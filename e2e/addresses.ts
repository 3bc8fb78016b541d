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

async function firstId({ origin }: { origin: string }, list: string): Promise<string[]> {
  const ask = async <T>(path: string, init: RequestInit) => (await fetch(`${origin}/main${path}`, init)).json() as T;
  const body = JSON.stringify({ email: 'business@rostly.example', password: PASSWORD });
  const { token } = await ask<{ token: string }>('/auth/local', { method: 'POST', body });
  const signedIn = { headers: { Authorization: `Bearer ${token}` } };
  const { entityId } = await ask<{ entityId: { _id: string } }>('/api/users/me', signedIn);
  const reply = await ask<object>(list.replace(':entity', entityId._id), signedIn);
  // Some lists come bare, some within a record.
  const [{ _id }] = [reply, ...(Object.values(reply) as unknown[])].find(Array.isArray) as { _id: string }[];
  return [_id];
}
