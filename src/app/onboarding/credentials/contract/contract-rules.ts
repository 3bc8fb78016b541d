import { isAmericanAddress } from '@app/core/places/region-lookups';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import { hasCompletedContractorAgreement } from '@app/records/onboarding/onboarding-progress';
import type { UserRecord } from '@app/records/users/user-record';

/** The answer "None" to the question about the right to work. */
export const NO_PROOF = 'no';

export function alreadySignedLatestContract(worker: UserRecord): boolean {
  return hasCompletedContractorAgreement(worker) && worker.contractVersion === LATEST_STAFFER_CONTRACT_VERSION;
}

/** Only a first signing asks for anything; the policies are Canadian, and approval stands for the proof. */
export function isAgreementComplete(worker: UserRecord, proof: string | undefined, acceptsPolicies: boolean): boolean {
  if (hasCompletedContractorAgreement(worker)) return true;
  return Boolean(proof || worker.profile_approved) && (acceptsPolicies || isAmericanAddress(worker.address));
}

/** What an acceptance is: a signing during sign-up, one after it, or only a step passed again. */
export function acceptanceOf(worker: UserRecord): 'sign-up' | 'account' | 'passing' {
  if (!hasCompletedContractorAgreement(worker)) return worker.profile_approved ? 'account' : 'sign-up';
  return worker.isSignupProcessComplete ? 'account' : 'passing';
}
