/*
 * Shows one question as a chat bubble with its options as radio buttons. The choice is only
 * emitted, not kept: the parent stores it and passes the question back with selectedAnswer set,
 * from which the checked button and the mark are derived.
 */
import { Component, computed, input, output } from '@angular/core';
import type { QuizOption, QuizQuestion } from '@app/records/users/quiz';

/** One question of the chat, and the worker's side of it. */
@Component({
  selector: 'app-quiz-question',
  template: `
    @let id = 'question-' + position();
    <p class="bubble" [id]="id">
      <b>Q{{ position() }}/{{ total() }}:</b> {{ question().question }}
    </p>
    <div class="bubble own" role="radiogroup" [attr.aria-labelledby]="id">
      @switch (mark()) {
        @case ('correct') {
          <span class="chip success">Correct <i class="fa fa-check" aria-hidden="true"></i></span>
        }
        @case ('wrong') {
          <span class="chip danger">Wrong <i class="fa fa-times" aria-hidden="true"></i></span>
        }
      }
      @for (choice of question().options; track choice.option) {
        <label class="choice">
          <input
            type="radio"
            [name]="id"
            [checked]="choice.option === question().selectedAnswer?.option"
            [disabled]="mark() === 'correct'"
            (change)="answer.emit(choice)"
          />
          {{ choice.option }}
        </label>
      }
    </div>
  `,
  styleUrl: './bubbles.scss',
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    :host(.newest) .bubble {
      animation: rise 400ms ease-out 200ms backwards;
    }
    :host(.newest) .own {
      animation-delay: 500ms;
    }
    .own {
      justify-self: end;
      width: 88%;
      padding-block: 8px;
      border-radius: 16px 16px 4px;
      background: var(--r-tint);
      box-shadow: 0 0 0 1px #ffb391;
    }
    .chip {
      margin-top: 4px;
    }
    label {
      padding-block: 6px;
    }
    label:has(:checked) {
      font-weight: 650;
    }
    label:has(:disabled) {
      color: var(--r-text-2);
      cursor: default;
    }
  `,
})
export class QuizQuestionComponent {
  readonly question = input.required<QuizQuestion>();
  /** Counted from 1. */
  readonly position = input.required<number>();
  /**
   * Only for the label, as in Q3/12.
   */
  readonly total = input.required<number>();
  /**
   * Fires on the radio's change event, so choosing the checked option again emits nothing.
   */
  readonly answer = output<QuizOption>();

  /**
   * Falsy, and so without a chip, until a question is both dirty and answered. A dirty question
   * with a wrong option gives 'wrong' and stays open to change; 'correct' disables the radios.
   * After a change answered() sets dirty to false, so the chip goes.
   */
  protected readonly mark = computed(() => {
    const { dirty, selectedAnswer } = this.question();
    return dirty && selectedAnswer && (selectedAnswer.isCorrect ? 'correct' : 'wrong');
  });
}
