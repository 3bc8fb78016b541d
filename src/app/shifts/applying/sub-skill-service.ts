/*
 * Recognises one kind of refusal by its text and lets the worker claim the missing sub-skills. The
 * caller learns at once whether the refusal is taken care of, while the question, the request and
 * the thanks go on in the action runner.
 */
import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';

@Service()
export class SubSkillService {
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);

  /**
   * Takes care of an application refused for missing sub-skills: the worker may say that they have them. Any other
   * refusal is left to the caller.
   */
  checkSubSkillError(error: unknown, worker: Pick<UserRecord, '_id'>): { isHandled: boolean } {
    const text = (error as { error?: unknown } | null)?.error;
    // The match is case-sensitive, and an error without a text goes back to the caller.
    if (typeof text !== 'string' || !text.includes('required subskil')) return { isHandled: false };
    void this.actions.run(`request-sub-skills:${worker._id}`, {
      ask: {
        heading: 'Sorry',
        message: text,
        yes: 'I have the skill!',
        no: 'Dismiss',
        imgURL: 'assets/images/incomplete.png',
      },
      // The names come out of the refusal itself: "(wine, cocktails)" is sent as "wine,
      // cocktails".
      send: () => this.users.createSubSkillsRequest(worker._id, this.users.extractSubSkillsFromErrorMessage(text)),
      done: {
        heading: 'Request Received.',
        message: 'We have recieved your request and will review your application.',
        btn: 'Ok',
        imgURL: 'assets/images/thumbs-up.png',
      },
    });
    return { isHandled: true };
  }
}
