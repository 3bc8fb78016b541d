import { Component, computed, inject, input } from '@angular/core';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { SearchableSelectModalComponent } from '@app/ui/pickers/searchable-select-modal-component';
import { CardEditor } from './card-editor';

/** The chosen sub-skills as chips, and a searchable list to choose them from. */
@Component({
  selector: 'app-sub-skills-field',
  template: `
    <span class="field-label" aria-hidden="true">Sub Skills</span>
    <div class="field">
      @for (name of chosen(); track name) {
        <span class="chip">
          {{ name }}
          <button type="button" [attr.aria-label]="'Remove ' + name" (click)="remove(name)">
            <i class="fa fa-times" aria-hidden="true"></i>
          </button>
        </span>
      }
      <button
        type="button"
        class="open"
        aria-haspopup="dialog"
        [attr.aria-label]="'Sub Skills ' + placeholder()"
        (click)="open()"
      >
        <span>{{ placeholder() }}</span>
        <i class="fa fa-caret-down" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styles: `
    .field {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px;
      padding: 9px 0 9px 8px;
    }
    .chip {
      padding-block: 0;
      padding-inline-end: 0;
      font-size: 13px;
      text-transform: capitalize;
    }
    .chip button {
      position: relative;
      display: grid;
      place-items: center;
      width: 30px;
      height: 30px;
      background: none;
      color: var(--r-ink);
    }
    /* A touch area of 44 pixels. */
    .chip button::after {
      content: '';
      position: absolute;
      inset: -7px;
    }
    .open {
      position: relative;
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: space-between;
      min-width: 44px;
      min-height: 32px;
      padding: 0 16px 0 8px;
      background: none;
      color: var(--r-text-3);
      text-align: start;
    }
    .open::after {
      content: '';
      position: absolute;
      inset: -9px 0;
    }
    .open .fa {
      color: var(--r-text-2);
      font-size: 14px;
    }
  `,
})
export class SubSkillsFieldComponent {
  readonly options = input.required<readonly string[]>();

  private readonly editor = inject(CardEditor);
  private readonly popups = inject(PopupService);
  private readonly once = inject(RunOnce);

  protected readonly chosen = computed(() => this.editor.card().selectedSubSkills);
  protected readonly placeholder = computed(() => (this.chosen().length ? '' : 'Select Sub Skill'));

  protected remove(name: string): void {
    this.handleSubSkillChange(this.chosen().filter((each) => each !== name));
  }

  protected async open(): Promise<void> {
    await this.once.run('open-sub-skills', async () => {
      const modal: HTMLIonModalElement = await this.popups.present({
        label: 'Sub Skills',
        component: SearchableSelectModalComponent,
        cssClass: 'searchable-select-modal',
        componentProps: {
          options: this.options(),
          selectedOptions: this.chosen(),
          multiple: true,
          onCancel: () => modal.dismiss(),
          onSelect: (names: string[]) => {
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
