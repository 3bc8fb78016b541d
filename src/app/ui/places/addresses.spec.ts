import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import type { MapOptions, MapPlace, MapProvider } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';
import { PopupService } from '../popups/popup-service';
import { until, untilThere } from '@testing/waiting';
import { AddressMapComponent, type ConfirmedAddress, type UnconfirmedAddress } from './address-map-component';
import { AddressMapV2Component } from './address-map-v2-component';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';
import { uiTestProviders } from '@testing/providers';

const part = (types: string[], long_name: string, short_name = long_name) => ({ types, long_name, short_name });
const placeNamed = (text: string): MapPlace => ({
  formatted_address: `${text}, ON K1S 1C2, Canada`,
  address_components: [part(['postal_code'], 'K1S 1C2'), part(['country', 'political'], 'Canada', 'CA')],
  geometry: { location: { lat: 45, lng: -75 } },
});

afterEach(() => vi.restoreAllMocks());

function useMaps() {
  const moveTo = vi.fn();
  let dropPin: MapOptions['onPinDropped'] = () => undefined;
  const maps = {
    suggestPlaces: vi.fn<MapProvider['suggestPlaces']>((text) =>
      Promise.resolve([{ text, getPlace: () => Promise.resolve(placeNamed(text)) }]),
    ),
    findAddress: vi.fn<MapProvider['findAddress']>((text) => Promise.resolve(placeNamed(text))),
    findPlaceAt: vi.fn<MapProvider['findPlaceAt']>(() => Promise.resolve(placeNamed('3 Pin Place'))),
    drawMap: vi.fn<MapProvider['drawMap']>((_element, options) => {
      dropPin = options.onPinDropped;
      return Promise.resolve({ moveTo });
    }),
  };
  TestBed.configureTestingModule({ providers: [...uiTestProviders(), { provide: MapService, useValue: maps }] });
  return { ...maps, moveTo, dropPin: () => dropPin({ lat: 45.1, lng: -75.1 }) };
}

async function type(page: HTMLElement, text: string): Promise<HTMLInputElement> {
  const field = await untilThere(() => page.querySelector<HTMLInputElement>('input, textarea'));
  field.focus();
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  return field;
}

const press = (field: HTMLElement, key: string) =>
  field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

@Component({
  imports: [PlacesAutocompleteComponent],
  template: `<app-places-autocomplete [formatedAddress]="address()" (addressChanged)="chosen.push($event)" />`,
})
class Form {
  readonly address = signal('');
  readonly chosen: MapPlace[] = [];
}

it('hands over a place only when a suggestion is chosen, here with the keyboard', async () => {
  const maps = useMaps();
  const fixture = TestBed.createComponent(Form);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  fixture.componentInstance.address.set('1 Stored Street');
  await fixture.whenStable();
  const field = await untilThere(() => page.querySelector('input'));
  await until(() => expect(field.value).toBe('1 Stored Street'));

  // The answer to the text typed first comes last.
  let answer: (found: []) => void = () => undefined;
  maps.suggestPlaces.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  await type(page, '4');
  await untilThere(() => maps.suggestPlaces.mock.calls.length === 1);
  await type(page, '48 Birch');
  const option = await untilThere(() => page.querySelector('[role=option]'));
  answer([]);
  await fixture.whenStable();
  expect([page.contains(option), field.getAttribute('aria-expanded'), fixture.componentInstance.chosen]).toEqual([
    true,
    'true',
    [],
  ]);

  press(field, 'ArrowDown');
  await fixture.whenStable();
  expect(field.getAttribute('aria-activedescendant')).toBe(option.id);
  press(field, 'Enter');
  // The place is fetched while the user has moved on to the next field.
  field.blur();
  await until(() => expect(field.value).toBe('48 Birch, ON K1S 1C2, Canada'));
  expect(fixture.componentInstance.chosen).toEqual([placeNamed('48 Birch')]);
  expect(page.querySelector('[role=option]')).toBeNull();
});

it('stays a plain text field without the map service', async () => {
  const maps = useMaps();
  vi.spyOn(console, 'warn').mockReturnValue();
  maps.suggestPlaces.mockRejectedValue(new Error('offline'));
  const fixture = TestBed.createComponent(Form);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const field = await type(page, '5 Elm');
  await untilThere(() => maps.suggestPlaces.mock.results.length === 1);
  await fixture.whenStable();
  expect([field.value, page.querySelector('[role=option]')]).toEqual(['5 Elm', null]);
});

async function openMap(address: UnconfirmedAddress, isStaffer: boolean) {
  const maps = useMaps();
  const popup = vi.spyOn(TestBed.inject(PopupService), 'showPopup').mockResolvedValue();
  const fixture = TestBed.createComponent(AddressMapComponent);
  const submitted: ConfirmedAddress[] = [];
  fixture.componentInstance.formSubmitted.subscribe((place) => submitted.push(place));
  fixture.componentRef.setInput('address', address);
  fixture.componentRef.setInput('isStaffer', isStaffer);
  await fixture.whenStable();
  await untilThere(() => maps.moveTo.mock.calls.length > 0);
  return {
    maps,
    popup,
    fixture,
    submitted,
    map: fixture.componentInstance,
    page: fixture.nativeElement as HTMLElement,
  };
}

