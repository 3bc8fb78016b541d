/*
 * Pins down how the CSV reader treats uneven lines, blank lines, quotes and line ends.
 */
import { expect, it } from 'vitest';
import { parseCsvData } from './csv';

it('reads records, fills short lines and skips empty ones', () => {
  // `spare` has no column name and is dropped; ` rate` keeps its leading blank.
  expect(parseCsvData('date, rate\r\n\r\n01/05/2025,20,spare\n  \n"a,b"\r\n2025')).toEqual([
    { date: '01/05/2025', ' rate': '20' },
    { date: '"a', ' rate': 'b"' },
    { date: '2025', ' rate': '' },
  ]);
  expect(parseCsvData('')).toEqual([]);
});
