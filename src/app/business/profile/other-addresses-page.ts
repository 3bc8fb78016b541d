import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import type { Address } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { BusinessFrameComponent } from '../business-frame-component';
import { type AddressBook, addressBookOf, hasAddress, withAddress, withDefault, withoutAddress } from './address-book';

/** The business's sites, and which of them the posting form begins with. */
@Component({
  selector: 'app-other-addresses',
  imports: [BusinessFrameComponent, IonButton, NgTemplateOutlet, PlacesAutocompleteComponent, TranslatePipe],
  templateUrl: './other-addresses-page.html',
  styleUrl: './other-addresses-page.scss',
})
export class OtherAddressesPage {
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly me = inject(SignedInUser);
  private readonly field = viewChild.required(PlacesAutocompleteComponent);

  protected readonly book = linkedSignal(() => addressBookOf(this.me.user()));
  protected readonly googlePlace = signal<MapPlace | null>(null);

  protected async addNewAddress(): Promise<void> {
    if (!this.googlePlace() || !this.field().text()) return;
    const { code: _, ...address } = getFormatedAddress(this.googlePlace());
    const isSaved = await this.updateUser((book) => withAddress(book, address));
    // After a lost answer only the list tells.
    if (isSaved || hasAddress(this.book(), address)) this.googlePlace.set(null);
  }

  protected setDefault(other?: Address): Promise<boolean> {
    return this.updateUser((book) => withDefault(book, other), { showsAtOnce: Boolean(other) });
  }

  protected remove(address: Address): Promise<boolean> {
    return this.updateUser((book) => withoutAddress(book, address));
  }

  /** One change at a time, made to the list as the server has it now: a save replaces all of it. */
  private updateUser(change: (book: AddressBook) => AddressBook, { showsAtOnce = false } = {}): Promise<boolean> {
    return this.actions.run('addresses', {
      send: async () => {
        const before = this.book();
        if (showsAtOnce) this.book.update(change);
        try {
          const user = await this.users.getUser();
          const changed = change(addressBookOf(user));
          await this.users.updateAddressForCompany(user._id, changed);
          this.book.set(changed);
        } catch (error) {
          this.book.set(before);
          throw error;
        }
      },
      reload: () => this.me.reload(),
    });
  }
}
