/*
 * Asks for one day, keeps it as a "YYYY-MM-DD" string while the wheel turns, and on "Done"
 * converts and judges it in the given zone. The starting day is the earlier of today and the
 * maximum; such strings sort in date order, so of "2024-03-06" and "2024-03-05" the second is
 * taken. The verdict goes to the opener through close(), and explaining a refusal is left to that
 * opener.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime, parseIso, type Seconds, type Zone } from '@app/core/time/time';
import { ownModal } from '@app/ui/popups/own-modal';
import type { CertificateDateKey, CertificateSpecification } from '@app/records/users/certificate';
import { isDateAcceptable } from '@app/shifts/credentials/certificate-dates';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';

/** An accepted day comes as its 00:00 in the zone. */
export type PickedDate = { isDateValid: true; selectedDate: Seconds } | { isDateValid: false };

/** Asks for one date of a credential and judges it. Closed without "Done" it has no result. */
@Component({
  selector: 'app-certificate-date-picker',
  imports: [IonButton, IonDatetime, ModalHeadComponent],
  template: `
    <app-modal-head class="inset" (closed)="close()">
      <h2 class="card-title">{{ heading() }}</h2>
    </app-modal-head>
    <ion-datetime
      presentation="date"
      locale="en-GB"
      size="cover"
      [preferWheel]="true"
      [max]="maxDate()"
      [value]="selectedDate()"
      (ionChange)="pick($event.detail.value)"
    />
    <ion-button (click)="handleDateChange()">Done</ion-button>
  `,
  styles: `
    :host {
      gap: 12px;
      padding: 20px;
    }
    ion-datetime {
      width: auto;
      margin-inline: -20px;
      --background: #fff;
      --wheel-fade-background-rgb: 255, 255, 255;
      --wheel-highlight-background: var(--r-tint);
      --wheel-highlight-border-radius: 12px;
    }
  `,
})
export class CertificateDatePickerComponent {
  readonly heading = input.required<string>();
  readonly timeZone = input.required<Zone>();
  readonly certificateDateType = input.required<CertificateDateKey>();
  readonly certificateSpecification = input.required<CertificateSpecification>();
  /** "YYYY-MM-DD". */
  readonly maxDate = input.required<string>();

  protected readonly close = ownModal<PickedDate>();

  /** East of the zone of `maxDate`, today can be a day too late. */
  protected readonly selectedDate = linkedSignal(
    () => [formatTime(nowInSeconds(), 'YYYY-MM-DD', this.timeZone()), this.maxDate()].sort()[0],
  );

  /**
   * The first ten characters are the day, so "2024-03-05T14:30:00" is kept as "2024-03-05". A list
   * of days or an empty value is ignored, and the day chosen before stays.
   */
  protected pick(day: string | string[] | null | undefined): void {
    if (typeof day === 'string') this.selectedDate.set(day.slice(0, 10));
  }

  protected handleDateChange(): void {
    const zone = this.timeZone();
    const day = parseIso(this.selectedDate(), zone);
    // The null test comes first, so a day that can't be parsed is refused without being judged. It
    // also carries the type: as both constants are never reassigned, a true isDateValid tells the
    // compiler that the day below isn't null.
    const isDateValid =
      day !== null &&
      isDateAcceptable(day, this.certificateDateType(), this.certificateSpecification(), zone, nowInSeconds());
    // A refused day isn't sent back, only the fact of the refusal. The picker closes either way,
    // so another try means opening it again.
    void this.close(isDateValid ? { isDateValid, selectedDate: day } : { isDateValid });
  }
}
