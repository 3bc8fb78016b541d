import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';

/** The `:id` in the address of the page that is being constructed. */
export function routeId(): Signal<string> {
  const params = toSignal(inject(ActivatedRoute).paramMap);
  return computed(() => params()?.get('id') ?? '');
}
