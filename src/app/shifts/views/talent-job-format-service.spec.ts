/*
 * Checks that two overlapping requests for the same list open a single modal.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { TalentJobFormatService } from './talent-job-format-service';

// Neither call is awaited before the other starts, so the second arrives while the first is still
// under way. closeAll then removes the modal from the shared document.
it('lists the units once, also when they are asked for again while the list is still being fetched', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer' }) });
  const formats = TestBed.inject(TalentJobFormatService);
  const show = () => formats.viewRecurringProperties(undefined, 'Unit Numbers', true, ['4B']);
  await Promise.all([show(), show()]);
  expect(document.querySelectorAll('ion-modal')).toHaveLength(1);
  await TestBed.inject(PopupService).closeAll();
});
