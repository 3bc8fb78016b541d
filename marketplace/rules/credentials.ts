import type { Certificate } from '../../src/app/records/users/certificate.ts';
import type { StoredCertificate } from '../store/account-records.ts';
import { VSC, VSC_RECEIPT } from '../data/credential-data.ts';
import { inZone, provinceZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { SKILLS } from './skills.ts';
import type { StoredUser } from '../store/user-records.ts';

const DAY = 86_400;

export function certificateFace({ clock }: Market, stored: StoredCertificate): Certificate {
  const { staffer: _staffer, uploaded: _uploaded, ...certificate } = stored;
  // It is good until the day that it names has ended.
  const isExpired = certificate.isExpired || Boolean(stored.expiryDate && stored.expiryDate + DAY <= clock.now());
  return { ...certificate, isExpired };
}

export const certificatesOf = (market: Market, worker: string, type?: string): Certificate[] =>
  market.accounts.certificates
    .by('staffer', worker)
    .filter((certificate) => !type || certificate.type === type)
    .map((certificate) => certificateFace(market, certificate));

export const isDeleted = ({ markCertificateAsRejected }: Certificate): boolean => markCertificateAsRejected.isDeleted;

/** Counts for the worker; whether it was looked at yet does not matter. */
const isLive = ({ isExpired, markCertificateAsRejected: { isRejected, isDeleted } }: Certificate): boolean =>
  !isExpired && !isRejected && !isDeleted;

export function hasRequiredCredentials(market: Market, worker: StoredUser): boolean {
  const held = new Set(
    certificatesOf(market, worker._id)
      .filter(isLive)
      .map(({ type }) => type),
  );
  // Proof that the check was applied for serves as the check, and the other way round.
  if (held.has(VSC) || held.has(VSC_RECEIPT)) held.add(VSC).add(VSC_RECEIPT);
  const catalogue = Object.values(SKILLS.industries).flatMap((skills) => Object.values(skills));
  const names = new Set(worker.skills?.filter(({ has }) => has).map(({ name }) => name));
  return catalogue
    .filter(({ name }) => names.has(name))
    .every(({ requiredCertificates }) => requiredCertificates.every((type) => held.has(type)));
}

/** Live uploads of the type that were issued within the last `period` units. */
export function issuedWithin(
  market: Market,
  worker: StoredUser,
  type: string,
  period: number,
  unit: 'days' | 'weeks' | 'months' | 'years',
): Certificate[] {
  const zone = provinceZone(worker.address?.province);
  const since = inZone(market.now(), zone)
    .minus({ [unit]: period })
    .startOf('day')
    .toSeconds();
  return market.accounts.certificates
    .by('staffer', worker._id)
    .filter((certificate) => certificate.type === type && (certificate.issueDate ?? certificate.uploaded) >= since)
    .map((certificate) => certificateFace(market, certificate))
    .filter(isLive);
}
