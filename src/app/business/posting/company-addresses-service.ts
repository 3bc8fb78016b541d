import { Service, computed, inject, signal } from '@angular/core';
import type { Address } from '@app/records/users/user-record';
import { serverErrorText } from '@app/core/errors/error-text';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { SignedInUser } from '@app/session/signed-in-user';

/** The addresses of the signed-in business while a posting form is open. */
@Service({ autoProvided: false })
export class CompanyAddressesService {
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly me = inject(SignedInUser);
  private readonly user = this.me.user;

  private readonly added = signal<readonly Address[]>([]);
  /** Those of the user, who is loaded anew now and then, and those added here that the user doesn't have yet. */
  private readonly otherAddresses = computed(() => this.withAdded(this.user()?.otherAddresses));
  readonly allAddressesOfCompany = computed(() => {
    const main = this.user()?.address;
    return [...this.otherAddresses(), ...(main ? [main] : [])];
  });

  /** The address can be chosen at once, and still for this posting when it couldn't be saved. */
  async newAddressAdded(address: Address): Promise<void> {
    this.added.update((addresses) => [...addresses.filter(({ street }) => street !== address.street), address]);
    await this.actions.run(`add-address:${address.street}`, {
      overlay: false,
      // The list is replaced as a whole.
      send: () => this.me.save((now) => ({ address: now.address, otherAddresses: this.withAdded(now.otherAddresses) })),
      failed: (error) => this.popups.showPopup('Error', serverErrorText(error, 'The new address could not be saved')),
      unknown: { message: 'The new address may not have been saved. You can still choose it for this posting.' },
    });
  }

  private withAdded(stored: readonly Address[] = []): Address[] {
    return [...stored, ...this.added().filter(({ street }) => !stored.some((each) => each.street === street))];
  }
}
