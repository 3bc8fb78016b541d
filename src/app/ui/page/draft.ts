import { type WritableSignal, linkedSignal } from '@angular/core';

/**
 * A form's model. It follows the saved record except in the fields that somebody changed, so a reload never wipes
 * typing. Records within it are followed field by field; a list or a set counts as one field.
 */
export function draft<T>(saved: () => T): WritableSignal<T> {
  return linkedSignal<T, T>({
    source: saved,
    computation: (now, before) => (before ? (merged(before.source, before.value, now) as T) : now),
  });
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
