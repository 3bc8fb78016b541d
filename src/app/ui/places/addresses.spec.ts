/*
 * Drives the address field, its suggestion list and the two address maps through the page, as a
 * user would, with a mocked map service behind them. Each test sets up the mock first, then
 * creates a component, sends it real DOM events and waits for the text, value or call that should
 * follow. Several tests hold an answer back and release it after a newer one, to show that late
 * answers change nothing. Others let a request fail once and then ask again.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormField, form } from '@angular/forms/signals';
import { afterEach, expect, it, vi } from 'vitest';
import type { MapOptions, MapPlace, MapProvider } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';
import type { Address } from '@app/records/users/user-record';
import { draft } from '../page/draft';
import { until, untilThere } from '@testing/waiting';
import { addressEntry, withPlace } from './address-entry';
import { AddressMapComponent } from './address-map-component';
import { AddressMapV2Component } from './address-map-v2-component';
import { addressRule } from './address-rule';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';
import { uiTestProviders } from '@testing/providers';

const part = (types: string[], long_name: string, short_name = long_name) => ({ types, long_name, short_name });
/**
 * The address is built from the text, so a test can tell which place arrived: "48 Birch" becomes
 * "48 Birch, ON K1S 1C2, Canada". The location is 45, -75 for every text.
 */
const placeNamed = (text: string): MapPlace => ({
  formatted_address: `${text}, ON K1S 1C2, Canada`,
  address_components: [part(['postal_code'], 'K1S 1C2'), part(['country', 'political'], 'Canada', 'CA')],
  geometry: { location: { lat: 45, lng: -75 } },
});

afterEach(() => vi.restoreAllMocks());

/**
 * Call it before creating a component, since the providers of the test bed can't be changed after
 * that. Unless a test overrides a reply, any text gets one suggestion of the same text, and any
 * point gets "3 Pin Place".
 */
function useMaps() {
  const moveTo = vi.fn();
  let dropPin: MapOptions['onPinDropped'] = () => undefined;
  const maps = {
    suggestPlaces: vi.fn<MapProvider['suggestPlaces']>((text) =>
      Promise.resolve([{ text, getPlace: () => Promise.resolve(placeNamed(text)) }]),
    ),
    findPlaceAt: vi.fn<MapProvider['findPlaceAt']>(() => Promise.resolve(placeNamed('3 Pin Place'))),
    drawMap: vi.fn<MapProvider['drawMap']>((_element, options) => {
      // Keeps the handler that the component passed in, so that a test can drop a pin without a
      // real map.
      dropPin = options.onPinDropped;
      return Promise.resolve({ moveTo });
    }),
  };
  TestBed.configureTestingModule({ providers: [...uiTestProviders(), { provide: MapService, useValue: maps }] });
  // The wrapper looks up the handler when it is called. Returning the variable itself would hand
  // out the empty function it holds before a map is drawn.
  return { ...maps, moveTo, dropPin: () => dropPin({ lat: 45.1, lng: -75.1 }) };
}

/**
 * Setting a value from a script fires no event, so the input event is sent by hand. The focus
 * comes first because the field treats a blur and a new focus differently from typing.
 */
async function type(page: HTMLElement, text: string): Promise<HTMLInputElement> {
  const field = await untilThere(() => page.querySelector<HTMLInputElement>('input, textarea'));
  field.focus();
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  return field;
}

/**
 * Cancelable, as a real key press is; otherwise `preventDefault()` would have no effect.
 */
const press = (field: HTMLElement, key: string) =>
  field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

/**
 * The field and the map share one form field, so a choice made in either shows in the other.
 */
@Component({
  imports: [AddressMapV2Component, FormField, PlacesAutocompleteComponent],
  template: `<app-places-autocomplete [formField]="address" /><shared-address-map-v2 [formField]="address" />`,
})
class Form {
  readonly stored = signal<Address>({ street: '1 Stored Street' });
  readonly address = form(
    draft(() => addressEntry(this.stored())),
    (address) => addressRule(address),
  );
}

async function openForm() {
  vi.spyOn(console, 'warn').mockReturnValue();
  const maps = useMaps();
  const fixture = TestBed.createComponent(Form);
  const page = fixture.nativeElement as HTMLElement;
  // An element outside the document can't take the focus, and the tests depend on focus and blur.
  document.body.append(page);
  await fixture.whenStable();
  const field = await untilThere(() => page.querySelector('input'));
  return { maps, fixture, page, field, host: fixture.componentInstance };
}

it('takes a place only when a suggestion is chosen, here with the keyboard', async () => {
  const { maps, fixture, page, field, host } = await openForm();
  expect(field.value).toBe('1 Stored Street');

  // The answer to the text typed first comes last.
  let answer: (found: []) => void = () => undefined;
  // Only the first search gets this open promise; the next one falls back to the mock's usual
  // reply.
  maps.suggestPlaces.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  await type(page, '4');
  // Waits until the first search has really been sent. Typing on within the typing pause would
  // cancel it, and there would be no late answer to test.
  await untilThere(() => maps.suggestPlaces.mock.calls.length === 1);
  await type(page, '48 Birch');
  const option = await untilThere(() => page.querySelector('[role=option]'));
  // If this late, empty answer counted, the option for "48 Birch" would vanish. The form is still
  // invalid because typed text alone is no chosen place.
  answer([]);
  await fixture.whenStable();
  expect([page.contains(option), field.getAttribute('aria-expanded'), host.address().valid()]).toEqual([
    true,
    'true',
    false,
  ]);

  // Nothing is marked at first, so one press marks the first entry, and the field must point at
  // that option's id.
  press(field, 'ArrowDown');
  await fixture.whenStable();
  expect(field.getAttribute('aria-activedescendant')).toBe(option.id);
  press(field, 'Enter');
  // The place is fetched while the user has moved on to the next field.
  field.blur();
  // The blur closes the list but doesn't cancel the choice, so the place still arrives.
  await until(() => expect(field.value).toBe('48 Birch, ON K1S 1C2, Canada'));
  expect([host.address().valid(), page.querySelector('[role=option]')]).toEqual([true, null]);

  // A change of the stored record must not replace the place the user has just chosen.
  host.stored.set({ street: '1 Stored Street', city: 'Ottawa' });
  await fixture.whenStable();
  expect([field.value, host.address().value().place]).toEqual(['48 Birch, ON K1S 1C2, Canada', placeNamed('48 Birch')]);
});

