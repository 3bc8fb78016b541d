import type { UserRecord } from './user-record.ts';

export interface Team {
  _id: string;
  name: string;
  /** Six characters, given by the server; workers join with it. */
  code: string;
  staffers: UserRecord[];
  entityId?: string;
}

export interface TeamCreateRequest {
  staffers: string[];
  entityId: string;
  name: string;
}

/** The complete new list of members. */
export interface TeamUpdateRequest {
  teamStaffers: string[];
}
