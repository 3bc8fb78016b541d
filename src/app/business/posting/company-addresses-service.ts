import { Service, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { userInfoWithoutLoaderAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { Address } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { SerialQueue } from '@app/core/async/serial-queue';

/** The addresses of the signed-in business while a posting form is open. */
@Service({ autoProvided: false })
export class CompanyAddressesService {
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly saves = new SerialQueue();

  private readonly added = signal<readonly Address[]>([]);
  /** Those of the user, who is loaded anew now and then, and those added here that the user doesn't have yet. */
  private readonly otherAddresses = computed(() => this.withAdded(this.user()?.otherAddresses));
  readonly allAddressesOfCompany = computed(() => {
    const main = this.user()?.address;
    return [...this.otherAddresses(), ...(main ? [main] : [])];
  });

  start(): void {
    this.added.set([]);
  }

  /** The address can be chosen at once, and still for this posting when it couldn't be saved. */
  async newAddressAdded(address: Address): Promise<void> {
    this.added.update((addresses) => [...addresses.filter(({ street }) => street !== address.street), address]);
    await this.actions.run(`add-address:${address.street}`, {
      overlay: false,
      send: () => this.saves.run(() => this.updateUserAddress()),
      reload: () => this.store.dispatch(userInfoWithoutLoaderAction()),
      failed: (error) => this.popups.showPopup('Error', serverErrorText(error, 'The new address could not be saved')),
      unknown: { message: 'The new address may not have been saved. You can still choose it for this posting.' },
    });
  }

  /** Replaces the stored list: so all that were added here join it as the server has it now. */
  private async updateUserAddress(): Promise<void> {
    const { _id, address, otherAddresses } = await this.users.getUser();
    await this.users.updateAddressForCompany(_id, { address, otherAddresses: this.withAdded(otherAddresses) });
  }

  private withAdded(stored: readonly Address[] = []): Address[] {
    return [...stored, ...this.added().filter(({ street }) => !stored.some((each) => each.street === street))];
  }
}
