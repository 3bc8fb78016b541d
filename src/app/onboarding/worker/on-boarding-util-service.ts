import { Service, inject } from '@angular/core';
import { type UserRecord, UserType } from '@app/records/users/user-record';
import { zoneOfAddress } from '@app/core/places/clocks';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { path } from '@app/core/server/server-call';
import { isRefusal } from '@app/core/server/unanswered';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { SignedInUser } from '@app/session/signed-in-user';
import { PopupService } from '@app/ui/popups/popup-service';

export interface VoucherRedemption {
  code: string;
  timeZone: string;
  userId: string;
  walletAmount?: number;
}

/** What several screens of the sign-up share. */
@Service()
export class OnBoardingUtilService {
  private readonly api = inject(HttpPromiseService);
  private readonly storage = inject(LocalStorageService);
  private readonly popups = inject(PopupService);
  private readonly me = inject(SignedInUser);

  /**
   * Redeems what somebody brought along by a link: a business its voucher, a worker the code of a team. Until the server
   * has taken or refused it, each start and login of this user tries again.
   */
  async checkForVouchersAndCode(user: UserRecord): Promise<void> {
    const isBusiness = user.type === UserType.EMPLOYER;
    const link = isBusiness ? StorageKeys.VOUCHER : StorageKeys.TEAM_CODE;
    const brought = await this.storage.getSingleKey(link);
    const kept = await this.storage.getSingleKey<Record<string, string>>(StorageKeys.UNREDEEMED_CODES);
    const code = brought ?? kept?.[user._id];
    if (!code) return;
    this.storage.setSingleKey(StorageKeys.UNREDEEMED_CODES, { ...kept, [user._id]: code });
    await this.storage.removeSingleKey(link);

    try {
      await (isBusiness ? this.redeemVoucherCode(user, code) : this.addInATeam(user._id, code));
    } catch (error) {
      if (!isRefusal(error)) throw error;
      // One that is refused later was mostly taken before: only the answer got lost.
      if (brought) void this.popups.showPopup(isBusiness ? 'Your voucher' : 'Your team', serverErrorText(error));
    }
    const { [user._id]: _done, ...others } = kept ?? {};
    this.storage.setSingleKey(StorageKeys.UNREDEEMED_CODES, others);
    if (isBusiness) await this.me.reload();
  }

  private redeemVoucherCode({ _id, address, wallet }: UserRecord, code: string): Promise<unknown> {
    return this.redeemCode({ code, timeZone: zoneOfAddress(address), userId: _id, walletAmount: wallet });
  }

  redeemCode(redemption: VoucherRedemption): Promise<unknown> {
    return this.api.httpPaymentRequest('/api/walletTransactions/', redemption);
  }

  addInATeam(userId: string, code: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/teams/addUserInATeam/${userId}`, { code });
  }
}
