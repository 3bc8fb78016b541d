import type { UserRecord } from './user-record';

/** Whether a worker has shown proof of a COVID-19 vaccination. */
export function isVaccinated(user: Pick<UserRecord, 'badges'> | null | undefined): boolean {
  return user?.badges?.includes('covid-19-vaccine') ?? false;
}
