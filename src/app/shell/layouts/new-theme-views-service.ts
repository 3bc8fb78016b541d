import { Service } from '@angular/core';

/** What the business header shows above a page. */
export interface HeaderProperties {
  readonly heading?: string;
  /** Text of the action button, and the page it opens. */
  readonly button?: string;
  readonly navigateTo?: string;
  readonly icon?: string;
  readonly toggleBar?: { readonly data: { allText: string; leftText: string; rightText: string } };
}

const calendar = 'fa fa-calendar';
const toggleBar = { data: { allText: 'All', leftText: 'Regular', rightText: 'Recurring' } };

/** By view and sub-view. */
const headers = new Map<string, HeaderProperties>([
  ['home/', { heading: 'Home', button: 'Create new broadcast', navigateTo: 'company-dashboard/broadcast-request' }],
  ['recurrent-shifts/', { heading: 'Recurring Shifts' }],
  ['shift-requests/open', { heading: 'Open Requests', icon: calendar, toggleBar }],
  ['shift-requests/filled', { heading: 'Filled Requests', icon: calendar, toggleBar }],
  ['shift-requests/ongoing-shifts', { heading: 'Ongoing Shifts' }],
]);

/** Which business pages have the newer layout, and what its header shows on them. */
@Service()
export class NewThemeViewsService {
  newViewsUrl(): readonly string[] {
    return ['home', 'recurrent-shifts', 'shift-requests', 'ongoing-shifts'];
  }

  /** The view is the part of the address after `company-dashboard`, the sub-view the part after that. */
  newHeaderProperties(view: string, subView = ''): HeaderProperties | undefined {
    return headers.get(`${view}/${subView}`);
  }
}
