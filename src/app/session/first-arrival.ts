import { Service, inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { type Observable, filter, firstValueFrom, fromEvent, merge, timer } from 'rxjs';
import { loginFailureAction, logOutAction, userInfoFailureAction } from '@app/core/store/auth-actions';

/** A script may also never come, and no browser says so. */
const LIMIT = 60_000;

/** For whoever has just signed in or up: seeing the form stand idle they would press again. */
@Service()
export class FirstArrival {
  private readonly router = inject(Router);
  private readonly actions$ = inject(Actions);

  /** Resolves when another page than the present one is there, or somebody learns why not. */
  ended(): Promise<unknown> {
    const form = this.router.url;
    const ends: Observable<unknown> = merge(
      fromEvent(document, 'ionViewDidEnter', { capture: true }).pipe(filter(() => this.router.url !== form)),
      this.router.events.pipe(filter((event) => event instanceof NavigationError)),
      this.actions$.pipe(ofType(loginFailureAction, userInfoFailureAction, logOutAction)),
      timer(LIMIT),
    );
    return firstValueFrom(ends);
  }
}
