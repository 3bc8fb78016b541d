/*
 * Times two long lists of workers from their answer until one can be picked, then a key in the
 * search of the first. Opening starts from another page each time, and `open` doesn't go there by
 * itself: `untilUsable` does so first, and the loop calls `leave` before it measures work.
 */
import { BUSINESS } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

const LISTS = [
  { what: '2,500 candidates for a team', page: 'add-team', call: 'allTeamMembers' },
  { what: '5,000 workers to block', page: 'block-rostlies', call: 'list/unblocked' },
];

/** A business in a crowded province picks workers. */
export const measure: Subject = async ({ phone }) => {
  const { page } = phone;
  const leave = () => phone.go('/company-dashboard/auto-hire', 'app-auto-hire');
  /** Opens the list as soon as it can; gives the time from the answer until a worker can be picked. */
  const open = async (address: string, call: string) => {
    await page.evaluate((hash) => (location.hash = hash), `/company-dashboard/${address}`);
    // This is tried again and again inside the page until the button exists. Once found it is
    // clicked, and returning it ends the wait, so it gets one click.
    await page.waitForFunction(() => {
      const chooser = document.querySelector<HTMLElement>('button.field');
      chooser?.click();
      return chooser;
    });
    return (await phone.shown('.worker')) - (await phone.request(call)).answered;
  };
  const untilUsable = (address: string, call: string) =>
    leave().then(() => phone.slowed('free line', () => open(address, call)));

  await phone.signIn(BUSINESS);
  const figures = [];
  for (const { what, page: address, call } of LISTS) {
    const value = await middleOf(() => untilUsable(address, call));
    figures.push({ what: `${what}: from the answer to the open list`, value, unit: 'ms', most: 1000 } as const);
    await leave();
    const work = await phone.work(() => open(address, call));
    figures.push({ what: `${what}: opening the page and the list: work`, value: work, unit: 'ms' } as const);
  }

  // The loop ended on the other list, so the team's is opened once more for the search.
  await untilUsable('add-team', 'allTeamMembers');
  await phone.rest();
  const search = page.getByRole('searchbox');
  const key = await middleOf(async () => {
    // The empty field brings back the whole list, and filling it gives it the focus that the key
    // needs.
    await search.fill('');
    await phone.rest();
    return phone.longestTask(() => page.keyboard.press('n').then(() => phone.rest()));
  });
  return [...figures, { what: 'a key in the team search: longest task', value: key, unit: 'ms', most: 100 }];
};