it('confirms a business’s address: stored, typed over, chosen from the list, or pointed at', async () => {
  const { maps, fixture, page, submitted } = await openMap({ street: '1 Old Road' }, false);
  const next = () => page.querySelector('ion-button')?.click();
  next();
  page.querySelector('button')?.click();
  await fixture.whenStable();
  expect(document.activeElement).toBe(page.querySelector('textarea'));
  await type(page, '2 New Road');
  next();
  (await untilThere(() => page.querySelector<HTMLElement>('[role=option]'))).click();
  await untilThere(() => maps.findAddress.mock.calls.length === 2);
  next();
  // The first answer comes last.
  let answer: (place: MapPlace) => void = () => undefined;
  maps.findPlaceAt.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  maps.dropPin();
  maps.dropPin();
  await untilThere(() => maps.findPlaceAt.mock.settledResults.length === 2);
  answer(placeNamed('4 Passed Place'));
  await fixture.whenStable();
  next();
  expect(submitted).toEqual(['1 Old Road', '1 Old Road', placeNamed('2 New Road'), placeNamed('3 Pin Place')]);
  expect(page.querySelector('textarea')?.value).toBe('2 New Road, ON K1S 1C2, Canada');
});

it.each<[UnconfirmedAddress, unknown]>([
  [
    { street: '1 Old Road', code: 'k1s 1c2', country: 'ca' },
    { street: '1 Old Road', code: 'k1s 1c2' },
  ],
  [
    { street: '1 Old Road', code: '77002-1234', country: 'us' },
    { street: '1 Old Road', code: '77002-1234' },
  ],
  [{ street: '1 Old Road', code: 'K1S 1C2', country: 'us' }, undefined],
  [{ street: '1 Old Road' }, undefined],
  [
    { street: placeNamed('9 Place'), province: 'New_York', code: '10007' },
    { ...placeNamed('9 Place'), code: '10007' },
  ],
  [{ street: placeNamed('9 Place'), province: 'Ontario', code: '10007' }, undefined],
])('confirms a worker’s address only with its postal code: %o', async (address, result) => {
  const { map, popup, submitted } = await openMap(address, true);
  map.nextStepStaffer();
  expect(submitted).toEqual(result ? [result] : []);
  expect(popup).toHaveBeenCalledTimes(result ? 0 : 1);
});

it('refreshes a worker’s address from the pin', async () => {
  const { maps, map, submitted } = await openMap({ street: '1 Old Road' }, true);
  const updates: MapPlace[] = [];
  map.addressUpdatesSubmitted.subscribe((place) => updates.push(place));
  maps.dropPin();
  await untilThere(() => updates.length === 1);
  map.nextStepStaffer();
  expect(submitted).toEqual([{ ...placeNamed('3 Pin Place'), code: 'K1S 1C2' }]);
});

it('centres the plain map on the place, else on the address, else nowhere', async () => {
  const maps = useMaps();
  vi.spyOn(console, 'warn').mockReturnValue();
  maps.findAddress.mockResolvedValueOnce(null);
  const fixture = TestBed.createComponent(AddressMapV2Component);
  const changes: MapPlace[] = [];
  fixture.componentInstance.onLocationChanged.subscribe((place) => changes.push(place));
  fixture.componentRef.setInput('address', { street: 'Unknown' });
  await until(() => expect(maps.moveTo.mock.lastCall).toEqual([{ lat: 0, lng: 0 }]));

  fixture.componentRef.setInput('address', { street: '1 Known Street' });
  await fixture.whenStable();
  expect(maps.findAddress).toHaveBeenCalledTimes(1);
  fixture.componentRef.setInput('googlePlace', placeNamed('2 Chosen Street'));
  await until(() => expect(maps.moveTo.mock.lastCall).toEqual([{ lat: 45, lng: -75 }]));

  maps.findPlaceAt.mockResolvedValueOnce(null);
  maps.dropPin();
  maps.dropPin();
  await untilThere(() => changes.length > 0);
  expect(changes).toEqual([{ ...placeNamed('3 Pin Place'), name: '' }]);
});

it('says when the map can’t be drawn, and draws it when asked again', async () => {
  const maps = useMaps();
  vi.spyOn(console, 'warn').mockReturnValue();
  maps.drawMap.mockRejectedValueOnce(new Error('offline'));
  const fixture = TestBed.createComponent(AddressMapV2Component);
  const page = fixture.nativeElement as HTMLElement;
  fixture.componentRef.setInput('googlePlace', placeNamed('2 Chosen Street'));
  (await untilThere(() => page.querySelector('button'))).click();
  await untilThere(() => maps.moveTo.mock.calls.length === 1);
  await fixture.whenStable();
  expect(page.querySelector('button')).toBeNull();
});
