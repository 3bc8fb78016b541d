import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';

/** Their storage keys are their names in the link. */
const LINK_CODES = [StorageKeys.VOUCHER, StorageKeys.REFERRAL_CODE, StorageKeys.TEAM_CODE];

/**
 * For the pages that a sign-up link opens. The sign-up forms and the set-up after them read the codes; an earlier
 * link's stay until replaced.
 */
export function keepLinkCodes(): void {
  const storage = inject(LocalStorageService);
  inject(ActivatedRoute)
    .queryParamMap.pipe(takeUntilDestroyed())
    .subscribe((params) => storeLinkCodes(params, storage));
}

export function storeLinkCodes(params: ParamMap, storage: LocalStorageService): void {
  for (const key of LINK_CODES) {
    const code = params.get(key);
    if (code) storage.setSingleKey(key, code);
  }
}
