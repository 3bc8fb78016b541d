import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { Platform } from '@ionic/angular/platform';
import { LEFT } from '@app/ui/popups/overlays';
import { PopupService } from '@app/ui/popups/popup-service';

/** Just below the overlays that Ionic closes by itself, those that a tap beside them closes too. */
const PRIORITY = 99;

/**
 * Going back leaves a modal's question unanswered. A phone's back button closes the modal and stays on the page, as the
 * browser's does (`SteadyLocationStrategy`); a typed address leaves the page and takes everything over it along.
 */
export function closeModalsOnBack(): void {
  const modals = inject(ModalController);
  const popups = inject(PopupService);
  inject(Platform).backButton.subscribeWithPriority(PRIORITY, async (next) => {
    const modal = await modals.getTop();
    if (modal) await modal.dismiss(undefined, LEFT);
    else next();
  });
  inject(Router).events.subscribe((event) => {
    if (event instanceof NavigationStart && event.navigationTrigger !== 'imperative') void popups.closeAll();
  });
}
