/*
 * Shows the waiver with the worker's details and lets the worker sign it. Two facts drive the
 * page: hasAccessToApplyOnShifts on the user record, which outlasts the visit, and the local
 * signal signed, which fills in the initials and the signature. On opening, the page either
 * fetches the earlier signing date or reports that the waiver was viewed. Signing submits the
 * waiver, then saves the access flag, and the thanks that follow lead back to the previous page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import type { UserRecord } from '@app/records/users/user-record';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { settings } from '@app/core/environment';
import { nowInSeconds } from '@app/core/time/present';
import { OwnClock } from '@app/session/own-clock';
import { PopupService } from '@app/ui/popups/popup-service';
import { goBack } from '@app/ui/headers/go-back';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { SignedInUser } from '@app/session/signed-in-user';
import { SignatureLineComponent } from '@app/ui/documents/signature-line-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { whileShown } from '@app/ui/page/while-shown';
import { WaiverAgreementComponent } from './waiver-agreement-component';
import { signingDate, today, waiverSubmission } from './waiver-times';

const THANKS = 'We have successfully received your document(s)! You can now view and request shifts';

/** The release of liability that a worker signs before applying for shifts. */
@Component({
  selector: 'app-hello-sign',
  imports: [HeaderComponent, IonButton, IonContent, SignatureLineComponent, WaiverAgreementComponent],
  template: `
    <shared-header [showBackButton]="true" />
    <ion-content>
      <article class="page reading" lang="en">
        <h1 class="page-title">Waiver of Liability</h1>
        <div class="card">
          <h2>{{ company }} (THE “CORPORATION”)</h2>
          <ul class="participant">
            @for (detail of participant(); track detail.label) {
              <li>
                <b>{{ detail.label }}: </b>{{ detail.value }}
              </li>
            }
          </ul>
          <app-waiver-agreement [initials]="signed() ? initials() : ''" />
          <p>
            Signed on date: <time>{{ signedTime() }}</time>
          </p>
          <h3>Participant</h3>
          <div class="signatures">
            <app-signature-line caption="Name">{{ fullName() }}</app-signature-line>
            <app-signature-line class="signature" caption="Signature">{{
              signed() ? fullName() : ''
            }}</app-signature-line>
          </div>
          <div class="actions">
            <ion-button fill="outline" (click)="back()">Back</ion-button>
            <ion-button (click)="submit()">Sign the document</ion-button>
          </div>
        </div>
      </article>
    </ion-content>
  `,
  styles: `
    .card {
      padding: 20px;
    }
    .participant {
      margin: 16px 0 24px;
      padding: 16px;
      border-radius: 12px;
      background: var(--ion-background-color);
      list-style: none;
      overflow-wrap: anywhere;
    }
    h3 {
      margin: 24px 0 0;
    }
    .signatures {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 24px;
      margin-bottom: 24px;
    }
    @media (min-width: 768px) {
      .actions {
        justify-content: flex-end;

        ion-button {
          flex: none;
          min-width: 160px;
        }
      }
    }
    app-waiver-agreement {
      margin-bottom: 16px;
    }
  `,
})
export class HelloSignPage {
  private readonly server = inject(TalentDashboardService);
  private readonly signedIn = inject(SignedInUser);
  private readonly zone = inject(OwnClock).zone;
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);

  protected readonly company = settings.operatingCompanyName.toUpperCase();
  protected readonly userData = this.signedIn.user;
  /** During this visit: who signed earlier sees the waiver blank. */
  protected readonly signed = signal(false);
  /**
   * The flag given as `per` is the one by which open() chooses between fetching a date and
   * reporting a view.
   */
  private readonly signedEarlier = new Load(() => this.open(), {
    per: () => this.userData()?.hasAccessToApplyOnShifts,
  });
  /**
   * Shows today's date to someone who has yet to sign or has just signed, and the server's date to
   * someone who signed earlier. The test of signed() comes first because submit() also sets the
   * access flag: without it, a fresh signature would switch to the loaded value, which is null
   * after the branch for unsigned workers.
   */
  protected readonly signedTime = computed(() =>
    this.signed() || !this.userData()?.hasAccessToApplyOnShifts ? today(this.zone()) : this.signedEarlier.value(),
  );
  /**
   * Always two entries, with an empty string for a missing name, so the signals below need no null
   * checks.
   */
  private readonly names = computed(() => [this.userData()?.firstName ?? '', this.userData()?.lastName ?? '']);
  /**
   * The trim removes the space left by a missing part: 'Ann' and '' join to 'Ann ' and become
   * 'Ann'.
   */
  protected readonly fullName = computed(() => this.names().join(' ').trim());
  /**
   * 'Ann' and 'Lee' give 'A L'. For an empty name charAt(0) returns an empty string, where
   * indexing would give undefined.
   */
  protected readonly initials = computed(() =>
    this.names()
      .map((name) => name.charAt(0))
      .join(' '),
  );
  /**
   * Without an address the labels remain and their values are blank. City and province may carry
   * underscores in place of spaces, so 'British_Columbia' is shown as 'British Columbia'.
   */
  protected readonly participant = computed(() => {
    const { street, city, province, code } = this.userData()?.address ?? {};
    return [
      { label: 'Participant Name', value: this.fullName() },
      { label: 'Address', value: street },
      { label: 'City', value: city?.replaceAll('_', ' ') },
      { label: 'Province', value: province?.replaceAll('_', ' ') },
      { label: 'Postal Code', value: code },
    ];
  });
  /**
   * The signal of the latest showing of the page; it is undefined until whileShown has called
   * back.
   */
  private visit?: AbortSignal;

  constructor() {
    // The void discards the value of the assignment, so the callback returns nothing.
    whileShown((visit) => void (this.visit = visit));
  }

  /** Signed only when the worker may also apply from now on; a second try sends both again. */
  protected async submit(): Promise<void> {
    // Without a user there is nobody to sign for, and the method ends before any request.
    const id = this.userData()?._id;
    if (!id) return;
    await this.actions.run(`waiver:${id}`, {
      send: async () => {
        // Must succeed before the flag is saved: if it throws, the next line is skipped and the
        // worker gains no access without a submitted waiver. The clock counts seconds and the
        // submission takes milliseconds, so 1700000000 becomes 1700000000000.
        await this.server.submitWaiver(id, waiverSubmission(nowInSeconds() * 1000));
        await this.signedIn.save({ hasAccessToApplyOnShifts: true });
      },
      // Runs after both requests, so a failure in either leaves the initials and the signature
      // blank.
      after: () => this.signed.set(true),
      // The callback goes back unless the visit has been aborted; otherwise a worker who had
      // already left would be moved away from another page.
      done: () => this.popups.tell('Thank you', THANKS, 'thumbs-up', () => this.visit?.aborted || this.back()),
      failed: { heading: 'Error', imgURL: 'assets/images/profile.png' },
    });
  }

  protected back(): void {
    goBack(this.nav);
  }

  /** Gives the date of signing that the server keeps, if any. */
  private async open(): Promise<string | null> {
    const user = this.userData();
    if (user?.hasAccessToApplyOnShifts) return this.getWaiver(user);
    // Awaited, so a failed report makes the whole load fail instead of passing unnoticed.
    if (user) await this.createWaiver(user);
    return null;
  }

  private async getWaiver({ _id }: UserRecord): Promise<string | null> {
    const { documentSigned } = await this.server.getStafferWaiver(_id);
    // With no signed document the && yields its empty left side, and ?? turns a missing value into
    // the null that the return type promises.
    return (documentSigned && signingDate(documentSigned.time, this.zone())) ?? null;
  }

  /** Tells the server that the worker has seen the waiver. */
  private createWaiver({ _id }: UserRecord): Promise<unknown> {
    // The time is sent as text in milliseconds, built from the same clock in seconds as the
    // submission.
    return this.server.createStafferWaiver({ staffer: _id, documentViewed: { time: String(nowInSeconds() * 1000) } });
  }
}
