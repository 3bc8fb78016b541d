import { Component, DestroyRef, ElementRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ownModal } from '@app/ui/popups/own-modal';

export interface ListEntry {
  /** The entry's key. */
  name: number | string;
  /** The text shown. */
  value: string;
}

export interface ListChoice {
  heading: string;
  list: readonly ListEntry[];
  /** Key of the current entry. */
  activated?: number | string | null;
}

/** Lets somebody pick one entry; closes with the entry tapped, or with nothing when none was. */
@Component({
  selector: 'app-select-experience',
  imports: [IonButton],
  template: `
    <h2>{{ data().heading }}</h2>
    <ul>
      @for (entry of data().list; track entry.name) {
        <li>
          <button type="button" [attr.aria-pressed]="isActive(entry)" (click)="experienceSelected(entry)">
            {{ entry.value }}
          </button>
        </li>
      }
    </ul>
    <div class="actions">
      <ion-button fill="clear" color="dark" (click)="cancel()">Cancel</ion-button>
      <ion-button [disabled]="!activate()" (click)="saveExperience()">Select</ion-button>
    </div>
  `,
  styles: `
    :host {
      padding: 24px 16px 16px;
      text-align: center;
    }
    ul {
      flex: 0 1 auto;
      min-height: 0;
      margin-top: 12px;
      padding: 3px;
      overflow-y: auto;
      list-style: none;
    }
    button {
      width: 100%;
      min-height: 44px;
      border-radius: 12px;
      background: none;
    }
    [aria-pressed='true'] {
      background: var(--r-tint);
      font-size: 18px;
      font-weight: 700;
    }
  `,
})
export class SelectExperienceComponent {
  readonly data = input.required<ListChoice>();

  private readonly dismiss = ownModal();
  private readonly selectedExperience = signal<ListEntry | undefined>(undefined);
  protected readonly activate = computed(() => this.selectedExperience()?.name ?? this.data().activated);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // A modal is filled while it is still hidden: only with a size can its list scroll to the current entry.
    const size = new ResizeObserver(() => {
      if (!host.clientHeight) return;
      host.querySelector('[aria-pressed="true"]')?.scrollIntoView({ block: 'center' });
      size.disconnect();
    });
    size.observe(host);
    inject(DestroyRef).onDestroy(() => size.disconnect());
  }

  experienceSelected(entry: ListEntry): void {
    this.selectedExperience.set(entry);
  }
  cancel(): void {
    void this.dismiss();
  }
  saveExperience(): void {
    void this.dismiss(this.selectedExperience());
  }

  /** The current key may be a number written as text. */
  protected isActive({ name }: ListEntry): boolean {
    return String(name) === String(this.activate() ?? '');
  }
}
