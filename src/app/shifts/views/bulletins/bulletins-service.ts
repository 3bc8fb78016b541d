import { Service, inject } from '@angular/core';
import type { Bulletin } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';

/** Lists the bulletins that a business keeps for a shift. */
@Service()
export class BulletinsService {
  private readonly popups = inject(PopupService);

  /** Returns as soon as the list is shown. */
  async viewShiftBulletins(bulletins: readonly Bulletin[], entityId: string): Promise<void> {
    const { BulletinsComponent } = await import('./bulletins-component');
    await this.popups.present({
      label: 'Shift Bulletins',
      component: BulletinsComponent,
      componentProps: { bulletins, entityId },
    });
  }
}
