/*
 * Lets the user choose the position, the hourly rate and the number of vacancies, and writes each
 * to the card through CardEditor. The rates on offer follow from the chosen skill, so a new skill
 * brings a new rate with it and, where training is required, new sub-skills. The vacancy field is
 * typed freely: the card takes the number over while typing, and on leaving the field shows the
 * card's count again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { withRequiredTraining } from '@app/shifts/rules/posting-rules';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import type { SkillRateTable } from '../broadcast-card-state';
import { getRates } from '../rate-options';
import { CardEditor } from './card-editor';

/** Who is wanted, how many, and for how much. */
@Component({
  selector: 'app-card-position',
  imports: [DollarsPipe, DropDownComponent, TranslatePipe],
  template: `
    <div class="position">
      <app-drop-down
        class="skill"
        [labelText]="'BROADCAST_REQUEST.Job Position' | translate"
        (chosen)="handleSkillChange($event)"
      >
        @for (skill of industries(); track skill) {
          <option [value]="skill" [selected]="skill === card().selectedSkill">
            {{ 'SKILLS.' + skill | translate }}
          </option>
        }
      </app-drop-down>
      <app-drop-down
        [labelText]="'BROADCAST_REQUEST.Hourly Rate' | translate"
        [disabled]="!rates().allowRateChange"
        (chosen)="handleRateChange($event)"
      >
        @for (rate of rates().options; track rate.id) {
          <option [value]="rate.id" [selected]="rate.id === card().rate.id">{{ rate.label }}</option>
        }
      </app-drop-down>
      @if (!isDirectHire()) {
        <label>
          <span class="field-label">{{ 'BROADCAST_REQUEST.No.of Vacancies' | translate }}</span>
          <input
            #count
            class="field"
            type="number"
            inputmode="numeric"
            min="1"
            [value]="card().noOfVacancy"
            [attr.aria-invalid]="editor.errorAt('vacancy') ? true : null"
            (input)="vacancyChange(count.value)"
            (blur)="count.value = '' + card().noOfVacancy"
          />
        </label>
      }
    </div>
    @if (editor.errorAt('vacancy'); as error) {
      <p class="field-error" role="alert">{{ error }}</p>
    }
    @if (averageRate(); as average) {
      @if (card().rate.id < average) {
        <p class="hint">The average rate for this position in your area is currently {{ average | dollars }}</p>
      }
    }
  `,
  styles: `
    .position {
      display: grid;
      grid-template-columns: minmax(0, 2fr) minmax(0, 1fr) minmax(0, 1fr);
      align-items: end;
      gap: 16px;
    }
    .hint {
      margin-top: 8px;
      color: var(--r-danger);
      font-size: 13px;
      line-height: 18px;
      font-weight: 600;
    }
    @container card (max-width: 559px) {
      .position {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
      .skill {
        grid-column: 1 / -1;
      }
    }
  `,
})
export class CardPositionComponent {
  /** The skills to choose from. */
  readonly industries = input.required<readonly string[]>();
  /**
   * Feeds both the options on screen and the preselected rate, so the two stem from one table.
   */
  readonly defaultRates = input.required<SkillRateTable>();
  /**
   * The hint compares it with the id of the card's rate. With an average of 25 it shows for a rate
   * of 22, but not for 25; without an average, or with 0, it stays away.
   */
  readonly averageRate = input<number>();
  /** Sub-skills that the business trains its nurses in. */
  readonly requiredTraining = input<readonly string[]>();
  /**
   * Hides the vacancy input; the count in the card is left as it is.
   */
  readonly isDirectHire = input(false);

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  protected readonly rates = computed(() => getRates(this.defaultRates(), this.card().selectedSkill));

  /**
   * The rate is replaced together with the skill, since the old one may not be among the new
   * skill's options. It is worked out from the argument because rates() still follows the old
   * skill until the change has gone through. Without required training the key selectedSubSkills
   * is left out of the change altogether, rather than sent as undefined.
   */
  protected handleSkillChange(selectedSkill: string): void {
    const required = this.requiredTraining();
    this.editor.change({
      selectedSkill,
      rate: getRates(this.defaultRates(), selectedSkill).preselected,
      ...(required?.length
        ? { selectedSubSkills: withRequiredTraining(required, selectedSkill, this.card().selectedSubSkills) }
        : {}),
    });
  }

  /**
   * Option values arrive as text, so the ids are turned into strings to compare: '22.5' finds the
   * rate with id 22.5. An unknown id changes nothing.
   */
  protected handleRateChange(id: string): void {
    const rate = this.rates().options.find((option) => String(option.id) === id);
    if (rate) this.editor.change({ rate });
  }

  /** An emptied field keeps the count, and shows it again when it is left. */
  protected vacancyChange(text: string): void {
    // '12' gives 12 and '3.7' gives 3. An empty field gives NaN and '0' gives 0; both are falsy,
    // so the card isn't touched.
    const noOfVacancy = Number.parseInt(text, 10);
    if (noOfVacancy) this.editor.change({ noOfVacancy });
  }
}
