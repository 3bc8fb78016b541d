import { Service, inject } from '@angular/core';
import type { UserChanges } from '@app/records/requests/user-requests';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { NavigationStep } from '@app/records/onboarding/navigation-step';

/** The server's calls about a worker's sign-up and profile. */
@Service()
export class OnBoardingStafferService {
  private readonly api = inject(HttpPromiseService);

  updateUser(userId: string, changes: UserChanges): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}`, changes);
  }
  /** Keeps where the worker got to, so that the next sign-in goes on there. */
  updateNavigationStep(userId: string, currentNavStep: NavigationStep): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/updateRoute/${userId}`, { currentNavStep });
  }
}
