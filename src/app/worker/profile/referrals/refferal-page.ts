/*
 * Shows a worker's invitations and active referrals, and sends new invitations or repeats old
 * ones. The two lists are loaded separately and joined into one state for the template. A new
 * entry is first compared with the loaded invitations, then sent, and the child's form is cleared
 * and both lists reloaded in its wake. A repeat asks for confirmation and needs no reload.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { isAndroid, isIPad, isIos } from '@app/core/device/platform';
import type { FriendReferral } from '@app/records/users/referral';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { FriendReferralsListComponent } from './friend-referrals-list-component';
import { type ReferralEntry, isInvited, referralContact } from './referral-rules';

@Component({
  selector: 'app-refferal',
  imports: [FriendReferralsListComponent, LoadStateComponent, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Referrals" [refresh]="lists.reload">
      <shared-friend-referrals-list
        [refList]="refList()"
        [activeRefsList]="activeRefsList()"
        [isMobileDevice]="isMobileDevice"
        [userData]="user()"
        (referralAdded)="onReferralAdd($event)"
        (formSubmitted)="resend($event)"
      >
        <app-load-state [of]="lists" [shapes]="1" [isEmpty]="!refList().length && !activeRefsList().length">
          <p class="card secondary">You haven't invited anybody yet.</p>
        </app-load-state>
      </shared-friend-referrals-list>
    </app-worker-frame>
  `,
})
export class RefferalPage {
  private readonly server = inject(OnBoardingStafferService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  protected readonly user = inject(SignedInUser).user;

  private readonly list = viewChild.required(FriendReferralsListComponent);
  /**
   * Has to stand above isMobileDevice, since fields are set in the order they are written. The
   * same flags go along with a new referral, where one of them being true makes its source
   * "mobile".
   */
  private readonly device = { isIOS: isIos(), isAndroid: isAndroid(), isIPad: isIPad() };
  protected readonly isMobileDevice = Object.values(this.device).includes(true);
  /**
   * The two answers spell their key differently, "refferals" here and "referrals" below; each has
   * to be read by its own.
   */
  private readonly invitations = new Load(async () => (await this.server.getFriendReferrals()).refferals);
  private readonly active = new Load(async () => (await this.server.getActiveReferrals()).referrals);
  /** Two loads with one face: an invitation shows, and keeps a second one from being sent, without the active ones too. */
  protected readonly lists = {
    value: this.invitations.value,
    isWaiting: computed(() => this.invitations.isWaiting() || this.active.isWaiting()),
    hasFailed: computed(() => this.invitations.hasFailed() || this.active.hasFailed()),
    // An arrow function, because it is handed on without its object to the frame and to the
    // runner. Both loads start together, and the promise settles without a value once they are
    // done.
    reload: async (): Promise<void> => void (await Promise.all([this.invitations.reload(), this.active.reload()])),
  };
  protected readonly refList = computed(() => this.invitations.value() ?? []);
  protected readonly activeRefsList = computed(() => this.active.value() ?? []);

  protected async onReferralAdd(entry: ReferralEntry): Promise<void> {
    // Taken once, so that the request and the contact's reference carry the same id even if the
    // user changes while the question is open.
    const referralId = this.user()?._id ?? '';
    await this.actions.run('invite-friend', {
      // The question here is a check, not a popup with two buttons: isNew() answers it, and tells
      // the worker itself when the answer is no.
      ask: () => this.isNew(entry),
      send: () => this.server.addNewReferral({ referralId, contacts: referralContact(entry, referralId, this.device) }),
      after: () => this.list().clearForm(),
      reload: this.lists.reload,
    });
  }

  protected async resend({ _id, displayName }: FriendReferral): Promise<void> {
    // The key contains the invitation's id, so repeats of two different invitations don't share
    // one.
    await this.actions.run(`resend-invitation:${_id}`, {
      ask: { heading: 'Resend Invite', message: `Resend invitation to ${displayName}`, yes: 'Yes', no: 'No' },
      send: () => this.server.resendInvite(_id),
      done: { heading: 'Success!', message: 'Invitation successfully sent', imgURL: 'assets/images/sorry1.png' },
    });
  }

  private async isNew(entry: ReferralEntry): Promise<boolean> {
    // The same address or the same number is enough: a known number with a new address still
    // counts as invited. Only the invitations are compared, not the active referrals.
    if (!isInvited(entry, this.refList())) return true;
    // Cleared before the message, so the form is already empty while the worker reads it.
    this.list().clearForm();
    await this.popups.tell('Sorry!', 'Referral with this phone number/email already exisits', 'sorry1');
    return false;
  }
}
