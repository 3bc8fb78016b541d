/*
 * Tests the address check by itself, then the whole modal from picking a type to the message after
 * it closes. The second part runs once with a save that succeeds and once with one that is
 * refused.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { UserService } from '@app/session/user-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { EditPartialUserInfoComponent } from './edit-partial-user-info-component';
import { mailingFault } from './mailing-address';

// Each row changes one thing in an address that would pass. The last two share a code: 77002 is
// refused with the default country and accepted for 'us'.
it.each([
  [{ type: '' }, 'A', 'Please fill in'],
  [{ street: '' }, 'A', 'Invalid street address'],
  [{}, '', 'Invalid confirmation'],
  [{}, 'a', 'Address mismatch'],
  [{ type: 'condo' }, 'A', 'Suite/Apartment is required.'],
  [{ code: '77002' }, 'A', 'valid postal code'],
  [{ code: '77002', country: 'us' }, 'A', null],
])('%j confirmed as %j: %s', (change, confirmed, fault) => {
  // A townhouse needs no suite number, so the empty one here doesn't hide the fault a row is
  // after. Rows without a country are checked with none.
  const address = { type: 'townhouse', street: 'A', suiteNumber: '', code: 'M5V 2T6', ...change };
  // Looks at the message, not the header. An address without a fault gives null, which the
  // optional access turns into undefined.
  expect(mailingFault(address, confirmed)?.[1]).toEqual(fault ? expect.stringContaining(fault) : undefined);
});

it.each([
  [true, 'Address Updated Successfully'],
  [false, 'No mail goes there'],
])('the modal sends the street picked twice, closes with %s and says so', async (isSaved, message) => {
  // The refusal carries the server's sentence in its body, and the test expects that very sentence
  // to be shown.
  const refusal = new HttpErrorResponse({ status: 422, error: { message } });
  const updateUserPromise = isSaved ? vi.fn().mockResolvedValue({}) : vi.fn().mockRejectedValue(refusal);
  TestBed.configureTestingModule({
    providers: [uiTestProviders({}), { provide: UserService, useValue: { updateUserPromise } }],
  });
  const popups = TestBed.inject(PopupService);
  // Replaced so that the message is only recorded and no second modal opens.
  const told = vi.spyOn(popups, 'showModal').mockResolvedValue();
  const modal = await popups.present({
    component: EditPartialUserInfoComponent,
    componentProps: { userData: { _id: 'u1' } },
  });
  // Taken before the form is used, so the closing can't be missed.
  const closed = modal.onDidDismiss();

  await page.getByRole('combobox', { name: 'Select Type*' }).selectOptions('home');
  // Text alone isn't enough: the suggestion has to be clicked in both fields, or the street counts
  // as empty.
  for (const label of [/^Street Address/u, /^Confirm Street/u]) {
    await page.getByLabelText(label).fill('31 Lantern');
    await page.getByText(/^31 Lantern Avenue/u).click();
  }
  await page.getByRole('button', { name: 'Save' }).click();

  expect((await closed).data).toBe(isSaved);
  // The code is never typed, so it must come from the picked place. The coordinates are longitude
  // first, then latitude.
  const address: unknown = expect.objectContaining({
    type: 'home',
    street: '31 Lantern Avenue, Toronto, ON M6J 1H4, Canada',
    code: 'M6J 1H4',
    city: 'Toronto',
    province: 'Ontario',
    country: 'ca',
    location: { type: 'Point', coordinates: [expect.closeTo(-79.42), expect.closeTo(43.65)] },
  });
  expect(updateUserPromise).toHaveBeenCalledExactlyOnceWith('u1', { address });
  // Waited for, since the message follows only after the modal has closed.
  await until(() => expect(told).toHaveBeenCalledWith(expect.objectContaining({ message })));
});
