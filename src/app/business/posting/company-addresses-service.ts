import { Service, computed, inject } from '@angular/core';
import type { Address } from '@app/records/users/user-record';
import { serverErrorText } from '@app/core/errors/error-text';
import { ActionRunner } from '@app/ui/page/action-runner';
import { keptDraft } from '@app/ui/page/draft';
import { PopupService } from '@app/ui/popups/popup-service';
import { SignedInUser } from '@app/session/signed-in-user';

/** The addresses of the signed-in business while a posting form is open. */
@Service({ autoProvided: false })
export class CompanyAddressesService {
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly me = inject(SignedInUser);
  private readonly user = this.me.user;

  /** With those that were added here and couldn't be saved: they can be chosen all the same. */
  private readonly otherAddresses = keptDraft<readonly Address[]>('sites', () => this.user()?.otherAddresses ?? []);
  readonly allAddressesOfCompany = computed(() => {
    const user = this.user();
    const main = user?.address ?? user?.entityId?.address;
    return [...this.otherAddresses(), ...(main ? [main] : [])];
  });

  async newAddressAdded(address: Address): Promise<void> {
    this.otherAddresses.update((addresses) => withSites(addresses, [address]));
    await this.actions.run(`add-address:${address.street}`, {
      overlay: false,
      // The list is replaced as a whole.
      send: () =>
        this.me.save((now) => ({ address: now.address, otherAddresses: withSites(now.otherAddresses, [address]) })),
      // The server may know more of an address.
      after: () => this.otherAddresses.update((addresses) => withSites(addresses, this.user()?.otherAddresses)),
      failed: (error) => this.popups.showPopup('Error', serverErrorText(error, 'The new address could not be saved')),
      unknown: { message: 'The new address may not have been saved. You can still choose it for this posting.' },
    });
  }
}

/** The newer ones in the place of their namesakes. */
function withSites(addresses: readonly Address[] = [], newer: readonly Address[] = []): Address[] {
  const others = addresses.filter(({ street }) => !newer.some((each) => each.street === street));
  return [...others, ...newer];
}
