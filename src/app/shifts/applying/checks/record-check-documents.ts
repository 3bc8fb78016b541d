/*
 * Weighs a worker's certificates, receipt and declaration for a skill, and turns every outcome but
 * a pass into a prompt followed by a CheckFailure. The public method waits for a wrapper around
 * the server questions, which makes a failed request either a pass or a text to show. The
 * questions themselves run one after another, and their answers are boiled down to a declaration
 * state and a yes or no for the documents.
 */
import { Service, inject } from '@angular/core';
import { AttestationAndDeclarationService } from '../../credentials/attestation-and-declaration-service';
import { VULNERABLE_SECTOR_CHECK, VULNERABLE_SECTOR_CHECK_RECEIPT } from '../../credentials/certificate-catalogue';
import { parseValidityString } from '../../credentials/certificate-dates';
import { CertificateService } from '../../credentials/certificate-service';
import { CertificateValidationRulesService } from '../../credentials/certificate-validation-rules-service';
import type { UserRecord } from '@app/records/users/user-record';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { isVSCRequired } from '@app/core/skills/skill-rules';
import type { Seconds, Zone } from '@app/core/time/time';
import { zoneOfAddress } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import { CheckFailure } from './check-failure';
import { CheckPrompts } from './check-prompts';
import { type Declaration, type DocumentsOutcome, documentsOutcome } from './check-rules';

/** Whether a worker's record check and declaration allow work with vulnerable people. */
@Service()
export class RecordCheckDocuments {
  private readonly attestations = inject(AttestationAndDeclarationService);
  private readonly certificates = inject(CertificateService);
  private readonly dateRules = inject(CertificateValidationRulesService);
  private readonly prompts = inject(CheckPrompts);

  /** Rejects after the worker has been told what to do. */
  async ensureValid({ skill }: Pick<Shift, 'skill'>, worker: UserRecord): Promise<void> {
    const outcome = await this.prompts.waitFor(() => this.outcome(skill, worker));
    if (outcome === 'pass') return;
    // An object carries the text of a failed request; the outcomes of a completed check are plain
    // strings.
    if (typeof outcome === 'object') {
      await this.prompts.tellFailure(outcome.failure);
      throw new CheckFailure(outcome.failure);
    }
    // The prompt is awaited before the throw, so the caller hears of the failure only once the
    // prompt has settled.
    await (outcome === 'upload' ? this.prompts.reuploadCertificate() : this.prompts.showDeclarationPopup());
    throw new CheckFailure(outcome);
  }

  private async outcome(skill: string, worker: UserRecord): Promise<DocumentsOutcome | { failure: string }> {
    try {
      return await this.askServer(skill, worker);
    } catch (error) {
      logError(error);
      // Who needs no record check isn't held up by it; for the others it never passes unasked, offline neither.
      return isVSCRequired(skill) ? { failure: serverErrorText(error) } : 'pass';
    }
  }

  private async askServer(skill: string, { _id, address }: UserRecord): Promise<DocumentsOutcome> {
    const rules = (await this.certificates.getAllCertificates())[VULNERABLE_SECTOR_CHECK];
    // Only the first record counts. An empty list leaves it undefined, which means no bypass and
    // no expiry date.
    const [properties] = await this.attestations.fetchContractorVSCProperties(_id);
    if (!isVSCRequired(skill) || properties?.byPassVSCFlow) return 'pass';
    const signingPeriod = rules?.declarationSigningDuration?.[0]?.showDeclPopupTill;
    const declaration = this.declaration(properties?.vscDeclarationExpiry, signingPeriod, zoneOfAddress(address));
    // The 6-month question counts only with a declaration in force; the 8-week receipt and the
    // 3-year question count without one. Evaluation stops at the first success, so later requests
    // are sent only when the earlier ones didn't settle it.
    const holdsDocument =
      ((await this.checkForValidVSCCertificate(_id)) && declaration === 'in force') ||
      (await this.checkForValidReceiptOfVSCCertificate(_id)) ||
      (await this.holds(_id, VULNERABLE_SECTOR_CHECK, '3', 'years'));
    return documentsOutcome(declaration, holdsDocument);
  }

  /** `signingPeriod`: how long after its end a declaration may still be renewed, such as "6 months". */
  private declaration(expiry: Seconds | undefined, signingPeriod: string | undefined, zone: Zone): Declaration {
    if (this.dateRules.checkIfDeclarationIsValid(expiry, zone)) return 'in force';
    // Without an end date or a signing period there is nothing to measure, so the milder state is
    // given.
    if (!expiry || !signingPeriod) return 'lapsed';
    const { period, duration } = parseValidityString(signingPeriod);
    const passed = this.dateRules.unitOfTimePassedSinceDeclarationExpired(expiry, zone, duration);
    // The limit itself is already too late: with "6 months", 5 months passed give 'lapsed' and 6
    // give 'lapsed long ago'.
    return passed >= period ? 'lapsed long ago' : 'lapsed';
  }

  private checkForValidVSCCertificate(workerId: string): Promise<boolean> {
    return this.holds(workerId, VULNERABLE_SECTOR_CHECK, '6', 'months');
  }

  private checkForValidReceiptOfVSCCertificate(workerId: string): Promise<boolean> {
    return this.holds(workerId, VULNERABLE_SECTOR_CHECK_RECEIPT, '8', 'weeks');
  }

  private async holds(workerId: string, type: string, period: string, duration: string): Promise<boolean> {
    try {
      return (await this.attestations.doesContractorHasVSCWithinXYears(workerId, type, period, duration)).length > 0;
    } catch (cause) {
      // A failed request must not look like a missing document, so it is thrown on with the type
      // in its text, and the original error stays attached as the cause.
      throw new Error(`Failed to fetch ${type} Credential. Please try again`, { cause });
    }
  }
}
