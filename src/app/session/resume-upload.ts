import { Service, inject } from '@angular/core';
import { ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { OnBoardingStafferService } from './on-boarding-staffer-service';
import { SignedInUser } from './signed-in-user';

/** Sends what the resume picker hands over. */
@Service()
export class ResumeUpload {
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly me = inject(SignedInUser);

  /** True when the server has it; the signed-in user then names the new file. */
  send(form: FormData): Promise<boolean> {
    return this.actions.run('upload-resume', {
      send: () => this.server.addResume(form),
      // Known at once: a page that saves the record's resume with other fields would bring the old one back.
      after: (resumeUrl) => this.me.change({ resumeUrl }),
      reload: () => this.me.reload(),
      failed: { heading: 'Error', message: 'Something went wrong. Please try again' },
      unknown: FILE_UNANSWERED,
    });
  }
}
