/*
 * Lets a business edit its own record and manage its teams, and lets workers join a team by code.
 * Teams store only worker ids; teamFace turns them into what this business may see of each worker.
 * Calls that change or remove a team by id first go through ownTeam. Ids from outside enter a team
 * only after isWorker has accepted them, and a worker with the code adds just their own id.
 */
import type { BusinessEntity } from '../../../src/app/records/users/user-record.ts';
import type { Team, TeamCreateRequest, TeamUpdateRequest } from '../../../src/app/records/users/team.ts';
import type { StoredTeam } from '../../store/account-records.ts';
import { fullAddress } from '../../rules/addresses.ts';
import { blockCalls } from './block-calls.ts';
import type { Calls } from '../calls.ts';
import type { Market } from '../../store/market.ts';
import { checkIsMe, need, notYours, refuse } from '../../basics/refusal.ts';
import { requirementCalls } from './requirement-calls.ts';
import { areOnTerms, workerForBusiness } from '../../faces/user-faces.ts';
import type { StoredEntity } from '../../store/user-records.ts';

/** The business itself, its teams, whom it blocks and which credentials it asks for. */
export function teamCalls(calls: Calls): void {
  calls.business('main', 'PUT /api/entitys/:myEntity', ({ entity, sent }) => {
    const { address, ...rest } = sent.record<BusinessEntity>();
    // A missing or blank name keeps the old one, so a business cannot lose its name here.
    entity.name = rest.name?.trim() || entity.name;
    for (const field of ['contactPerson', 'email', 'phoneNumber', 'siteNotes', 'description'] as const) {
      // Only a missing or null field keeps the old value. An empty string is taken over, which is
      // how a field can be cleared.
      entity[field] = rest[field] ?? entity[field];
    }
    if (address) entity.address = fullAddress(address, entity.address);
  });

  ownTeamCalls(calls);
  memberCalls(calls);
  blockCalls(calls);
  requirementCalls(calls);
}

/** Without letters and digits that are easily mixed up. */
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

function newCode(market: Market): string {
  // The alphabet has 32 characters and a byte 256 values, so the remainder favours no character:
  // byte 33 gives index 1, 'B'. A length that does not divide 256 would make some characters
  // likelier than others.
  const picked = crypto.getRandomValues(new Uint8Array(6));
  const code = Array.from(picked, (byte) => LETTERS[byte % LETTERS.length]).join('');
  // A code in use is drawn again. Six places of 32 characters give about a billion codes, so this
  // rarely repeats. Joining finds a team by its code alone, which is why no two may share one.
  return market.accounts.teams.all().some((team) => team.code === code) ? newCode(market) : code;
}

const isWorker = (market: Market, id: string): boolean => market.users.find(id)?.type === 'staffer';

const teamFace = (market: Market, team: StoredTeam, entity: StoredEntity): Team => ({
  ...team,
  staffers: team.staffers.map((id) => workerForBusiness(market.users.get(id), entity)),
});

/**
 * Returns the team only to the business that owns it and refuses otherwise, so callers can go on
 * without a check of their own.
 */
function ownTeam(market: Market, entity: StoredEntity, id: string): StoredTeam {
  const team = market.accounts.teams.get(id);
  return team.entityId === entity._id ? team : notYours();
}

function ownTeamCalls(calls: Calls): void {
  calls.business('main', 'GET /api/teams/allTeams/:myEntity', ({ market, entity }) => {
    return market.accounts.teams.by('entity', entity._id).map((team) => teamFace(market, team, entity));
  });

  calls.business('main', 'POST /api/teams/createTeam', ({ market, entity, sent }) => {
    const { name, staffers = [], entityId } = sent.record<TeamCreateRequest>();
    checkIsMe(entity, entityId);
    // Ids that belong to no worker are dropped without an error, so the team may hold fewer people
    // than were sent.
    market.accounts.teams.add({
      _id: market.newId(),
      name: need(name, 'name'),
      code: newCode(market),
      entityId: entity._id,
      staffers: staffers.filter((id) => isWorker(market, id)),
    });
  });

  calls.business('main', 'PATCH /api/teams/updateTeam/:teamId', ({ market, entity, path, sent }) => {
    const team = ownTeam(market, entity, path['teamId']);
    const members = need(sent.record<TeamUpdateRequest>().teamStaffers, 'teamStaffers');
    // The list sent is the whole new membership, so anyone left out of it leaves the team.
    team.staffers = members.filter((id) => isWorker(market, id));
  });

  calls.business('main', 'DELETE /api/teams/removeTeam/:teamId', ({ market, entity, path }) =>
    market.accounts.teams.remove(ownTeam(market, entity, path['teamId'])._id),
  );
}

function memberCalls(calls: Calls): void {
  calls.business('main', 'GET /api/teams/allTeamMembers/:province', ({ market, me, entity, path }) =>
    market.users
      .by('province', path['province'])
      .filter((worker) => worker.profile_approved && areOnTerms(me, worker))
      .map((worker) => workerForBusiness(worker, entity)),
  );

  calls.worker('main', 'PUT /api/teams/addUserInATeam/:me', ({ market, me, sent }) => {
    // Codes are made of capitals and digits only, so typed input is brought to that form: '
    // ab2c3d' finds 'AB2C3D'.
    const code = (sent.record<{ code: string }>().code ?? '').trim().toUpperCase();
    const team = market.accounts.teams.all().find((known) => known.code === code);
    if (!team) refuse(404, 'No team has this code');
    // Joining twice changes nothing and is not refused.
    if (!team.staffers.includes(me._id)) team.staffers = [...team.staffers, me._id];
  });

  calls.business('main', 'PATCH /api/users/sendEmail/:me', ({ market, entity, sent }) => {
    const { email, linkCode } = sent.record<{ email: string; linkCode: string }>();
    const invitation = need(linkCode, 'linkCode');
    // The link is cut to its part from '#/' on, so 'x/#/join?a=1' becomes '#/join?a=1'. An
    // invitation without '#/' appears only in the text.
    market.mail({
      to: need(email, 'email'),
      subject: `${entity.name} invites you to its team`,
      text: `Join the team of ${entity.name} on Rostly: ${invitation}`,
      links: invitation.includes('#/') ? [invitation.slice(invitation.indexOf('#/'))] : [],
    });
  });
}
