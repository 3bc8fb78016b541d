/*
 * Sends badge calls to the server, one request per method, and keeps no state of its own. Nothing
 * is caught here, so failures reach the caller.
 */
import { Service, inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';

/** Workers' requests for printed badges. */
@Service()
export class BadgeService {
  private readonly api = inject(HttpPromiseService);

  applyForBadge(userId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/badgeRequests', { userId });
  }
  /**
   * `status` is typed `unknown` and sent as given, so the caller answers for its shape.
   */
  updatePhysicalBadge(userId: string, status: unknown): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updatePhysicalBadge`, { status });
  }
  getBadges(userId: string): Promise<{ badges?: unknown[] }> {
    return this.api.httpGetRequest(path`/api/badgeRequests?id=${userId}`);
  }
}
