import { Service, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import type { AvailableShiftsResult } from '@app/records/requests/shift-requests';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { Latest } from '@app/core/async/latest';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { UtilService } from '@app/shifts/util-service';
import { withoutHiddenClients } from '../available/client-filter-list';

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
  private readonly loads = new Latest();

  /** Null until the first answer. */
  readonly availableShiftsData = signal<AvailableShiftsResult | null>(null);
  /** The last load failed: what shows may be old. */
  readonly hasFailed = signal(false);

  constructor() {
    inject(UtilService)
      .clearCashedJobs.pipe(takeUntilDestroyed())
      .subscribe((clear) => clear === 'true' && this.availableShiftsData.set(null));
  }

  /** Never fails to its caller. The newest load wins; after a failure the shifts stay as they were. */
  async load(user: UserRecord): Promise<void> {
    const isNewest = this.loads.begin();
    try {
      const industry = await this.getExpertise(user);
      const reply = await this.jobs.getPlacesWorkedWithAvailableShiftsV2(user._id, false, industry);
      if (!reply) throw new Error('The server sent no list');
      if (!isNewest()) return;
      this.availableShiftsData.set(filterOutLocations(reply));
      this.hasFailed.set(false);
    } catch (error) {
      console.error('available shift err', error);
      if (isNewest()) this.hasFailed.set(true);
    }
  }

  /** A worker without an address has no shifts near them. */
  offerNothing(): void {
    this.loads.end();
    this.availableShiftsData.set({ results: [], totalRecords: 0 });
  }

  /** "Healthcare" or "Hospitality" */
  private async getExpertise({ skills }: UserRecord): Promise<string> {
    if (skills?.length) return (await this.skills.doesUserHasHCSkills(skills)) ? 'Healthcare' : 'Hospitality';
    return capitalizeWords((await this.storage.getExpertise()) || 'Hospitality');
  }
}
