/*
 * Checks that a page frozen in the middle of a read or write keeps no other page from the store. A
 * worker plays the other page, and a busy loop the freezing.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, onTestFinished, vi } from 'vitest';
import { DeviceStore } from './device-store';

/** Another page of the app: it writes at once when told to, and tells when that was done. */
const OTHER_PAGE = `
  indexedDB.open('rostly').onsuccess = ({ target }) => {
    onmessage = () => {
      const writing = target.result.transaction('keyval', 'readwrite');
      writing.objectStore('keyval').put(1, 'other');
      writing.oncomplete = () => postMessage(Date.now());
    };
    postMessage('ready');
  };
`;

it.each([
  ['reading', (store: DeviceStore) => store.get('key')],
  ['writing', (store: DeviceStore) => store.set('key', 2)],
])('holds the device against no other page, also when frozen in the middle of %s', async (_, begin) => {
  const store = TestBed.inject(DeviceStore);
  // Creates the database and its object store, which the worker opens but doesn't set up.
  await store.set('key', 1);
  const other = new Worker(URL.createObjectURL(new Blob([OTHER_PAGE])));
  onTestFinished(() => other.terminate());
  const told = () => new Promise((resolve) => (other.onmessage = ({ data }) => resolve(data)));
  await told();
  const transactions = vi.spyOn(IDBDatabase.prototype, 'transaction');
  onTestFinished(() => transactions.mockRestore());

  void begin(store);
  // Lets only microtasks pass, so the freeze begins before any event of the new transaction can
  // arrive.
  while (!transactions.mock.calls.length) await Promise.resolve();
  other.postMessage('write');
  const thawed = Date.now() + 500;
  while (Date.now() < thawed);

  // The worker's message waits until the loop is over, so listening only now misses nothing. Had
  // its write waited for this page, the time in it would lie after the freeze.
  expect(await told()).toBeLessThan(thawed);
});