it('says why there are no suggestions, and looks again when asked or when the field is entered anew', async () => {
  const { maps, page, field } = await openForm();
  // Three searches follow: the first fails, the second finds nothing, and the third, started by
  // the new focus, gets the usual reply with one option.
  maps.suggestPlaces.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce([]);
  await type(page, '5 Elm');
  await until(() => expect(page.textContent).toContain('Looking for addresses'));
  await until(() => expect(page.textContent).toContain('can’t be loaded'));
  page.querySelector<HTMLElement>('[role=status] button')?.click();
  await until(() => expect(page.textContent).toContain('No address found'));
  field.blur();
  await until(() => expect(page.textContent).toContain('Please select address from the available suggestions.'));
  field.focus();
  await untilThere(() => page.querySelector('[role=option]'));
});

it('chooses what is pointed at; what can’t be looked up leaves the address and its pin as they were', async () => {
  const { maps, fixture, page, field, host } = await openForm();
  expect(page.textContent).toContain('choose it from the suggestions');
  host.stored.set({ street: '1 Stored Street', latitude: 45, longitude: -75 });
  await until(() => expect(maps.moveTo).toHaveBeenLastCalledWith({ lat: 45, lng: -75 }));

  // The first answer comes last.
  let answer: (place: MapPlace) => void = () => undefined;
  // Holds the answer for the first pin. Until an address is known the field is empty and the form
  // invalid, so the old address can't be sent with the new point.
  maps.findPlaceAt.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  maps.dropPin();
  await fixture.whenStable();
  expect([field.value, host.address().valid()]).toEqual(['', false]);
  maps.dropPin();
  await until(() => expect(field.value).toBe('3 Pin Place, ON K1S 1C2, Canada'));
  // This belongs to the first pin, which the second has replaced. The checks in the loop would
  // find "4 Passed Place" if it were taken.
  answer(placeNamed('4 Passed Place'));

  const offline = () => Promise.reject(new Error('offline'));
  for (const [reply, reason] of [
    [() => Promise.resolve(null), 'There is no address'],
    [offline, 'can’t be looked up'],
  ] as const) {
    // Either reply, no address or a failed request, must give its reason and restore the address.
    maps.findPlaceAt.mockImplementationOnce(reply);
    maps.dropPin();
    await until(() => expect(page.textContent).toContain(reason));
    expect(field.value).toBe('3 Pin Place, ON K1S 1C2, Canada');
    // The pin was dropped at 45.1, -75.1 and has to return to 45, -75, the location of the address
    // that is kept.
    expect(maps.moveTo).toHaveBeenLastCalledWith({ lat: 45, lng: -75 });
  }
});

it('confirms a business’s address: stored, typed over, or chosen from the list', async () => {
  useMaps();
  const fixture = TestBed.createComponent(AddressMapComponent);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  const submitted: unknown[] = [];
  fixture.componentInstance.formSubmitted.subscribe((place) => submitted.push(place));
  fixture.componentRef.setInput('address', { street: placeNamed('1 Old Road') });
  await fixture.whenStable();
  const next = () => page.querySelector('ion-button')?.click();
  // Of the three clicks on this button two submit: the first sends the stored address as text and
  // the last sends the chosen place. The one in between, with text typed but nothing chosen, adds
  // no entry.
  next();
  page.querySelector('button')?.click();
  await fixture.whenStable();
  await until(() => expect(document.activeElement).toBe(page.querySelector('input')));
  await type(page, '2 New Road');
  next();
  (await untilThere(() => page.querySelector<HTMLElement>('[role=option]'))).click();
  await until(() => expect(page.querySelector('input')?.value).toBe('2 New Road, ON K1S 1C2, Canada'));
  next();
  // The form marks the records of its lists.
  expect(structuredClone(submitted)).toEqual(['1 Old Road, ON K1S 1C2, Canada', placeNamed('2 New Road')]);
});

it('says when the map can’t be drawn, and draws it when asked again', async () => {
  const maps = useMaps();
  vi.spyOn(console, 'warn').mockReturnValue();
  // Only the first drawing fails, so the retry button appears and its click succeeds. A single
  // call of `moveTo` shows that just the second map was ever moved.
  maps.drawMap.mockRejectedValueOnce(new Error('offline'));
  const fixture = TestBed.createComponent(AddressMapV2Component);
  const page = fixture.nativeElement as HTMLElement;
  fixture.componentRef.setInput('value', withPlace(addressEntry(), placeNamed('2 Chosen Street')));
  (await untilThere(() => page.querySelector('button'))).click();
  await untilThere(() => maps.moveTo.mock.calls.length === 1);
  await fixture.whenStable();
  expect(page.querySelector('button')).toBeNull();
});
