/*
 * Shows the sub skills as checkboxes and gives the ticked names to its parent, which does the
 * sending. The stored state comes from the two inputs, and a draft of the worker's ticks lies over
 * it. The checklist joins them and feeds both the template and the submission, so what is sent is
 * what is shown.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { SubSkillRequest } from '@app/records/users/skill-records';
import type { UserRecord } from '@app/records/users/user-record';
import { draft } from '@app/ui/page/draft';
import { subSkillChecklist } from './sub-skill-checklist';

@Component({
  selector: 'app-sub-skills-health-care-form',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>SUB SKILLS</h2>
    <ul class="card">
      @for (item of checklist(); track item.name) {
        <li>
          <label class="row" [class.ticked]="item.isChecked">
            <input
              type="checkbox"
              [checked]="item.isChecked"
              [disabled]="item.isDisabled"
              (change)="toggle(item.name)"
            />
            {{ item.title }}
            @if (item.isDisabled) {
              <i class="fa fa-check" role="img" aria-label="Approved"></i>
            }
          </label>
        </li>
      }
    </ul>
    <p>{{ 'SKILLS.sub_tag' | translate }}</p>
    <ion-button expand="block" (click)="submit()">
      {{ 'SHARED_BTN_TEXT.next' | translate }}
      <span class="arrow" slot="end"><i class="fa fa-chevron-right" aria-hidden="true"></i></span>
    </ion-button>
  `,
  styles: `
    ul {
      margin-top: 12px;
      columns: 260px;
      list-style: none;
    }
    .row {
      gap: 12px;
      min-height: 44px;
      break-inside: avoid;
      color: var(--r-text-3);
      font-size: 14px;
    }
    .ticked {
      color: var(--r-ink);
      font-weight: 650;
    }
    .fa-check {
      color: var(--r-success);
    }
    p {
      margin-bottom: 16px;
      color: var(--r-danger);
      font-size: 14px;
      font-style: italic;
      line-height: 20px;
    }
  `,
})
export class SubSkillsHealthCareFormComponent {
  readonly user = input.required<UserRecord | null>();
  readonly pendingSubSkills = input.required<readonly SubSkillRequest[]>();
  /** The ticked names, the approved ones included. */
  readonly formSubmitted = output<string[]>();

  /**
   * No user, or a user without sub skills, counts as having none approved.
   */
  private readonly stored = computed(() => subSkillChecklist(this.user()?.subSkills ?? [], this.pendingSubSkills()));
  /**
   * Ticks by name, beginning with the stored state, such as ICU true and OR false. Kept apart from
   * the stored items, so that ticking changes neither the record nor the requests.
   */
  private readonly ticks = draft(() =>
    Object.fromEntries(this.stored().map(({ name, isChecked }) => [name, isChecked])),
  );
  /**
   * Approval is asked before the draft: an approved item stays ticked even where the draft says
   * otherwise.
   */
  protected readonly checklist = computed(() =>
    this.stored().map((item) => ({ ...item, isChecked: item.isDisabled || this.ticks()[item.name] })),
  );

  protected toggle(name: string): void {
    // Makes a new object, since a signal takes the same object, altered in place, for no change
    // and the list would not be drawn again.
    this.ticks.update((ticks) => ({ ...ticks, [name]: !ticks[name] }));
  }

  protected submit(): void {
    // An empty array adds nothing in flatMap, which drops the unticked names. With "ICU" approved
    // and "OR" newly ticked it emits both, in the order of the list; with nothing ticked it emits
    // an empty list, which the parent handles in its own way.
    this.formSubmitted.emit(this.checklist().flatMap(({ name, isChecked }) => (isChecked ? name : [])));
  }
}
