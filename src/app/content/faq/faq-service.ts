/*
 * Supplies the FAQ entries, choosing the source by whether there is a network. Each successful
 * fetch replaces the stored list, which serves the next call made offline. A failed request
 * rejects to the caller and leaves the stored list as it was.
 */
import { Service, inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { FaqEntry } from '@app/records/faq-entry';
import type { UserType } from '@app/records/users/user-record';
import { UtilService } from '@app/shifts/util-service';
import { getStoredFAQs } from './faq-entries';

@Service()
export class FaqService {
  private readonly api = inject(HttpPromiseService);
  private readonly storage = inject(LocalStorageService);
  private readonly util = inject(UtilService);

  /** The server's entries, which are then kept; without a network those that were kept, else the built-in ones. */
  async getFAQs(type: UserType): Promise<FaqEntry[]> {
    if (!this.util.isConnected()) {
      const kept = await this.storage.getFAQs<FaqEntry>();
      // An empty stored list counts as nothing kept. The built-in list holds entries for both user
      // types, each marked with its own.
      return kept.length ? kept : getStoredFAQs();
    }
    // Sorted before storing, so the offline list comes back in the same order. Entries with equal
    // numbers keep the order in which the server sent them.
    const entries = (await this.getAllFaqs(type)).sort((one, other) => one.orderNo - other.orderNo);
    this.storage.setFAQs(entries);
    return entries;
  }

  private getAllFaqs(type: UserType): Promise<FaqEntry[]> {
    return this.api.httpGetRequest(path`/api/faqs/${type}`);
  }
}
