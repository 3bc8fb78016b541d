/*
 * Renders two popups through TestBed and clicks their buttons. One must close its modal with the
 * answer; the other must list a group's shifts and hide them again without a second request. Both
 * tests build their page with show().
 */
import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { JobService } from '@app/shifts/calls/job-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { uiTestProviders } from '@testing/providers';
import { ContractorRecurrentShiftComponent } from './contractor-recurrent-shift-component';
import { GroupedShiftsWarningComponent } from './grouped-shifts-warning-component';
import { inModal } from '@testing/in-modal';

async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}, providers: Provider[] = []) {
  // A test's own providers come last because Angular takes the last one given for a token.
  TestBed.configureTestingModule({ providers: [...uiTestProviders(), ...providers] });
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first wait, so the component already has them when it settles.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { page: fixture.nativeElement as HTMLElement };
}

it('closes the warning about grouped shifts with the answer', async () => {
  const { page } = await show(GroupedShiftsWarningComponent);
  const dismiss = inModal(page);
  // Both buttons are clicked on one page, so the calls also prove the order: No, then Yes.
  for (const button of page.querySelectorAll('ion-button')) button.click();
  expect(dismiss.mock.calls).toEqual([[false], [true]]);
});

it('lists the shifts of a group in their own zone, and asks the server nothing else', async () => {
  // Date.UTC counts months from 0, so this is 2 a.m. UTC on March 6, in seconds. Toronto is five
  // hours behind then, which makes it 9 p.m. on March 5; 7200 seconds later it is 11 p.m.
  const shiftStartTime = Date.UTC(2027, 2, 6, 2) / 1000;
  const shift = { shiftDate: '2027-03-06T02:00:00.000Z', shiftStartTime, shiftEndTime: shiftStartTime + 7200 };
  const getRecurringShiftsV2 = vi.fn().mockResolvedValue({ data: [{ ...shift, timeZone: 'America/Toronto' }] });
  const { page } = await show(ContractorRecurrentShiftComponent, { groupJobId: 'g1' }, [
    { provide: JobService, useValue: { getRecurringShiftsV2 } },
    { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
  ]);
  const cells = () => [...page.querySelectorAll('tbody tr > *')].map((cell) => cell.textContent.trim());
  await expect.poll(cells).toEqual(['05 Mar', '09:00 PM', '11:00 PM']);
  // The click empties the table, and the single recorded call below shows that it loaded nothing
  // more.
  page.querySelector('ion-button')?.click();
  await expect.poll(cells).toEqual([]);
  expect(getRecurringShiftsV2.mock.calls).toEqual([[{ groupJobId: 'g1' }]]);
});
