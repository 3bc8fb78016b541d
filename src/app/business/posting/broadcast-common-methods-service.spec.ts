/*
 * Checks which hourly rates are offered and preselected, and when a business needs a card on file,
 * with the user service replaced by a mock.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import type { Customer, UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { BroadcastCommonMethodsService } from './broadcast-common-methods-service';
import { testBusiness } from '@testing/cards';

const isUserExistInWhiteList = vi.fn<() => Promise<boolean>>();
const service = () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: UserService, useValue: { isUserExistInWhiteList } },
      { provide: PopupService, useValue: {} },
    ],
  });
  return TestBed.inject(BroadcastCommonMethodsService);
};

it.each([
  ['host', 15, 171, '15'],
  ['host', 16.25, 172, '16.25'],
  ['host', 14.75, 172, '14.75'],
  ['host', 14, 171, '15'],
  ['event server', 16, 171, '17.5'],
])('offers %s, agreed at %d, at %i rates and preselects %s', (skill, rate, count, preselected) => {
  const [rates, allowChange, chosen] = service().getRates({ [skill]: { rate, defaultRate: 15 } }, skill);
  expect([rates.length, allowChange, chosen]).toEqual([count, true, preselected]);
});

describe('the card on file', () => {
  // A card or any status settles it without asking for an exemption. A failed request counts as
  // not exempt, and without an email the exemption is never asked for.
  it.each<[needed: boolean, Customer, exempt: boolean | 'no answer', Partial<UserRecord>?]>([
    [false, { hasCreditCard: true }, false],
    [false, { status: 'off' }, false],
    [false, {}, true],
    [true, {}, false],
    [true, {}, 'no answer'],
    [true, {}, true, { email: undefined }],
  ])('is needed: %s, for %j when exempt: %s', async (needed, customer, exempt, user = {}) => {
    isUserExistInWhiteList.mockImplementation(async () => {
      if (exempt === 'no answer') throw new Error('Offline');
      return exempt;
    });
    // The case's own fields come last, so that an undefined email replaces the one given here.
    const business = { ...testBusiness, email: 'business@rostly.example', customer, ...user };
    expect(await service().checkForCreditCard(business)).toBe(needed);
  });
});
