/*
 * Checks the rules of business sign-up by tables of cases: the message for a refused account, who
 * skips the agreement, what the account form complains of, and when a phone's picture ends the
 * sign-up. The first two call plain functions, and the third builds the form in an injection
 * context. The last runs the real logo effects against stubbed image and user services and watches
 * what the store dispatches.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { onBoardingCompanyChooseImageFromMobileAction } from '@app/ui/pictures/choose-picture-actions';
import { ImagesService } from '@app/ui/pictures/images-service';
import { uiTestProviders } from '@testing/providers';
import { accountInformationForm, refusalOf } from './company-information/company-information-forms';
import { CompanyLogoEffects } from './company-logo/company-logo-effects';
import { createUserErrorHandler, skipsAgreement } from './sign-up-rules';

// The order of precedence is fixed here: the email's text wins over the password's, and the code
// counts only when neither is given.
it.each([
  [{ email: 'Taken', hashedPassword: 'Weak' }, 'Taken'],
  [{ hashedPassword: 'Weak' }, 'Weak'],
  [{ code: 11000 }, 'Company with this name already exists'],
  ['Invalid verification code', 'Your verification code is invalid'],
  [null, 'Something went wrong, try again'],
])('tells the refusal %j as "%s"', (body, text) => expect(createUserErrorHandler(body)).toBe(text));

// These rest on `maplecare.example` being a listed domain in the test settings. Capitals do not
// matter, the domain has to end the address, and the whitelist suffices by itself.
it.each([
  ['ann@maplecare.example', false, true],
  ['Ann@MapleCare.example', false, true],
  ['boss@maplecare.example.mallory.test', false, false],
  ['ann@mail.example', true, true],
])('lets %s (whitelisted: %s) skip the agreement: %s', (email, isWhitelisted, skips) =>
  expect(skipsAgreement(email, isWhitelisted)).toBe(skips),
);

// `ann@mail` gets its own message although its password is weak too, while `ann` and two unequal
// passwords share the general one. In the last case the complaint is about the password, not the
// blanks round the email.
it.each([
  ['ann@mail', 'weak', 'weak', 'Email is invalid'],
  ['ann', 'Garden-view-7', 'Garden-view-7', 'Please fill all the required fields'],
  ['ann@mail.example', 'Garden-view-7', 'Garden-view-8', 'Please fill all the required fields'],
  [' Ann@Mail.example ', 'Garden.view7', 'Garden.view7', expect.stringMatching(/^Password must/)],
])('refuses the account %s / %s / %s', (email, password, confirmPassword, text) => {
  const account = TestBed.runInInjectionContext(accountInformationForm);
  account().value.set({ email, password, confirmPassword });
  expect(refusalOf(account().errorSummary())).toEqual(text);
});

it.each([
  [NavigationStep.DISPLAY_PICTURE_SIGNUP, true],
  [NavigationStep.BUSINESS_CONTRACT, false],
])(
  "uploads the phone's picture after a cancelled pick; at %s that ends the sign-up: %s",
  async (currentNavStep, ends) => {
    // Without `isSignupProcessComplete` the step alone decides in `addLogoSuccess$`.
    const user = { _id: 'u1', type: 'employer', currentNavStep } as UserRecord;
    const images = {
      choosePicture: vi
        .fn()
        .mockReturnValueOnce(throwError(() => new Error('cancelled')))
        .mockReturnValue(of('file:///logo')),
      uploadPicture: vi.fn(() => of(user)),
    };
    TestBed.configureTestingModule({
      providers: [
        uiTestProviders(user),
        provideEffects(CompanyLogoEffects),
        { provide: ImagesService, useValue: images },
        { provide: UserService, useValue: { me: () => of(user) } },
      ],
    });
    const store = TestBed.inject(Store);
    const dispatch = vi.spyOn(store, 'dispatch');
    const dispatched = () => JSON.stringify(dispatch.mock.calls);
    // The first pick fails and the second gives a path, so the effect has to outlive an error to
    // pass.
    store.dispatch(onBoardingCompanyChooseImageFromMobileAction({ sourceType: 'CAMERA' }));
    store.dispatch(onBoardingCompanyChooseImageFromMobileAction({ sourceType: 'GALLERY' }));
    // The upload runs through promises, so its success is polled for.
    await expect.poll(dispatched).toContain('Add Logo Success');
    // Once for two picks: the cancelled one stops before the upload.
    expect(images.uploadPicture).toHaveBeenCalledExactlyOnceWith('file:///logo', '');
    // Looks for the payload of the user update, which is dispatched only at
    // DISPLAY_PICTURE_SIGNUP.
    expect(dispatched().includes('"isSignupProcessComplete":true')).toBe(ends);
  },
);
