import { Service, inject } from '@angular/core';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import type { UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/time';
import { CheckFailure } from './check-failure';
import { checkPrompts } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { isAttestationInForce } from './check-rules';

/** Has workers attest from time to time that nothing speaks against their work with vulnerable people. */
@Service()
export class AttestationCheck {
  private readonly onboarding = inject(OnBoardingStafferService);
  private readonly prompts = inject(CheckPrompts);

  async checkVSS(worker: UserRecord): Promise<void> {
    if (isAttestationInForce(worker, nowInSeconds())) return;
    if (!(await this.prompts.ask(checkPrompts.attestation))) {
      await this.prompts.tell(checkPrompts.attestationRefused);
      throw new CheckFailure('attestation refused');
    }
    const vss = { accepted: true, submitted_on: nowInSeconds() };
    await this.prompts.waitFor(() => this.onboarding.updateUser(worker._id, { vss }));
    await this.prompts.unlessLeft(() => this.prompts.tell(checkPrompts.attestationSaved));
  }
}
