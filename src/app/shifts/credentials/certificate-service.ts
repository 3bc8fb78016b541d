/*
 * Answers questions about credentials from three sources: the built-in catalogue, the
 * specifications that the server sends and the rules in `requirement-status`. The specifications
 * pass through one `KeptReply` held by the service, while a status is worked out anew from the
 * uploads that the caller hands in.
 */
import { Service, inject } from '@angular/core';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import type { WorkerSkill } from '@app/records/users/skill-records';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { KeptReply } from '@app/core/async/kept-reply';
import { checkRequiredCertificates } from '@app/core/skills/skill-rules';
import type { CertificatesByType, CertificateSpecification } from '@app/records/users/certificate';
import * as catalogue from './certificate-catalogue';
import * as rules from './requirement-status';

/** By credential name. */
export type CertificateSpecifications = Partial<Record<string, CertificateSpecification>>;

/** What the app knows about credentials: the built-in catalogue, the server's rules and the status of uploads. */
@Service()
export class CertificateService {
  private readonly api = inject(HttpPromiseService);
  private readonly skillFilters = inject(SkillFilterationService);
  /**
   * The function is handed over unrun; the request belongs to `KeptReply`, and callers reach it
   * through `getAllCertificates`.
   */
  private readonly certificates = new KeptReply(() =>
    this.api.httpGetRequest<CertificateSpecifications>('/api/certificates/certificates-json'),
  );

  getAllCertificates(): Promise<CertificateSpecifications> {
    return this.certificates.get();
  }

  /** Undefined for a worker without skills; `bypass` frees from the record checks. */
  async checkCertificateStatus(
    skills: readonly WorkerSkill[] | null | undefined,
    uploads: CertificatesByType,
    bypass: boolean,
  ): Promise<rules.RequirementStatus | undefined> {
    // An empty list is not the same as a missing one: it goes on and is evaluated against the
    // uploads.
    if (!skills) return undefined;
    const definitions = await this.skillFilters.fetchSkillsWithRequiredCertificates();
    const { requiredCertificatesBySkill } = checkRequiredCertificates(definitions, { skills: [...skills] });
    return rules.evaluateCertificateCompletion(requiredCertificatesBySkill, uploads, bypass);
  }

  mandatoryCertificatesList(): string[] {
    return [catalogue.VULNERABLE_SECTOR_CHECK, catalogue.VULNERABLE_SECTOR_CHECK_RECEIPT];
  }

  /** Sorted by their characters' codes. */
  getAllCertificatesByName(): string[] {
    // These are names, not display names, so "Other" stays "Other". Capitals sort before small
    // letters, which puts "PSW Certificate/Documentation" ahead of "Professional Liability
    // Protection". Spreading into a new array leaves the readonly catalogue lists in their own
    // order.
    return [
      ...catalogue.covidCertificates,
      ...catalogue.healthcareCertificates,
      ...catalogue.dietaryaideCertificates,
      ...catalogue.pswCertificates,
      ...catalogue.otherCertificates,
    ]
      .map(({ name }) => name)
      .sort();
  }
}
