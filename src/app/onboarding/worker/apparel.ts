import type { ApparelItem, ApparelItems } from '@app/records/users/user-record';

/** An item as a page lists it. */
export interface ListedApparel extends ApparelItem {
  showDetails?: boolean;
  showImage?: boolean;
}

/** Which groups the worker's skills ask for (back of house, front of house, general), and which are complete. */
export interface ApparelGroupResult {
  isBOH: boolean;
  isFOH: boolean;
  isGENERAL: boolean;
  bohCompleted: boolean;
  fohCompleted: boolean;
  generalCompleted: boolean;
}

/** Dishwashers may come without kitchen clothes. */
export function renameApparelForDishwasherSkillOnly<Item extends ApparelItem>(items: readonly Item[]): Item[] {
  const kitchenClothes = items.findIndex(({ name }) => name === 'Kitchen Blacks/Whites (Required)');
  return items.map((item, index) =>
    index === kitchenClothes ? { ...item, name: 'Kitchen Blacks/Whites (Optional)', required: false } : item,
  );
}

/** Required items first. */
export function sortByRequirementStatus(group: ApparelItems | undefined): ApparelItem[] {
  return Object.values(group ?? {}).sort((one, other) => Number(other.required) - Number(one.required));
}

export function showFirstImageInArray(items: readonly ApparelItem[]): ListedApparel[] {
  return items.map((item, index) => ({ ...item, showDetails: false, showImage: index === 0 }));
}

/** Whether a photo of each item is there and not refused. */
export function checkUniformRequirement(group: ApparelItems | undefined, ids: readonly string[]): boolean {
  return ids.every((id) => ['pending', 'pass'].includes(group?.[id]?.status ?? ''));
}

/** Undefined when the worker's skills ask for no apparel. */
export function evaluateResults(result: ApparelGroupResult): boolean | undefined {
  const groups = [
    [result.isBOH, result.bohCompleted],
    [result.isFOH, result.fohCompleted],
    [result.isGENERAL, result.generalCompleted],
  ].filter(([isAsked]) => isAsked);
  return groups.length ? groups.every(([, isComplete]) => isComplete) : undefined;
}

/** Documents aren't taken where a picture is expected. */
export function checkDocumentExtension(fileName: string): boolean {
  return /\.(?:pdf|doc)/iu.test(fileName);
}
