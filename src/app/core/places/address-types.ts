/** `suite`: what the number within the building is called; a house has none. */
export const addressTypes = [
  { value: 'apartment', name: 'Apartment', suite: 'Enter Apartment Number' },
  { value: 'condo', name: 'Condo', suite: 'Enter Suite Number' },
  { value: 'home', name: 'House' },
  { value: 'townhouse', name: 'Townhouse', suite: 'Enter Unit Number' },
];

export const suiteLabel = (type: string): string | undefined => addressTypes.find(({ value }) => value === type)?.suite;
