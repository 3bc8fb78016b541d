import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { fromEvent } from 'rxjs';
import { LEFT, Overlays } from '@app/ui/popups/overlays';
import { PopupService } from '@app/ui/popups/popup-service';

/** Just below the overlays that Ionic closes by itself, those that a tap beside them closes too. */
const PRIORITY = 99;

/**
 * Going back leaves a modal's question unanswered. A phone's back button closes the modal and stays on the page, as
 * Escape does and the browser's button (`SteadyLocationStrategy`); a typed address leaves the page and takes everything over it along.
 */
export function closeModalsOnBack(): void {
  const overlays = inject(Overlays);
  const popups = inject(PopupService);
  inject(Platform).backButton.subscribeWithPriority(PRIORITY, async (next) => {
    const top = overlays.topmost;
    if (top) await top.dismiss(undefined, LEFT);
    else next();
  });
  fromEvent<KeyboardEvent>(inject(DOCUMENT), 'keydown')
    .pipe(takeUntilDestroyed())
    .subscribe(({ key, defaultPrevented }) => {
      const top = overlays.topmost;
      // Ionic closes the others itself.
      if (key === 'Escape' && !defaultPrevented && !top?.backdropDismiss) void top?.dismiss(undefined, LEFT);
    });
  inject(Router).events.subscribe((event) => {
    if (event instanceof NavigationStart && event.navigationTrigger !== 'imperative') void popups.closeAll();
  });
}
