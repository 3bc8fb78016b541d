/*
 * Builds a CSV of 2,000 rows in memory, gives it to the uploader as if it had been picked, and
 * times the way to the table of rows. The table left by the last repetition is then scrolled for
 * the second figure.
 */
import { BUSINESS } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

const HEADER =
  'skill,sub skills,vacancies,unpaid break,rate,unit number,start date (MM/DD/YYYY),start time HH:MM a,end time HH:MM a,disclaimer,shift notes,training shift,training required,team,transit allowance,tip included,purchase order,credential required';
/**
 * Every seventh row, from row 0 on, has the rate "abc", which is no number. Row 8 gets rate 28 and
 * the date 09/18/2040. Months stay within 1 to 9, which the fixed 0 before them needs, and days
 * within 10 to 27, so each date exists.
 */
const rowAt = (index: number) =>
  `bartender,,1,30 minutes,${index % 7 ? 20 + (index % 30) : 'abc'},,0${1 + (index % 9)}/${10 + (index % 18)}/2040,09:00 AM,03:00 PM,,Note ${index},No,No,,1 hour,No,PO-${index},No`;
const FILE = [HEADER, ...Array.from({ length: 2000 }, (_, index) => rowAt(index))].join('\n');

/** A business checks a long file before posting it. */
export const measure: Subject = async ({ phone }) => {
  const { page } = phone;
  await phone.signIn(BUSINESS);
  await phone.go('/company-dashboard/multi-shift-builder', 'app-multi-shift-file-uploader');
  const back = page.getByRole('button', { name: 'Go back' });

  const shown = await middleOf(async () => {
    // From the second repetition on, the table of the one before is on show, and the file input
    // has to be brought back.
    if (await back.isVisible()) await back.click();
    await phone.rest();
    return phone.slowed('free line', async () => {
      const chosen = await page.locator('input[type=file]').evaluate((chooser: HTMLInputElement, text) => {
        // A FileList has no constructor, so a DataTransfer supplies one. Setting it from a script
        // fires no event; hence the change event is sent by hand.
        const transfer = new DataTransfer();
        transfer.items.add(new File([text], 'shifts.csv'));
        chooser.files = transfer.files;
        chooser.dispatchEvent(new Event('change'));
        return performance.now();
      }, FILE);
      return (await phone.shown('.data-table-row')) - chosen;
    });
  });
  await phone.rest();
  const scrollOn = () =>
    page.getByRole('region', { name: 'Rows of the file' }).evaluate(async (grid) => {
      for (let step = 0; step < 200; step++) {
        grid.scrollTop += 60;
        await new Promise(requestAnimationFrame);
      }
    });
  const longest = await middleOf(() => phone.longestTask(scrollOn));
  return [
    { what: '2,000 rows: from the choice to the checked table', value: shown, unit: 'ms', most: 1000 },
    { what: '2,000 rows: longest task while scrolling', value: longest, unit: 'ms', most: 50 },
  ];
};
