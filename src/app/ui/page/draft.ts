import { Service, type WritableSignal, computed, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserId } from '@app/core/store/auth-selectors';
import { whileShown } from './while-shown';

/**
 * A form's model. It follows the saved record except in the fields that somebody changed, so a reload never wipes
 * typing. Records within it are followed field by field; a list or a set counts as one field.
 */
export function draft<T>(saved: () => T, kept?: KeptDraft<T>): WritableSignal<T> {
  return linkedSignal<T, T>({
    source: saved,
    computation: (now, before = kept) => (before ? (merged(before.source, before.value, now) as T) : now),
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

function merged(wasSaved: unknown, typed: unknown, isSaved: unknown): unknown {
  if (!isRecord(wasSaved) || !isRecord(typed) || !isRecord(isSaved)) return isSame(wasSaved, typed) ? isSaved : typed;
  const keys = Object.keys({ ...isSaved, ...typed });
  return Object.fromEntries(keys.map((key) => [key, merged(wasSaved[key], typed[key], isSaved[key])]));
}

function isSame(one: unknown, other: unknown): boolean {
  if (one instanceof Set && other instanceof Set) {
    return one.size === other.size && [...one].every((entry) => other.has(entry));
  }
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => isSame(entry, other[index]));
  }
  if (!isRecord(one) || !isRecord(other)) return Object.is(one, other);
  return Object.keys({ ...one, ...other }).every((key) => isSame(one[key], other[key]));
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
