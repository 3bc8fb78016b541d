import { BUSINESS } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

const LIST = '/company-dashboard/shift-requests/open/all';
const CARD = 'app-shift-request-card';

/** A business with some 200 open requests goes to their list. */
export const measure: Subject = async ({ phone }) => {
  const { page } = phone;
  // Going back to a page throws away those that came after it: the list is made anew each time.
  const leave = () => phone.go('/company-dashboard/contact-us', 'ion-content');
  const open = () => phone.go(LIST, CARD);
  const again = (figure: () => Promise<number>) => middleOf(() => leave().then(figure));

  await phone.signIn(BUSINESS);
  await leave();
  const code = await phone.codeLoaded(open);
  const whole = await again(() => phone.work(open));
  const longest = await again(() => phone.longestTask(open));

  // No answer from here on.
  await page.route(/client-shifts\?/, () => undefined);
  const opening = await again(() =>
    phone.work(async () => {
      await page.evaluate((hash) => (location.hash = hash), LIST);
      await page.waitForTimeout(1500);
      await phone.shown('app-shift-requests');
    }),
  );
  return [
    { what: 'code fetched the first time', value: code, unit: 'kB' },
    { what: 'opening the page and waiting 1.5 s for the answer: work', value: opening, unit: 'ms', most: 100 },
    { what: 'opening it, reading the answer and drawing ten cards: longest task', value: longest, unit: 'ms' },
    { what: 'all of that: work', value: whole, unit: 'ms' },
  ];
};
