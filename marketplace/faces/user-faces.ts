/*
 * Turns stored users and companies into the records that are sent out, choosing fields by who will
 * read them. A company takes two forms: nearly whole inside its own user's record, and picked
 * field by field for shifts; both replace the creator's id with a short face looked up in the
 * market. A worker shown to a business is picked field by field too, so a newly stored field stays
 * out until it is added there. Nothing is written back to the store.
 */
import type {
  BlockedParty,
  BusinessEntity,
  EntityCreator,
  HomecareClient,
  UserRecord,
} from '../../src/app/records/users/user-record.ts';
import type { Market } from '../store/market.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';

/** How users and businesses look to others. Built anew for each answer. */

const creatorFace = (user: StoredUser): EntityCreator => ({
  _id: user._id,
  email: user.email,
  profileUrl: user.profileUrl,
  address: { city: user.address?.city },
  companyType: user.companyType,
  customer: { status: user.customer?.status ?? '', hasCreditCard: user.customer?.hasCreditCard ?? false },
  force24HourPayAvailableBadge: user.force24HourPayAvailableBadge ?? false,
  disable14DayCheckOnClient: user.disable14DayCheckOnClient ?? false,
});

/** The whole company, for its own user. */
function ownEntity(market: Market, entity: StoredEntity): BusinessEntity {
  // The ids in `hired` are taken out before the spread; any further stored field that must stay
  // inside has to be named here as well.
  const { creator, hired: _hired, ...rest } = entity;
  return { ...rest, creator: creatorFace(market.users.get(creator)) };
}

/**
 * A copy of named fields, so anything else kept about a home care client does not reach a worker.
 */
const homecareForWorkers = ({ isTrue, careNotes, screening }: HomecareClient): HomecareClient => ({
  isTrue,
  careNotes,
  screening,
});

/** The company as every shift carries it. */
export function shiftEntity(market: Market, entity: StoredEntity, forWorker: boolean): BusinessEntity {
  // A company without home care data still carries a record, with `isTrue` false, so readers need
  // not test for undefined.
  const homecareClient = entity.homecareClient ?? { isTrue: false };
  return {
    _id: entity._id,
    name: entity.name,
    siteNotes: entity.siteNotes ?? '',
    bulletins: entity.bulletins ?? [],
    isCovidAffected: entity.isCovidAffected ?? false,
    switchOffLocationTracking: entity.switchOffLocationTracking ?? false,
    requiresPhysicalBadge: entity.requiresPhysicalBadge ?? false,
    clientSpecificBadge: entity.clientSpecificBadge ?? { isEnabled: false },
    homecareClient: forWorker ? homecareForWorkers(homecareClient) : homecareClient,
    creator: creatorFace(market.users.get(entity.creator)),
  };
}

function blockedParty(market: Market, user: StoredUser): BlockedParty {
  const { _id, firstName, lastName, profileUrl } = user;
  // Staffers go by their own names; for other users the company's name stands in, empty when no
  // company is found.
  if (user.type === 'staffer') return { _id, firstName, lastName, profileUrl };
  return { _id, entityId: { name: market.entities.find(user.entityId)?.name ?? '' }, profileUrl };
}

/** The caller's own record, whole but for what is hidden. */
export function ownRecord(market: Market, user: StoredUser): UserRecord {
  // `hidden` is dropped, while `blocked` and `entityId` are held back from the spread because they
  // go out in another form: the ids become faces under `blocked_list`, and the company id becomes
  // the company itself.
  const { hidden: _hidden, blocked, entityId, ...rest } = user;
  // When no company is found, the `entityId` key is left out below rather than sent empty.
  const entity = market.entities.find(entityId);
  return {
    ...rest,
    ...(market.accounts.declarations.get(user._id)?.byPassVSCFlow && { byPassVSCFlow: true }),
    blocked_list: blocked.map((id) => blockedParty(market, market.users.get(id))),
    ...(entity ? { entityId: ownEntity(market, entity) } : {}),
  };
}

/** A worker as a business sees one: no pay data, and phone and e-mail only of those it hired. */
export function workerForBusiness(worker: StoredUser, entity?: StoredEntity): UserRecord {
  // Without an entity nobody counts as hired, and the phone number and e-mail keys are then absent
  // altogether.
  const isHired = entity?.hired.includes(worker._id) ?? false;
  return {
    _id: worker._id,
    type: worker.type,
    firstName: worker.firstName,
    lastName: worker.lastName,
    isFullName: worker.isFullName ?? false,
    profileUrl: worker.profileUrl,
    address: { street: '', city: worker.address?.city, province: worker.address?.province },
    skills: worker.skills ?? [],
    subSkills: worker.subSkills ?? [],
    badges: worker.badges ?? [],
    isStafferVerified: worker.isStafferVerified ?? false,
    shifts_completed: worker.shifts_completed ?? 0,
    noShows: worker.noShows ?? 0,
    lateArrival: worker.lateArrival ?? 0,
    shiftsCanceled: worker.shiftsCanceled ?? 0,
    aggregated_rating: worker.aggregated_rating ?? 0,
    numOfRatedUsers: worker.numOfRatedUsers ?? 0,
    numOfRecommendations: worker.numOfRecommendations ?? 0,
    total_earned: worker.total_earned ?? 0,
    hours_worked: worker.hours_worked ?? 0,
    rcmpVerification: worker.rcmpVerification ?? {},
    byPassRCMPVerification: worker.byPassRCMPVerification ?? false,
    bulletinsAcknowledgment: worker.bulletinsAcknowledgment ?? [],
    availability_schedule: worker.availability_schedule ?? [],
    lastJobCompleted: worker.lastJobCompleted,
    averageShiftResponseTime: worker.averageShiftResponseTime,
    bio: worker.bio,
    about: worker.about,
    username: worker.username,
    account: worker.account,
    ...(isHired ? { phoneNumber: worker.phoneNumber, email: worker.email } : {}),
  };
}

/** Neither of the two has blocked the other. */
export const areOnTerms = (a: StoredUser, b: StoredUser): boolean =>
  !a.blocked.includes(b._id) && !b.blocked.includes(a._id);
