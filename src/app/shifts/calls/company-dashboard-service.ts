import { Service } from '@angular/core';
import type { Team, TeamCreateRequest, TeamUpdateRequest } from '@app/records/users/team';
import type { Address, UserRecord } from '@app/records/users/user-record';
import type { AddressChange } from '@app/records/requests/user-requests';
import { path } from '@app/core/server/server-call';
import type { ReferralContact } from '@app/records/users/referral';
import type { AppSettings, ClientShiftsSummary } from '@app/records/app-settings';
import { CompanyBillingCalls } from './company-billing-calls';
import type { CredentialRequirement } from '@app/records/shifts/shift';

export interface EntityChanges {
  address: Address | AddressChange | string;
  contactPerson: string;
  email: string;
  name: string;
  phoneNumber: string;
  siteNotes: string;
  description: string;
}

export interface PostalCodePlace {
  postalCode: string;
  latitude: number;
  longitude: number;
}

/** A business's calls beside those of `JobService`. Failures reach the caller unchanged. */
@Service()
export class CompanyDashboardService extends CompanyBillingCalls {
  getTeams(entityId: string): Promise<Team[]> {
    return this.api.httpGetRequest(path`/api/teams/allTeams/${entityId}`);
  }
  createTeam(body: TeamCreateRequest): Promise<unknown> {
    return this.api.httpPostRequest('/api/teams/createTeam', body);
  }
  updateTeam(teamId: string, body: TeamUpdateRequest): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/teams/updateTeam/${teamId}`, body);
  }
  deleteStafferFromTeam(teamId: string, stafferId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/teams/deleteStaffer/${teamId}/${stafferId}`);
  }
  deleteTeam(teamId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/teams/removeTeam/${teamId}`);
  }
  /** Users of the province; not all are workers. */
  getStaffers(province: string): Promise<UserRecord[]> {
    return this.api.httpGetRequest(path`/api/teams/allTeamMembers/${province}`);
  }
  /** `referralId`: the inviting worker's id. */
  sendReferralInviteToContacts(contacts: ReferralContact[], referralId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/refferals/', { contacts, referralId });
  }

  updateEntity(entityId: string, body: Partial<EntityChanges>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/entitys/${entityId}`, body);
  }
  updatePassword(userId: string, body: { oldPassword: string; newPassword: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/password`, body);
  }
  getGeocodeFromGoogleApi(postalCode: string): Promise<PostalCodePlace> {
    return this.api.httpGetRequest(path`/api/geocode/?postalCode=${postalCode}`);
  }

  setCertificateRequirement(body: Omit<CredentialRequirement, '_id'>): Promise<{ result: CredentialRequirement }> {
    return this.api.httpPostRequest('/api/certificateRequirements', body);
  }
  getCertificateRequirement(entityId: string): Promise<CredentialRequirement> {
    return this.api.httpGetRequest(path`/api/certificateRequirements/${entityId}`);
  }
  getEntityCertificateRequirements(entityId: string): Promise<CredentialRequirement[]> {
    return this.api.httpGetRequest(path`/api/certificateRequirements/${entityId}/requirements`);
  }
  /** An empty list when the business asks for none. */
  getCertificateRequirementOfClient(entityId: string, brand?: string): Promise<CredentialRequirement | never[]> {
    return this.api.httpGetRequest(path`/api/certificateRequirements/client/${entityId}/${brand}`);
  }
  getMaskBrand(): Promise<string[]> {
    return this.api.httpGetRequest('/api/certificates/getMaskBrands');
  }
  getMaskModels(brand: string): Promise<string[]> {
    return this.api.httpGetRequest(path`/api/certificates/getMaskModels/${brand}`);
  }

  /** Only the first element counts. */
  getAllSettings(): Promise<AppSettings[]> {
    return this.api.httpGetRequest('/api/settings');
  }
  getClientDashboardCardsData(entityId: string, timezone: string): Promise<ClientShiftsSummary> {
    return this.api.httpGetRequest(
      path`/api/v2/jobs/stats/client-shifts-summary?entityId=${entityId}&timezone=${timezone}`,
    );
  }
}
