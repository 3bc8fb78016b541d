import { computed, effect, signal, untracked } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { onResume, whileInView } from '@app/core/device/platform';
import { isSame } from '@app/core/server/merged';
import type { Millis } from '@app/core/time/time';
import { whileShown } from './while-shown';

/** Followed by their content: a record that comes back unchanged is no change. */
export interface LoadOptions {
  /** What the answer depends on: a tab, a filter, an id. When it changes, what is shown goes and is fetched anew. */
  per?: () => unknown;
  /** When this changes it is fetched anew as well, but what is shown stays: the user's record, say; null is no news. */
  also?: () => unknown;
  /** Asked again every few minutes while somebody looks: others are busy with it. */
  isLive?: boolean;
}

/** An older answer is asked for again as soon as somebody returns to the app. */
const FRESH: Millis = 120_000;

const underWay = signal(0);
/** How many loads on show wait for an answer. */
export const loadsUnderWay = underWay.asReadonly();

/**
 * What a page or modal shows from the server. Fetched on every entry; the newest answer wins, none touches a page
 * that was left, and what was shown stays when a later load fails. `app-load-state` draws its other faces.
 */
export class Load<T> {
  private readonly answer = signal<T | undefined>(undefined);
  private readonly failure = signal<{ error: unknown } | null>(null);
  private readonly isFetching = signal(false);
  private readonly beginnings = signal(0);
  private answeredAt: Millis = 0;
  private isShown = false;
  /** Shared by loads that overtake one another: all their callers wait for the newest. */
  private wait?: { over: Promise<void>; end: () => void };
  private turn = 0;

  /** Undefined until the first answer. */
  readonly value = this.answer.asReadonly();
  readonly isLoading = this.isFetching.asReadonly();
  /** The last load failed: the value, if there is one, may be old. */
  readonly hasFailed = computed(() => this.failure() !== null);
  readonly error = computed(() => this.failure()?.error);
  /** Another number whenever a list begins anew, and the same while an answer only brings it up to date. */
  readonly begun = this.beginnings.asReadonly();
  readonly isWaiting = computed(() => this.answer() === undefined && !this.hasFailed());

  /**
   * `fetch` answers null, never undefined, when there is nothing. It is given what is shown where that only has to be
   * brought up to date: on another entry, after a while, or because of `also`.
   */
  constructor(
    private readonly fetch: (shown?: T) => Promise<T>,
    { per, also, isLive }: LoadOptions = {},
  ) {
    const subject = computed(() => per?.(), { equal: isSame });
    const news = computed(() => also?.(), { equal: isSame });
    let fetchedFor: unknown;
    let known: unknown;
    const follow = (): void => {
      if (subject() !== fetchedFor) this.answer.set(undefined);
      [fetchedFor, known] = [subject(), news()];
      void this.begin(this.answer());
    };
    const renew = (): void => {
      if (!this.wait && Date.now() - this.answeredAt > FRESH) void this.begin(this.answer());
    };
    whileShown(() => {
      this.isShown = true;
      follow();
      const stop = isLive ? whileInView(renew) : onResume(renew);
      return () => {
        stop();
        this.isShown = false;
        this.settle();
      };
    });
    if (!per && !also) return;
    effect(() => {
      const about = subject();
      const latest = news();
      if (this.isShown && latest !== null && (about !== fetchedFor || latest !== known)) untracked(follow);
    });
  }

  /** Returns when the newest answer has come or the page was left. Never fails. */
  reload(): Promise<void> {
    return this.begin();
  }

  /** Puts a changed copy in the place of what is shown. */
  update(change: (value: T) => T): void {
    this.answer.update((value) => (value === undefined ? value : change(value)));
  }

  private begin(shown?: T): Promise<void> {
    if (!this.isShown) return Promise.resolve();
    if (!this.wait) {
      let end!: () => void;
      this.wait = { over: new Promise((resolve) => (end = resolve)), end };
      underWay.update((count) => count + 1);
    }
    const { over } = this.wait;
    void this.take(++this.turn, shown);
    return over;
  }

  private async take(turn: number, shown?: T): Promise<void> {
    this.isFetching.set(true);
    this.failure.set(null);
    try {
      const value = await untracked(() => this.fetch(shown));
      if (turn === this.turn) {
        this.answer.set(value);
        this.answeredAt = Date.now();
        if (shown === undefined) this.beginnings.update((count) => count + 1);
      }
    } catch (error) {
      logError(error);
      if (turn === this.turn) this.failure.set({ error });
    }
    if (turn === this.turn) this.settle();
  }

  /** No answer that is still under way counts from here on. */
  private settle(): void {
    this.turn++;
    this.isFetching.set(false);
    if (!this.wait) return;
    underWay.update((count) => count - 1);
    this.wait.end();
    this.wait = undefined;
  }
}
