import { Service, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { userInfoWithoutLoaderAction } from '../../session/auth-actions';
import { selectUser } from '../../session/auth-selectors';
import type { Address } from '../../session/user-record';
import { UserService } from '../../session/user-service';
import { serverErrorText } from '../../shell/error-text';
import { logError } from '../../shell/log-error';
import { PopupService } from '../../shell/popup-service';
import { SerialQueue } from '../../shell/serial-queue';

/** The further addresses of the signed-in business while a posting form is open; its main one stays with the user. */
@Service({ autoProvided: false })
export class CompanyAddressesService {
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly saves = new SerialQueue();

  readonly otherAddresses = signal<readonly Address[]>([]);

  start(): void {
    this.otherAddresses.set(this.user()?.otherAddresses ?? []);
  }

  /** The address can be chosen at once, and still for this posting when it couldn't be saved. */
  async add(address: Address): Promise<void> {
    this.otherAddresses.update((addresses) => [...addresses, address]);
    try {
      await this.saves.run(() => this.save());
      this.store.dispatch(userInfoWithoutLoaderAction());
    } catch (error) {
      logError(error);
      await this.popups.showPopup('Error', serverErrorText(error, 'The new address could not be saved'));
    }
  }

  /** Replaces the stored list, so it takes all that were added here. */
  private async save(): Promise<void> {
    const user = this.user();
    if (!user) return;
    const otherAddresses = [...this.otherAddresses()];
    await this.users.updateAddressForCompany(user._id, { address: user.address, otherAddresses });
  }
}
