import { Component, computed, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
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
  protected readonly chosen = computed(() => this.editor.card().selectedSubSkills);
  protected readonly placeholder = computed(() => (this.chosen().length ? '' : 'Select Sub Skill'));
  private readonly modals = inject(ModalController);

  protected remove(name: string): void {
    this.editor.change({ selectedSubSkills: this.chosen().filter((each) => each !== name) });
  }

  protected async open(): Promise<void> {
    const { SearchableSelectModalComponent } = await import('../../../ui/searchable-select-modal-component');
    const modal = await this.modals.create({
      component: SearchableSelectModalComponent,
      backdropDismiss: false,
      cssClass: 'searchable-select-modal',
      htmlAttributes: { 'aria-label': 'Sub Skills' },
      componentProps: {
        options: this.options(),
        selectedOptions: this.chosen(),
        multiple: true,
        onCancel: () => modal.dismiss(),
        onSelect: (names: string[]) => {
          this.editor.change({ selectedSubSkills: names });
          return modal.dismiss();
        },
      },
    });
    await modal.present();
  }
}
