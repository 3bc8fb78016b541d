import type { NavController } from '@ionic/angular/nav-controller';

/** To the page before, or home from a tab that was opened at this page. */
export function goBack(nav: NavController): void {
  if (history.length > 1) nav.back();
  else void nav.navigateRoot('/');
}
