/*
 * Takes the worker through the quiz while the store, not the component, holds the attempt.
 * initialize puts a saved attempt or a new quiz there, answers and the submission go out as
 * actions, and the questions on view are derived from what the store then holds. Once there is an
 * outcome, an effect shows the closing popup and leads to the next page.
 */
import { Component, afterRenderEffect, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import {
  selectHasAvailedAllQuizAttempts,
  selectIsQuizSuccessful,
  selectUserQuizzes,
} from '@app/core/store/auth-selectors';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { QuizOption } from '@app/records/users/quiz';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { ONBOARDING_DASHBOARD } from '../../step-basics';
import * as staffer from '../onboarding-staffer-actions';
import { selectOnGoingQuiz } from '../onboarding-staffer-state';
import { QuizQuestionComponent } from './quiz-question-component';
import { QUIZ_VERSION, underReview } from './quiz-rules';

const ENDINGS = {
  pass: {
    heading: 'Success!',
    message: 'You have successfully completed the quiz',
    btn: 'Dismiss',
    imgURL: 'assets/images/thumbs-up.png',
  },
  fail: {
    heading: 'Sorry!',
    message: 'You have not passed the quiz, if you want to try again contact us to unlock a new opportunity.',
    btn: 'Contact support',
    imgURL: 'assets/images/sorry1.png',
  },
};

/** The quiz as a chat. The attempt under way is the store's, so it outlives a trip to the help. */
@Component({
  selector: 'app-quiz',
  imports: [IonButton, IonContent, IonHeader, IonToolbar, LoadStateComponent, QuizQuestionComponent, RouterLink],
  templateUrl: './quiz-page.html',
  styleUrl: './quiz-page.scss',
})
export class QuizPage {
  private readonly store = inject(Store);
  private readonly server = inject(OnBoardingStafferService);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  private readonly content = viewChild.required(IonContent);
  private readonly attempts = this.store.selectSignal(selectUserQuizzes);
  private readonly hasPassed = this.store.selectSignal(selectIsQuizSuccessful);
  private readonly isLockedOut = this.store.selectSignal(selectHasAvailedAllQuizAttempts);
  private readonly visit = signal<AbortSignal | null>(null);

  protected readonly dashboard = ONBOARDING_DASHBOARD;
  protected readonly quiz = this.store.selectSignal(selectOnGoingQuiz);
  /**
   * A pass is tested first, so passing on the last attempt gives 'pass' although no attempt is
   * left. Null means neither holds yet.
   */
  protected readonly outcome = computed<keyof typeof ENDINGS | null>(() =>
    this.hasPassed() ? 'pass' : this.isLockedOut() ? 'fail' : null,
  );
  /**
   * The index is inclusive and may pass the end: 0 gives the first question alone, 3 the first
   * four, and 12 all of a quiz of twelve.
   */
  protected readonly revealed = computed(() => {
    const { questions = [], lastQuestionIndex = 0 } = this.quiz() ?? {};
    return questions.slice(0, lastQuestionIndex + 1);
  });
  protected readonly isReady = computed(() => this.quiz()?.questions.every(({ selectedAnswer }) => selectedAnswer));
  /** Again whenever a submission has taken the quiz out of the store. */
  protected readonly start = new Load(() => this.initialize(), { per: () => !this.quiz() });

  constructor() {
    recordStep(NavigationStep.STAFFER_QUIZ);
    whileShown((visit) => this.visit.set(visit));
    // Reads visit as a signal, so a new visit to the page shows the popup again while the outcome
    // stands.
    effect(() => {
      const outcome = this.outcome();
      const visit = this.visit();
      if (outcome && visit && !visit.aborted) untracked(() => void this.showQuizPopup(outcome, visit));
    });
    // Compared as a number: changing an earlier answer makes a new array of the same length and so
    // causes no scroll.
    const shown = computed(() => this.revealed().length);
    afterRenderEffect(() => {
      // isReady is untracked, so its change alone moves nothing, and a fully answered quiz stays
      // where the reader is.
      if (shown() > 1 && !untracked(this.isReady)) void this.content().scrollToBottom(400);
    });
  }

  protected submitAnswer(selectedAnswer: QuizOption, questionIndex: number): void {
    this.store.dispatch(staffer.onBoardingStafferAnswerQuestionAction({ questionIndex, selectedAnswer }));
  }

  protected submitQuiz(): void {
    this.store.dispatch(staffer.onBoardingStafferSubmitQuizAction());
  }

  /** Puts the last attempt into the store for review, or else a new quiz. */
  private async initialize(): Promise<null> {
    // An attempt under way keeps its answers, and an outcome needs only the popup.
    if (this.outcome() || this.quiz()) return null;
    const last = this.attempts()?.at(-1);
    // An empty list from the server leaves fresh undefined, which ends in the error below.
    const fresh = last ? undefined : (await this.server.getQuizQuestions(QUIZ_VERSION)).at(0);
    const update = last ? underReview(last) : fresh && { ...fresh, lastQuestionIndex: 0 };
    if (!update) throw new Error('error encountered while fetching quiz questions from backend: there is no quiz');
    // Checked again, as a quiz may have reached the store during the wait and must not be
    // overwritten.
    if (!this.quiz()) this.store.dispatch(staffer.onBoardingStafferSetOnGoingQuizAction({ update }));
    return null;
  }

  private async showQuizPopup(outcome: 'pass' | 'fail', visit: AbortSignal): Promise<void> {
    await this.popups.showModal(ENDINGS[outcome]);
    // During the popup the page may have been left or the outcome withdrawn; navigating then would
    // pull the user off another page.
    if (visit.aborted || !this.outcome()) return;
    // In this page's place: going back would only meet the popup again.
    const next = outcome === 'pass' ? ONBOARDING_DASHBOARD : '/onboarding-staffer/contact-support';
    await this.nav.navigateForward(next, { replaceUrl: true });
  }
}
