import { addressesOf, pathsByUser } from '../../../e2e/addresses.ts';
import { type Opening, PageOpener } from '../page-opener.ts';
import type { Phone } from '../phone.ts';
import type { Figure, Subject } from '../subject.ts';

const MOST_WORK = 100;
const MOST_CODE = 60;
/** Words that only the libraries for PDFs and spreadsheets hold. Maps come from their provider. */
const LIBRARIES = /Roboto-Regular\.ttf|annotationEditorUIManager|xl\/workbook/;
const PHONES = 4;
/** `PAGES='wallet|teams' npm run bench -- every-page` measures the paths that fit, and prints each. */
const ONLY = process.env['PAGES'];

/** Two of each area, as one of them may be the page that is measured. */
const SMALL_PAGES: Partial<Record<string, string[]>> = {
  auth: ['/auth/onboarding-type', '/auth/signup'],
  'onboarding-company': ['/onboarding-company/payment-at-signup', '/onboarding-company/add-company-logo'],
  'onboarding-staffer': ['/onboarding-staffer/instruction', '/onboarding-staffer/add-resume'],
  'company-dashboard': ['/company-dashboard/switch-language', '/company-dashboard/contact-us'],
  'talent-dashboard': ['/talent-dashboard/switch-language', '/talent-dashboard/help'],
};

interface Visit {
  user?: string;
  address: string;
}

interface Weight extends Visit, Opening {
  code: number;
  /** `waiting` of the very first opening, in which the code is read and compiled as well. */
  first: number;
}

/**
 * Every page of the route tables.
 *
 * Code is what its first opening fetches until the answers are drawn, after a start on the page that its user lands on
 * (for that one: on a small neighbour), less what the app fetches ahead by itself. Work is that of a later opening from
 * the neighbour, with the page made anew: taking the other one down, the transition, and all that the page does until
 * it only waits for the server. What an answer costs depends on its length: it is printed here, and limited by the
 * subjects of the long lists.
 */
export const measure: Subject = async ({ marketplace, newPhone }) => {
  const visits: Visit[] = [];
  for (const { user, paths } of pathsByUser()) {
    for (const path of paths.filter((each) => new RegExp(ONLY ?? '').test(each))) {
      visits.push(...(await addressesOf(path, marketplace)).map((address) => ({ user, address })));
    }
  }

  const weights: Weight[] = [];
  const weighWhileAnyIsLeft = async () => {
    while (visits.length) {
      const [{ user }] = visits;
      const phone = await newPhone();
      const opener = await PageOpener.on(phone, marketplace.origin);
      if (user) await phone.signIn(`${user}@rostly.example`);
      const landing = user ? opener.address : '/auth/login';
      while (visits.length && visits[0].user === user)
        weights.push(await weigh(visits.shift()!, landing, phone, opener));
      await phone.page.context().close();
    }
  };
  await Promise.all(Array.from({ length: Math.min(PHONES, visits.length) }, weighWhileAnyIsLeft));
  return figuresOf(weights);
};

async function weigh(visit: Visit, landing: string, phone: Phone, opener: PageOpener): Promise<Weight> {
  const neighbour = neighbourOf(visit);
  await opener.startAt(landing);
  if (opener.address === visit.address) await opener.startAt(neighbour);
  let first!: Opening;
  const code = await phone.codeLoaded(async () => (first = await opener.open(visit.address)), LIBRARIES);
  if (first.reached !== visit.address) return { ...visit, ...first, code, first: first.waiting };

  // A busy machine only adds to a figure: one that is well within the limit needs no second look.
  const tries: Opening[] = [];
  do {
    // A new address in the location bar throws the page on show away.
    await opener.go(neighbour);
    tries.push(await opener.open(visit.address));
  } while (tries.length < 3 && tries[0].waiting > 0.8 * MOST_WORK);
  const middle = tries.sort((one, other) => one.waiting - other.waiting)[Math.floor(tries.length / 2)];
  return { ...visit, ...middle, code, first: first.waiting };
}

function neighbourOf({ user, address }: Visit): string {
  const area = address.split('/')[1];
  const pages = user ? (SMALL_PAGES[area] ?? SMALL_PAGES['talent-dashboard']) : SMALL_PAGES['auth'];
  return pages!.find((page) => page !== address)!;
}

function figuresOf(all: Weight[]): Figure[] {
  const weights = all.filter(({ address, reached }) => reached === address);
  const heaviest = (by: 'waiting' | 'code', most: number) =>
    weights
      .toSorted((one, other) => other[by] - one[by])
      .filter((weight, place) => ONLY !== undefined || place < 5 || weight[by] > most);
  const sentOn = all.filter((weight) => !weights.includes(weight)).map(({ address }) => address);
  return [
    { what: 'measured', value: weights.length, unit: 'pages' },
    { what: `left out, as their address leads elsewhere (${sentOn.join(', ')})`, value: sentOn.length, unit: 'pages' },
    ...heaviest('waiting', MOST_WORK).map(({ address, waiting, first, drawn, busy }): Figure => {
      const others = `the first time ${Math.round(first)}, with the answer drawn ${Math.round(drawn)}, busy in all ${Math.round(busy)}`;
      return { what: `work to open ${address} (${others})`, value: waiting, unit: 'ms', most: MOST_WORK };
    }),
    ...heaviest('code', MOST_CODE).map(({ address, code }): Figure => ({
      what: `code of ${address}`,
      value: code,
      unit: 'kB',
      most: MOST_CODE,
    })),
  ];
}
