import { Component, computed, input } from '@angular/core';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';

/** A worker's picture with the vaccination mark. `--size` sets its size. */
@Component({
  selector: 'app-worker-picture',
  template: `
    <img class="picture" [src]="address()" alt="" />
    @if (isVaccinated()) {
      <img class="mark" src="assets/images/Covid-Badge.svg" alt="Vaccinated against COVID-19" />
    }
  `,
  styles: `
    :host {
      position: relative;
      flex: none;
      width: var(--size, 52px);
      height: var(--size, 52px);
    }
    .picture {
      width: 100%;
      height: 100%;
    }
    .mark {
      position: absolute;
      right: -2px;
      bottom: -2px;
      width: 36%;
    }
  `,
})
export class WorkerPictureComponent {
  readonly worker = input.required<UserRecord>();

  protected readonly address = computed(() => getProfilePic(this.worker().profileUrl));
  protected readonly isVaccinated = computed(() => isVaccinated(this.worker()));
}
