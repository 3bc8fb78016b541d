import type { Certificate } from '../users/certificate';
import type { Shift } from '../shifts/shift';
import type { Address, AvailabilityDay, Patient, UserRecord, UserType } from '../users/user-record';

/** A place as the map service gives it stands for the whole address; the server reads either. */
export interface AddressChange extends Partial<Omit<Address, 'street'>> {
  street?: string | { formatted_address?: string };
}

export interface UserChanges extends Partial<Omit<UserRecord, 'address'>> {
  address?: AddressChange;
}

export interface EntityChanges {
  address: Address | AddressChange | string;
  contactPerson: string;
  email: string;
  name: string;
  phoneNumber: string;
  siteNotes: string;
  description: string;
}

export interface BusinessSignupCredentials {
  firstName: string;
  lastName: string;
  companyName: string;
  phoneNumber: string;
  address: { street: string | object };
  formattedAddress: string;
  email: string;
  password: string;
  confirmPassword: string;
  companyWebsite: string;
  companyType: string;
  venueType: string;
  companyDescription: string;
  siteNotes: string;
  /** Six digits, from the e-mail. */
  code: string;
  type: UserType;
  currentNavStep: string;
  policyVersion: number;
  contractVersion: number;
  contractSignedLanguage: string;
  refferalCode?: string;
}

export interface AvailabilityUpdate {
  availability_schedule?: AvailabilityDay[];
  availability_status?: unknown;
  schedule?: { availability: Record<string, unknown>[]; status?: unknown };
}

export interface ContractEmailRequest {
  /** The signed agreement, a PDF in base64. */
  file: string;
  user: UserRecord;
  /** Company name, sent by businesses in New York only. */
  contract_state?: string;
  clientNewContract: number;
  clientAcceptedContract: boolean;
  /** ISO time with the zone's offset. */
  contract_signed: string;
}

export interface StafferProfileData {
  user: UserRecord;
  jobs: Shift[];
}

interface CardSource {
  id: string;
  card: { last4: string; exp_month: number; exp_year: number; brand: string };
}

export interface CardListReply {
  cards: { sources: { data: CardSource[] }; default_source?: string | null };
}

/** What the card vendor's hosted checkout hands over. */
export interface CheckoutToken {
  id: string;
  email: string;
}

/** `type` is the kind of the blocked user. */
export interface BlockRequest {
  blockedId: string;
  type: UserType;
}

/** The new uploads by credential name. */
export interface CertificateUploadReply {
  certificateResult: Record<string, Certificate[]>;
}

export interface PatientAddedReply {
  msg: string;
  patient: Patient;
}
