import type { StafferRatingRequest } from '@app/records/requests/shift-requests';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';

/** The stars that a business chose for a worker on one shift. */
export interface StafferRatingChoice {
  stafferId: string;
  /** As the card has it. */
  name: string;
  rating: number;
  jobId: string;
  skill: string;
}

export type WorkerAssignment = ShiftAssignment & { staffer: UserRecord };

/** Without those whose worker has been deleted. */
export function workerAssignments(shift: Pick<Shift, 'staffersAndShifts'>): WorkerAssignment[] {
  return shift.staffersAndShifts.filter(
    (entry): entry is WorkerAssignment => typeof entry.staffer === 'object' && entry.staffer !== null,
  );
}

/** The stars also go to the worker's other shifts in the same skill, whatever became of them. */
export function ratingRequest(
  { stafferId, rating, jobId, skill }: StafferRatingChoice,
  shifts: readonly Shift[],
): StafferRatingRequest {
  const others = shifts.filter(
    (shift) =>
      shift._id !== jobId &&
      shift.skill === skill &&
      workerAssignments(shift).some(({ staffer }) => staffer._id === stafferId),
  );
  return { stafferId, rating, skill, jobIds: [jobId, ...others.map(({ _id }) => _id)] };
}
