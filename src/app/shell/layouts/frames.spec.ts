/*
 * Runs both frames in a real browser with the real router, store and Ionic outlets, while sign-out
 * and the server calls are faked. Each test sets the window width, then calls `open`, which signs
 * a user in and navigates. Rendering and navigation finish later, so most expectations poll. The
 * mocks and `heard` are shared by the tests, and `beforeEach` resets them.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouteReuseStrategy, Router, provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store, provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { setAuthStoreAction, setNotificationCountAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { SignOut } from '@app/session/sign-out';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import { setFutureShiftsCountAction } from '@app/core/store/talent-dashboard-actions';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { talentDashboardReducer } from '@app/core/store/talent-dashboard-store';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { LEFT } from '@app/ui/popups/overlays';
import { resizeWindow } from '@testing/window';
import { LayoutService } from '../menus/layout-service';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { ClientAppLayoutComponent } from './client-app-layout-component';
import { ContractorAppLayoutComponent } from './contractor-app-layout-component';

/**
 * Filled by `TestPage` in the order in which Ionic calls its hooks; tests empty it between steps
 * to look at one step alone.
 */
let heard: string[];

@Component({ template: 'A page', host: { class: 'ion-page' } })
class TestPage {
  ionViewWillEnter = () => heard.push('will enter');
  ionViewDidEnter = () => heard.push('did enter');
  ionViewWillLeave = () => heard.push('will leave');
  ionViewDidLeave = () => heard.push('did leave');
}

@Component({
  selector: 'app-worker-page',
  imports: [BottomBarComponent],
  template: '<app-bottom-bar />',
  host: { class: 'ion-page' },
})
class WorkerPage {}

@Component({ imports: [IonApp, IonRouterOutlet], template: '<ion-app><ion-router-outlet /></ion-app>' })
class TestApp {}

/**
 * The cast lets a test give just the fields it needs; a component that reads another one gets
 * undefined.
 */
const user = (fields: Partial<UserRecord>) =>
  ({ _id: '1', firstName: 'Maya', lastName: 'Lindqvist', ...fields }) as UserRecord;
/**
 * The business needs an `entityId`, as the newer layout takes the entity for its header from
 * there.
 */
const harbour = user({ type: 'employer', entityId: { _id: '2', name: 'Harbour Lights Hotel' } });
const maya = user({ type: 'staffer', profile_approved: true, aggregated_rating: 4.5 });

const signOut = vi.fn();
const sync = vi.fn();
const updateViewStatusForAll = vi.fn();

/**
 * The user goes into the store before the navigation, so the frame finds one when it is created.
 * Leave `signedIn` out to navigate again as the same user.
 */
async function open(path: string, signedIn?: UserRecord): Promise<void> {
  if (signedIn) TestBed.inject(Store).dispatch(setAuthStoreAction({ token: 't', user: signedIn }));
  await TestBed.inject(Router).navigateByUrl(path);
}
const shown = (selector: string) => document.querySelector(selector) !== null;

