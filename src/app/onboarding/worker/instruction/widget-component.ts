/*
 * Steps through a list of slides and, past either end, emits the path to go to instead of
 * navigating itself. The position is the only state: both buttons check it first and then either
 * call turn() or emit. The position falls back to the first slide when the parent passes another
 * list or another return target. Slide, dots and button text all follow from position and inputs,
 * so a button handler has nothing to redraw.
 */
import { Component, computed, input, linkedSignal, output, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { UserRecord } from '@app/records/users/user-record';
import type { WidgetSlide } from './widget-slides';

/**
 * Reached from both ends when the slides serve as the quiz's help: forward from the last slide and
 * back from the first.
 */
const QUIZ = '/onboarding-staffer/quiz';

/** Shows one slide at a time and says where to go past either end. */
@Component({
  selector: 'app-widget',
  imports: [IonButton, IonContent],
  template: `
    @let slide = instructionObject()[index()];
    <ion-content>
      <div class="slide">
        <div class="scene" [style.background-image]="'url(' + slide.imgUrl + ')'">
          <button type="button" class="icon-button" aria-label="Back" (click)="loadPreviousInstruction()">
            <i class="fa fa-arrow-left" aria-hidden="true"></i>
          </button>
          <span class="pill">
            <img src="assets/images/feather-alert-triangle.png" alt="" width="18" height="18" /> Important Information
          </span>
        </div>
        <div class="words" aria-live="polite">
          <h1>
            {{ slide.heading }} <b>{{ slide.subheading }}</b>
          </h1>
          <div class="dots" role="img" [attr.aria-label]="index() + 1 + ' of ' + instructionObject().length">
            @for (dot of instructionObject(); track dot.id) {
              <i [class.shown]="dot === slide"></i>
            }
          </div>
          <p>{{ slide.text }}</p>
        </div>
      </div>
    </ion-content>
    <footer class="bottom-bar">
      <ion-button (click)="loadNextInstruction()">
        {{ isLast() && backTo() ? 'Back to quiz' : slide.btnText }}
        <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
      </ion-button>
    </footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-content {
      --background: #fff;
    }
    .slide {
      max-width: 600px;
      margin: 0 auto;
    }
    .scene {
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
      height: clamp(180px, 38vh, 360px);
      padding: calc(12px + var(--ion-safe-area-top, 0px)) 16px 0;
      background: var(--r-brand) center / cover;
    }
    .icon-button {
      background: #fff;
      box-shadow: var(--r-card);
    }
    .pill {
      margin-top: 2px;
      font-weight: 600;
    }
    .words {
      position: relative;
      display: grid;
      gap: 16px;
      margin-top: -24px;
      padding: 24px 20px;
      border-radius: 24px 24px 0 0;
      background: #fff;
    }
    h1 {
      font-weight: 400;
    }
    h1 b {
      font-weight: 700;
    }
    p {
      color: var(--r-text-2);
    }
    .dots {
      display: flex;
      gap: 6px;
    }
    .dots i {
      width: 8px;
      height: 8px;
      border-radius: 4px;
      background: #c9cdd8;
      transition: width 160ms ease-out;
    }
    .dots .shown {
      width: 28px;
      background: var(--r-brand);
    }
    .bottom-bar {
      justify-content: flex-end;
      padding-inline: max(20px, 50% - 280px);
    }
    .bottom-bar > ion-button {
      flex: none;
      min-width: 160px;
    }
  `,
})
export class WidgetComponent {
  /**
   * May be null or not set at all, and the slides still work. Only the way back from the first
   * slide looks at it.
   */
  readonly userData = input<UserRecord | null>();
  /**
   * Changes the two exits and the last button's text; the slides between are the same with or
   * without it.
   */
  readonly backTo = input<string>();
  /**
   * Needs at least one slide, because the template reads the current slide's picture without
   * checking that there is one.
   */
  readonly instructionObject = input.required<readonly WidgetSlide[]>();
  /**
   * Carries a complete path, so the parent can pass it on without knowing which slide was shown.
   */
  readonly navigate = output<string>();

  /**
   * Can be read only once the view exists. That holds here, since turn() is reached by way of a
   * click in that view.
   */
  private readonly content = viewChild.required(IonContent);

  /** A reload of the worker's record turns no slide back. */
  protected readonly index = linkedSignal({
    // Reads the two inputs that should restart the slides. The array is new whenever one of them
    // changes, so it never equals the previous one and the position is computed afresh. Lists are
    // compared by identity: a new list with the same texts restarts too. The worker's record is
    // deliberately not read here.
    source: () => [this.instructionObject(), this.backTo()],
    // Ignores the old position, so slide 3 of one list does not carry over into the next. Between
    // resets turn() writes to the same signal.
    computation: () => 0,
  });
  /**
   * With five slides this is true at position 4. A list of one slide is at its last slide from the
   * start.
   */
  protected readonly isLast = computed(() => this.index() === this.instructionObject().length - 1);

  /**
   * Moves one slide on, or leaves when there is none. Checking for the end first keeps the
   * position inside the list, since turn() has no limit of its own.
   */
  protected loadNextInstruction(): void {
    // From position 3 of five slides this turns to 4; at 4 it emits the quiz's path if there is a
    // return target, and the "Get Ready" page otherwise. An empty target counts as none.
    if (this.isLast()) this.navigate.emit(this.backTo() ? QUIZ : '/onboarding-staffer/get-ready');
    else this.turn(1);
  }

  /**
   * The counterpart at the other end: position 0 has no slide before it, so from there the button
   * leaves the slides.
   */
  protected loadPreviousInstruction(): void {
    // At position 2 this turns to 1. At position 0 the return target decides, and only the exact
    // word 'quiz' leads to the quiz. Otherwise a worker with at least one skill goes to
    // /talent-dashboard/shift-details, while a missing record, missing skills or an empty list of
    // them leads to /talent-dashboard/home.
    if (this.index() > 0) this.turn(-1);
    else if (this.backTo() === 'quiz') this.navigate.emit(QUIZ);
    else this.navigate.emit(`/talent-dashboard/${this.userData()?.skills?.length ? 'shift-details' : 'home'}`);
  }

  /**
   * Takes 1 or -1 and does not check the bounds. Both callers do so beforehand, and a new caller
   * has to as well, or the template would read a slide that does not exist.
   */
  private turn(by: number): void {
    this.index.update((index) => index + by);
    // The same scroll container shows all the slides, so without this the next one would appear at
    // the depth to which the last was scrolled.
    void this.content().scrollToTop();
  }
}
