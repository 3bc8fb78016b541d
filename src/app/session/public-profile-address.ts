import { settings } from '@app/core/environment';

/** A worker's page on the maker's web site. */
export function publicProfileAddress(username: string | null | undefined): string {
  return `${settings.publicSiteUrl}/talent/${encodeURIComponent(username ?? '')}`;
}
