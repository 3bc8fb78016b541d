/*
 * Collects the dates of a credential by opening the picker once for each key, in the order given,
 * and gathering the accepted days in one record. The picker judges; this code turns its answer
 * into going on, "refused" or "left". Both words drop the dates accepted so far, so a caller gets
 * a full set or none, and can tell the cases apart by whether the answer is a string. An empty
 * list of keys gives an empty record without opening anything.
 */
import { Service, inject } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import type { Seconds } from '@app/core/time/time';
import { OwnClock } from '@app/session/own-clock';
import type { CertificateDateKey, CertificateSpecification } from '@app/records/users/certificate';
import { getValidityPeriod, latestDate } from '@app/shifts/credentials/certificate-dates';
import { PopupService } from '@app/ui/popups/popup-service';
import type { PickedDate } from './certificate-date-picker-component';

export type CredentialDates = Partial<Record<CertificateDateKey, Seconds>>;

/** Asks a worker for the dates of a credential. */
@Service()
export class CredentialDatesService {
  private readonly popups = inject(PopupService);
  private readonly zone = inject(OwnClock).zone;

  /** One after another, up to the first that is refused (which is explained) or left without an answer. */
  async ask(
    type: string,
    specification: CertificateSpecification,
    keys: readonly CertificateDateKey[],
  ): Promise<CredentialDates | 'refused' | 'left'> {
    const dates: CredentialDates = {};
    for (const key of keys) {
      // The "||" also replaces an empty display name, which "??" would let through into the
      // heading and the refusal.
      const name = specification.datesRequired[key]?.displayName || 'issue date';
      const picked = await this.showCertificateDatePicker(specification, key, name);
      if (!picked) return 'left';
      if (!picked.isDateValid) {
        const message = refusal(type, specification, key);
        await this.popups.showModal({
          heading: `Invalid ${name}`,
          message,
          btn: 'Upload',
          imgURL: 'assets/images/notice.png',
        });
        return 'refused';
      }
      dates[key] = picked.selectedDate;
    }
    return dates;
  }

  private async showCertificateDatePicker(
    specification: CertificateSpecification,
    key: CertificateDateKey,
    name: string,
  ) {
    // Loaded when a date is first asked for. The import at the top of the file takes only a type,
    // so it doesn't pull the picker in.
    const { CertificateDatePickerComponent: component } = await import('./certificate-date-picker-component');
    const heading = `Please select an ${name} for the uploaded document.`;
    const { data } = await this.popups.open<PickedDate>({
      label: heading,
      component,
      cssClass: 'certificateDatePicker',
      componentProps: {
        heading,
        timeZone: this.zone(),
        certificateDateType: key,
        certificateSpecification: specification,
        maxDate: latestDate(key, nowInSeconds()),
      },
    });
    return data;
  }
}

function refusal(type: string, specification: CertificateSpecification, key: CertificateDateKey): string {
  // Expiry dates have a text of their own; any other key is explained by its validity period,
  // counted back from now.
  return key === 'expiryDate'
    ? 'Please select a valid expiry date'
    : `This document must have issued within the last ${getValidityPeriod(specification, key)} so it is not valid. ` +
        `Please upload a new ${type} showing that you have applied for an updated document`;
}
