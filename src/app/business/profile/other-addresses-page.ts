/*
 * Lists the company's main address and its other sites, and lets the user add one, delete one or
 * choose the default. The shown list is derived from the signed-in user's record but can be
 * overwritten for a while, so a new default may appear before the server has answered. Adding,
 * deleting and choosing all pass a function from old list to new list to one shared method. That
 * method applies it to the current record, saves the result and puts the shown list back if the
 * save fails.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, linkedSignal } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { keptDraft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';
import { addressEntry, addressOf } from '@app/ui/places/address-entry';
import { addressRule } from '@app/ui/places/address-rule';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { BusinessFrameComponent } from '../business-frame-component';
import { type AddressBook, addressBookOf, hasAddress, withAddress, withDefault, withoutAddress } from './address-book';

/** The business's sites, and which of them the posting form begins with. */
@Component({
  selector: 'app-other-addresses',
  imports: [
    BusinessFrameComponent,
    FormField,
    IonButton,
    NgTemplateOutlet,
    PlacesAutocompleteComponent,
    RemoveUnderscoreWithSpacePipe,
    TranslatePipe,
  ],
  template: `
    <app-business-frame column="narrow" [heading]="'OTHER_ADDRESS.title' | translate">
      <div class="new">
        <app-places-autocomplete placeholder="Enter Address" [formField]="newAddress">
          <i slot="end" class="fa fa-edit" aria-hidden="true"></i>
        </app-places-autocomplete>
        <ion-button (click)="addNewAddress()">{{ 'OTHER_ADDRESS.SAVE' | translate }}</ion-button>
      </div>
      @let main = book().address;
      @if (main) {
        <section class="card">
          <ng-container *ngTemplateOutlet="lines; context: { $implicit: main, isDefault: main.default }" />
          @if (!main.default) {
            <div class="buttons">
              <ion-button size="small" fill="outline" (click)="setDefault()">
                {{ 'OTHER_ADDRESS.Set Default' | translate }}
              </ion-button>
            </div>
          }
        </section>
      }
      @for (other of book().otherAddresses; track $index) {
        <section class="card">
          <ng-container
            *ngTemplateOutlet="lines; context: { $implicit: other, isDefault: other.default && !main?.default }"
          />
          @if (main?.default) {
            <div class="buttons">
              <ion-button size="small" fill="outline" (click)="setDefault(other)">
                {{ 'OTHER_ADDRESS.Set Default' | translate }}
              </ion-button>
              <ion-button size="small" fill="outline" color="danger" (click)="remove(other)">
                {{ 'OTHER_ADDRESS.DELETE' | translate }}
              </ion-button>
            </div>
          }
        </section>
      }
    </app-business-frame>

    <ng-template #lines let-address let-isDefault="isDefault">
      <div class="lines">
        <p class="street">
          <span>{{ 'OTHER_ADDRESS.Street' | translate }}:</span> {{ address.street }}
        </p>
        <p>
          <span>{{ 'OTHER_ADDRESS.City' | translate }}:</span> {{ address.city | removeUnderscoreWithSpace }}
        </p>
        <p>
          <span>{{ 'OTHER_ADDRESS.State' | translate }}:</span> {{ address.province | removeUnderscoreWithSpace }}
        </p>
      </div>
      @if (isDefault) {
        <p class="chip success">
          <i class="fa fa-check-circle" aria-hidden="true"></i>
          {{ 'OTHER_ADDRESS.This is your default address' | translate }}
        </p>
      }
    </ng-template>
  `,
  styles: `
    .new {
      display: grid;
      gap: 12px;
      margin-bottom: 24px;
    }
    .lines span,
    .fa-edit {
      color: var(--r-text-2);
      font-size: 14px;
      font-weight: 400;
    }
    .street {
      font-weight: 600;
    }
    .chip,
    .buttons {
      margin-top: 12px;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    @media (min-width: 768px) {
      .new {
        grid-template-columns: 1fr auto;
        align-items: start;
      }
      .lines {
        display: grid;
        grid-template-columns: 1fr 200px;
        column-gap: 24px;
      }
      .street {
        grid-row: span 2;
      }
    }
  `,
})
export class OtherAddressesPage {
  private readonly actions = inject(ActionRunner);
  private readonly me = inject(SignedInUser);
  private readonly check = new FormCheck();

  /**
   * A linked signal rather than a computed one because `changeBook` writes to it. Whenever the
   * user's record changes, the list is derived from it again and such a write is replaced.
   */
  protected readonly book = linkedSignal(() => addressBookOf(this.me.user()));
  /**
   * The entry is a kept draft of its own, apart from the list, so a change to the sites doesn't
   * touch what is being typed.
   */
  protected readonly newAddress = form(
    keptDraft('new-site', () => addressEntry()),
    (address) => addressRule(address, 'Enter an address'),
  );

  protected async addNewAddress(): Promise<void> {
    // Asks about the running change first, so a tap during a save does nothing at all, not even
    // show a fault in the entry.
    if (this.actions.isRunning('addresses') || !this.check.passes(this.newAddress)) return;
    // A new site doesn't become the default by being added; that takes a separate step.
    const address = { ...addressOf(this.newAddress().value()), default: false };
    // The address is fixed before the wait, so the one looked for in the list afterwards is the
    // one that was sent, even if the field has been edited since. The entry is cleared when the
    // site is known to be stored and otherwise stays for another try.
    const isSaved = await this.changeBook((book) => withAddress(book, address));
    // After a lost answer only the list tells.
    if (isSaved || hasAddress(this.book(), address)) this.newAddress().reset(addressEntry());
  }

  /**
   * Called without a site, it makes the main address the default. With one, the two trade places:
   * choosing C in 'A* B C' gives 'C* B A'. That swap is shown at once, while a star on the main
   * address waits for the save. The template offers the other sites' buttons once the main address
   * is the default.
   */
  protected setDefault(other?: Address): Promise<boolean> {
    return this.changeBook((book) => withDefault(book, other), { showsAtOnce: Boolean(other) });
  }

  /**
   * The card stays until the record changes. If the site has been deleted elsewhere in the
   * meantime, the list is saved as it is.
   */
  protected remove(address: Address): Promise<boolean> {
    return this.changeBook((book) => withoutAddress(book, address));
  }

  /** One change at a time, made to the list as the server has it now: a save replaces all of it. */
  private changeBook(change: (book: AddressBook) => AddressBook, { showsAtOnce = false } = {}): Promise<boolean> {
    // All changes to the list share this key, which `addNewAddress` also asks about.
    return this.actions.run('addresses', {
      send: async () => {
        // Taken before the early update, as it is what a failed save returns to.
        const before = this.book();
        // With `showsAtOnce`, `change` runs twice, here on the shown list and below on the current
        // record. It therefore has to return a new book and leave its argument alone.
        if (showsAtOnce) this.book.update(change);
        try {
          await this.me.save((now) => change(addressBookOf(now)));
        } catch (error) {
          // Takes back the early update. The list still follows the user's record at its next
          // change.
          this.book.set(before);
          // Thrown on so that the runner sees a failure; swallowed here, it would pass for a
          // finished save.
          throw error;
        }
      },
    });
  }
}
