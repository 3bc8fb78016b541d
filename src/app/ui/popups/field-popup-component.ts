import { Component, ElementRef, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';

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

/** The message modal with one field. It closes with the role "accept" and the field's text, or with "reject". */
@Component({
  selector: 'app-field-popup',
  imports: [IonButton],
  templateUrl: './field-popup-component.html',
  styleUrls: ['./success-popup-component.scss', './field-popup-component.scss'],
  host: { '[class.business]': 'isBusiness()' },
})
export class FieldPopupComponent {
  readonly question = input.required<FieldQuestion>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly user = inject(Store).selectSignal(selectUser);
  private readonly wasRefused = signal(false);

  protected readonly isBusiness = computed(() => this.user()?.type === 'employer');
  protected readonly value = linkedSignal(() => {
    const { field } = this.question();
    return field.type === 'choice' ? '' : (field.value ?? '');
  });
  protected readonly isMissing = computed(() => this.wasRefused() && !this.value().trim());

  protected accept(): void {
    if (this.value().trim() || !this.question().required) return this.close('accept', this.value());
    this.wasRefused.set(true);
    this.host.querySelector('input')?.focus();
  }

  protected close(role: 'accept' | 'reject', value?: string): void {
    void this.host.closest('ion-modal')?.dismiss(value, role);
  }
}
