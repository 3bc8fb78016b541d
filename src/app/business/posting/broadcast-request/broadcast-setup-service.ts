import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import type { CredentialChoice } from '../broadcast-card-state';
import { BroadcastCommonMethodsService } from '../broadcast-common-methods-service';
import { type PostingSetup, PostingSetupService } from '../posting-setup-service';

/** What the page offers to choose from, and what it has to know of the business. */
export interface BroadcastSetup extends PostingSetup {
  /** What the server trains this business's nurses in. */
  initialSubSkills: string[];
  /** Undefined while nobody can tell. */
  certificateRequired?: CredentialChoice[];
  /** A card must be put on file first. */
  hasCCRequired: boolean;
}

@Service()
export class BroadcastSetupService {
  private readonly common = inject(BroadcastCommonMethodsService);
  private readonly dashboard = inject(CompanyDashboardService);
  private readonly me = inject(SignedInUser);
  private readonly setups = inject(PostingSetupService);

  /** Fails when there is nothing to post; whatever else can't be loaded stays as it is shown. */
  async load(shown?: BroadcastSetup): Promise<BroadcastSetup> {
    const user = await this.me.latest();
    const [setup, certificateRequired, hasCCRequired] = await Promise.all([
      this.setups.loadFor(user, shown),
      this.loadCertificateRequired(user.entityId?._id ?? ''),
      this.common.checkForCreditCard(user),
    ]);
    const required = user.entityId?.requiredTrainingSubSkills ?? user.entityId?.requiredTrainingSubSkill;
    return {
      ...setup,
      initialSubSkills: await this.common.setDefaultSubSkills(required, setup.industries[0]),
      certificateRequired: certificateRequired ?? shown?.certificateRequired,
      hasCCRequired,
    };
  }

  /** The credentials that the business asks for, all ticked; nothing when they can't be loaded. */
  async loadCertificateRequired(entityId: string): Promise<CredentialChoice[] | undefined> {
    const requirements = await this.dashboard.getEntityCertificateRequirements(entityId).catch(logError);
    return requirements?.map((requirement) => ({ ...requirement, isRequired: true }));
  }
}
