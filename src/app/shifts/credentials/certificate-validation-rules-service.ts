/*
 * Supplies the current time to the date functions of `certificate-dates`, which take it as an
 * argument and so can be tested at a fixed moment. The clock is read afresh on each call.
 */
import { Service } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import type { Seconds, Zone } from '@app/core/time/time';
import type { CertificateDateKey, CertificateSpecification } from '@app/records/users/certificate';
import { isDateAcceptable, latestDate, wholeUnitsBetween } from './certificate-dates';

/** The rules for the dates of credentials and declarations, as of now. */
@Service()
export class CertificateValidationRulesService {
  validateRequiredDate(
    chosen: Seconds,
    zone: Zone,
    key: CertificateDateKey,
    specification: CertificateSpecification,
  ): boolean {
    return isDateAcceptable(chosen, key, specification, zone, nowInSeconds());
  }

  checkIfDeclarationIsValid(expiry: Seconds | null | undefined, _zone?: string): boolean {
    // A missing or zero expiry is not valid, and neither is one equal to the present second. Two
    // instants are compared, so the zone plays no part.
    return Boolean(expiry) && Number(expiry) > nowInSeconds();
  }

  unitOfTimePassedSinceDeclarationExpired(expiry: Seconds, zone: Zone, unit: string): number {
    // Positive once the expiry has passed, negative while it lies ahead; a started unit doesn't
    // count.
    return wholeUnitsBetween(expiry, nowInSeconds(), unit, zone);
  }

  getMaxDateByCertificateDate(key: string): string | undefined {
    return latestDate(key, nowInSeconds());
  }
}
