/*
 * Maps a worker's police check to one of three fixed looks, each with a word, a name, a tone and
 * an icon.
 */
import type { UserRecord } from '@app/records/users/user-record';

const POLICE_CHECK = {
  verified: { word: 'Yes', name: 'verified', tone: 'success', icon: 'fa-check-circle' },
  pending: { word: 'Pending', name: 'pending', tone: 'warning', icon: 'fa-clock' },
  missing: { word: 'No', name: 'not verified', tone: 'danger', icon: 'fa-times-circle' },
};

/** How a worker's police record check shows. A waived check counts as passed. */
export function policeCheckOf(worker: Pick<UserRecord, 'rcmpVerification' | 'byPassRCMPVerification'>) {
  // Comes before the status, so a verified or waived check shows as passed even while its status
  // is still 'pending'.
  if (worker.rcmpVerification?.verified || worker.byPassRCMPVerification) return POLICE_CHECK.verified;
  return worker.rcmpVerification?.status === 'pending' ? POLICE_CHECK.pending : POLICE_CHECK.missing;
}
