/*
 * Lets the user tick skills in a searchable list and reports the result to the parent, which owns
 * the chosen names. Opening copies those names into a selection of its own, and ticks change just
 * that copy. "Done" emits it, and "Cancel" closes without emitting. Removing a chip is different:
 * it is reported at once through its own output.
 */
import { Component, input, model, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { ChipsFieldComponent } from '@app/ui/pickers/chips-field-component';
import { SearchFilterPipe } from '@app/ui/pipes/search-filter-pipe';

/** The chosen skills as chips, and the list in which they are ticked. Ticks count only with "Done". */
@Component({
  selector: 'app-skill-picker',
  imports: [ChipsFieldComponent, IonButton, IonCheckbox, SearchFieldComponent, SearchFilterPipe],
  template: `
    <app-chips-field
      label="Select Your Skills"
      [chosen]="chosen()"
      [isOpen]="isOpen()"
      [isLocked]="isOpen()"
      (toggled)="toggle()"
      (removed)="removed.emit($event)"
    />
    @if (isOpen()) {
      <div class="open">
        <app-search-field label="Type to search.." [(query)]="search" />
        <ul class="choices">
          @for (skill of offered() | searchFilter: 'name' : search(); track skill.name) {
            <li>
              <ion-checkbox
                labelPlacement="end"
                justify="start"
                [checked]="selection().includes(skill.name)"
                (ionChange)="tick(skill.name, $event.detail.checked)"
                >{{ skill.name }}</ion-checkbox
              >
            </li>
          } @empty {
            <li class="secondary none">No skill has this name.</li>
          }
        </ul>
        <div class="actions">
          <ion-button fill="outline" (click)="isOpen.set(false)">Cancel</ion-button>
          <ion-button (click)="selected.emit(selection()); isOpen.set(false)">Done</ion-button>
        </div>
      </div>
    }
  `,
  styleUrl: './open-list.scss',
  styles: `
    ion-checkbox,
    .none {
      display: flex;
      padding: 10px 8px;
    }
    .none {
      text-transform: none;
    }
    .actions {
      margin-top: 8px;
    }
  `,
})
export class SkillPickerComponent {
  readonly offered = input.required<readonly { name: string }[]>();
  readonly chosen = input.required<readonly string[]>();
  /**
   * Two-way, so the parent can close the list, for instance when another one opens.
   */
  readonly isOpen = model(false);
  readonly selected = output<readonly string[]>();
  readonly removed = output<string>();

  protected readonly search = signal('');
  /**
   * Holds names rather than the state of checkboxes, so a ticked skill stays selected while the
   * search hides it.
   */
  protected readonly selection = signal<readonly string[]>([]);

  /**
   * Search and selection are reset before the list opens, which discards ticks left over from a
   * cancelled round. Opening has to go through here: a parent that merely set isOpen would show
   * the old selection.
   */
  protected toggle(): void {
    this.search.set('');
    this.selection.set(this.chosen());
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected tick(name: string, isTicked: boolean): void {
    // Builds a new array each time, because a signal compares by reference and would not notice a
    // change made in place.
    this.selection.update((names) => (isTicked ? [...names, name] : names.filter((other) => other !== name)));
  }
}
