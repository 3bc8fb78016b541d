import { type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map } from 'rxjs';

/** The address on show, with every completed navigation. */
export function currentUrl(): Signal<string> {
  const router = inject(Router);
  const completed = router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(() => router.url),
  );
  return toSignal(completed, { initialValue: router.url });
}

/** "home" of "/company-dashboard/home", then what follows it; a query stays attached to its segment. */
export function viewOf(url: string): { view?: string; subView?: string; filter?: string } {
  const [, , view, subView, filter] = url.split('/');
  return { view, subView, filter };
}
