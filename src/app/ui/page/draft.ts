import { Service, type WritableSignal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserId } from '@app/core/store/auth-selectors';
import { isSame, merged } from '@app/core/server/merged';

/** Lays what was made here of a saved record over the record as it is saved now. */
type Overlay<T> = (wasSaved: T, madeHere: T, isSaved: T) => T;

/**
 * A form's model. It follows the saved record except in what somebody has changed, so a reload never wipes typing.
 */
export function draft<T>(saved: () => T, overlay: Overlay<T> = merged): WritableSignal<T> {
  return linkedSignal<T, T>({
    source: saved,
    computation: (now, before) => (before ? overlay(before.source, before.value, now) : now),
  });
}

interface Page<T> {
  saved: () => T;
  overlay?: Overlay<T>;
}

interface KeptDraft<T> {
  /** The page that was opened last. */
  page: WritableSignal<Page<T>>;
  saved: () => T;
  model: WritableSignal<T>;
}

/** Of all pages, also of those that have been left, until they are saved or the session ends. */
@Service()
export class KeptDrafts {
  private readonly userId = inject(Store).selectSignal(selectUserId);
  readonly ofUser = computed(() => {
    this.userId();
    return new Map<string, KeptDraft<unknown>>();
  });

  constructor() {
    // Who signs in again has the same id: the session before has to be seen to end.
    effect(() => void this.ofUser());
  }

  /** Whether a reload would lose something. */
  holdUnsaved(): boolean {
    return [...this.ofUser().values()].some(({ saved, model }) => !isSame(saved(), model()));
  }
}

/**
 * A draft that the next visit to the page finds again: what was typed and not saved, and all else as it is saved by
 * then. While `saved` is undefined, because it is still being fetched, the draft stays as it was left.
 */
export function keptDraft<T>(key: string, saved: () => T, overlay?: Overlay<T>): WritableSignal<T> {
  const drafts = inject(KeptDrafts).ofUser();
  const kept = (drafts.get(key) as KeptDraft<T> | undefined) ?? newDraft<T>({ saved, overlay });
  drafts.set(key, kept as KeptDraft<unknown>);
  untracked(() => kept.page.set({ saved, overlay }));
  return kept.model;
}

function newDraft<T>(first: Page<T>): KeptDraft<T> {
  const page = signal(first);
  const saved = linkedSignal<T, T>({
    source: () => page().saved(),
    computation: (now, before) => (now === undefined && before ? before.value : now),
  });
  const overlay: Overlay<T> = (was, made, now) =>
    was === undefined ? now : (page().overlay ?? merged)(was, made, now);
  return { page, saved, model: draft(saved, overlay) };
}
