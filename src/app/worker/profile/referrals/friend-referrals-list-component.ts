/*
 * Checks an invitation to a friend, and lists earlier referrals with a search and a button to
 * resend. It calls no server: a valid entry and an invitation to resend leave as outputs, and the
 * host does the sending, then empties the form through `clearForm`. Both lists of referrals come
 * in as inputs and are merged into rows, which the query narrows. What counts as missing or
 * invalid, and how rows are made, is decided by the functions in the referral rules.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import type { ActiveReferral, FriendReferral } from '@app/records/users/referral';
import type { UserRecord } from '@app/records/users/user-record';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { FocusAtOnceDirective } from '../focus-at-once-directive';
import { type ReferralEntry, invalidIn, missingIn, referralEntry, referralRows } from './referral-rules';

/**
 * Start value and reset value of the form, so both give the same empty fields.
 */
const BLANK = { name: '', email: '', phoneNumber: '' };

/** The form that invites a friend, and what became of the invitations. Its content stands above that list. */
@Component({
  selector: 'shared-friend-referrals-list',
  imports: [
    FocusAtOnceDirective,
    IonButton,
    PhoneFieldComponent,
    SearchFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <h2 class="page-title"><small>Refer your friends </small>and earn money</h2>

    <h3><span class="step">1</span> Use this form to invite your friends:</h3>
    <form class="card" novalidate (submit)="$event.preventDefault(); processForm()">
      <app-text-field [label]="'ONBOARDING_STAFFER_INFORMATION.name' | translate" [field]="referralForm.name" />
      <app-text-field
        type="email"
        [label]="'ONBOARDING_STAFFER_INFORMATION.email' | translate"
        [field]="referralForm.email"
      />
      <app-phone-field
        [country]="null"
        [label]="'ONBOARDING_STAFFER_INFORMATION.phoneNumber' | translate"
        [field]="referralForm.phoneNumber"
      />
      <div class="actions">
        <ion-button fill="outline" (click)="importContact()">Import contacts</ion-button>
        <ion-button type="submit">Invite</ion-button>
      </div>
    </form>

    <div class="track">
      <h3><span class="step">2</span> Track the status of your referrals here:</h3>
      @if (combined().length && !isSearching()) {
        <button type="button" class="icon-button" aria-label="Search referrals" (click)="isSearching.set(true)">
          <i class="fa fa-search" aria-hidden="true"></i>
        </button>
      }
    </div>
    @if (combined().length && isSearching()) {
      <app-search-field label="Search referrals" appFocusAtOnce (queryChange)="search($event)">
        <button type="button" class="icon-button" aria-label="Clear search" (click)="search('')">
          <i class="fa fa-times" aria-hidden="true"></i>
        </button>
      </app-search-field>
    }
    <ng-content />
    @if (rows().length) {
      <ul class="card rows">
        @for (row of rows(); track $index) {
          <li class="row">
            <div class="grow">
              <b>{{ row.name }}</b>
              <p class="secondary">{{ row.status }}</p>
            </div>
            @if (row.toResend; as invitation) {
              <ion-button size="small" fill="outline" (click)="formSubmitted.emit(invitation)">
                Resend <span class="visually-hidden">to {{ row.name }}</span>
              </ion-button>
            } @else if (row.label) {
              <span class="chip" [class.success]="row.label === 'Active'">{{ row.label }}</span>
            }
          </li>
        }
      </ul>
    }
  `,
  styles: `
    h2 {
      margin-top: 0;
      font-size: 28px;
      line-height: 32px;

      small {
        display: block;
        color: var(--r-text-2);
        font-size: 16px;
        font-weight: 550;
      }
    }
    h3,
    .track {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    h3 {
      flex: 1;
      margin-block: 12px;
    }
    .step {
      display: grid;
      flex: none;
      place-items: center;
      width: 28px;
      height: 28px;
      border-radius: 50%;
      background: var(--r-dark);
      color: #fff;
      font-size: 14px;
    }
    form {
      display: grid;
      gap: 16px;

      @media (min-width: 768px) {
        grid-template-columns: repeat(3, 1fr);
      }
    }
    .actions {
      grid-column: 1 / -1;
      margin: 0;
    }
    app-search-field {
      margin-bottom: 12px;
    }
  `,
})
export class FriendReferralsListComponent {
  readonly refList = input.required<readonly FriendReferral[]>();
  readonly activeRefsList = input.required<readonly ActiveReferral[]>();
  /**
   * False unless the host says otherwise, in which case importing contacts ends in a popup.
   */
  readonly isMobileDevice = input(false);
  /**
   * Needed only to choose the route for importing contacts; the form and the list work without it.
   */
  readonly userData = input<UserRecord | null>();
  /** The form keeps its typing until the host calls `clearForm`. */
  readonly referralAdded = output<ReferralEntry>();
  /** The invitation to send again. */
  readonly formSubmitted = output<FriendReferral>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);

  private readonly typed = signal(BLANK);
  /**
   * Built over `typed`, so the fields write into that signal and setting it changes the fields.
   */
  protected readonly referralForm = form(this.typed);
  protected readonly isSearching = signal(false);
  private readonly query = signal('');
  /**
   * All rows, before any search. The template asks this list, not `rows`, whether to offer the
   * search: otherwise a query without a hit would take away the very field it was typed in.
   */
  protected readonly combined = computed(() => referralRows(this.activeRefsList(), this.refList()));
  protected readonly rows = computed(() => {
    const query = this.query();
    // The match is on `invitedAs`, not on the name shown: 'ann' finds a row invited as 'joanna'. A
    // row without `invitedAs` drops out as soon as there is a query.
    return query ? this.combined().filter(({ invitedAs }) => invitedAs?.includes(query)) : this.combined();
  });

  /**
   * Public because the host calls it; this component doesn't know whether an invitation went
   * through.
   */
  clearForm(): void {
    this.typed.set(BLANK);
  }

  protected async processForm(): Promise<void> {
    const { name, email, phoneNumber } = this.typed();
    // The checks run on this built entry, and the same object is emitted, so what was checked is
    // what the host receives.
    const entry = referralEntry(name, email, phoneNumber);
    const missing = missingIn(entry);
    const invalid = invalidIn(entry);
    // A missing part is reported before an invalid one, so at most one popup comes from a submit.
    // Both use the key 'referral-fault', which makes them one job to `RunOnce`, whichever fault it
    // is.
    if (missing) await this.runOnce.run('referral-fault', () => this.popups.tell('Error', missing, 'sorry1'));
    else if (invalid) await this.runOnce.run('referral-fault', () => this.popups.showPopup('Error', invalid));
    else this.referralAdded.emit(entry);
  }

  /** An emptied field closes the search. */
  protected search(query: string): void {
    // Query and visibility change together. The clear button passes an empty text, which brings
    // back the full list and, with it, the magnifier button in place of the field.
    this.query.set(query);
    this.isSearching.set(query !== '');
  }

  protected async importContact(): Promise<void> {
    // Returns before any navigation, so a device that isn't mobile stays on this page and keeps
    // the typed form.
    if (!this.isMobileDevice())
      return this.popups.tell('Error', 'To import contacts, login with mobile device', 'profile');
    // The import page is reached under two areas. An approved profile goes to
    // 'talent-dashboard/import-referrals'; one not approved, or no user data at all, goes to
    // 'onboarding-staffer/import-referrals'.
    const area = this.userData()?.profile_approved ? 'talent-dashboard' : 'onboarding-staffer';
    await this.nav.navigateForward(`${area}/import-referrals`);
  }
}
