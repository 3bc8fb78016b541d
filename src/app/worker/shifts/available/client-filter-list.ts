import type { BusinessEntity } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';
import { FILTER_OUT_CLIENTS } from '@app/core/storage/storage-keys';

/** A business that the worker hid on this device; only its `_id` counts. */
export type HiddenClient = Pick<BusinessEntity, '_id'>;

/** The businesses hidden on this device; the server knows nothing of them. Sign-out empties the list. */
export type ClientFilterList = readonly HiddenClient[];

export function hiddenClients(key = FILTER_OUT_CLIENTS): ClientFilterList {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(key) ?? '[]');
    return Array.isArray(stored) ? stored.filter(isRecord) : [];
  } catch {
    return [];
  }
}

/** Gives the list with the business added. */
export function hideClient(client: HiddenClient): ClientFilterList {
  const clients = [...hiddenClients(), client];
  localStorage.setItem(FILTER_OUT_CLIENTS, JSON.stringify(clients));
  return clients;
}

export function resetHiddenClients(): void {
  localStorage.removeItem(FILTER_OUT_CLIENTS);
}

export function withoutHiddenClients<S extends Pick<Shift, 'entity'>>(
  shifts: readonly S[],
  clients: ClientFilterList = hiddenClients(),
): S[] {
  const hidden = new Set(clients.map(({ _id }) => _id));
  return shifts.filter(({ entity }) => !hidden.has(entity._id));
}

function isRecord(entry: unknown): entry is HiddenClient {
  return typeof entry === 'object' && entry !== null && '_id' in entry;
}
