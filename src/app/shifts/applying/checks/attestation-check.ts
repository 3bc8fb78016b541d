/*
 * Lets a worker pass if an attestation is still in force, and otherwise asks for a new one and
 * saves it. Returning normally means that the checks may go on; every other outcome throws and
 * ends them.
 */
import { Service, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import type { UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/present';
import { serverErrorText } from '@app/core/errors/error-text';
import { ActionRunner } from '@app/ui/page/action-runner';
import { CheckFailure } from './check-failure';
import { checkPrompts, checkQuestions } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { isAttestationInForce } from './check-rules';

/** Has workers attest from time to time that nothing speaks against their work with vulnerable people. */
@Service()
export class AttestationCheck {
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly prompts = inject(CheckPrompts);

  async checkVSS(worker: UserRecord): Promise<void> {
    if (isAttestationInForce(worker, nowInSeconds())) return;
    // False is a clear no. A question that was merely left throws inside ask(), so no refusal is
    // shown for it.
    if (!(await this.prompts.ask(checkQuestions.attestation))) {
      await this.prompts.tell(checkPrompts.attestationRefused);
      throw new CheckFailure('attestation refused');
    }
    // A save that failed gives false, after the worker has been told why; leaving the screen
    // meanwhile throws from unlessLeft().
    if (!(await this.prompts.unlessLeft(() => this.attest(worker)))) throw new CheckFailure('attestation not saved');
  }

  private attest({ _id }: UserRecord): Promise<boolean> {
    // The key contains the worker's id, so it differs from one worker to another.
    return this.actions.run(`attest:${_id}`, {
      send: () => this.signedIn.save({ vss: { accepted: true, submitted_on: nowInSeconds() } }),
      done: checkPrompts.attestationSaved,
      failed: (error) => this.prompts.tellFailure(serverErrorText(error)),
    });
  }
}
