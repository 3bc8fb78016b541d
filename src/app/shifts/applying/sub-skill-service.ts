import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';

@Service()
export class SubSkillService {
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  private readonly loading = inject(LoadingService);

  /**
   * Takes care of an application refused for missing sub-skills: the worker may say that they have them. Any other
   * refusal is left to the caller.
   */
  checkSubSkillError(error: unknown, worker: Pick<UserRecord, '_id'>): { isHandled: boolean } {
    const text = (error as { error?: unknown } | null)?.error;
    if (typeof text !== 'string' || !text.includes('required subskil')) return { isHandled: false };
    void this.popups.showModal(
      {
        heading: 'Sorry',
        message: text,
        btn: 'I have the skill!',
        rejectBtnText: 'Dismiss',
        navigateRoute: null,
        imgURL: 'assets/images/incomplete.png',
      },
      () => this.requestSubSkills(text, worker),
    );
    return { isHandled: true };
  }

  private async requestSubSkills(refusal: string, { _id }: Pick<UserRecord, '_id'>): Promise<void> {
    const subSkills = this.users.extractSubSkillsFromErrorMessage(refusal);
    try {
      await this.loading.during(() => this.users.createSubSkillsRequest(_id, subSkills));
    } catch (error) {
      return this.popups.tell('Sorry', serverErrorText(error), 'sorry1');
    }
    await this.popups.showModal({
      heading: 'Request Received.',
      message: 'We have recieved your request and will review your application.',
      btn: 'Ok',
      navigateRoute: null,
      imgURL: 'assets/images/thumbs-up.png',
    });
  }
}
