/*
 * Lets a worker choose skills, set a length of service for each, and save them as an onboarding
 * step. The catalogue is loaded for the worker's field, while the chosen skills and sub skills
 * begin as drafts of the account's own. The pickers and the rows below them edit these drafts, and
 * nothing is sent until next() hands them to the saving service. What was saved then replaces the
 * drafts. Selecting and removing both pass through setChosen, which keeps the sub skills in step
 * with the skills.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { fetchExperience, getTimePeriodOptions } from '@app/core/skills/experience-options';
import { checkNursingSkills } from '@app/core/skills/skill-rules';
import { SkillsService } from '@app/core/skills/skills-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { WorkerSkill } from '@app/records/users/skill-records';
import { SignedInUser } from '@app/session/signed-in-user';
import { draft } from '@app/ui/page/draft';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { StepFrameComponent } from '../../step-frame-component';
import { byName, industriesOf, lacksExperience, skillCandidates, withSelection } from './skill-choice-rules';
import { SkillPickerComponent } from './skill-picker-component';
import { SkillSavingService } from './skill-saving-service';
import { SubSkillPickerComponent } from './sub-skill-picker-component';

/** The skills that a worker offers, in either field of work, each with its length of service. */
@Component({
  selector: 'app-skills-health-care',
  imports: [LoadStateComponent, SkillPickerComponent, StepFrameComponent, SubSkillPickerComponent],
  template: `
    <app-step-frame
      heading="Skills"
      help="skills"
      canWait
      profileStep="skills"
      [canGoOn]="!!catalogue.value() && openList() !== 'skills'"
      (goOn)="next()"
    >
      <app-load-state [of]="catalogue" [shapes]="1" />
      @if (catalogue.value(); as field) {
        <app-skill-picker
          [offered]="field.offered"
          [chosen]="names()"
          [isOpen]="openList() === 'skills'"
          (isOpenChange)="openList.set($event ? 'skills' : null)"
          (selected)="select($event)"
          (removed)="remove($event)"
        />
        @if (isNursing()) {
          <app-sub-skill-picker
            [isOpen]="openList() === 'subSkills'"
            [(chosen)]="subSkills"
            (isOpenChange)="openList.set($event ? 'subSkills' : null)"
          />
        }
        <section>
          <h2 class="card-title">Length of Service</h2>
          @if (chosen().length) {
            <p class="secondary expertise">{{ field.expertise }} Skills</p>
            <ul class="rows">
              @for (skill of chosen(); track skill.name) {
                @let length =
                  lengthOf(skill.experience) ?? (skill.experience ? skill.experience + ' months' : 'Select One');
                <li class="row">
                  <span class="grow">{{ skill.name }}</span>
                  <button
                    type="button"
                    class="pill"
                    [class.missing]="!skill.experience"
                    [attr.aria-label]="'Length of Service as ' + skill.name + ': ' + length"
                    (click)="chooseLength(skill)"
                  >
                    {{ length }} <i class="fa fa-chevron-down" aria-hidden="true"></i>
                  </button>
                  <button
                    type="button"
                    class="icon-button"
                    [attr.aria-label]="'Remove ' + skill.name"
                    (click)="remove(skill.name)"
                  >
                    <i class="fa fa-times" aria-hidden="true"></i>
                  </button>
                </li>
              }
            </ul>
          } @else {
            <p class="secondary">Select Your Speciality And Skills To Add Length of Service</p>
          }
        </section>
      }
    </app-step-frame>
  `,
  styles: `
    h2 {
      margin-block: 8px;
    }
    .rows {
      padding: 0;
    }
    .row {
      gap: 4px;
    }
    .grow,
    .expertise {
      text-transform: capitalize;
    }
    .grow {
      font-weight: 600;
    }
    .pill {
      flex: none;
      min-height: 44px;
      border-radius: 22px;
    }
    .missing {
      border-color: var(--r-strong);
      color: var(--r-strong);
      font-weight: 600;
    }
    .icon-button {
      margin-inline-end: -12px;
      color: var(--r-text-3);
      font-size: 16px;
    }
  `,
})
export class SkillsHealthCarePage {
  private readonly skills = inject(SkillsService);
  private readonly storage = inject(LocalStorageService);
  private readonly saving = inject(SkillSavingService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly user = inject(SignedInUser).user;

  /**
   * The stored word wins over the account's.
   */
  protected readonly catalogue = new Load(async () => {
    // On another device, or after a sign-out, only the account knows the field.
    const expertise = (await this.storage.getExpertise()) ?? this.user()?.expertise;
    // A word that matches 'Healthcare' or 'Hospitality', whatever its case, narrows the list to
    // that one. Anything else, including no word at all, asks for both.
    const offered = await this.skills.getListOfAllSkills({ industriesToInclude: industriesOf(expertise) });
    // Sorted into a new array, so the list that the service returned keeps its order.
    return { expertise, offered: offered.toSorted(byName) };
  });
  /**
   * Empty until the catalogue is there, which spares the methods below a check.
   */
  private readonly offered = computed(() => this.catalogue.value()?.offered ?? []);

  /**
   * Edits stay on this page until they are saved. It may hold skills that the catalogue doesn't
   * offer, such as those of the other industry.
   */
  protected readonly chosen = draft(() => this.user()?.skills ?? []);
  protected readonly subSkills = draft(() => this.user()?.subSkills ?? []);
  protected readonly names = computed(() => this.chosen().map(({ name }) => name));
  /**
   * Decides whether the sub skill picker is shown, and setChosen compares it before and after a
   * change.
   */
  protected readonly isNursing = computed(() => checkNursingSkills(this.chosen()));
  /**
   * One signal for both lists, so opening one closes the other. While it is 'skills' the step
   * can't go on, as ticks not yet confirmed with "Done" are missing from chosen and would be lost.
   */
  protected readonly openList = signal<'skills' | 'subSkills' | null>(null);
  /**
   * Gives the label for a length. Where it has none, the template falls back to the bare number,
   * as in "7 months", or to "Select One" if there is no length.
   */
  protected readonly lengthOf = fetchExperience;

  constructor() {
    recordStep(NavigationStep.STAFFER_SKILLS);
  }

  protected select(names: readonly string[]): void {
    // The result can be longer than the ticked names, because withSelection adds a companion skill
    // where the catalogue offers it. Skills that were chosen before keep their entry if it still
    // qualifies.
    this.setChosen(withSelection(this.chosen(), names, this.offered()));
  }

  protected remove(name: string): void {
    this.setChosen(this.chosen().filter((skill) => skill.name !== name));
  }

  /**
   * Asks for the length of one skill and writes it into the draft. The current length is passed
   * along as the activated option.
   */
  protected async chooseLength({ name, experience }: WorkerSkill): Promise<void> {
    const choice = { heading: 'Length of Service', list: getTimePeriodOptions(), activated: experience };
    await this.runOnce.run('length-of-service', () =>
      this.popups.showExperienceModal(choice, (closed) => {
        // The name of the option is the number of months. Closing the list without a pick leaves
        // the old length.
        const months = closed?.data?.name;
        if (!months) return;
        // The skill is looked up by name when the answer arrives, not by a position remembered
        // from before. The others pass through unchanged.
        this.chosen.update((skills) =>
          skills.map((skill) => (skill.name === name ? { ...skill, experience: months } : skill)),
        );
      }),
    );
  }

  /**
   * Goes on to saving once no offered skill lacks its length.
   */
  protected async next(): Promise<void> {
    // Skills outside the loaded catalogue don't count here. Their rows may show no length, yet
    // they don't hold up the step.
    if (lacksExperience(this.chosen(), this.offered())) {
      await this.runOnce.run('length-of-service', () =>
        this.popups.tell('STOP!', 'You missed entering the experience', 'profile'),
      );
      return;
    }
    // Both arguments are functions: the first is evaluated when the service is about to save, the
    // second runs with the result.
    await this.saving.save(
      () => ({ skills: skillCandidates(this.chosen(), this.offered()), subSkills: this.subSkills() }),
      ({ skills, subSkills }) => {
        // Set directly and not through setChosen, since the sub skills come from the same answer
        // and need no clearing. Skills that failed the check vanish from the list here.
        this.chosen.set(skills);
        this.subSkills.set(subSkills);
      },
    );
  }

  private setChosen(skills: WorkerSkill[]): void {
    // Has to be read before the set below, because isNursing is computed from chosen and would
    // already show the new state.
    const wasNursing = this.isNursing();
    this.chosen.set(skills);
    // Sub skills go when the last nursing skill does, or when no skill is left. With two nursing
    // skills, removing one keeps them; removing the second empties them. Otherwise sub skills
    // whose picker is hidden would still be saved.
    if (!skills.length || (wasNursing && !this.isNursing())) this.subSkills.set([]);
  }
}
