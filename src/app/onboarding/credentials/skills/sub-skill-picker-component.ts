/*
 * Offers the sub skills that are not yet chosen and moves names between that list and the chips.
 * Unlike the skill picker it has no confirmation: a tap changes the two-way chosen model at once,
 * and the offered list follows from it. The open panel disappears when the loaded list has nothing
 * left to offer.
 */
import { Component, computed, inject, model } from '@angular/core';
import { UserService } from '@app/session/user-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ChipsFieldComponent } from '@app/ui/pickers/chips-field-component';

/** The specialities of a nurse or an imaging technologist: chips, and the list of those that are left. */
@Component({
  selector: 'app-sub-skill-picker',
  imports: [ChipsFieldComponent, LoadStateComponent],
  template: `
    <app-chips-field
      label="Select Your Sub Skills"
      [chosen]="chosen()"
      [isOpen]="isOpen()"
      (toggled)="isOpen.set(!isOpen())"
      (removed)="remove($event)"
    />
    @if (isOpen() && (offered().length || !subSkills.value())) {
      <div class="open">
        <app-load-state [of]="subSkills" [shapes]="1" />
        <ul class="choices">
          @for (name of offered(); track name) {
            <li>
              <button type="button" (click)="add(name)">
                {{ name }} <i class="fa fa-plus" aria-hidden="true"></i>
              </button>
            </li>
          }
        </ul>
      </div>
    }
  `,
  styleUrl: './open-list.scss',
  styles: `
    li button {
      align-items: center;
      justify-content: space-between;
    }
    .fa-plus {
      color: var(--r-strong);
    }
  `,
})
export class SubSkillPickerComponent {
  readonly chosen = model.required<string[]>();
  readonly isOpen = model(false);

  private readonly users = inject(UserService);

  /**
   * Loaded by this component itself, so the parent supplies just the chosen names.
   */
  protected readonly subSkills = new Load(() => this.users.getSubSkills());
  /**
   * Empty until the load has a value. Mapping and filtering make new arrays, so sorting in place
   * doesn't disturb the loaded one. A removed chip returns to its alphabetical place.
   */
  protected readonly offered = computed(() =>
    (this.subSkills.value() ?? [])
      .map(({ name }) => name)
      .filter((name) => !this.chosen().includes(name))
      .sort(),
  );

  protected add(name: string): void {
    // No check for duplicates is needed, as a chosen name is no longer offered.
    this.chosen.update((names) => [...names, name]);
  }

  /**
   * Filters into a new array, so that the model and the parent bound to it notice the change.
   */
  protected remove(name: string): void {
    this.chosen.update((names) => names.filter((other) => other !== name));
  }
}
