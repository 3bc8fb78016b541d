import type { EmptyStateContent } from '@app/ui/page/no-context-found-component';

/** For an empty list of the worker's own shifts. */
export function leadingToShifts(text: string): EmptyStateContent {
  return {
    text,
    imageUrl: 'assets/images/alarm.png',
    buttonText: 'See available shifts',
    navigateRoute: 'talent-dashboard/home',
  };
}
