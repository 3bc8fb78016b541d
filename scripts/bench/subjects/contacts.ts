/*
 * Replaces the phone's address book with 5,000 made-up people, then times the first screen of them
 * and a key in their search. The list is opened anew from a neighbouring page for each repetition;
 * the search then works on the list that the last one left open.
 */
import { WORKER } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

/** A worker with 5,000 people in the address book looks for one to invite. */
export const measure: Subject = async ({ phone }) => {
  const { page } = phone;
  await phone.signIn(WORKER);
  // 7919 and 5000 share no divisor, so the numbers in the names are all different and out of
  // order: 0, 2919, 838 and so on.
  await page.evaluate(() => {
    const contacts = Array.from({ length: 5000 }, (_, index) => ({
      name: `${['Ann', 'Ben', 'Cleo', 'Nora'][index % 4]} ${(index * 7919) % 5000}`,
      phoneNumbers: [`416555${index}`],
      emails: [`friend${index}@elsewhere.example`],
    }));
    // Each read of the property leaves a mark before it gives the people, as the mark is an object
    // and so truthy. The latest mark is the start of the figure below.
    Object.defineProperty(window, 'localContacts', { get: () => performance.mark('contacts') && contacts });
  });

  const list = await middleOf(async () => {
    await phone.go('/talent-dashboard/add-as-team', 'app-add-as-team');
    return phone.slowed('free line', async () => {
      await page.evaluate(() => (location.hash = '/talent-dashboard/import-referrals'));
      const shown = await phone.shown('app-import-referrals li:nth-child(8)');
      return shown - (await page.evaluate(() => performance.getEntriesByName('contacts').at(-1)!.startTime));
    });
  });

  const key = await middleOf(async () => {
    // Filling also focuses the field, so the key lands there, and each repetition starts from an
    // empty search.
    await page.getByRole('searchbox').fill('');
    await phone.rest();
    return phone.longestTask(() => page.keyboard.press('N').then(() => phone.rest()));
  });
  return [
    { what: '5,000 contacts: from their arrival to a screen of them', value: list, unit: 'ms', most: 1000 },
    { what: 'a key in the contact search: longest task', value: key, unit: 'ms', most: 50 },
  ];
};
