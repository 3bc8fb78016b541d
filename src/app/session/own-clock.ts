import { Service, computed, inject } from '@angular/core';
import { ownZone } from '@app/core/places/clocks';
import { SignedInUser } from './signed-in-user';

/** The clock of whoever is signed in: for what they did on their account, never for a shift. */
@Service()
export class OwnClock {
  private readonly user = inject(SignedInUser).user;
  readonly zone = computed(() => ownZone(this.user()));
}
