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
import { PopupService } from '@app/ui/popups/popup-service';
import { FocusAtOnceDirective } from '../focus-at-once-directive';
import { type ReferralEntry, invalidIn, missingIn, referralEntry, referralRows } from './referral-rules';

const BLANK = { name: '', email: '', phoneNumber: '' };

/** The form that invites a friend, and what became of the invitations. Its content stands above that list. */
@Component({
  selector: 'shared-friend-referrals-list',
  imports: [FocusAtOnceDirective, IonButton, SearchFieldComponent, TextFieldComponent, TranslatePipe],
  templateUrl: './friend-referrals-list-component.html',
  styleUrl: './friend-referrals-list-component.scss',
})
export class FriendReferralsListComponent {
  readonly refList = input.required<readonly FriendReferral[]>();
  readonly activeRefsList = input.required<readonly ActiveReferral[]>();
  readonly isMobileDevice = input(false);
  readonly userData = input<UserRecord | null>();
  /** The form keeps its typing until the host calls `clearForm`. */
  readonly referralAdded = output<ReferralEntry>();
  /** The invitation to send again. */
  readonly formSubmitted = output<FriendReferral>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);

  private readonly typed = signal(BLANK);
  protected readonly referralForm = form(this.typed);
  protected readonly isSearching = signal(false);
  private readonly query = signal('');
  protected readonly combined = computed(() => referralRows(this.activeRefsList(), this.refList()));
  protected readonly rows = computed(() => {
    const query = this.query();
    return query ? this.combined().filter(({ invitedAs }) => invitedAs?.includes(query)) : this.combined();
  });

  clearForm(): void {
    this.typed.set(BLANK);
  }

  protected async processForm(): Promise<void> {
    const { name, email, phoneNumber } = this.typed();
    const entry = referralEntry(name, email, phoneNumber);
    const [missing, invalid] = [missingIn(entry), invalidIn(entry)];
    if (missing) await this.runOnce.run('referral-fault', () => this.popups.tell('Error', missing, 'sorry1'));
    else if (invalid) await this.runOnce.run('referral-fault', () => this.popups.showPopup('Error', invalid));
    else this.referralAdded.emit(entry);
  }

  /** An emptied field closes the search. */
  protected search(query: string): void {
    this.query.set(query);
    this.isSearching.set(query !== '');
  }

  protected async importContact(): Promise<void> {
    if (!this.isMobileDevice())
      return this.popups.tell('Error', 'To import contacts, login with mobile device', 'profile');
    const area = this.userData()?.profile_approved ? 'talent-dashboard' : 'onboarding-staffer';
    await this.nav.navigateForward(`${area}/import-referrals`);
  }
}
