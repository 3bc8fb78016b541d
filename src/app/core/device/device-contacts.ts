import type { DeviceContact } from '@app/records/users/referral';
import { deviceAdapter } from './device-adapter';

export interface DeviceContacts {
  /** Asks for the permission where it is missing, and fails when that is refused. */
  readAll(): Promise<readonly DeviceContact[]>;
}

const native: DeviceContacts = {
  async readAll() {
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts } = await Contacts.getContacts({ projection: { name: true, phones: true, emails: true } });
    return contacts.map(({ name, phones = [], emails = [] }) => ({
      name: name?.display ?? undefined,
      phoneNumbers: phones.map(({ number }) => number ?? ''),
      emails: emails.map(({ address }) => address ?? ''),
    }));
  },
};

/** A browser has no address book. Whoever drives one from outside, the benchmark for one, can hand it a list. */
const browser: DeviceContacts = {
  readAll: () => Promise.resolve((window as { localContacts?: DeviceContact[] }).localContacts ?? []),
};

export const DeviceContacts = deviceAdapter('DeviceContacts', native, browser);
