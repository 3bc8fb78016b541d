import { isAmericanAddress, lookupCityRegion, lookupProvinceCountry } from '@app/core/places/region-lookups';
import { CompanyType } from '@app/records/users/company-type';
import type { UserRecord } from '@app/records/users/user-record';

export type AgreementVariant = 'hospitality' | 'canadian' | 'american';

type Business = Pick<UserRecord, 'companyType' | 'address'>;

/** The agreement that a business is shown. */
export function agreementVariantOf({ companyType, address }: Business): AgreementVariant {
  if (companyType === CompanyType.HOSPITALITY) return 'hospitality';
  return isAmericanAddress(address) ? 'american' : 'canadian';
}

/** Where city and province disagree (Hamilton, Ohio), a document made without the page leans to Canada. */
export function documentVariantOf({ companyType, address }: Business): AgreementVariant {
  if (companyType === CompanyType.HOSPITALITY) return 'hospitality';
  const countries = [lookupCityRegion(address?.city).country, lookupProvinceCountry(address?.province)];
  return countries.includes('Canada') ? 'canadian' : 'american';
}

/** Names the business's state where the text asks for it. */
export function withState(text: string, { address }: Business): string {
  const { city, province = '' } = address ?? {};
  const isState = lookupProvinceCountry(province) === 'United States';
  const state = isState ? province.replaceAll('_', ' ') : lookupCityRegion(city).state;
  return text.replace('{{state}}', state || 'the United States');
}

export function runsOf(text: string): { text: string; bold: boolean }[] {
  return text
    .split('**')
    .map((run, index) => ({ text: run, bold: index % 2 === 1 }))
    .filter((run) => run.text);
}
