import { Service, type WritableSignal, computed, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserId } from '@app/core/store/auth-selectors';
import { merged } from '@app/core/server/merged';
import { whileShown } from './while-shown';

/**
 * A form's model. It follows the saved record except in what somebody has changed, so a reload never wipes typing.
 */
export function draft<T>(saved: () => T, kept?: KeptDraft<T>): WritableSignal<T> {
  return linkedSignal<T, T>({
    source: saved,
    computation: (now, before = kept) => (before ? merged(before.source, before.value, now) : now),
  });
}

/** The saved record, and what had been made of it. */
interface KeptDraft<T> {
  source: T;
  value: T;
}

/** Of pages that have been left, and never for the next user. */
@Service()
class KeptDrafts {
  private readonly userId = inject(Store).selectSignal(selectUserId);
  readonly ofUser = computed(() => {
    this.userId();
    return new Map<string, KeptDraft<unknown>>();
  });
}

/**
 * A draft that the next visit to the page finds again: what was typed and not saved, and all else as it is saved by
 * then. Call it while the page, or a component within it, is being constructed.
 */
export function keptDraft<T>(key: string, saved: () => T): WritableSignal<T> {
  const drafts = inject(KeptDrafts).ofUser();
  const model = draft(saved, drafts.get(key) as KeptDraft<T> | undefined);
  whileShown(() => () => void drafts.set(key, { source: saved(), value: model() }));
  return model;
}
