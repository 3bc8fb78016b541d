const told = new Set<string>();

/** Stands where something isn't built yet, and says so once in development. */
export function pending(what: string): void {
  if (typeof ngDevMode !== 'undefined' && !ngDevMode) return;
  if (told.has(what)) return;
  told.add(what);
  console.warn(`Not built yet: ${what}`);
}

declare const ngDevMode: boolean | undefined;
