import { Service, inject } from '@angular/core';
import { type UserRecord, UserType } from '@app/records/users/user-record';
import { zoneOfAddress } from '@app/core/places/clocks';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { path } from '@app/core/server/server-call';
import { StorageKeys } from '@app/core/storage/storage-keys';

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

  /** Redeems what a new user brought along: a business its voucher, a worker the code of a team. */
  async checkForVouchersAndCode(user: UserRecord): Promise<void> {
    const voucher = await this.storage.getVoucherCode();
    const teamCode = await this.storage.getSingleKey(StorageKeys.TEAM_CODE);
    if (voucher && user.type === UserType.EMPLOYER) this.redeemVoucherCode(user, voucher);
    if (teamCode && user.type === UserType.STAFFER) this.redeemTeamCode(user, teamCode);
  }

  redeemVoucherCode({ _id, address, wallet }: UserRecord, code: string): void {
    const redemption = { code, timeZone: zoneOfAddress(address), userId: _id, walletAmount: wallet };
    this.redeemCode(redemption).catch(logError);
  }

  redeemTeamCode({ _id }: UserRecord, code: string): void {
    this.addInATeam(_id, code).catch(logError);
  }

  redeemCode(redemption: VoucherRedemption): Promise<unknown> {
    return this.api.httpPaymentRequest('/api/walletTransactions/', redemption);
  }

  addInATeam(userId: string, code: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/teams/addUserInATeam/${userId}`, { code });
  }
}
