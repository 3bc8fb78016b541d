import { Service, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { selectUserId } from '@app/core/store/auth-selectors';
import type { PersonalInformation } from './personal-information-form';

/** What a worker had typed on leaving the page: the way back from the picture or the terms may make the page anew. */
@Service()
export class UnsavedInformation {
  /** Never for the next user. */
  readonly kept = linkedSignal<string | null, { typed: PersonalInformation; place: MapPlace | null } | null>({
    source: inject(Store).selectSignal(selectUserId),
    computation: () => null,
  });
}
