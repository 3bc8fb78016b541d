/*
 * Joins an outlined text input and the suggestion list into one form control. Typing stores the
 * text in the value through `withText`, while the list hears the same input event and searches; a
 * chosen place goes into the value through `withPlace`. The errors come back from the form and
 * decide the message, the tick and whether a new focus searches again.
 */
import {
  booleanAttribute,
  Component,
  computed,
  type ElementRef,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { OutlineComponent } from '../forms/outline-component';
import { type AddressEntry, addressEntry, withPlace, withText } from './address-entry';
import { PlaceSuggestionsComponent } from './place-suggestions-component';

/**
 * The address field of the app's forms: `<app-places-autocomplete [formField]="fields.address" />`, with `addressRule`
 * in the form's schema. Content with `slot="end"` stands at the field's right end.
 */
@Component({
  selector: 'app-places-autocomplete',
  imports: [OutlineComponent, PlaceSuggestionsComponent],
  template: `
    <app-outline
      #outline
      [label]="hasLabel() ? placeholder() : ''"
      [isRaised]="isStep() || !!value().text"
      [isInvalid]="!!fault()"
      [error]="fault()"
      [disabled]="disabled()"
    >
      <input
        #street
        class="control"
        autocomplete="off"
        autocapitalize="off"
        autocorrect="off"
        spellcheck="false"
        [id]="outline.controlId"
        [disabled]="disabled()"
        [value]="value().text"
        [attr.placeholder]="hasLabel() ? null : placeholder()"
        [attr.aria-label]="hasLabel() ? null : placeholder() || 'Address'"
        [attr.aria-invalid]="fault() ? true : null"
        [attr.aria-describedby]="fault() ? outline.errorId : null"
        (input)="value.set(withText(value(), street.value))"
        (focus)="isFocused.set(true)"
        (blur)="isFocused.set(false); touch.emit()"
      />
      <ng-content />
      @if (isStep()) {
        <i slot="end" class="fa fa-check" aria-hidden="true" [class.valid]="!errors().length"></i>
      }
    </app-outline>
    <app-place-suggestions [field]="street" [isOpenEnded]="errors().length > 0" (placeChosen)="choose($event)" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    .fa-check {
      visibility: hidden;
      color: var(--r-success);
    }
    .valid {
      visibility: visible;
    }
  `,
})
export class PlacesAutocompleteComponent implements FormValueControl<AddressEntry> {
  /**
   * Holds the whole entry and not just the text, so typing and choosing each derive a new entry
   * from the present one.
   */
  readonly value = model(addressEntry());
  readonly errors = input<readonly ValidationError.WithOptionalFieldTree[]>([]);
  readonly touched = input(false, { transform: booleanAttribute });
  readonly disabled = input(false);
  /**
   * Emitted on blur; the form then counts the field as touched.
   */
  readonly touch = output<void>();
  readonly placeholder = input('Address');
  /** "reusable-form" and "style-broadcast" have their label above the field, the others in it. */
  readonly class = input('');
  /** In a worker's sign-up: it ends in a tick while it is valid. */
  readonly isStep = input(false, { transform: booleanAttribute });
  readonly placeChosen = output<MapPlace>();

  private readonly street = viewChild.required<ElementRef<HTMLInputElement>>('street');
  protected readonly withText = withText;
  protected readonly isFocused = signal(false);
  /** A text from an earlier visit is at fault before anybody has been here. */
  protected readonly fault = computed(() => {
    // An untouched field with text shows its fault, but not while someone is typing in it. An
    // empty one stays quiet until it is touched, and a touched one shows its fault even when
    // focused.
    const isShown = this.touched() || (this.value().text !== '' && !this.isFocused());
    return (isShown && this.errors()[0]?.message) || '';
  });
  /**
   * Without a label inside the outline, the text serves as the input's placeholder and accessible
   * name instead. The class name may stand among others, as in "wide reusable-form".
   */
  protected readonly hasLabel = computed(
    () => this.placeholder() !== '' && !/\b(?:reusable-form|style-broadcast)\b/u.test(this.class()),
  );

  /**
   * Focusing the control has to reach the input, since the host element itself takes no focus.
   */
  focus(options?: FocusOptions): void {
    this.street().nativeElement.focus(options);
  }

  protected choose(place: MapPlace): void {
    // The value is set before the event goes out, so a listener that reads the form finds the new
    // place.
    this.value.update((entry) => withPlace(entry, place));
    this.placeChosen.emit(place);
  }
}
