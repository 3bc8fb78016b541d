import { Component, ElementRef, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import { ownModal } from '@app/ui/popups/own-modal';

interface TypedField {
  type: 'text' | 'number' | 'email';
  label: string;
  /** What stands in it at first. */
  value?: string;
}

interface ChoiceField {
  type: 'choice';
  /** None is chosen at first. */
  choices: readonly { label: string; value: string }[];
}

/** A question that is answered with something typed or chosen. All its texts are plain. */
export interface FieldQuestion {
  heading: string;
  message?: string;
  /** As that of a message. */
  about?: string;
  imgURL?: string;
  field: TypedField | ChoiceField;
  /** With this sentence an empty field keeps the question open. */
  required?: string;
  /** The two buttons' texts. */
  yes: string;
  no: string;
  /** The accepting button deletes something, and looks it. */
  isDestructive?: boolean;
}

const NO_NUMBER = 'Enter the rate in digits, such as 26.50';

/** The message modal with one field. It closes with the role "accept" and the field's text, or with "reject". */
@Component({
  selector: 'app-field-popup',
  imports: [IonButton],
  template: `
    @let shown = question();
    @let field = shown.field;
    @if (shown.imgURL) {
      <img #picture [src]="shown.imgURL" alt="" (error)="picture.hidden = true" />
    }
    <h2>{{ shown.heading }}</h2>
    @if (shown.message) {
      <p class="text message">{{ shown.message }}</p>
    }
    @if (shown.about) {
      <p class="about">{{ shown.about }}</p>
    }
    <div class="answer">
      @if (field.type === 'choice') {
        <div
          role="radiogroup"
          aria-describedby="field-popup-error"
          [attr.aria-label]="shown.heading"
          [attr.aria-invalid]="!!fault()"
        >
          @for (choice of field.choices; track choice.value) {
            <label class="field choice" [class.invalid]="fault()">
              <input type="radio" name="field-popup" (change)="answer(choice.value)" />
              {{ choice.label }}
            </label>
          }
        </div>
      } @else {
        <label>
          <span class="field-label">{{ field.label }}</span>
          <input
            #typed
            class="field"
            step="any"
            aria-describedby="field-popup-error"
            [type]="field.type"
            [value]="field.value ?? ''"
            [attr.inputmode]="field.type === 'number' ? 'decimal' : null"
            [attr.aria-invalid]="!!fault()"
            (input)="answer(typed.value)"
            (keydown.enter)="accept()"
          />
        </label>
      }
      @if (fault()) {
        <p id="field-popup-error" class="field-error" role="alert">{{ fault() }}</p>
      }
    </div>
    <div class="buttons">
      <ion-button [fill]="isBusiness() ? 'solid' : 'clear'" color="dark" (click)="close('reject')">{{
        shown.no
      }}</ion-button>
      <ion-button [color]="shown.isDestructive ? 'danger' : 'primary'" (click)="accept()">
        @if (shown.isDestructive) {
          <i class="fa fa-trash" slot="start" aria-hidden="true"></i>
        }
        {{ shown.yes }}
      </ion-button>
    </div>
  `,
  styleUrl: './success-popup-component.scss',
  styles: `
    /* The field and the keyboard need the room. */
    :host(.business) img {
      height: 100px;
    }
    .text {
      margin-bottom: 0;
    }
    .answer {
      align-self: stretch;
      margin: 16px 0 20px;
      text-align: start;
    }
    [role='radiogroup'] {
      display: grid;
      gap: 8px;
    }
  `,
  host: { '[class.business]': 'isBusiness()' },
})
export class FieldPopupComponent {
  readonly question = input.required<FieldQuestion>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dismiss = ownModal();
  private readonly user = inject(Store).selectSignal(selectUser);

  protected readonly isBusiness = computed(() => this.user()?.type === 'employer');
  protected readonly value = linkedSignal(() => {
    const { field } = this.question();
    return field.type === 'choice' ? '' : (field.value ?? '');
  });
  /** Why it couldn't be accepted. */
  protected readonly fault = signal<string | undefined>(undefined);

  protected answer(value: string): void {
    this.value.set(value);
    this.fault.set(undefined);
  }

  protected accept(): void {
    const input = this.host.querySelector('input');
    // Some browsers let a number field take any character, and it then has no value.
    const missing = input?.validity.badInput ? NO_NUMBER : this.question().required;
    if (this.value().trim() || !missing) return this.close('accept', this.value());
    this.fault.set(missing);
    input?.focus();
  }

  protected close(role: 'accept' | 'reject', value?: string): void {
    void this.dismiss(value, role);
  }
}
