/*
 * Plays the case where the server accepts the file but the signed-in record can't be fetched
 * afterwards, and checks what the app then holds as the user.
 */
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import { LoadingService } from '@app/ui/popups/loading-service';
import { OnBoardingStafferService } from './on-boarding-staffer-service';
import { ResumeUpload } from './resume-upload';
import { SignedInUser } from './signed-in-user';
import { UserService } from './user-service';

it('names the new resume although the record can’t be fetched, so that no later save sends the old one', async () => {
  const resume = { name: 'new.pdf', url: '/new' };
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({ resumeUrl: { name: 'old.pdf' }, bio: 'Cook' }),
      { provide: OnBoardingStafferService, useValue: { addResume: () => Promise.resolve(resume) } },
      { provide: UserService, useValue: { me: () => throwError(() => new Error('offline')) } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  // The failing fetch of the record doesn't turn a finished upload into a failed one.
  expect(await TestBed.inject(ResumeUpload).send(new FormData())).toBe(true);
  // The bio is checked too, because the change must replace resumeUrl alone and leave the other
  // fields standing.
  expect(TestBed.inject(SignedInUser).user()).toMatchObject({ resumeUrl: resume, bio: 'Cook' });
});
