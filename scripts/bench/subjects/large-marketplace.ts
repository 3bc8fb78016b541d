import { AVAILABLE_SHIFTS, BUSINESS, WORKER } from '../marketplace.ts';
import { type Figure, middleOf, type Subject } from '../subject.ts';

const LISTS = [
  ['available shifts', WORKER, AVAILABLE_SHIFTS],
  ['open requests', BUSINESS, '/api/v2/jobs/client-shifts?preset=clientShift&isFilled=false'],
];

/** Until the whole answer is read. Not slowed down: the marketplace runs on the developer's machine. */
export const measure: Subject = async ({ marketplace }) => {
  const figures: Figure[] = [];
  for (const [list, email, path] of LISTS) {
    const read = await marketplace.readAs(email);
    const value = await middleOf(async () => {
      const start = performance.now();
      await read(path);
      return performance.now() - start;
    });
    figures.push({ what: `20,000 shifts: ${list}`, value, unit: 'ms', most: 50 });
  }
  return figures;
};
