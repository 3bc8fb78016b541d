/*
 * Shows the card's sub-skills as chips and opens a modal to choose others. Removing a chip and
 * confirming the modal both end in the same method, which sends the complete new list to
 * CardEditor; cancelling sends nothing.
 */
import { Component, computed, inject, input } from '@angular/core';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { ChipsFieldComponent } from '@app/ui/pickers/chips-field-component';
import { CardEditor } from './card-editor';

/** The chosen sub-skills as chips, and a searchable list to choose them from. */
@Component({
  selector: 'app-sub-skills-field',
  imports: [ChipsFieldComponent],
  template: `
    <span class="field-label" aria-hidden="true">Sub Skills</span>
    <app-chips-field
      label="Sub Skills"
      placeholder="Select Sub Skill"
      [chosen]="chosen()"
      (toggled)="open()"
      (removed)="remove($event)"
    />
  `,
})
export class SubSkillsFieldComponent {
  readonly options = input.required<readonly string[]>();

  private readonly editor = inject(CardEditor);
  private readonly popups = inject(PopupService);
  private readonly once = inject(RunOnce);

  /**
   * Read from the card, so the chips follow changes made elsewhere, such as a new skill that
   * brings required training.
   */
  protected readonly chosen = computed(() => this.editor.card().selectedSubSkills);

  protected remove(name: string): void {
    this.handleSubSkillChange(this.chosen().filter((each) => each !== name));
  }

  protected async open(): Promise<void> {
    await this.once.run('open-sub-skills', async () => {
      // Imported here rather than at the top, so this component doesn't pull in the modal when it
      // loads.
      const { SearchableSelectModalComponent } = await import('@app/ui/pickers/searchable-select-modal-component');
      const modal: HTMLIonModalElement = await this.popups.present({
        label: 'Sub Skills',
        component: SearchableSelectModalComponent,
        cssClass: 'searchable-select-modal',
        componentProps: {
          options: this.options(),
          selectedOptions: this.chosen(),
          multiple: true,
          // Both callbacks use the constant that this statement is still assigning, so they work
          // only after present() has resolved.
          onCancel: () => modal.dismiss(),
          onSelect: (names: string[]) => {
            // The names replace the whole selection; they aren't added to it.
            this.handleSubSkillChange(names);
            return modal.dismiss();
          },
        },
      });
    });
  }

  private handleSubSkillChange(selectedSubSkills: readonly string[]): void {
    this.editor.change({ selectedSubSkills });
  }
}
