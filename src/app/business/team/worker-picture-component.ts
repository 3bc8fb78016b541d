/*
 * Turns a worker's record into the picture address and vaccination flag that the portrait needs,
 * both recomputed when the record changes.
 */
import { Component, computed, input } from '@angular/core';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { PortraitComponent } from '@app/ui/badges/portrait-component';

/** The portrait of a worker's record, with the vaccination mark. `--size` sets its size. */
@Component({
  selector: 'app-worker-picture',
  imports: [PortraitComponent],
  template: `<app-portrait [picture]="address()" [isVaccinated]="isVaccinated()" />`,
})
export class WorkerPictureComponent {
  readonly worker = input.required<UserRecord>();

  protected readonly address = computed(() => getProfilePic(this.worker().profileUrl));
  /**
   * Inside the arrow function the bare name means the imported function, not this field, so it
   * doesn't call itself.
   */
  protected readonly isVaccinated = computed(() => isVaccinated(this.worker()));
}
