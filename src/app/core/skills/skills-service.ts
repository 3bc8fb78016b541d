/*
 * Holds one reply with the skills catalogue and reads it in whichever view a caller asks for.
 */
import { Service, inject } from '@angular/core';
import { HttpPromiseService } from '../server/http-promise-service';
import { KeptReply } from '../async/kept-reply';
import type { SkillCatalogue } from '@app/records/users/skill-records';
import { type SkillViewOptions, type SkillViews, viewSkills } from './skill-views';

/** The server's skills catalogue, loaded once for everybody. */
@Service()
export class SkillsService {
  private readonly api = inject(HttpPromiseService);
  private readonly skills = new KeptReply(() =>
    this.api.httpGetRequest<SkillCatalogue>('/api/industries/getSkillsByJson'),
  );

  getAllSkills(): Promise<SkillCatalogue> {
    return this.skills.get();
  }

  /**
   * The view is built anew on each call; only the catalogue behind it is kept. Without options it
   * is the full list of definitions.
   */
  async getListOfAllSkills<Format extends keyof SkillViews = 'default'>(
    options: SkillViewOptions<Format> = {},
  ): Promise<SkillViews[Format]> {
    return viewSkills(await this.getAllSkills(), options);
  }

  /**
   * Lists handed out before stay as they were.
   */
  invalidateSkillsCache(): void {
    this.skills.forget();
  }
}
