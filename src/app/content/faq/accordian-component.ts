/*
 * Shows one FAQ entry as a button that unfolds its answer, in the language of the app. The entry
 * arrives in English, and its question and answer are each looked up as a pair before display. Job
 * descriptions take a path of their own: their answer becomes a list, and the one that matches the
 * requested skill starts open.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { inAppLanguage } from '@app/core/text/bilingual';
import type { FaqEntry } from '@app/records/faq-entry';
import { JOB_DESCRIPTION, bilingual } from './faq-entries';

/**
 * Makes names comparable despite case and spacing: "Line Cook" and "linecook " both become
 * "linecook". Hyphens and accents still count.
 */
const plain = (name: string): string => name.replace(/\s/g, '').toLowerCase();

/** A question that opens to its answer. */
@Component({
  selector: 'shared-accordian',
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <b [class.job]="isJob()">{{ question() }}</b>
      <i class="fa" [class]="isOpen() ? 'fa-minus' : 'fa-plus'" aria-hidden="true"></i>
      @if (isOpen()) {
        @for (line of answer(); track $index) {
          <span [class.duty]="isJob()">{{ line }}</span>
        }
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: 8px 16px;
      width: 100%;
      padding: 16px;
      background: none;
      outline-offset: -3px;
      text-align: start;
    }
    [aria-expanded='true'] {
      background: var(--r-sunk);
    }
    b {
      font-weight: 600;
    }
    .job {
      text-transform: uppercase;
    }
    .fa {
      color: var(--r-text-3);
    }
    span {
      grid-column: 1 / -1;
      color: var(--r-text-2);
      white-space: pre-line;
    }
    .duty {
      display: list-item;
      margin-inline-start: 20px;
    }
  `,
})
export class AccordianComponent {
  readonly faq = input.required<FaqEntry>();
  /** The job whose description opens by itself. */
  readonly querySkill = input('');

  private readonly say = inAppLanguage();
  protected readonly isJob = computed(() => this.faq().section === JOB_DESCRIPTION);
  /**
   * Compares with the English question, not the translated one, so the skill has to be given by
   * its English name whatever the language of the app. Entries outside the job section never
   * match.
   */
  private readonly isAskedFor = computed(() => this.isJob() && plain(this.querySkill()) === plain(this.faq().ques));
  /**
   * Writable, so a click can open or close the entry, yet it starts from the match and returns to
   * it whenever the match changes. A new entry with the same match result leaves the user's choice
   * as it is.
   */
  protected readonly isOpen = linkedSignal(this.isAskedFor);
  protected readonly question = computed(() => this.say(bilingual(this.faq().ques)));
  /**
   * The whole answer is translated before it is split, because the French texts are keyed by the
   * full English string; single duties would find no translation. "Take payments|Count the till at
   * the end" gives two lines. Other answers become a list of one, so the template can loop over
   * both kinds.
   */
  protected readonly answer = computed(() => {
    const text = this.say(bilingual(this.faq().ans));
    return this.isJob() ? text.split('|') : [text];
  });
}
