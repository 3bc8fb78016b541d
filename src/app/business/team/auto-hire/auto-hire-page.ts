/*
 * Lets a business switch automatic hiring on and pick three thresholds for it. The signed-in
 * user's record is the source: chosenRules turns its numbers into choices, a local draft holds
 * them, and the template draws them joined with the fixed texts. A radio button changes just the
 * draft, while the Update button and the switch both send it, so flipping the switch also stores
 * the thresholds picked at that moment. Whether the cards show depends on the saved setting, not
 * on the switch's position.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { whileShown } from '@app/ui/page/while-shown';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { type AutoHireRules, chosenRules, earnings, ratings, shifts } from './auto-hire-rules';

/**
 * One card per entry, in this order. Each rule must be unique, as it serves as the track key, the
 * heading's id and the name that ties the radio buttons together. "as const" keeps it a literal
 * type, which lets it index the draft rules.
 */
const SECTIONS = [
  {
    rule: 'minimumRateAutoHire',
    choices: ratings,
    unit: '',
    title: 'AUTO_HIRE.RATING',
    before: 'AUTO_HIRE.Rostly will be Hired automatically if their rating is',
    after: 'AUTO_HIRE.or above',
  },
  {
    rule: 'minimumStafferCountAutoHire',
    choices: shifts,
    unit: '',
    title: 'AUTO_HIRE.JOBS COMPLETED',
    before: 'AUTO_HIRE.Rostly will be Hired automatically if they have worked on atleast',
    after: 'AUTO_HIRE.shifts through Rostly.',
  },
  {
    rule: 'minimumEarningAutoHire',
    choices: earnings,
    unit: '$',
    title: 'AUTO_HIRE.EARNINGS',
    before: 'AUTO_HIRE.Rostly will be Hired automatically if they have earned',
    after: 'AUTO_HIRE.or more through Rostly.',
  },
] as const;

/** The thresholds above which the server hires applicants without asking the business. */
@Component({
  selector: 'app-auto-hire',
  imports: [BusinessFrameComponent, IonButton, ToggleComponent, TranslatePipe],
  template: `
    <app-business-frame column="narrow" [heading]="'AUTO_HIRE.title' | translate">
      <div class="card row">
        <strong class="grow" aria-hidden="true">{{ 'AUTO_HIRE.Enable Auto Hire' | translate }}</strong>
        <shared-toggle
          [label]="'AUTO_HIRE.Enable Auto Hire' | translate"
          [checked]="autoHire.position()"
          (toggleChange)="autoHire.set($event.value)"
        />
      </div>
      @if (isEnabled()) {
        @for (section of sections(); track section.rule) {
          <section class="card" role="radiogroup" [attr.aria-labelledby]="section.rule">
            <h2 [id]="section.rule">{{ section.title | translate }}</h2>
            <div class="steps">
              @for (choice of section.choices; track choice.value) {
                <label>
                  <input
                    type="radio"
                    [name]="section.rule"
                    [checked]="choice.name === section.chosen"
                    (change)="choose(section.rule, choice.value)"
                  />
                  {{ section.unit }}{{ choice.name }}
                </label>
              }
            </div>
            <p class="secondary">
              {{ section.before | translate }} <strong>{{ section.unit }}{{ section.chosen }}</strong>
              {{ section.after | translate }}
            </p>
          </section>
        }
        <div class="actions">
          <ion-button (click)="update()">
            <i slot="start" class="fa fa-sync" aria-hidden="true"></i>
            {{ 'AUTO_HIRE.Update' | translate }}
          </ion-button>
        </div>
      }
    </app-business-frame>
  `,
  styles: `
    h2 {
      font-size: 14px;
      line-height: 20px;
    }
    .steps {
      display: flex;
      margin: 12px 0;
      border-radius: 22px;
      background: var(--r-sunk);
    }
    label {
      position: relative;
      display: grid;
      flex: 1 1 auto;
      place-items: center;
      min-width: 44px;
      min-height: 44px;
      padding: 0 6px;
      border-radius: 22px;
      font-size: 15px;
      font-weight: 650;
      white-space: nowrap;
    }
    label:has(:checked) {
      background: var(--r-strong);
      color: #fff;
    }
    input {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      margin: 0;
      border-radius: inherit;
      appearance: none;
      cursor: pointer;
    }
  `,
})
export class AutoHirePage {
  private readonly me = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);

  /**
   * Read from the user's record, so the cards appear once the record itself says so. A missing
   * user or setting counts as off.
   */
  protected readonly isEnabled = computed(() => Boolean(this.me.user()?.enableAutoHire));
  /**
   * Gets the saved value to follow and a way to build the action for a new position. That action
   * carries the draft thresholds along with the position.
   */
  protected readonly autoHire = new SavedSwitch(this.isEnabled, (enableAutoHire) => this.saving({ enableAutoHire }));
  /**
   * The thresholds as picked on the page. They differ from the record from the first tap on a
   * radio button until they are saved or reset.
   */
  private readonly rules = draft(() => chosenRules(this.me.user()));
  protected readonly sections = computed(() =>
    SECTIONS.map((section) => {
      // Matches by value, since names such as "10+" are no numbers: a stored count of 12 becomes
      // the choice 11, shown as "10+". A rating of 0 matches none of the ratings, so no radio
      // button is checked and the sentence says "0".
      const chosen = section.choices.find(({ value }) => value === this.rules()[section.rule]);
      return { ...section, chosen: chosen?.name ?? '0' };
    }),
  );

  constructor() {
    // Each time this callback runs, the draft starts again from the record, and choices that were
    // not sent are dropped.
    whileShown(() => this.rules.set(chosenRules(this.me.user())));
  }

  protected choose(rule: keyof AutoHireRules, value: number): void {
    // Makes a new object instead of changing the old one. A signal compares by reference, so a
    // change in place would leave the cards as they were.
    this.rules.update((rules) => ({ ...rules, [rule]: value }));
  }

  protected update(): Promise<boolean> {
    // Without a position the saved fields are the three thresholds alone, so enableAutoHire is not
    // part of the update.
    return this.actions.run('auto-hire-rules', this.saving());
  }

  private saving(position?: { enableAutoHire: boolean }): Action<unknown> {
    // The inner function reads the draft when it is called, not when the action is built.
    // Spreading an undefined position adds no field.
    return { send: () => this.me.save(() => ({ ...position, ...this.rules() })) };
  }
}
