/*
 * Leads a worker through a fixed list of steps. One signal holds the position, and the shown step,
 * the test for the last step and the state of the Next button are computed from it. Answers gather
 * in a second signal under the key of their step, until Finish closes the modal with them.
 */
import { Component, type ElementRef, computed, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import type { CovidAnswers } from '@app/records/shifts/shift';
import { ownModal } from '@app/ui/popups/own-modal';

interface CovidQuizStep {
  question: string;
  /**
   * Without a title the template leaves the heading out.
   */
  title?: string;
  /** The name of the answer; the first and the last step ask for none. */
  key?: keyof CovidAnswers;
}

/**
 * The literal true marks a finished assessment, so a set of answers without the mark doesn't fit
 * the type.
 */
type CovidAssessmentAnswers = CovidAnswers & { covidAssessment: true };

/**
 * Shown in this order. The last entry must not ask for an answer, because Finish, unlike Next,
 * isn't held back while one is missing.
 */
const quiz: readonly CovidQuizStep[] = [
  {
    question:
      'Rostly is concerned for the safety of our contractors and vendors. ' +
      'In the interest of ensuring a safe and healthy work environment we ask that all staff ' +
      'carefully complete this self-assessment prior to visiting any client location.',
  },
  {
    title: 'Part I(A)',
    key: 'p1a',
    question:
      'Have you traveled within the last 21 days to/from mainland China, Hong Kong, ' +
      'Italy, Japan, Singapore, or South Korea including layovers?',
  },
  {
    title: 'Part I(B)',
    key: 'p1b',
    question:
      'Has a member of your household returned within the last 21 days from mainland China, ' +
      'Hong Kong, Italy, Japan, Singapore, or South Korea including layovers?',
  },
  {
    title: 'Part I(C)',
    key: 'p1c',
    question: 'Have you had close contact* with a person who has been diagnosed with COVID-19 (Coronavirus)?',
  },
  {
    title: 'Part II(A)',
    key: 'p2a',
    question: 'Do you have a fever (greater than 38°C/100.4°F) with or without cough or congestion?',
  },
  {
    title: 'Part II(B)',
    key: 'p2b',
    question:
      'Do you have any signs or symptoms of respiratory or flu-like illness or have had signs or symptoms in the past 21 days?',
  },
  { question: 'I certify this information is accurate and complete.' },
];

/** The health questions, one at a time and only forward. Closes with the answers, and doesn't judge them. */
@Component({
  selector: 'app-covid-quiz-modal',
  imports: [IonButton, IonRadio, IonRadioGroup],
  template: `
    <h2>COVID-19 Assessment</h2>
    <div #text tabindex="-1" aria-live="polite">
      @if (step().title) {
        <h3>{{ step().title }}</h3>
      }
      <p id="covid-question">{{ step().question }}</p>
    </div>
    @if (step().key; as key) {
      <ion-radio-group
        aria-labelledby="covid-question"
        [value]="answers()[key]"
        (ionChange)="choose(key, $event.detail.value)"
      >
        <div class="answers">
          <ion-radio labelPlacement="end" justify="start" [value]="true">Yes</ion-radio>
          <ion-radio labelPlacement="end" justify="start" [value]="false">No</ion-radio>
        </div>
      </ion-radio-group>
    }
    @if (isLast()) {
      <ion-button (click)="finish()">Finish</ion-button>
    } @else {
      <ion-button [disabled]="!isAnswered()" (click)="next()">Next</ion-button>
    }
  `,
  styles: `
    h3 {
      margin-bottom: 4px;
    }
    [tabindex] {
      outline: none;
    }
    .answers {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
    }
    ion-radio {
      padding: 14px 16px;
      border: 1px solid var(--r-field);
      border-radius: 12px;
    }
    ion-radio.radio-checked {
      border-color: var(--r-strong);
      background: var(--r-tint);
    }
  `,
  host: { class: 'dialog' },
})
export class CovidQuizModalComponent {
  private readonly dismiss = ownModal();
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  private readonly index = signal(0);

  protected readonly answers = signal<CovidAnswers>({});
  /**
   * Defined at any position, since the index starts at 0 and stops at the last step.
   */
  protected readonly step = computed(() => quiz[this.index()]);
  protected readonly isLast = computed(() => this.index() === quiz.length - 1);
  protected readonly isAnswered = computed(() => {
    const { key } = this.step();
    // Compared with undefined because "No" is stored as false and is an answer too. Steps without
    // a key count as answered, or the introduction could not be left.
    return !key || this.answers()[key] !== undefined;
  });

  protected choose(key: keyof CovidAnswers, answer: unknown): void {
    // A new object is set, as a signal would not notice a change inside the old one. Choosing
    // again replaces the earlier answer under the same key.
    this.answers.update((answers) => ({ ...answers, [key]: answer }));
  }

  protected next(): void {
    // Repeats the conditions of the button, so that a call from elsewhere can neither skip a
    // question nor run past the end. With seven steps the index stops at 6.
    if (!this.isAnswered() || this.isLast()) return;
    this.index.update((index) => index + 1);
    // The button is disabled from here on, and would drop the focus.
    this.text().nativeElement.focus();
  }

  protected finish(): void {
    // Nothing is checked here: the last step is reached only through next(), which demanded an
    // answer at each question. The mark comes after the spread, so no answer can overwrite it.
    void this.dismiss({ ...this.answers(), covidAssessment: true } satisfies CovidAssessmentAnswers);
  }
}
