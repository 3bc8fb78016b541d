import { Service, computed, inject, signal } from '@angular/core';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { needsTemporaryAddress } from '@app/records/onboarding/onboarding-progress';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import type { AvailableShiftsResult } from '@app/records/requests/shift-requests';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { otherCityUser } from '@app/core/places/regions';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import type { EmptyStateContent } from '@app/ui/page/no-context-found-component';
import { withoutHiddenClients } from '../available/client-filter-list';
import { HomeRegionService } from './home-region-service';

function filterOutLocations(reply: AvailableShiftsResult): AvailableShiftsResult {
  const results = withoutHiddenClients(reply.results);
  return { results, totalRecords: results.length };
}

/** What the home offers its worker: the open shifts of their industry, without the businesses they hid. */
@Service({ autoProvided: false })
export class HomeShiftsService {
  private readonly jobs = inject(JobService);
  private readonly skills = inject(SkillFilterationService);
  private readonly storage = inject(LocalStorageService);
  private readonly region = inject(HomeRegionService);
  private readonly user = inject(SignedInUser).user;
  private readonly temporaryAddress = signal<Address | undefined>(undefined);

  /** The signed-in worker, at the device's place while they have no address of their own. */
  readonly userData = computed(() => {
    const user = this.user();
    const address = this.temporaryAddress();
    return user && address && needsTemporaryAddress(user) ? { ...user, address } : user;
  });
  /** Why there is nothing for the worker; null where their region is served, and until that has been looked at. */
  readonly noShifts = signal<EmptyStateContent | null>(null);

  async fetch(): Promise<AvailableShiftsResult> {
    await this.locate();
    const user = this.userData();
    // A worker without an address has no shifts near them.
    if (!user?.address?.street) return { results: [], totalRecords: 0 };
    const reply = await this.jobs.getPlacesWorkedWithAvailableShiftsV2(user._id, false, await this.getExpertise(user));
    if (!reply) throw new Error('The server sent no list');
    return filterOutLocations(reply);
  }

  private async locate(): Promise<void> {
    const user = this.user();
    if (!user) return;
    const found = needsTemporaryAddress(user) ? await this.region.findAddress() : undefined;
    if (found) {
      this.temporaryAddress.set(found);
      this.region.updateStafferAddress(found).catch(logError);
    }
    const address = this.userData()?.address;
    this.noShifts.set(otherCityUser(address) ? null : await this.region.otherCityIdentified(address));
  }

  /** "Healthcare" or "Hospitality" */
  private async getExpertise({ skills }: UserRecord): Promise<string> {
    if (skills?.length) return (await this.skills.doesUserHasHCSkills(skills)) ? 'Healthcare' : 'Hospitality';
    return capitalizeWords((await this.storage.getExpertise()) || 'Hospitality');
  }
}
