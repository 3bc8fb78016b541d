import type { Address, CompanyTask } from '../users/user-record.ts';

export interface ShiftTask {
  _id?: string;
  /** The key by which a worker marks the task done. */
  id?: string;
  name?: string;
  title?: string;
  description?: string;
  isRequired?: boolean;
  isCompleted?: boolean;
}

export interface ShiftPatient {
  /** Missing when the address was changed for this shift. */
  _id?: string;
  /** The patient number shown to users. */
  id: string;
  address: Address;
  /** Posted as the company's tasks, read back as shift tasks. */
  tasks?: (ShiftTask | CompanyTask)[];
  /** In shift lists only a sign that a note exists, never its text. */
  careNotes?: string;
  /** Worker side: the readable note. */
  careNote?: string;
}

/** A visit that comes from an outside scheduling system. */
export interface AlayacareShift {
  isTrue: boolean;
  isAcceptedByClient?: boolean;
  tasks?: ShiftTask[];
}

export interface HomecareShift {
  isTrue: boolean;
  patients?: ShiftPatient[];
  tasks?: (ShiftTask | CompanyTask)[];
  /** The one patient of a recurrence template. */
  patient?: Pick<ShiftPatient, 'id' | 'address'> | null;
  /** Goes into the screening link. */
  patientId?: string;
  alayacareShift?: AlayacareShift;
}

export interface CareNote {
  /** The patient's `id`, not its `_id`. */
  patientId: string;
  careNote: string;
}
