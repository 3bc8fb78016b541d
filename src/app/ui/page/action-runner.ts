import { ErrorHandler, Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { RunOnce } from '@app/core/async/run-once';
import { serverErrorText, serverSentence } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { isTooLarge, isUnanswered } from '@app/core/server/unanswered';
import { selectToken } from '@app/core/store/auth-selectors';
import { LoadingService } from '../popups/loading-service';
import type { ModalOptions } from '../popups/modal-options';
import { PopupService } from '../popups/popup-service';
import { type Question, Questions } from './questions';

/** Shown in the message modal; its button reads "Dismiss" unless `btn` says otherwise. */
export type Message = ModalOptions;

/** Gives the message to show, or tells in a way of its own (an alert, a line in the form) and gives nothing. */
type Teller<T> = (outcome: T) => Message | void | Promise<Message | void>;

export interface Action<T> {
  /** Whom or which shift it is about: stands below the question and the outcome. */
  about?: string;
  /** A question, or checks and questions of the action's own that end in true. */
  ask?: Question | (() => Promise<boolean>);
  /** The deed, and nothing else: whatever fails in here is told as its failure. */
  send: () => Promise<T>;
  /** Follows a success at once: change the list, count the event. What `done` reads is set before any `await`. */
  after?: (result: T) => unknown;
  /** Fetches what the deed has changed. After a refusal too: its reason mostly is a change that isn't on show yet. */
  reload?: () => unknown;
  done?: Message | Teller<T>;
  /** For a refusal. A fixed `message` shows only where the server sent no sentence; a function decides alone. */
  failed?: Message | Teller<unknown>;
  /** Other words for an unknown outcome. */
  unknown?: Message | Teller<unknown>;
  /** False where the control itself shows that it is busy. */
  overlay?: boolean;
}

/** The outcome is told at once: what follows it may come later. */
const PATIENCE = 1000;

const FAILED: Message = { heading: 'Sorry', imgURL: 'assets/images/sorry1.png' };
const UNKNOWN: Message = {
  heading: 'No answer',
  message:
    'We got no answer from Rostly, so this may or may not have gone through. ' +
    'Please check your connection, and look whether it did before you try again.',
  imgURL: 'assets/images/think.png',
};

/** In place of the page's own words, which would have people send the same file again and again. */
const TOO_LARGE: Message = { ...FAILED, message: 'This file is too large. Please choose a smaller one.' };
/** For files. Many gateways refuse a large one in a way that the browser can't tell from a dead line. */
export const FILE_UNANSWERED: Message = {
  message:
    'We got no answer from Rostly. Please check your connection. ' +
    'If it is fine, the file may be too large: please choose a smaller one.',
};

/** Runs whatever sends, pays or deletes. */
@Service()
export class ActionRunner {
  private readonly runOnce = inject(RunOnce);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly errors = inject(ErrorHandler);
  private readonly token = inject(Store).selectSignal(selectToken);

  /**
   * True when the server has done it; returns once the outcome has been read. A slow reload then still goes on. The key
   * names the action and its record, `hire:${shift._id}:${worker._id}`: while it runs, from the question on, a second
   * run does nothing.
   */
  async run<T>(key: string, action: Action<T>): Promise<boolean> {
    return (await this.runOnce.run(key, () => this.carryOut(action))) ?? false;
  }

  /** Reads a signal, so templates follow it. */
  isRunning(key: string): boolean {
    return this.runOnce.running(key);
  }

  private async carryOut<T>(action: Action<T>): Promise<boolean> {
    const session = this.token();
    // Nothing is sent for somebody who was signed out meanwhile, or told to whoever comes next.
    const hasGone = (): boolean => Boolean(session) && this.token() !== session;
    if (!(await this.agrees(action)) || hasGone()) return false;

    const work = () => attempt(action, hasGone);
    const outcome = await (action.overlay === false ? work() : this.loading.during(work));
    if (!hasGone()) await this.tell(action, outcome).catch((error: unknown) => this.errors.handleError(error));
    return 'result' in outcome;
  }

  private async agrees({ ask, about }: Pick<Action<unknown>, 'ask' | 'about'>): Promise<boolean> {
    if (!ask) return true;
    return typeof ask === 'function' ? ask() : (await this.questions.ask({ about, ...ask })) === 'yes';
  }

  private async tell<T>(action: Action<T>, outcome: Outcome<T>): Promise<void> {
    const message = await messageOf(action, outcome);
    if (message) await this.popups.showModal({ btn: 'Dismiss', about: action.about, ...message });
  }
}

type Outcome<T> = { result: T } | { error: unknown };

async function attempt<T>({ send, after, reload }: Action<T>, hasGone: () => boolean): Promise<Outcome<T>> {
  // What follows the deed can't change its outcome.
  const follow = async (step?: () => unknown): Promise<void> => {
    try {
      if (!hasGone()) await step?.();
    } catch (error) {
      logError(error);
    }
  };
  try {
    const result = await send();
    await soon(follow(() => after?.(result)).then(() => follow(reload)));
    return { result };
  } catch (error) {
    logError(error);
    await soon(follow(reload));
    return { error };
  }
}

/** Returns when the step has ended, and otherwise after a moment. */
function soon(step: Promise<void>): Promise<void> {
  return Promise.race([step, new Promise<void>((resolve) => setTimeout(resolve, PATIENCE))]);
}

async function messageOf<T>({ done, failed, unknown }: Action<T>, outcome: Outcome<T>): Promise<Message | void> {
  if ('result' in outcome) return typeof done === 'function' ? done(outcome.result) : done;
  const { error } = outcome;
  if (isTooLarge(error)) return TOO_LARGE;
  const [usual, own] = isUnanswered(error) ? [UNKNOWN, unknown] : [FAILED, failed];
  if (typeof own === 'function') {
    const message = await own(error);
    return message && { ...usual, ...message };
  }
  if (usual === UNKNOWN) return { ...UNKNOWN, ...own };
  return { ...FAILED, ...own, message: serverSentence(error) ?? (own?.message || serverErrorText(error)) };
}
