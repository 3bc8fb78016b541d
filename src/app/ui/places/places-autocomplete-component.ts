import { Component, ElementRef, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { PlaceSuggestionsComponent } from './place-suggestions-component';

/**
 * The address field of the app's forms: hands over a place only when one of the suggestions is chosen. Content with
 * `slot="end"` stands at the field's right end.
 */
@Component({
  selector: 'app-places-autocomplete',
  imports: [IonInput, PlaceSuggestionsComponent],
  template: `
    <ion-input
      fill="outline"
      [labelPlacement]="hasLabel() ? 'floating' : 'start'"
      [label]="hasLabel() ? placeholder() : undefined"
      [aria-label]="hasLabel() ? undefined : placeholder() || 'Address'"
      [placeholder]="hasLabel() ? undefined : placeholder()"
      [disabled]="disabled()"
      [class.ion-touched]="errorText()"
      [class.ion-invalid]="errorText()"
      [errorText]="errorText()"
      [value]="text()"
      (ionInput)="text.set($event.detail.value ?? '')"
    >
      <ng-content />
    </ion-input>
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
