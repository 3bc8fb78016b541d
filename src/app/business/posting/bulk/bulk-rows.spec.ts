import { expect, it } from 'vitest';
import { parseCsvData } from '@app/core/text/csv';
import { formatIso, timeAt } from '@app/core/time/time';
import type { UserRecord } from '@app/records/users/user-record';
import { type Cells, SAMPLE_CSV, cellsOf, miswrittenColumns, validateColumnNames } from './bulk-columns';
import { rowRequest, validateRows } from './bulk-rows';
import { VANCOUVER } from '@testing/zones';

const tz = VANCOUVER;
const now = timeAt({ year: 2024, month: 2, day: 17, hour: 23 }, tz);
const known = {
  industries: ['Registered Nurse'],
  subSkills: ['icu'],
  unitNumbers: ['Patio'],
  teams: [{ name: 'Night Crew' }],
};
const sample = cellsOf(parseCsvData(SAMPLE_CSV)[0]);

it.each<[Partial<Cells>, string[]]>([
  [{}, []],
  [{ rate: '50 dollars', vacancies: '2.0', team: 'night crew', unitNumber: 'PATIO', transitAllowance: '10 Hour' }, []],
  [{ rate: '', vacancies: '1.5' }, ['Invalid floating point number', 'Invalid integer number']],
  [{ startDate: '02/30/2025' }, ['Invalid start date']],
  [{ startDate: '02/17/2024' }, ['Start Date should be in future']],
  [{ startTime: '2:30 PM' }, ['Invalid start time']],
  [{ endTime: '02:30 AM' }, ['Start time is not valid', 'End time is not valid']],
  [{ trainingRequired: 'YES' }, ["A shift can't be a training shift and requires training at the same time"]],
  [{ skill: 'Registered Nurse', subSkills: 'ER' }, ['Invalid skill', 'Invalid sub-skill (ER)']],
])('checks a row with %o', (cells, faults) => {
  const { rows } = validateRows([{ ...sample, ...cells }], known, now, tz);
  expect(Object.values(rows[0].error)).toEqual(faults.map((fault) => `Error: ${fault}`));
});

it('finds a header whose cells would be lost, though no column is missing', () => {
  const headers = SAMPLE_CSV.split('\n')[0].replace('team', 'Team').split(',');
  expect(validateColumnNames(headers).missingColumns).toEqual([]);
  expect(miswrittenColumns(headers)).toEqual(['team']);
});

it('posts a unit as it is stored, and the clock times of a row also on a day on which the clocks change', () => {
  const row = { ...sample, startDate: '03/10/2024', startTime: '12:30 AM', unitNumber: 'patio' };
  const address = { street: '', province: 'British_Columbia' };
  const user = { _id: 'me', entityId: { unitNumber: ['Bar', 'Patio'] } } as UserRecord;
  const request = rowRequest(row, user, address, []);
  expect(formatIso(request.shiftStartTime, tz)).toBe('2024-03-10T00:30:00-08:00');
  expect(formatIso(request.shiftEndTime, tz)).toBe('2024-03-10T20:30:00-07:00');
  expect(request).toMatchObject({ travelTime: '1', subSkills: 'ICU', unitNumber: 'Patio', rate: 50 });
});
