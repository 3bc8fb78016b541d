/*
 * Asks for a mailing address in a modal, with the street picked twice from suggestions. Saving
 * builds one address from the picked place and the typed fields, and stops with a popup at the
 * first fault, leaving the modal open. Otherwise the address goes to the signed-in user's record,
 * and each outcome closes the modal before its message is handed on.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { serverSentence } from '@app/core/errors/error-text';
import { addressTypes, suiteLabel } from '@app/core/places/address-types';
import { ownModal } from '@app/ui/popups/own-modal';
import { SignedInUser } from '@app/session/signed-in-user';
import type { UserRecord } from '@app/records/users/user-record';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { type AddressEntry, addressEntry, addressFault, addressOf } from '@app/ui/places/address-entry';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { type MailingAddress, mailingFault } from './mailing-address';

const SAVE = 'save-mailing-address';
/**
 * Types with a field for a number; for one that isn't listed, such as home, the field isn't drawn.
 * The star marks the types whose number must be filled in, so a townhouse passes without.
 */
const SUITE_HEADINGS: Partial<Record<string, string>> = {
  apartment: 'Apartment Number*',
  condo: 'Suite Number*',
  townhouse: 'Unit Number',
};

/** The content of a modal, which closes with whether the address was saved. */
@Component({
  selector: 'app-mailing-address-form',
  imports: [IonButton, ModalHeadComponent, PlacesAutocompleteComponent],
  template: `
    @let address = mailingAddress();
    <app-modal-head class="inset" (closed)="close({})">
      <h2>Mailing Address</h2>
    </app-modal-head>
    <p class="secondary">Please verify your current mailing address</p>
    <form novalidate (submit)="$event.preventDefault(); save()">
      <label>
        <span class="field-label">Select Type*</span>
        <select #kind class="field" (change)="clearState(kind.value)">
          <option value="" disabled selected>Select One</option>
          @for (type of addressTypes; track type.value) {
            <option [value]="type.value">{{ type.name }}</option>
          }
        </select>
      </label>
      @if (suiteHeadings[address.type]; as heading) {
        <label>
          <span class="field-label">{{ heading }}</span>
          <input
            #suite
            class="field"
            [placeholder]="suiteLabel(address.type)"
            [value]="address.suiteNumber"
            (input)="change({ suiteNumber: suite.value })"
          />
        </label>
      }
      <div>
        <span class="field-label" aria-hidden="true">Street Address*</span
        ><app-places-autocomplete
          class="reusable-form"
          placeholder="Street Address"
          [(value)]="street"
          (placeChosen)="change({ code: street().code })"
        />
      </div>
      <div>
        <span class="field-label" aria-hidden="true">Confirm Street Address*</span
        ><app-places-autocomplete
          class="reusable-form"
          placeholder="Confirm Street Address"
          [(value)]="confirmStreetAddress"
        />
      </div>
      <label>
        <span class="field-label">Code*</span>
        <input #code class="field" placeholder="Code" [value]="address.code" (input)="change({ code: code.value })" />
      </label>
      <ion-button type="submit" [disabled]="saving()">{{ saving() ? 'Saving...' : 'Save' }}</ion-button>
    </form>
  `,
  styleUrl: './editor.scss',
  styles: `
    :host {
      max-height: 88vh;
      padding: 20px;
      overflow-y: auto;
    }
    form {
      margin-top: 16px;
    }
  `,
})
export class MailingAddressFormComponent {
  readonly userData = input.required<UserRecord>();
  readonly success = input.required<Message>();

  private readonly dismiss = ownModal();
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly me = inject(SignedInUser);

  /**
   * Typed fields only. The streets have signals of their own, since they carry a picked place and
   * not just text.
   */
  protected readonly mailingAddress = signal({ type: '', suiteNumber: '', code: '' });
  protected readonly street = signal(addressEntry());
  protected readonly confirmStreetAddress = signal(addressEntry());
  protected readonly saving = computed(() => this.actions.isRunning(SAVE));
  protected readonly addressTypes = addressTypes;
  protected readonly suiteHeadings = SUITE_HEADINGS;
  protected readonly suiteLabel = suiteLabel;

  /**
   * Changes only the fields given: picking a street sets the code from that place and leaves type
   * and suite number as they were.
   */
  protected change(fields: Partial<Pick<MailingAddress, 'type' | 'suiteNumber' | 'code'>>): void {
    this.mailingAddress.update((address) => ({ ...address, ...fields }));
  }

  /**
   * A new type empties the suite number and the street. Going from condo to home would otherwise
   * send the old suite number, with no field on screen to show it.
   */
  protected clearState(type: string): void {
    this.change({ type, suiteNumber: '' });
    this.street.set(addressEntry());
  }

  protected async save(): Promise<void> {
    // Later spreads win. 'ca' stands only if the picked place brings no country, the typed code
    // replaces the place's own, and the street comes last so that text which wasn't properly
    // picked counts as empty.
    const address = {
      country: 'ca',
      ...addressOf(this.street()),
      ...this.mailingAddress(),
      street: pickedText(this.street()),
    };
    const fault = mailingFault(address, pickedText(this.confirmStreetAddress()));
    // Shows the fault and returns before anything is sent or closed, so the worker can correct the
    // fields.
    if (fault) return this.popups.showPopup(...fault);
    // Waits for the modal to be gone before handing the message back, and tells the opener whether
    // the address was saved.
    const closeThen = async (isSaved: boolean, message: Message): Promise<Message> => {
      await this.close(isSaved);
      return message;
    };
    await this.actions.run(SAVE, {
      overlay: false,
      send: () => this.me.save({ address }),
      // The host's message, if it has one, overrides this text because it is spread later; without
      // one the default stands.
      done: () => closeThen(true, { message: 'Address Updated Successfully', ...this.success() }),
      failed: (error) => closeThen(false, refusal(serverSentence(error))),
      // With no clear answer the modal closes as not saved, and the empty message claims neither
      // success nor failure.
      unknown: () => closeThen(false, {}),
    });
  }

  /**
   * Gets true or false after a save attempt, and an empty object when the head's close button ends
   * the modal without one.
   */
  protected async close(result: boolean | object): Promise<void> {
    await this.dismiss(result);
  }
}

/**
 * Gives the text only of an entry without a fault. A street typed but not picked becomes empty,
 * which the check then reports as invalid.
 */
const pickedText = (entry: AddressEntry): string => (addressFault(entry) ? '' : entry.text);

/**
 * Shows the server's own sentence where there is one, and a general text otherwise.
 */
function refusal(sentence: string | null): Message {
  return sentence
    ? { heading: 'Unable to update address: ', message: sentence, imgURL: null }
    : { heading: 'Error', message: 'Unable to update address' };
}
