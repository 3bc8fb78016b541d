/*
 * Checks the two menu tables together with the rules and address functions that work on them. The
 * real tables are used instead of samples, so a changed title, order or address in them can fail a
 * test here. The first group covers which entries a user sees and their counts, the second where
 * entries lead and which one is marked as current.
 */
import { describe, expect, it } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { businessMenu } from './business-menu-table';
import { currentEntry, workerAddress } from './menu-address';
import type { SideMenuItem } from './side-menu-item';
import { type RequestCounts, checkForValidation } from './menu-rules';
import { workerMenu } from './worker-menu-table';

/**
 * The cast lets a test name just the fields it depends on; all others are absent at run time.
 */
const worker = (fields: Partial<UserRecord> = {}) => ({ type: 'staffer', ...fields }) as UserRecord;
const business = (fields: Partial<UserRecord> = {}) => ({ type: 'employer', ...fields }) as UserRecord;
const homeCare = (isTrue: boolean) => ({ entityId: { _id: '1', name: 'Willow', homecareClient: { isTrue } } });
const titles = (items: readonly SideMenuItem[] = []) => items.map(({ title }) => title);
const subMenu = (items: readonly SideMenuItem[], title: string) => items.find((item) => item.title === title)?.subMenu;

describe('checkForValidation', () => {
  it('lists for a worker what the state of the account allows', () => {
    // Approval is judged by truthiness, so 0 here stands for not approved, while `true` and 1
    // below both count as approved.
    const waiting = checkForValidation(workerMenu, worker({ profile_approved: 0 }));
    expect(titles(waiting)).toEqual(['Home', 'Edit profile', 'FAQ', 'Help', 'Settings', 'Privacy Policy', 'Logout']);
    expect(titles(subMenu(waiting, 'Settings'))).toEqual(['Apparel/Equipment', 'Notifications']);

    const approved = checkForValidation(workerMenu, worker({ profile_approved: true }));
    // Equal length means that approval hides no top entry; inside "Billing", manual time still
    // depends on its own flag.
    expect(approved).toHaveLength(workerMenu.length);
    expect(titles(subMenu(approved, 'Billing'))).not.toContain('Add Manual Time');
    const logsHours = checkForValidation(workerMenu, worker({ profile_approved: 1, enableManualHoursOnApp: true }));
    expect(titles(subMenu(logsHours, 'Billing'))).toContain('Add Manual Time');
  });

  // Patients and Tasks share the home care condition, one at the top and one in a sub-menu, which
  // shows that the filter also reaches nested entries. A home care record with `isTrue: false`
  // counts as none.
  it.each([
    [business(), false, false],
    [business(homeCare(false)), false, false],
    [business(homeCare(true)), true, false],
    [business({ enableDirectHire: true }), false, true],
  ])('lists for a business what it has (case %#)', (user, hasPatients, hiresDirectly) => {
    const menu = checkForValidation(businessMenu, user);
    expect(titles(menu).includes('Patients')).toBe(hasPatients);
    expect(titles(subMenu(menu, 'Settings')).includes('Tasks')).toBe(hasPatients);
    expect(titles(subMenu(menu, 'Hire a rostly')).includes('Direct Hire')).toBe(hiresDirectly);
  });

  // Expected are the total, the open and the filled count. With 3 and 4 the total is 7. Two zeros
  // stay 0 on their own rows, but the total of 0 becomes `undefined`. With only 4 filled there is
  // no total, whereas only 3 open gives 3.
  it.each<[RequestCounts, (number | undefined)[]]>([
    [{}, [undefined, undefined, undefined]],
    [{ openRequestCount: 3, filledRequestCount: 4 }, [7, 3, 4]],
    [{ openRequestCount: 0, filledRequestCount: 0 }, [undefined, 0, 0]],
    [{ filledRequestCount: 4 }, [undefined, undefined, 4]],
    [{ openRequestCount: 3 }, [3, 3, undefined]],
  ])('shows of %o the total and each count', (counts, expected) => {
    const requests = checkForValidation(businessMenu, business(), counts).find(({ title }) => title === 'Requests');
    // Relies on the table's order: open requests first, filled ones second.
    expect([requests?.count, requests?.subMenu?.[0].count, requests?.subMenu?.[1].count]).toEqual(expected);
  });
});

describe('addresses of the menus', () => {
  it('has a page for every entry that is no sub-menu', () => {
    // Replaces each parent by its children, since a parent opens a list and needs no page.
    const leaves = (items: readonly SideMenuItem[]): SideMenuItem[] =>
      items.flatMap((item) => (item.subMenu ? leaves(item.subMenu) : item));
    const dead = (items: SideMenuItem[], addressOf: (item: SideMenuItem) => string | undefined) =>
      titles(items.filter((item) => !addressOf(item)));
    expect(dead(leaves(workerMenu), (item) => workerAddress(item, worker()))).toEqual(['Logout']);
    expect(dead(leaves(businessMenu), (item) => item.navigateUrl)).toEqual(['Logout']);
  });

  // The search runs over the top entries, so a page of a sub-menu marks its parent: recurring
  // shifts give "Hire a rostly". A query and the filter after `open/` are ignored, and a page that
  // no entry leads to marks nothing.
  it.each([
    ['/company-dashboard/home?from=mail', 'Home'],
    ['/company-dashboard/shift-requests/open/true', 'Requests'],
    ['/company-dashboard/shift-requests/ongoing-shifts/all', 'Ongoing shifts'],
    ['/company-dashboard/recurrent-shifts', 'Hire a rostly'],
    ['/company-dashboard/notification-preferences', 'Settings'],
    ['/company-dashboard/view-invoice/12', undefined],
  ])('marks at %s the entry %s', (url, title) => {
    expect(currentEntry(businessMenu, (item) => item.navigateUrl, url)?.title).toBe(title);
  });
});
