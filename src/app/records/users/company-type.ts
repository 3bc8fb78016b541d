/** The kinds of business, as the server spells them. */
export const CompanyType = {
  HOTEL: 'Hotel',
  RESTURANT: 'Restaurant',
  STAFFING_AGENCY: 'Staffing agency',
  FOOD_SERVICE_COMPANY: 'Food service company',
  CATERING_COMPANY: 'Catering company',
  GROCER: 'Grocer',
  WAREHOUSE: 'Warehouse',
  FOOD_DISTRIBUTION: 'Food Distribution',
  RETIREMENT_HOME: 'Retirement Home',
  HEALTHCARE: 'Healthcare',
  LONG_TERM_CARE: 'Long Term Care',
  HOSPITALITY: 'Hospitality',
  VENUE: 'Venue',
  GENERAL: 'General',
  OTHER: 'Other',
} as const;
/**
 * Shares its name with the object, so one import serves as value and type. The union of exact
 * strings depends on `as const`; without it this would widen to `string`.
 */
export type CompanyType = (typeof CompanyType)[keyof typeof CompanyType];
