/*
 * Checks an address against the schemes and hosts in the settings before a frame may load it, and
 * wraps an accepted one in the office viewer's query.
 */
import { settings } from '@app/core/environment';
import { parseUrl } from '@app/core/text/parse-url';

/** The document's address when it may be the source of a frame, else null. */
export function embeddableAddress(address: string | null | undefined): string | null {
  const { schemes, hosts } = settings.embeddedDocuments;
  const url = address ? parseUrl(address) : null;
  // An empty host list admits every host; the scheme must be listed in either case.
  const allowed = url && schemes.includes(url.protocol) && (hosts.length === 0 || hosts.includes(url.hostname));
  return allowed ? url.href : null;
}

export function officeViewerAddress(address: string | null | undefined): string | null {
  const document = embeddableAddress(address);
  return document && `${settings.embeddedDocuments.officeViewer}?src=${encodeURIComponent(document)}&embedded=true`;
}
