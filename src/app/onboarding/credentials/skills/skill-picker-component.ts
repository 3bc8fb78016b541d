import { Component, input, model, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { SearchFilterPipe } from '@app/ui/pipes/search-filter-pipe';

/** The chosen skills as chips, and the list in which they are ticked. Ticks count only with "Done". */
@Component({
  selector: 'app-skill-picker',
  imports: [IonButton, IonCheckbox, IonSearchbar, SearchFilterPipe],
  template: `
    <div class="field">
      @if (chosen().length) {
        <div class="chips">
          @for (name of chosen(); track name) {
            <button
              type="button"
              class="chip new"
              [attr.aria-label]="'Remove ' + name"
              [disabled]="isOpen()"
              (click)="removed.emit(name)"
            >
              {{ name }} <i class="fa fa-times" aria-hidden="true"></i>
            </button>
          }
        </div>
      }
      <button
        type="button"
        class="toggle"
        aria-label="Select Your Skills"
        [attr.aria-expanded]="isOpen()"
        (click)="toggle()"
      >
        <span>{{ chosen().length ? '' : 'Select Your Skills' }}</span>
        <i class="fa" aria-hidden="true" [class]="isOpen() ? 'fa-chevron-up' : 'fa-chevron-down'"></i>
      </button>
    </div>
    @if (isOpen()) {
      <div class="open">
        <ion-searchbar placeholder="Type to search.." (ionInput)="search.set($event.detail.value ?? '')" />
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
  styleUrl: './chips.scss',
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
  readonly isOpen = model(false);
  readonly selected = output<readonly string[]>();
  readonly removed = output<string>();

  protected readonly search = signal('');
  protected readonly selection = signal<readonly string[]>([]);

  protected toggle(): void {
    this.search.set('');
    this.selection.set(this.chosen());
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected tick(name: string, isTicked: boolean): void {
    this.selection.update((names) => (isTicked ? [...names, name] : names.filter((other) => other !== name)));
  }
}
