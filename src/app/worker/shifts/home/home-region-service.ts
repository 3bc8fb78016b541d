import { Service, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { needsTemporaryAddress } from '@app/records/onboarding/onboarding-progress';
import type { Address } from '@app/records/users/user-record';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { DeviceLocation } from '@app/core/device/device-location';
import { LoadingService } from '@app/ui/popups/loading-service';
import { MapService } from '@app/core/places/maps/map-service';
import { SignedInUser } from '@app/session/signed-in-user';
import type { EmptyStateContent } from '@app/ui/page/no-context-found-component';
import { TalentLocationTrackingService } from '@app/shifts/booked/talent-location-tracking-service';

/** Long enough to answer the device's question for permission. */
const PATIENCE = 30_000;

/** Tells the home where its worker is, or why there is nothing for them. */
@Service()
export class HomeRegionService {
  private readonly location = inject(TalentLocationTrackingService);
  private readonly device = inject(DeviceLocation);
  private readonly maps = inject(MapService);
  private readonly me = inject(SignedInUser);
  private readonly loading = inject(LoadingService);
  private readonly texts = inject(TranslateService);

  /** The address at the device's position; undefined when the device or the map service doesn't tell. */
  async findAddress(): Promise<Address | undefined> {
    try {
      return await this.loading.during(() =>
        firstValueFrom(from(this.readAddress()).pipe(timeout({ first: PATIENCE }))),
      );
    } catch (error) {
      console.error('error:', error);
      return undefined;
    }
  }

  /** Not in the place of a home address that was typed meanwhile, here or elsewhere. */
  updateStafferAddress(address: Address): Promise<void> {
    return this.me.saveStafferAddress((now) => (needsTemporaryAddress(now) ? { address } : {}));
  }

  /** What the home says in place of its shifts. */
  async otherCityIdentified(address: Address | undefined): Promise<EmptyStateContent> {
    // A browser doesn't tell whether it knows its location.
    const isLocationOn = await this.device.isEnabled().catch(() => true);
    const key = address?.city && isLocationOn ? 'HOME_TALENT.City not served' : 'HOME_TALENT.Location needed';
    return {
      text: String(this.texts.instant(key, { city: address?.city?.replaceAll('_', ' ') })),
      imageUrl: 'assets/images/sorry1.png',
    };
  }

  private async readAddress(): Promise<Address> {
    const { latitude, longitude } = await this.location.getUserLocation();
    const place = await this.maps.findPlaceAt({ lat: latitude, lng: longitude });
    if (!place) throw new Error('There is no address at the position');
    return getFormatedAddress(place);
  }
}