beforeEach(async () => {
  // Phone width is the starting point, so tests of the desktop layouts must widen the window
  // before they open a page.
  await resizeWindow(390);
  heard = [];
  // The mocks live as long as the module, so without this the calls of one test would count in the
  // next, and `toHaveBeenCalledOnce` would fail.
  vi.clearAllMocks();
  // The three addresses share one component, because these tests look at the frame around the page
  // and not at its content.
  const pages = ['home', 'invoices', 'shift-requests/:status/:isRecurrent'].map((path) => ({
    path,
    component: TestPage,
    data: { showMenu: true, showNotification: true },
  }));
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
      { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
      provideRouter([
        { path: 'company-dashboard', component: ClientAppLayoutComponent, children: pages },
        {
          path: '',
          component: ContractorAppLayoutComponent,
          children: [{ path: 'talent-dashboard/:page', component: WorkerPage }],
        },
        { path: 'elsewhere', component: TestPage },
      ]),
      provideStore({ auth: authReducer }),
      provideState('talent-dashboard', talentDashboardReducer),
      provideTranslateService({ lang: 'en' }),
      { provide: SignOut, useValue: { signOut } },
      { provide: TalentSyncService, useValue: { sync } },
      {
        provide: TalentDashboardService,
        useValue: { updateViewStatusForAll, getNotifications: () => Promise.resolve({ notifications: [] }) },
      },
      {
        provide: JobService,
        useValue: { getOpenRequestCount: () => Promise.resolve(3), getFilledRequestCount: () => Promise.resolve(0) },
      },
    ],
  });
  // Loads the service behind the counts; a test may be over before the frame has done so.
  await TestBed.inject(LayoutService).fetchRequestCounts();
  // Creates the outer outlet; a frame appears in it once a test navigates.
  TestBed.createComponent(TestApp);
});
describe('the frame of a business', () => {
  // The same path "home" gives the newer layout at 1280 px and the older one at 767 px. A query
  // also matters: "home?shift=1" gets the older layout even on a wide screen. Where the selector
  // ends in `.count-badge`, the row waits for a count to be drawn too.
  it.each([
    [1280, 'home', 'app-new-client-layout'],
    [1280, 'shift-requests/open/all', 'app-new-client-layout'],
    [1280, 'invoices', 'app-old-client-layout .count-badge'],
    [1280, 'home?shift=1', 'app-old-client-layout .count-badge'],
    [767, 'home', 'app-old-client-layout .count-badge'],
  ])('at %i px shows %s with %s', async (width, path, layout) => {
    await resizeWindow(width);
    await open(`company-dashboard/${path}`, harbour);
    await expect.poll(() => shown(layout)).toBe(true);
    // A layout with an outlet of its own would make this two, and pages could then open in the
    // wrong one.
    expect(document.querySelectorAll('ion-router-outlet ion-router-outlet')).toHaveLength(1);
  });

  it('opens a sub-menu of the pane by keyboard, and caps the unread count', async () => {
    await resizeWindow(1280);
    await open('company-dashboard/home', harbour);
    const notifications = page.getByRole('link', { name: /Notifications/ });
    // The two sides of the cap: 98 is below 99 and is shown as it is, 99 is not and becomes "99+".
    for (const [notificationCount, text] of [
      [98, '98'],
      [99, '99+'],
    ] as const) {
      TestBed.inject(Store).dispatch(setNotificationCountAction({ notificationCount }));
      await expect.poll(() => notifications.element().querySelector('.count-badge')?.textContent).toBe(text);
    }

    const invoices = page.getByRole('link', { name: 'Invoices' });
    // The link must be missing at first, or its later appearance would prove nothing about the
    // keyboard.
    expect(invoices.query()).toBeNull();
    (page.getByRole('link', { name: /Wallet/ }).element() as HTMLElement).focus();
    // Tabbing back from Wallet lands on the entry before it, and that focus reveals its sub-menu.
    // Two tabs forward then have to reach Invoices, so the revealed links are in the tab order.
    await userEvent.tab({ shift: true });
    await expect.element(invoices).toBeVisible();
    await userEvent.tab();
    await userEvent.tab();
    await expect.element(invoices).toHaveFocus();
  });

  it('switches the request list by the header, also back to the regular shifts', async () => {
    await resizeWindow(1280);
    await open('company-dashboard/shift-requests/open/true', harbour);
    await page.getByRole('button', { name: 'All' }).click();
    // The header replaces the last segment only: "open" stays and "true" becomes "all".
    await expect.poll(() => TestBed.inject(Router).url).toBe('/company-dashboard/shift-requests/open/all');
    await open('company-dashboard/shift-requests/open/false');
    // The value "false" has to mark a button as well; it must not be taken for no choice.
    await expect.element(page.getByRole('button', { name: 'Regular' })).toHaveAttribute('aria-pressed', 'true');
    const account = page.getByRole('button', { name: 'Account' });
    const logOut = page.getByRole('button', { name: 'Log out' });
    // Two ways out of the menu with separate handlers: Escape goes through `closeMenu`, a click on
    // the heading through `closeFromOutside`. Each round opens the menu again, so it also shows
    // that the round before left it closed.
    for (const leave of [() => userEvent.keyboard('{Escape}'), () => page.getByRole('heading').first().click()]) {
      await account.click();
      await expect.element(logOut).toBeVisible();
      await leave();
      await expect.element(logOut).not.toBeInTheDocument();
    }
    await account.click();
    await logOut.click();
    expect(signOut).toHaveBeenCalledOnce();
  });

  it('drills down on a phone, with the counts that have come', async () => {
    await open('company-dashboard/home', harbour);
    await page.getByRole('button', { name: 'Open menu' }).click();
    // The 3 and the 0 come from the faked `JobService`. The zero is expected on the button too, so
    // an empty count is shown and not hidden.
    await page.getByRole('button', { name: 'Requests 3' }).click();
    await expect.element(page.getByRole('button', { name: 'Filled Requests 0' })).toBeVisible();
    await page.getByRole('button', { name: 'Back from Requests' }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    expect(signOut).toHaveBeenCalledOnce();
  });

  it('leaves the page usable when the older layout goes with its menu open', async () => {
    await resizeWindow(1280);
    // The query forces the older layout at desktop width. Opening the same page without it swaps
    // the layout while the menu is still open.
    await open('company-dashboard/home?shift=1', harbour);
    await page.getByRole('button', { name: 'Open menu' }).click();
    await expect.element(page.getByRole('button', { name: 'Teams' })).toBeVisible();
    await open('company-dashboard/home');
    await expect.poll(() => shown('app-new-client-layout')).toBe(true);
    // Ionic puts this class on the page beside an open menu and blocks clicks there. If the menu
    // were destroyed without taking it off, the page would stay blocked.
    await expect.poll(() => document.querySelector('#business-page')).not.toHaveClass('menu-content-open');
  });

  it('tells the page on show when the whole frame leaves and returns, once each', async () => {
    await open('company-dashboard/home', harbour);
    // The whole list is compared, so a hook that is missing, doubled or out of order does not
    // match.
    await expect.poll(() => heard).toEqual(['will enter', 'did enter']);
    heard = [];
    await open('elsewhere');
    // Only the leave hooks are compared here, and only the enter hooks after the return, so each
    // step is judged by its own kind.
    await expect.poll(() => heard.filter((hook) => hook.endsWith('leave'))).toEqual(['will leave', 'did leave']);
    heard = [];
    await open('company-dashboard/home');
    await expect.poll(() => heard.filter((hook) => hook.endsWith('enter'))).toEqual(['will enter', 'did enter']);
  });
});

describe("the worker's frame", () => {
  it('counts on the tabs and marks the open one', async () => {
    const store = TestBed.inject(Store);
    await open('talent-dashboard/wallet', maya);
    // The name is matched from its start and left open at the end, because a count can follow it.
    const tab = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
    await expect.element(tab('Wallet')).toHaveAttribute('aria-current', 'page');
    // The two tabs cap at different numbers: 9 gives "9+" for notifications but "9" for upcoming
    // shifts, which change to "10+" at 10. Zero shows no text at all.
    for (const [count, unread, future] of [
      [0, '', ''],
      [8, '8', '8'],
      [9, '9+', '9'],
      [10, '9+', '10+'],
    ] as const) {
      store.dispatch(setNotificationCountAction({ notificationCount: count }));
      store.dispatch(setFutureShiftsCountAction({ futureUpcomingShiftsCount: count }));
      await expect.poll(() => tab('Notifications').element().textContent?.trim()).toBe(unread);
      await expect.poll(() => tab('Upcoming shifts').element().textContent?.trim()).toBe(future);
    }
  });

  // Each row gives the result that the drawer closes with, the address expected afterwards, and
  // how often the notifications are marked as viewed and the shifts synced. The last two rows
  // close it alike and differ only in whether a user is still signed in.
  it.each([
    ['closed by the worker', { isOpen: false }, '/talent-dashboard/home', 1, 1],
    ['closed for a shift', { isOpen: false, redirectPath: '/talent-dashboard/shift-details' }, undefined, 1, 1],
    ['closed without a result', undefined, '/talent-dashboard/home', 0, 1],
    ['put away by another popup', { isOpen: true }, '/talent-dashboard/wallet', 0, 0],
    ['closed by Back', LEFT, '/talent-dashboard/wallet', 1, 1],
    ['closed at sign-out', LEFT, '/talent-dashboard/wallet', 0, 0],
  ])('goes on after a drawer that was %s', async (how, result, url, marked, synced) => {
    await open('talent-dashboard/wallet', maya);
    await page.getByRole('button', { name: 'Notifications' }).click();
    await expect.element(page.getByText('No notification found')).toBeVisible();
    // The user has to go before the drawer closes, since this row checks that no calls are made
    // for somebody who has signed out.
    if (how === 'closed at sign-out') TestBed.inject(Store).dispatch(setAuthStoreAction({ token: null, user: null }));
    // `LEFT` is passed as the role, the second argument, with no data; the other results are
    // passed as data.
    await TestBed.inject(ModalController).dismiss(...(result === LEFT ? [undefined, LEFT] : [result]));
    // "Nothing happens" is also true before anything could.
    await new Promise((resolve) => setTimeout(resolve, 50));
    await expect
      .poll(() => [updateViewStatusForAll, sync].map(({ mock }) => mock.calls.length))
      .toEqual([marked, synced]);
    // A row without an address expects the shift details, the `redirectPath` of its result.
    await expect.poll(() => TestBed.inject(Router).url).toBe(url ?? '/talent-dashboard/shift-details');
  });

  it('leads on at once, and opens the drawer again, while a slow server still answers', async () => {
    // Never settles, so any step that waited for it would hang and the test would time out.
    const silence = new Promise<void>(() => undefined);
    // Just the first call of each mock hangs. The first closing makes both calls, so the second
    // round runs while they are still unanswered.
    updateViewStatusForAll.mockReturnValueOnce(silence);
    sync.mockReturnValueOnce(silence);
    await open('talent-dashboard/wallet', maya);
    // The first result redirects and the second does not, so the same address is right for both
    // rounds. The second round shows that the button still opens the drawer.
    for (const result of [{ isOpen: false, redirectPath: '/talent-dashboard/wallet?from=drawer' }, { isOpen: true }]) {
      await page.getByRole('button', { name: 'Notifications' }).click();
      await expect.element(page.getByText('No notification found')).toBeVisible();
      await TestBed.inject(ModalController).dismiss(result);
      await expect.poll(() => TestBed.inject(Router).url).toBe('/talent-dashboard/wallet?from=drawer');
    }
  });
});
