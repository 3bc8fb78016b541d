/*
 * Tests the two functions behind the worker's header directly, and both header components through
 * `TestBed`. `providers` gives each component test its user, two counts and the route's data.
 * Router, navigation and menu controller are spied on, so that a click or a page event is judged
 * by the call it causes. Inputs are set on the fixture, and `whenStable` must be awaited before
 * the page is looked at, since the effects and the drawing come later.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { expect, it, vi } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { ContractorHeaderComponent } from './contractor-header-component';
import { HeaderComponent } from './header-component';
import { IN_WORKER_FRAME } from './menu-switch';
import { uiTestProviders } from '@testing/providers';
import { upcomingCountText, workerHeaderForm } from './worker-header-form';

/**
 * Has neither `isSignupProcessComplete` nor `profile_approved`, so by itself it counts as
 * unfinished. The rows below lay their own fields over it.
 */
const staffer = { _id: 'u1', type: 'staffer', firstName: 'Maya', lastName: 'L' } satisfies UserRecord;

// Each row holds a label, the fields laid over `staffer` or null for no user, the page title, and
// the expected form. A title alone turns the banner of an unfinished account into 'title'. An
// approval of 0 is 'pending', while a missing one is 'empty'.
it.each<[string, Partial<UserRecord> | null, string | undefined, string]>([
  ['nobody yet', null, undefined, 'banner'],
  ['unfinished account', { isSignupProcessComplete: false, profile_approved: false }, undefined, 'banner'],
  ['unfinished account on a titled page', {}, 'Wallet', 'title'],
  ['waiting for approval', { isSignupProcessComplete: true, profile_approved: 0 }, undefined, 'pending'],
  ['finished, nothing known of approval', { isSignupProcessComplete: true }, undefined, 'empty'],
  ['approved', { profile_approved: 1 }, undefined, 'greeting'],
  ['a business', { type: 'employer', isSignupProcessComplete: true }, 'FAQ', 'none'],
])('worker header for %s', (_who, user, subTitle, form) => {
  expect(workerHeaderForm(user && { ...staffer, ...user }, subTitle)).toBe(form);
});

it('counts upcoming shifts up to ten', () => {
  // Cutting at the no-break space leaves only the count. 9 and 10 are the two sides of the limit.
  expect([0, 9, 10, 250].map((count) => upcomingCountText(count).split('\u00a0')[0])).toEqual([
    'no',
    '9',
    '10+',
    '10+',
  ]);
});

/**
 * `of` emits at once, so the route's data is there when a header first reads it.
 */
function providers(user: Partial<UserRecord> | null, data: object) {
  return [
    ...uiTestProviders(user, { notificationCount: 0, futureUpcomingShiftsCount: 3 }),
    { provide: ActivatedRoute, useValue: { data: of(data) } },
  ];
}

it('leads an unfinished worker back into onboarding, in place of the current page', async () => {
  TestBed.configureTestingModule({ providers: providers(null, {}) });
  // Spied on before the click and answered with true, so that no real route is needed.
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const fixture = TestBed.createComponent(ContractorHeaderComponent);
  const heard: string[] = [];
  fixture.componentInstance.updateActiveTab.subscribe((view) => heard.push(view));
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.link')!.click();
  expect(navigate).toHaveBeenCalledWith('onboarding-staffer/instruction', { replaceUrl: true });
  expect(heard).toEqual(['instruction']);

  // Approved and with a title, the same header now takes the 'title' form, which leaves out the
  // upcoming shifts although `showUpcomingCount` asks for them.
  fixture.componentRef.setInput('userData', { ...staffer, profile_approved: true });
  fixture.componentRef.setInput('subTitle', 'Notifications');
  fixture.componentRef.setInput('showUpcomingCount', true);
  await fixture.whenStable();
  expect(fixture.nativeElement).toHaveProperty('textContent', expect.not.stringContaining('upcoming'));
});

it.each([
  [true, 'Open menu'],
  [false, 'Back'],
])('within the worker’s frame (%s) the button before the title is "%s"', async (isInFrame, name) => {
  // `providers` returns an array, and Angular accepts it nested. The token's own default is false,
  // so only the true case differs from it.
  TestBed.configureTestingModule({
    providers: [providers(staffer, {}), { provide: IN_WORKER_FRAME, useValue: isInFrame }],
  });
  const fixture = TestBed.createComponent(ContractorHeaderComponent);
  fixture.componentRef.setInput('userData', staffer);
  fixture.componentRef.setInput('subTitle', 'Credentials');
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector('button')?.ariaLabel).toBe(name);
});

it('goes back, and home from a tab that was opened at this page', async () => {
  TestBed.configureTestingModule({ providers: providers(staffer, {}) });
  const nav = TestBed.inject(NavController);
  const back = vi.spyOn(nav, 'back').mockReturnValue();
  const root = vi.spyOn(nav, 'navigateRoot').mockResolvedValue(true);
  const fixture = TestBed.createComponent(HeaderComponent);
  fixture.componentRef.setInput('showBackButton', true);
  await fixture.whenStable();
  // `navigation` is the browser's global Navigation API, not the `nav` above. `canGoBack` is a
  // getter, hence the third argument.
  const canGoBack = vi.spyOn(navigation, 'canGoBack', 'get');
  for (const hasPageBefore of [true, false]) {
    canGoBack.mockReturnValue(hasPageBefore);
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  }
  // Two clicks, one call each: `back` without arguments while there is a page before, then
  // `navigateRoot('/')` when there is none.
  expect([back.mock.calls, root.mock.calls]).toEqual([[[]], [['/']]]);
});

it('gives a business its menu, again each time the page returns', async () => {
  TestBed.configureTestingModule({
    providers: providers({ type: 'employer' }, { showMenu: true, showNotification: true }),
  });
  // The spy has to be in place before the component is created, as the first call comes from an
  // effect that runs while it settles.
  const enable = vi.spyOn(TestBed.inject(MenuController), 'enable').mockResolvedValue(undefined);
  const forward = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  const fixture = TestBed.createComponent(HeaderComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect(enable.mock.calls).toEqual([[true, 'side-menu']]);
  // No router outlet surrounds the header here, so its own element plays the Ionic page and the
  // lifecycle events are sent by hand.
  page.classList.add('ion-page');
  for (const type of ['ionViewWillLeave', 'ionViewWillEnter']) page.dispatchEvent(new Event(type));
  await fixture.whenStable();
  // One call from the first showing and one from the return.
  expect(enable).toHaveBeenCalledTimes(2);

  // A count of 0 is still written on the badge.
  expect(page.querySelector('.count-badge')?.textContent?.trim()).toBe('0');
  page.querySelector<HTMLElement>('.bell')!.click();
  expect(forward).toHaveBeenCalledWith('company-dashboard/notifications');
});

// The route asks for both menu and bell, but the worker layout draws neither, and the inactive
// switch never calls `enable`.
it('leaves the menu alone and shows no bell to a worker', async () => {
  TestBed.configureTestingModule({ providers: providers({}, { showMenu: true, showNotification: true }) });
  const enable = vi.spyOn(TestBed.inject(MenuController), 'enable');
  const fixture = TestBed.createComponent(HeaderComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect([enable.mock.calls.length, page.querySelector('app-menu-button'), page.querySelector('.bell')]).toEqual([
    0,
    null,
    null,
  ]);

  // Same user and same route: only the layout changes, and the menu button that the route asked
  // for appears.
  fixture.componentRef.setInput('isCompany', true);
  await fixture.whenStable();
  expect(page.querySelector('app-menu-button')).not.toBeNull();
});
