/*
 * Checks with small made-up records who is held back by the 14 days and how the rest are ordered.
 * The first table runs one care business against several last jobs, and the second test sends four
 * workers through the skill filter before sorting them both ways, as the sorting needs the skill
 * that the filter attaches.
 */
import { expect, it } from 'vitest';
import { DAY } from '@app/core/time/time';
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import type { BroadcastCardState } from '../broadcast-card-state';
import { isTooSoon, sortWorkers, withSkill } from './found-workers';

const START = 100 * DAY;
const entity = { _id: 'own', creator: { companyType: 'Healthcare' } } as BusinessEntity;

// The limit itself still counts: exactly 14 days before the start hides the worker, and one unit
// earlier no longer does.
it.each([
  [{ companyId: 'other', workedOn: START - 14 * DAY }, 'single', true],
  [{ companyId: 'other', workedOn: START - 14 * DAY - 1 }, 'single', false],
  [{ companyId: 'own', workedOn: START }, 'single', false],
  [{ companyId: 'other', workedOn: START, byPass: true }, 'single', false],
  [{ workedOn: START }, 'single', false],
  [{ workedOn: START }, 'multiple', true],
])('applies the 14 days to %o on a %s date', (lastJobCompleted, eventType, isHidden) => {
  const card = { eventType, singleDayStartTime: { value: START } } as BroadcastCardState;
  expect(isTooSoon({ lastJobCompleted } as UserRecord, entity, card)).toBe(isHidden);
});

it('orders those who have the skill', () => {
  const worker = (_id: string, rate: number, distance?: number, name = 'server') =>
    ({ _id, distance, skills: [{ name, rate, has: true }] }) as unknown as UserRecord;
  // D has the highest rate and the shortest distance but only cooks, so it must be missing from
  // both orders.
  const found = withSkill(
    [worker('A', 20, 5), worker('B', 25), worker('C', 25, 2), worker('D', 30, 1, 'cook')],
    'server',
  );
  // B and C both ask 25. They come in as B, C and the reversal turns them round.
  expect(sortWorkers(found, 'rate').map(({ _id }) => _id)).toEqual(['C', 'B', 'A']);
  expect(sortWorkers(found, 'proximity').map(({ _id }) => _id)).toEqual(['C', 'A', 'B']);
});
