import { BUSINESS } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

/** A restaurant accepts the hospitality terms, the longest agreement. */
export const measure: Subject = async ({ phone }) => {
  await phone.signIn(BUSINESS);
  await phone.go('/company-dashboard/business-contract', 'app-hospitality-terms');
  const accept = () => phone.page.getByRole('button', { name: 'Accept' }).click();
  const value = await phone.tapToRequest('contractSend', accept);
  return [{ what: 'from "Accept" to the request with the PDF', value, unit: 'ms', most: 5000 }];
};
