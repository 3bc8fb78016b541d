/*
 * Checks the questions and answers at three levels: the French pairs behind the built-in texts,
 * the order of sources in `FaqService`, and the accordion that shows one entry. The service test
 * replaces connection, server and storage with small fakes and calls the service three times, so
 * each call depends on what the one before left in storage. The accordion test renders the
 * component in a real page and looks for the text there.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { UtilService } from '@app/shifts/util-service';
import { FAQS } from '@marketplace/data/faq-data';
import { uiTestProviders } from '@testing/providers';
import { AccordianComponent } from './accordian-component';
import { bilingual, getStoredFAQs } from './faq-entries';
import { FaqService } from './faq-service';

// The statement's and the licence's texts are pairs by their type; the server's entries are matched by their words.
it("has French for each of the marketplace's questions and answers", () => {
  // A text counts as untranslated when the second half of its pair equals the text itself. A
  // French wording identical to the English would therefore be listed too. Comparing the list with
  // an empty one makes a failure print the texts concerned.
  const untranslated = FAQS.flatMap(({ ques, ans }) => [ques, ans]).filter((text) => bilingual(text)[1] === text);
  expect(untranslated).toEqual([]);
});

it('answers without a network from what was fetched last, or else from the built-in list', async () => {
  // Stands in for the device's storage: `setFAQs` replaces this list and `getFAQs` hands it back,
  // so it carries the fetched entries from the second call to the third.
  let kept: unknown[] = [];
  // Offline unless a call is told otherwise, which makes the first and the last request below run
  // without a network.
  const isConnected = vi.fn(() => false);
  const [first, second] = FAQS;
  TestBed.configureTestingModule({
    providers: [
      { provide: UtilService, useValue: { isConnected } },
      { provide: HttpPromiseService, useValue: { httpGetRequest: async () => [second, first] } },
      {
        provide: LocalStorageService,
        useValue: { getFAQs: async () => kept, setFAQs: (list: unknown[]) => (kept = list) },
      },
    ],
  });
  // Injects anew on each call but from the same test injector, so the three requests share one set
  // of fakes and the list in `kept`.
  const faqs = () => TestBed.inject(FaqService).getFAQs('employer');
  // Nothing is stored yet and there is no connection, so this is the built-in list. The number has
  // to change along with the built-in entries.
  expect(await faqs()).toHaveLength(67);
  // Holds for one check of the connection only; the next check is offline again.
  isConnected.mockReturnValueOnce(true);
  // The fake server answers with the second entry before the first, so this also proves that the
  // service puts fetched entries in order.
  expect(await faqs()).toEqual([first, second]);
  // Offline again, yet two entries come back instead of 67: the stored list goes before the
  // built-in one.
  expect(await faqs()).toEqual([first, second]);
});

it('opens the job that was asked for, with a line for each duty', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const { componentRef } = TestBed.createComponent(AccordianComponent);
  // The entry is taken from the stored texts by its exact question. If that question is renamed,
  // `find` gives undefined and the input is set to that.
  componentRef.setInput(
    'faq',
    getStoredFAQs().find(({ ques }) => ques === 'Line Cook'),
  );
  // The skill is written `linecook` while the question reads `Line Cook`, so the match must hold
  // in spite of the space and the capitals. Nothing is clicked: this input alone has to open the
  // entry.
  componentRef.setInput('querySkill', 'linecook');
  // With `exact`, the duty must be the whole text of an element; a paragraph holding several
  // duties would not match. The expectation retries until the element is visible, so no explicit
  // wait is needed after setting the inputs.
  await expect.element(page.getByText('Keep the station stocked and clean', { exact: true })).toBeVisible();
});
