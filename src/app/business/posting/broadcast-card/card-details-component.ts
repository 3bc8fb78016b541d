/*
 * Edits the sub-skills, the unit number and the disclaimer of a shift. Each input reads the shared
 * card signal, and the unit number and the disclaimer write straight back through the editor, the
 * latter on each keystroke. Home care shows no unit number.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BusinessEntity } from '@app/records/users/user-record';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { CardEditor } from './card-editor';
import { SubSkillsFieldComponent } from './sub-skills-field-component';

@Component({
  selector: 'app-card-details',
  imports: [DropDownComponent, SubSkillsFieldComponent, TranslatePipe],
  template: `
    <div class="columns">
      @if (subSkillOptions(); as options) {
        <app-sub-skills-field class="own-row" [class.whole]="isHomeCare()" [options]="options" />
      }
      @if (!isHomeCare()) {
        <app-drop-down
          class="own-row"
          [labelText]="'BROADCAST_REQUEST.Add Unit Number' | translate"
          [isEmpty]="!card().unitNumber"
          (chosen)="editor.change({ unitNumber: $event })"
        >
          <option value="" disabled [selected]="!card().unitNumber">
            {{ 'BROADCAST_REQUEST.Select Unit Number' | translate }}
          </option>
          @for (unit of entity()?.unitNumber; track $index) {
            <option [value]="unit" [selected]="unit === card().unitNumber">{{ unit }}</option>
          }
        </app-drop-down>
      }
    </div>
    <label>
      <span class="field-label">{{ 'BROADCAST_REQUEST.Disclaimer' | translate }}</span>
      <textarea
        #disclaimer
        class="field"
        rows="1"
        placeholder="Add disclaimer here..."
        [value]="card().disclaimer ?? ''"
        (input)="editor.change({ disclaimer: disclaimer.value })"
      ></textarea>
    </label>
  `,
  styleUrl: './card-section.scss',
  styles: `
    textarea {
      field-sizing: content;
      resize: none;
    }
  `,
})
export class CardDetailsComponent {
  readonly entity = input<BusinessEntity>();
  readonly isHomeCare = input(false);
  readonly subSkills = input<readonly string[]>();

  protected readonly editor = inject(CardEditor);
  /**
   * The editor's own signal and not a copy, so edits made in other sections show here at once.
   */
  protected readonly card = this.editor.card;
  /**
   * Stays undefined when no sub-skills are given, and the template then leaves the field out. An
   * empty list still shows it.
   */
  protected readonly subSkillOptions = computed(() => {
    const excluded = this.entity()?.excludedSubSkills ?? [];
    // With Wine Service and Ward Training given and Ward Training excluded, Wine Service remains.
    // The names must match exactly, including case.
    return this.subSkills()?.filter((name) => !excluded.includes(name));
  });
}
