/*
 * Adds the finished quiz to the worker's attempts and shows a notice if another try is due. The
 * submit action starts it; the ongoing quiz comes from the store and the earlier attempts from the
 * signed-in user. Whether an attempt has arrived is judged by the number of attempts held, which
 * lets a repeated send or a lost answer be told from a new attempt.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { signupQuizFailureAction } from '@app/core/store/auth-actions';
import { react } from '@app/core/store/react';
import { isSame } from '@app/core/server/merged';
import type { Quiz } from '@app/records/users/quiz';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { onBoardingStafferQuizSubmittedAction, onBoardingStafferSubmitQuizAction } from '../onboarding-staffer-actions';
import { selectOnGoingQuiz } from '../onboarding-staffer-state';
import { retryNotice } from './quiz-rules';

/** Saves an attempt at the quiz. A worker has three: none may be used up by a second tap or a lost answer. */
@Service({ autoProvided: false })
export class QuizEffects {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly me = inject(SignedInUser);
  private readonly popups = inject(PopupService);
  private readonly onGoingQuiz = this.store.selectSignal(selectOnGoingQuiz);

  readonly quizCompletedEffect$ = react(onBoardingStafferSubmitQuizAction, async () => {
    const user = this.me.user();
    const quiz = this.onGoingQuiz();
    if (!user || !quiz) return;
    // The list as it should look afterwards, fixed before sending. Its length is the yardstick for
    // both checks below: with one attempt held, it is two.
    const quizzes = [...(user.quizzes ?? []), quiz];
    // A function, so that it reads the user again after a reload and not the one from the start.
    const isSaved = () => (this.me.user()?.quizzes?.length ?? 0) >= quizzes.length;
    await this.actions.run('submit-quiz', {
      // Merges into the attempts the record holds at that time. The length test keeps equal
      // answers in two real attempts apart: with one held and two expected, the quiz is added even
      // if its questions match. With two held and the last one matching, it is already there and
      // nothing changes.
      send: () =>
        this.me.save(({ quizzes: held = [] }) => {
          // An earlier try may have arrived without its answer.
          const isHeld = held.length >= quizzes.length && isSame(held.at(-1)?.questions, quiz.questions);
          return isHeld ? {} : { quizzes: [...held, quiz], isQuizSuccessful: quiz.isSuccessful };
        }),
      after: () => this.store.dispatch(onBoardingStafferQuizSubmittedAction()),
      reload: () => this.me.reload(),
      done: () => createQuizErrorHandler(quizzes),
      failed: (error) => this.store.dispatch(signupQuizFailureAction({ error })),
      // For a request whose outcome isn't known. If the attempt isn't on the record, an empty
      // message is returned and the quiz isn't marked as submitted; if it is, the same steps
      // follow as after a success.
      unknown: () => {
        if (!isSaved()) return {};
        this.store.dispatch(onBoardingStafferQuizSubmittedAction());
        return createQuizErrorHandler(quizzes);
      },
    });
  });

  readonly userQuizSubmissionFailureEffect$ = react(signupQuizFailureAction, () =>
    this.popups.showPopup('Error', 'Something went wrong, try again'),
  );
}

/**
 * Returns undefined when the rules give no notice for these attempts; otherwise adds the button
 * and the picture to it.
 */
function createQuizErrorHandler(attempts: readonly Quiz[]): Message | undefined {
  const notice = retryNotice(attempts);
  return notice && { ...notice, btn: 'Try Again', imgURL: 'assets/images/sorry1.png' };
}
