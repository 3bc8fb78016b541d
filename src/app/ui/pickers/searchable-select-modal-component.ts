/*
 * Draws a searchable list of checkboxes and keeps a draft of the choice until a button is tapped.
 * Ticks change the draft alone; Select passes it to the `onSelect` callback, while Cancel and the
 * head's close button call `onCancel` without it. The component doesn't close itself: the
 * callbacks have to do that.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { SearchFieldComponent } from '../forms/search-field-component';
import { ModalHeadComponent } from '../popups/modal-head-component';
import { choiceList } from './choice-list';

@Component({
  selector: 'app-searchable-select-modal',
  imports: [IonButton, IonCheckbox, IonContent, ModalHeadComponent, SearchFieldComponent],
  template: `
    <app-modal-head (closed)="onCancel()()"> <app-search-field [(query)]="search" /></app-modal-head>
    <ion-content>
      <ul class="rows">
        @for (option of shown(); track option) {
          <li>
            <ion-checkbox
              labelPlacement="end"
              justify="start"
              [checked]="isSelectedOption(option)"
              (ionChange)="handleCheckboxSelect($event.detail.checked, option)"
              >{{ option }}</ion-checkbox
            >
          </li>
        }
      </ul>
    </ion-content>
    <div class="bottom-bar">
      <ion-button fill="clear" color="dark" (click)="onCancel()()">Cancel</ion-button>
      <ion-button (click)="onSelect()(choice())">Select</ion-button>
    </div>
  `,
  styles: `
    app-search-field {
      flex: 1;
    }
    ion-checkbox {
      width: 100%;
      padding: 12px 0;
      text-transform: capitalize;
    }
  `,
})
export class SearchableSelectModalComponent {
  readonly options = input<readonly string[]>([]);
  readonly selectedOptions = input<string | readonly string[]>([]);
  readonly multiple = input(false);
  /**
   * The input holds a function, hence the double call in the template: the first reads the input,
   * the second runs the callback.
   */
  readonly onCancel = input<() => unknown>(() => undefined);
  readonly onSelect = input<(choice: string[]) => unknown>(() => undefined);

  protected readonly search = signal('');
  /**
   * Starts from the given options and can be changed by ticks; a new `selectedOptions` value would
   * discard them.
   */
  protected readonly choice = linkedSignal(() => choiceList(this.selectedOptions()));
  /**
   * Filters the rows, not the choice: an option that is ticked and then hidden by the search is
   * still handed over by Select. An empty search matches all options.
   */
  protected readonly shown = computed(() => {
    const text = this.search().toLowerCase();
    return this.options().filter((option) => option.toLowerCase().includes(text));
  });

  isSelectedOption(option: string): boolean {
    return this.choice().includes(option);
  }

  /**
   * From ["host"], ticking "line cook" gives ["host", "line cook"] with `multiple` and ["line
   * cook"] without. Taking the option out before adding it prevents duplicates and puts it last.
   * Unticking the one choice leaves an empty list.
   */
  handleCheckboxSelect(checked: boolean, option: string): void {
    const others = (choice: string[]) => choice.filter((each) => each !== option);
    this.choice.update((choice) => (checked ? [...(this.multiple() ? others(choice) : []), option] : others(choice)));
  }
}
