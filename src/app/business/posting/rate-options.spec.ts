/*
 * Checks which rates a skill is offered and which of them is selected at first. Each row gives the
 * rates on record, how the list begins, its length and the selected label, from no record at all
 * to limits that contradict each other.
 */
import { describe, expect, it } from 'vitest';
import type { SkillRateDefaults } from './broadcast-card-state';
import { getRates } from './rate-options';

describe('the rates a skill may be posted at', () => {
  // The lengths follow from steps of 50 cents: 161 options from $20.00 reach $100.00, and so do
  // 167 from $17.00.
  it.each<[skill: string, rates: SkillRateDefaults | undefined, offered: string, count: number, preselected: string]>([
    ['host', undefined, '$20.00 $20.50 $21.00', 161, '$20.00'],
    ['event server', undefined, '$20.00 $20.50 $21.00', 161, '$22.50'],
    ['host', { rate: 17, defaultRate: 17 }, '$17.00 $17.50 $18.00', 167, '$17.00'],
    ['host', { rate: 15.25, minPrice: 15, maxPrice: 16 }, '$15.00 $15.25 $15.50 $16.00', 4, '$15.25'],
    ['host', { rate: 14.75, minPrice: 15, maxPrice: 15.5 }, '$14.75 $15.00 $15.50', 3, '$14.75'],
    ['host', { rate: 14.5, minPrice: 15, maxPrice: 15.5 }, '$15.00 $15.50', 2, '$15.00'],
    ['host', { rate: 18.1, minPrice: 17.1, maxPrice: 18.3 }, '$17.10 $17.60 $18.10', 3, '$18.10'],
    // The list is too short for the raised position, or empty.
    ['event server', { rate: 21.5, minPrice: 21, maxPrice: 22 }, '$21.00 $21.50 $22.00', 3, '$21.50'],
    ['host', { rate: 24, minPrice: 30, maxPrice: 25 }, '$24.00', 1, '$24.00'],
  ])('%s with %o', (skill, rates, offered, count, preselected) => {
    const choice = getRates({ [skill]: rates }, skill);
    const labels = choice.options.map(({ label }) => label);
    // Only the beginning is compared, as the long lists aren't written out. The dollar signs are
    // escaped because they would otherwise mean the end of the text.
    expect(labels.join(' ')).toMatch(new RegExp(`^${offered.replaceAll('$', '\\$')}`));
    expect([labels.length, choice.preselected.label]).toEqual([count, preselected]);
    // Compares by identity: the selected rate must be one of the listed objects, not an equal
    // copy.
    expect(choice.options).toContain(choice.preselected);
  });
});
