import { createHash } from 'node:crypto';

const OFFICE_VIEWER = 'https://view.officeapps.live.com';

/** Which hosts the app needs besides its own. */
export interface Hosts {
  /** The marketplace's server, which also shows the form for a payout card. */
  server: string;
  /** Where pictures and documents lie. */
  files: string;
}

/**
 * What the app's page may load and run. It belongs to the page alone: sent with the other files, too, it would keep the
 * worker that reads PDF documents from decoding scanned ones.
 */
export function securityPolicy(page: string, { server, files }: Hosts): string {
  const scripts = Array.from(page.matchAll(/<script>(.*?)<\/script>/gs), ([, script]) => {
    return `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
  });
  return [
    `script-src 'self' ${scripts.join(' ')}`,
    "style-src 'self' 'unsafe-inline'",
    `img-src 'self' data: ${files}`,
    `connect-src 'self' ${server} ${files}`,
    `frame-src ${server} ${OFFICE_VIEWER}`,
    `object-src ${OFFICE_VIEWER}`,
    "frame-ancestors 'none'",
    "base-uri 'self'",
  ].join('; ');
}
