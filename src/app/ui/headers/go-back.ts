import type { NavController } from '@ionic/angular/nav-controller';

/** To the page before, or home from a tab that was opened at this page. */
export function goBack(nav: NavController): void {
  // `history` counts other sites' pages as well; an older browser knows nothing else.
  const hasPageBefore = 'navigation' in window ? navigation.canGoBack : history.length > 1;
  if (hasPageBefore) nav.back();
  else void nav.navigateRoot('/');
}
