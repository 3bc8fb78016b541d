/*
 * Checks the two jobs of the onboarding page: keeping the codes that a link brings, and leading
 * each tile to its route. The page gets stubs for its services, and a subject stands in for the
 * query of the address, so a test can let another link arrive while the page is open.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AnalyticsService } from '@app/core/outside/analytics-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { OnboardingTypePage } from './onboarding-type-page';

describe('OnboardingTypePage', () => {
  const navigateForward = vi.fn();
  const setSingleKey = vi.fn();
  const setUserProperty = vi.fn();
  // Replays its latest value to a new subscriber, so a page created after next() still sees the
  // link. It outlives the single test, which is why beforeEach empties it: otherwise the codes of
  // one test would reach the page of the next.
  const query = new BehaviorSubject(convertToParamMap({}));

  beforeEach(() => {
    vi.resetAllMocks();
    query.next(convertToParamMap({}));
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: { queryParamMap: query } },
        { provide: NavController, useValue: { navigateForward } },
        { provide: LocalStorageService, useValue: { setSingleKey } },
        { provide: AnalyticsService, useValue: { setUserProperty } },
        { provide: RostlyRebrandingService, useValue: { setLogoBasedOnExpertise: vi.fn() } },
      ],
    });
  });

  it('keeps the codes of every link that arrives, as they came, and clears none', () => {
    query.next(convertToParamMap({ teamCode: ' Crew 7 ', voucher: '' }));
    TestBed.createComponent(OnboardingTypePage);
    // The text is kept with its spaces, and the empty voucher causes no call at all, so it can't
    // overwrite a code kept earlier.
    expect(setSingleKey.mock.calls).toEqual([['teamCode', ' Crew 7 ']]);
    query.next(convertToParamMap({ voucher: 'V1', refferalCode: 'r2' }));
    expect(setSingleKey.mock.calls.slice(1)).toEqual([
      ['voucher', 'V1'],
      ['refferalCode', 'r2'],
    ]);
  });

  it.each([
    { tile: 'worker', opens: '/onboarding-staffer/expertise', properties: [['user_type', 'Work']] },
    { tile: 'company', opens: '/onboarding-company/company-information', properties: [] },
  ])('leads a $tile to $opens', async ({ tile, opens, properties }) => {
    const screen = TestBed.createComponent(OnboardingTypePage).nativeElement as HTMLElement;
    // Ionic's outlet gives this class to the pages it shows. No outlet takes part here, so the
    // test sets it before it clicks.
    screen.classList.add('ion-page');
    await userEvent.click(page.getByRole('button', { name: `I'm a ${tile}`, exact: false }));
    expect(navigateForward.mock.calls).toEqual([[opens]]);
    // Polled because the page loads the analytics service late, while the navigation above is
    // called within the click itself.
    await expect.poll(() => setUserProperty.mock.calls).toEqual(properties);
  });
});
