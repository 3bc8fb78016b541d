import { Component, ElementRef, computed, inject, input, linkedSignal, output } from '@angular/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { OutlineComponent } from '../forms/outline-component';
import { PlaceSuggestionsComponent } from './place-suggestions-component';

/**
 * The address field of the app's forms: hands over a place only when one of the suggestions is chosen. Content with
 * `slot="end"` stands at the field's right end.
 */
@Component({
  selector: 'app-places-autocomplete',
  imports: [OutlineComponent, PlaceSuggestionsComponent],
  template: `
    <app-outline
      #outline
      [label]="hasLabel() ? placeholder() : ''"
      [isRaised]="!!text()"
      [isInvalid]="!!errorText()"
      [error]="errorText()"
      [disabled]="disabled()"
    >
      <input
        #street
        class="control"
        autocapitalize="off"
        autocorrect="off"
        spellcheck="false"
        [id]="outline.controlId"
        [disabled]="disabled()"
        [value]="text()"
        [attr.placeholder]="hasLabel() ? null : placeholder()"
        [attr.aria-label]="hasLabel() ? null : placeholder() || 'Address'"
        [attr.aria-invalid]="errorText() ? true : null"
        [attr.aria-describedby]="errorText() ? outline.errorId : null"
        (input)="text.set(street.value)"
      />
      <ng-content />
    </app-outline>
    <app-place-suggestions [field]="host" (placeChosen)="choose($event)" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
  `,
})
export class PlacesAutocompleteComponent {
  readonly placeholder = input('Address');
  /** "reusable-form" and "style-broadcast" have their label above the field, the others in it. */
  readonly class = input('');
  readonly formatedAddress = input<string | null>();
  readonly disabled = input(false);
  /** What is wrong with the address. */
  readonly errorText = input('');
  readonly addressChanged = output<MapPlace>();

  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** What stands in the field, picked or typed. */
  readonly text = linkedSignal(() => this.formatedAddress() ?? '');
  protected readonly hasLabel = computed(
    () => this.placeholder() !== '' && !/\b(?:reusable-form|style-broadcast)\b/u.test(this.class()),
  );

  protected choose(place: MapPlace): void {
    this.text.set(place.formatted_address ?? '');
    this.addressChanged.emit(place);
  }
}
