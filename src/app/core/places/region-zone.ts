import type { LocalStorageService } from '../storage/local-storage-service';
import { setDefaultZone } from '../time/time';
import { getTimezone } from './regions';

/** Makes the region's zone that of every date shown without a zone of its own, also after a restart. */
export function useZoneOf(region: string | null | undefined, storage: LocalStorageService): void {
  const zone = getTimezone(region);
  setDefaultZone(zone);
  storage.setUserTimeZoneAndCity(zone);
}
