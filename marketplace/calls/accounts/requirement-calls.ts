/*
 * Stores which credentials a business requires and answers look-ups of them and of mask brands and
 * models. A business has one requirement for each type, except that N95 has one for each brand,
 * and saving again replaces the former one.
 */
import type { CredentialRequirement } from '../../../src/app/records/shifts/shift.ts';
import type { Calls } from '../calls.ts';
import { MASKS } from '../../data/credential-data.ts';
import { need } from '../../basics/refusal.ts';

/** Credentials that a business asks of everybody on its shifts. */
export function requirementCalls(calls: Calls): void {
  calls.business('main', 'POST /api/certificateRequirements', ({ market, entity, sent }) => {
    const { type, issuerCompany = '', referenceNumber = [] } = sent.record<CredentialRequirement>();
    const wanted = need(type, 'type');
    const { requirements } = market.accounts;
    // Masks of several brands may be asked for side by side.
    const former = requirements
      .by('entity', entity._id)
      .find((known) => known.type === wanted && (wanted !== 'N95' || known.issuerCompany === issuerCompany));
    // The former record is removed before the new one is added, because the new one takes over its
    // _id and anything that refers to that id still finds a requirement.
    if (former) requirements.remove(former._id);
    const _id = former?._id ?? market.newId();
    return { result: requirements.add({ _id, entityId: entity._id, type: wanted, issuerCompany, referenceNumber }) };
  });

  calls.business('main', 'GET /api/certificateRequirements/:myEntity/requirements', ({ market, entity }) => {
    return market.accounts.requirements.by('entity', entity._id);
  });

  calls.business('main', 'GET /api/certificateRequirements/client/:myEntity/:brand', ({ market, entity, path }) => {
    const latest = market.accounts.requirements
      .by('entity', entity._id)
      .findLast(({ issuerCompany }) => !path['brand'] || issuerCompany === path['brand']);
    // The null is wrapped in a Response because a handler that returns nothing is answered with an
    // empty object, which would look like a requirement.
    return latest ?? Response.json(null);
  });

  calls.business('main', 'GET /api/certificates/getMaskBrands', () => Object.keys(MASKS));
  calls.business('main', 'GET /api/certificates/getMaskModels/:brand', ({ path }) => MASKS[path['brand']] ?? []);
}
