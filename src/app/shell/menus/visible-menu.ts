import type { UserRecord } from '../../session/user-record';
import type { SideMenuItem } from './side-menu-item';

/** A business's requests. A number is missing until it has arrived, and when it could not be fetched. */
export interface RequestCounts {
  readonly open?: number;
  readonly filled?: number;
}

/** The entries that this user sees, with the counts that are known. */
export function visibleMenu(
  items: readonly SideMenuItem[],
  user: UserRecord,
  counts: RequestCounts = {},
): readonly SideMenuItem[] {
  return items
    .filter((item) => isVisible(item, user))
    .map((item) => ({
      ...item,
      count: countOf(item.title, counts),
      ...(item.subMenu && { subMenu: visibleMenu(item.subMenu, user, counts) }),
    }));
}

function isVisible(item: SideMenuItem, user: UserRecord): boolean {
  if (item.title === 'Direct Hire' && !user.enableDirectHire) return false;
  if (item.title === 'Add Manual Time' && !user.enableManualHoursOnApp) return false;
  if (item.forHomeCareClientOnly && !user.entityId?.homecareClient?.isTrue) return false;
  return user.profile_approved ? !item.forNonApprovedUserOnly : !item.forApprovedUserOnly;
}

function countOf(title: string, { open, filled }: RequestCounts): number | undefined {
  switch (title) {
    case 'Open Requests':
      return open;
    case 'Filled Requests':
      return filled;
    case 'Requests':
      // Without the open ones a sum would mislead.
      return open === undefined ? undefined : open + (filled ?? 0) || undefined;
    default:
      return undefined;
  }
}
