/*
 * Checks bulk rows from CSV text to finished request: which faults a row gets, which spellings are
 * understood, how headers are matched, and how clock times become moments. The cases vary the
 * first line of the sample file, so each one shows the effect of just the cells it changes. The
 * clock is fixed and the zone is passed in, which keeps the results independent of the machine.
 */
import { expect, it } from 'vitest';
import { parseCsvData } from '@app/core/text/csv';
import { formatIso, timeAt } from '@app/core/time/time';
import type { UserRecord } from '@app/records/users/user-record';
import { type Cells, SAMPLE_CSV, cellsOf, validateColumnNames } from './bulk-columns';
import { rowRequest, validateRows } from './bulk-rows';
import { VANCOUVER } from '@testing/zones';

const tz = VANCOUVER;
/**
 * One hour before 18 February, the date of the sample row, begins. That date therefore passes,
 * while 17 February fails although the day isn't over yet.
 */
const now = timeAt({ year: 2024, month: 2, day: 17, hour: 23 }, tz);
/**
 * The skill and sub-skill differ from the sample in letter case, so an unchanged row passes only
 * if case is ignored.
 */
const known = {
  industries: ['Registered Nurse'],
  // The pattern matches lower case only, so "Registered Nurse" stays untranslated.
  skillName: (skill: string) => skill.replace(/registered nurse/u, 'Infirmier autorisé'),
  subSkills: ['icu'],
  unitNumbers: ['Patio'],
  teams: [{ name: 'Night Crew' }],
};
/**
 * Already in the strict spelling, which lets the last test hand it to rowRequest without
 * validating it.
 */
const sample = cellsOf(parseCsvData(SAMPLE_CSV)[0]);

// The faults are listed in the order in which the columns are first reported. In the row from
// "2:30" to "14:30 PM" both times still yield minutes, 150 and 870, so only their format is at
// fault; an end at 02:30 AM is well written but lies before the start at 02:30 PM.
it.each<[Partial<Cells>, string[]]>([
  [{}, []],
  [{ rate: '50 dollars', vacancies: '2.0', team: 'night crew', unitNumber: 'PATIO', transitAllowance: '10 Hour' }, []],
  [{ rate: '25.555' }, ['Invalid floating point number']],
  [{ rate: '', vacancies: '1.5' }, ['Invalid floating point number', 'Invalid integer number']],
  [{ rate: '-50', vacancies: '0' }, ['Invalid floating point number', 'Invalid integer number']],
  [{ startDate: '02/30/2025' }, ['Invalid start date']],
  [{ startDate: '02/17/2024' }, ['Start Date should be in future']],
  [{ startTime: '2:30', endTime: '14:30 PM' }, ['Invalid start time', 'Invalid end time']],
  [{ endTime: '02:30 AM' }, ['Start time is not valid', 'End time is not valid']],
  [{ trainingRequired: 'YES' }, ["A shift can't be a training shift and requires training at the same time"]],
  [{ skill: 'Nurse', subSkills: 'ER' }, ['Invalid skill', 'Invalid sub-skill (ER)']],
])('checks a row with %o', (cells, faults) => {
  const { rows } = validateRows([{ ...sample, ...cells }], known, now, tz);
  expect(Object.values(rows[0].error)).toEqual(faults.map((fault) => `Error: ${fault}`));
});

it.each<[keyof Cells, string, string[]]>([
  ['skill', 'registered nurse', ['Registered Nurse', 'REGISTERED  NURSE', 'infirmier autorisé']],
  ['startDate', '03/04/2024', ['3/4/2024', '3/4/24', '2024-03-04', '4-Mar-24', 'Mar 4 2024']],
  ['startTime', '08:00 AM', ['8:00 AM', '8:00:00 AM', '8am', '08:00 a.m.']],
  ['endTime', '08:30 PM', ['20:30', '8:30pm']],
  ['unpaidBreak', '0 minutes', ['None', 'No Break', '0 min', 'Aucune pause']],
  ['unpaidBreak', '2 hour', ['2 Hours', '120 minutes']],
  ['transitAllowance', '', ['None', '0 hour', 'Aucun']],
  ['transitAllowance', '2 hour', ['2 Hours', '2 hrs', '2 Heure']],
  ['tipIncluded', 'Yes', ['TRUE', 'y', 'Oui']],
  ['rate', '50.25', ['$50.25']],
])('takes a %s as "%s" in any spelling: %j', (key, meaning, spellings) => {
  // In lower case, the skill gets its French name from skillName, and the expected result is the
  // stored name rather than the displayed one.
  const names = { ...known, industries: ['registered nurse'] };
  // The tested key comes last so that a spelling of the start time replaces 07:30 AM.
  const cells = spellings.map((spelling) => ({ ...sample, startTime: '07:30 AM', [key]: spelling }));
  const { rows, totalErrors } = validateRows(cells, names, now, tz);
  expect(totalErrors).toBe(0);
  expect(rows.map((row) => row[key])).toEqual(spellings.map(() => meaning));
});

// Only the header line changes case; the cells must come out exactly as in the sample.
it('finds the cells of a header in other letter case', () => {
  const [head, line] = SAMPLE_CSV.split('\n');
  const headers = head.toUpperCase().split(',');
  expect(validateColumnNames(headers)).toEqual({ unknownColumns: [], missingColumns: [] });
  expect(cellsOf(parseCsvData(`${head.toUpperCase()}\n${line}`)[0])).toEqual(sample);
});

// In Vancouver the clocks go forward at 2:00 on 10 March 2024. The shift starts before that at
// -08:00 and ends after it at -07:00, so an end counted as elapsed minutes from midnight would be
// an hour late.
it('posts a unit as it is stored, and the clock times of a row also on a day on which the clocks change', () => {
  const row = { ...sample, startDate: '03/10/2024', startTime: '12:30 AM', unitNumber: 'patio' };
  const address = { street: '', province: 'British_Columbia' };
  const user = { _id: 'me', entityId: { unitNumber: ['Bar', 'Patio'] } } as UserRecord;
  const request = rowRequest(row, user, address, []);
  expect(formatIso(request.shiftStartTime, tz)).toBe('2024-03-10T00:30:00-08:00');
  expect(formatIso(request.shiftEndTime, tz)).toBe('2024-03-10T20:30:00-07:00');
  expect(request).toMatchObject({ travelTime: '1', subSkills: 'ICU', unitNumber: 'Patio', rate: 50 });
});
