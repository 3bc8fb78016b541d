import type { TrackerBreak, TrackerState } from '../shifts/shift.ts';

/** Times are whole Unix seconds. */

/** Degrees as decimal text. */
export interface TrackerLocation {
  latitude: string;
  longitude: string;
}

export interface TrackerStartRequest {
  jobId: string;
  userId: string;
  startTime: number;
  timeZone: string;
  location: TrackerLocation;
}

export interface TrackerStopRequest {
  jobId: string;
  userId: string;
  stopTime: number;
  startTime?: number;
  /** The times were typed by the worker, or the clock-out was forced. */
  hasAddedFromStaffer?: boolean;
  location: TrackerLocation;
  forceSkipGeoCheck?: boolean;
}

export interface TrackerBreaksUpdate {
  breaks: TrackerBreak[];
  trackerId: string;
  state: TrackerState;
}

export interface TrackerStartTimeUpdate {
  startTime: number;
  trackerId: string;
}

export interface LoggedHoursRequest {
  jobId: string;
  startAndEndTime: { start: number; end: number };
  timeZone: string;
}
