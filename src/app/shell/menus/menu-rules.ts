import type { UserRecord } from '@app/records/users/user-record';
import type { SideMenuItem } from './side-menu-item';

/** A business's requests. A number is missing until it has arrived, and when it could not be fetched. */
export interface RequestCounts {
  readonly openRequestCount?: number;
  readonly filledRequestCount?: number;
}

/** The entries that this user sees, with the counts that are known. */
export function checkForValidation(
  items: readonly SideMenuItem[],
  user: UserRecord,
  counts: RequestCounts = {},
): readonly SideMenuItem[] {
  return items
    .filter((item) => isVisible(item, user))
    .map((item) => ({
      ...item,
      count: countOf(item.title, counts),
      ...(item.subMenu && { subMenu: checkForValidation(item.subMenu, user, counts) }),
    }));
}

function isVisible(item: SideMenuItem, user: UserRecord): boolean {
  if (item.title === 'Direct Hire' && !user.enableDirectHire) return false;
  if (item.title === 'Add Manual Time' && !user.enableManualHoursOnApp) return false;
  if (item.forHomeCareClientOnly && !user.entityId?.homecareClient?.isTrue) return false;
  return user.profile_approved ? !item.forNonApprovedUserOnly : !item.forApprovedUserOnly;
}

function countOf(title: string, counts: RequestCounts): number | undefined {
  switch (title) {
    case 'Open Requests':
      return counts.openRequestCount;
    case 'Filled Requests':
      return counts.filledRequestCount;
    case 'Requests':
      return totalRequestCount(counts) || undefined;
    default:
      return undefined;
  }
}

/** 0 without the open requests: the sum would mislead. */
function totalRequestCount({ openRequestCount, filledRequestCount = 0 }: RequestCounts): number {
  return openRequestCount === undefined ? 0 : openRequestCount + filledRequestCount;
}
