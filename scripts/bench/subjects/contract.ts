import { WORKER } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

/** A worker signs the contract anew; the PDF is made on the phone, once. */
export const measure: Subject = async ({ phone, marketplace }) => {
  await phone.signIn(WORKER);
  await marketplace.dev('PATCH /user', { email: WORKER, contractVersion: 2 });
  await phone.page.goto('/#/talent-dashboard/staffer-contract');
  await phone.page.reload();
  await phone.shown('app-contract-text');
  await phone.page.waitForLoadState('networkidle');
  await phone.rest();
  const accept = () => phone.page.getByRole('button', { name: 'Accept' }).click();
  return [
    { what: 'from "Accept" to the request', value: await phone.tapToRequest('contractSend', accept), unit: 'ms' },
  ];
};
