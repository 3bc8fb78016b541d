/*
 * Checks that the login page signs in by itself when its address carries a token, and that it does
 * so only after the old session has ended. The sign-out is a promise the test resolves by hand,
 * which lets it look at the page before and after that moment.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject, of } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { settings } from '@app/core/environment';
import { loginAction } from '@app/core/store/auth-actions';
import { PopupService } from '@app/ui/popups/popup-service';
import { SignOut } from '../../sign-out';
import { LoginPage } from './login-page';

// An empty token counts as none: nobody is signed out or in.
it.each([
  { query: {}, signsIn: false },
  { query: { token: '' }, signsIn: false },
  { query: { token: 'link-7' }, signsIn: true },
])('signs in by a link with $query: $signsIn, once the old session has ended', async ({ query, signsIn }) => {
  const signedOut = new Subject<void>();
  // Stays pending until signedOut emits, as a slow sign-out would.
  const signOut = vi.fn(() => new Promise<void>((done) => signedOut.subscribe(() => done())));
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      provideTranslateService(),
      { provide: ActivatedRoute, useValue: { queryParamMap: of(convertToParamMap(query)) } },
      { provide: SignOut, useValue: { signOut } },
      { provide: PopupService, useValue: {} },
    ],
  });
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  const page = TestBed.createComponent(LoginPage);
  await page.whenStable();
  expect(signOut).toHaveBeenCalledTimes(signsIn ? 1 : 0);
  // The sign-out has begun but not ended, so a login sent by now would be too early.
  expect(dispatch).not.toHaveBeenCalled();

  signedOut.next();
  // A timer runs after the promise callbacks already waiting, so the page has gone on from the
  // sign-out by then.
  await new Promise((done) => setTimeout(done));
  const credentials = { email: 'link-7', password: settings.loginLinkPassword };
  // Comparing all calls also catches a second login or any other action.
  expect(dispatch.mock.calls).toEqual(signsIn ? [[loginAction({ credentials })]] : []);
});
