import type { Shift } from '@app/records/shifts/shift';
import type { OfferedShift, PlaceWorked } from '@app/records/requests/shift-requests';

type TrainingFields = Pick<Shift, 'isTrainingShift' | 'trainingRequired' | 'entity'>;

/** Some businesses take only workers who have worked for them, or who come for the training. */
export function mayApply(shift: TrainingFields, placesWorked: readonly PlaceWorked[]): boolean {
  return (
    Boolean(shift.isTrainingShift) ||
    !shift.trainingRequired ||
    placesWorked.some(({ entity }) => entity === shift.entity._id)
  );
}

/** Shifts asking for one of the skills come first, the last of them at the top. */
export function skillsFirst(shifts: readonly OfferedShift[], skills: readonly string[]): OfferedShift[] {
  const wanted = new Set(skills);
  const first = shifts.filter(({ skill }) => wanted.has(skill)).reverse();
  return [...first, ...shifts.filter(({ skill }) => !wanted.has(skill))];
}
