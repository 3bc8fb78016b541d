/*
 * Decides whether a worker's papers let them take a shift whose skill asks for a record check, and
 * stops the caller with a `CheckFailure` when they don't. Control runs from `ensureValid` through
 * `outcome`, which adds the loading state and the error message, to `askServer`, which gathers the
 * facts for `documentsOutcome`. A bypass on the worker's properties settles the matter before the
 * declaration or an upload is looked at. No result is kept here, so each check asks the server
 * again.
 */
import { Service, inject } from '@angular/core';
import { AttestationAndDeclarationService } from '../../onboarding/credentials/attestation-and-declaration-service';
import {
  VULNERABLE_SECTOR_CHECK,
  VULNERABLE_SECTOR_CHECK_RECEIPT,
} from '../../onboarding/credentials/certificate-catalogue';
import { CertificateService } from '../../onboarding/credentials/certificate-service';
import { CertificateValidationRulesService } from '../../onboarding/credentials/certificate-validation-rules-service';
import type { UserRecord } from '../../session/user-record';
import { serverErrorText } from '../../shell/error-text';
import { LoadingService } from '../../shell/loading-service';
import { logError } from '../../shell/log-error';
import { getTimezone } from '../../shell/regions';
import { isVSCRequired } from '../../shell/skill-rules';
import type { Seconds } from '../../shell/time';
import type { Shift } from '../shift';
import { CheckFailure } from './check-failure';
import { checkPrompts } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { type Declaration, type DocumentsOutcome, documentsOutcome } from './check-rules';

/** Whether a worker's record check and declaration allow work with vulnerable people. */
@Service()
export class RecordCheckDocuments {
  private readonly attestations = inject(AttestationAndDeclarationService);
  private readonly certificates = inject(CertificateService);
  private readonly dateRules = inject(CertificateValidationRulesService);
  private readonly loading = inject(LoadingService);
  private readonly prompts = inject(CheckPrompts);

  /** Rejects after the worker has been told what to do. */
  async ensureValid({ skill }: Pick<Shift, 'skill'>, worker: UserRecord): Promise<void> {
    // A skill without this requirement returns before a request is sent or a message is shown.
    if (!isVSCRequired(skill)) return;
    const outcome = await this.outcome(worker);
    if (outcome === 'pass') return;
    // The prompt is awaited before the throw, so the caller gets the rejection after the prompt's
    // promise has settled.
    await (outcome === 'upload' ? this.prompts.reuploadCertificate() : this.prompts.sendOn(checkPrompts.declaration));
    throw new CheckFailure(outcome);
  }

  private async outcome(worker: UserRecord): Promise<DocumentsOutcome> {
    try {
      return await this.loading.during(() => this.askServer(worker));
    } catch (error) {
      // A `CheckFailure` from `holds` already carries a text for the worker and keeps it; other
      // errors are turned into one. Throwing afterwards keeps `ensureValid` from adding its own
      // prompt.
      const text = error instanceof CheckFailure ? error.message : serverErrorText(error);
      await this.prompts.tellFailure(text);
      throw new CheckFailure(text);
    }
  }

  private async askServer({ _id, address }: UserRecord): Promise<DocumentsOutcome> {
    const [properties] = await this.attestations.fetchContractorVSCProperties(_id);
    // An empty list leaves `properties` undefined: no bypass, and a declaration without an expiry,
    // which counts as lapsed.
    if (properties?.byPassVSCFlow) return 'pass';
    const declaration = await this.declaration(properties?.vscDeclarationExpiry, getTimezone(address?.province));
    // The three questions run in order, and a later request is sent when the earlier ones found
    // nothing. With a declaration in force, a check from the last 6 months answers at once;
    // otherwise a receipt from the last 8 weeks is tried, then a check from the last 3 years.
    const holdsDocument =
      (declaration === 'in force' && (await this.holds(_id, VULNERABLE_SECTOR_CHECK, '6', 'months'))) ||
      (await this.holds(_id, VULNERABLE_SECTOR_CHECK_RECEIPT, '8', 'weeks')) ||
      (await this.holds(_id, VULNERABLE_SECTOR_CHECK, '3', 'years'));
    return documentsOutcome(declaration, holdsDocument);
  }

  private async declaration(expiry: Seconds | undefined, zone: string): Promise<Declaration> {
    if (this.dateRules.checkIfDeclarationIsValid(expiry, zone)) return 'in force';
    // Without an expiry there is nothing to measure from, so the rules aren't fetched.
    if (!expiry) return 'lapsed';
    const rules = (await this.certificates.getAllCertificates())[VULNERABLE_SECTOR_CHECK];
    const signingPeriod = rules?.declarationSigningDuration?.[0]?.showDeclPopupTill;
    if (!signingPeriod) return 'lapsed';
    const { period, duration } = this.dateRules.parseValidityString(signingPeriod);
    const passed = this.dateRules.unitOfTimePassedSinceDeclarationExpired(expiry, zone, duration);
    // The boundary counts as long ago: with a signing period of "6 months", 5 whole months give
    // 'lapsed' and 6 give 'lapsed long ago'.
    return passed >= period ? 'lapsed long ago' : 'lapsed';
  }

  private async holds(workerId: string, type: string, period: string, duration: string): Promise<boolean> {
    try {
      return (await this.attestations.doesContractorHasVSCWithinXYears(workerId, type, period, duration)).length > 0;
    } catch (error) {
      // The original error goes to the log here, because the failure thrown next carries just the
      // type's name.
      logError(error);
      throw new CheckFailure(`Failed to fetch ${type} Credential. Please try again`);
    }
  }
}
