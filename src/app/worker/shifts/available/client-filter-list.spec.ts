import { afterEach, expect, it } from 'vitest';
import type { Shift } from '@app/records/shifts/shift';
import { FILTER_OUT_CLIENTS } from '@app/core/storage/storage-keys';
import { hiddenClients, hideClient, resetHiddenClients, withoutHiddenClients } from './client-filter-list';

const shifts = ['a', 'b', 'a', 'c'].map((_id) => ({ entity: { _id, name: 'Same name' } }) as Shift);
const shown = () =>
  withoutHiddenClients(shifts)
    .map(({ entity }) => entity._id)
    .join('');

afterEach(resetHiddenClients);

it('hides all shifts of a business until the list is reset', () => {
  hideClient({ _id: 'a' });
  expect(hideClient({ _id: 'c' })).toHaveLength(2);
  expect(shown()).toBe('b');
  resetHiddenClients();
  expect(shown()).toBe('abac');
});

it.each(['[]', 'not JSON', '{"_id":"a"}', 'null', '[null, "a"]'])('hides nothing for a stored %s', (text) => {
  localStorage.setItem(FILTER_OUT_CLIENTS, text);
  expect(hiddenClients()).toEqual([]);
  expect(shown()).toBe('abac');
});
