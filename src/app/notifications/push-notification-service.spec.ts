import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import { setTokenToStoreAction } from '../session/auth-actions';
import { authReducer } from '../session/auth-reducer';
import { AUTH_FEATURE } from '../session/auth-selectors';
import { environment } from '../shell/environment';
import { authInterceptor, baseUrlInterceptor } from '../shell/interceptors';
import { PushNotificationService } from './push-notification-service';

it('has the server of the ended session forget the device, without touching the session begun since', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
      provideHttpClientTesting(),
      provideStore({ [AUTH_FEATURE]: authReducer }),
    ],
  });
  const push = TestBed.inject(PushNotificationService);
  const server = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(Store);
  store.dispatch(setTokenToStoreAction({ token: 'new' }));
  const dispatch = vi.spyOn(store, 'dispatch');

  for (const apiUrl of ['https://demo.example', environment.API_BASE_URL]) {
    const removal = push.removePushNotificationToken({ apiUrl, token: 'old', deviceToken: 'phone' });
    const call = server.expectOne(`${apiUrl}/api/users/rtoken`);
    expect(call.request.headers.get('Authorization')).toBe('Bearer old');
    expect(call.request.body).toEqual({ token: 'phone' });
    call.flush('', { status: 401, statusText: 'Unauthorized' });
    await removal;
  }
  await push.removePushNotificationToken(undefined);
  server.verify();
  expect(dispatch).not.toHaveBeenCalled();
});
