/*
 * Reads the phone's contacts, narrows them by the search text and sends invitations to a single
 * contact or to all matches. The data runs through signals: the load holds the contacts, the
 * filter gives the matches, and the matches are cut to a listed count and split into parts for the
 * template. Coming to the end of the list raises that count. Both ways of inviting end in one send
 * method and differ in the contacts and the route they hand to it.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, linkedSignal, signal, viewChildren } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceContacts } from '@app/core/device/device-contacts';
import type { ReferralContact } from '@app/records/users/referral';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { inParts } from '@app/ui/lists/in-parts';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { invitableContacts } from './referral-rules';

/**
 * Size of a part and also the step by which the list grows. Sharing one number keeps the listed
 * count a multiple of the part size, so growing adds parts at the end and leaves the full ones
 * above as they are.
 */
const PART = 12;

/** Invites people from the phone's address book. Nobody's entry leaves the phone before that. */
@Component({
  selector: 'app-import-referrals',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    ListEndComponent,
    ListPartDirective,
    LoadStateComponent,
    SearchFieldComponent,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    <shared-header [showBackButton]="true" />
    <ion-content>
      <div class="page reading">
        <h1 class="page-title">{{ 'INVITE_CONTACTS.title' | translate }}</h1>
        <ion-button expand="block" [disabled]="!matches().length" (click)="importAll()">{{
          'INVITE_CONTACTS.Invite All Contacts' | translate
        }}</ion-button>
        <div class="card">
          @let invite = 'INVITE_CONTACTS.Invite' | translate;
          <app-search-field [label]="'INVITE_CONTACTS.Search' | translate" [(query)]="query" />
          <app-load-state
            failed="Your contacts couldn't be read. Please allow Rostly to see them."
            [of]="contacts"
            [shapes]="1"
            [isEmpty]="!matches().length && !contacts.isLoading()"
          >
            <p class="secondary none">No contacts found.</p>
          </app-load-state>
          @for (part of parts(); track $index) {
            <ul #near="listPart" [appListPart]="part.length">
              @for (contact of part | slice: 0 : near.drawn(); track $index) {
                <li class="row">
                  <span class="grow">{{ contact.displayName }}</span>
                  <button
                    type="button"
                    class="pill"
                    [attr.aria-label]="invite + ' ' + contact.displayName"
                    (click)="inviteIndividual(contact)"
                  >
                    {{ invite }}
                  </button>
                </li>
              }
            </ul>
          }
          @if (listed() < matches().length) {
            <app-list-end [delay]="0" (reached)="listMore()" />
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .card {
      margin-top: 16px;
    }
    ul {
      padding: 0 6px;
    }
    .row {
      border-bottom: 1px solid var(--r-line);
    }
    .grow {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .pill {
      border-color: var(--r-field);
      font-weight: 650;
    }
    .none {
      padding-block: 16px;
      text-align: center;
    }
    app-search-field {
      margin-bottom: 8px;
    }
  `,
})
export class ImportReferralsPage {
  private readonly addressBook = inject(DeviceContacts);
  private readonly server = inject(CompanyDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly user = inject(SignedInUser).user;

  /**
   * The rules drop unnamed and repeated entries before anything is shown or sent. The user's id is
   * read after the address book has answered, and each contact carries it as its reference.
   */
  protected readonly contacts = new Load(async () =>
    invitableContacts(await this.addressBook.readAll(), this.user()?._id ?? ''),
  );
  protected readonly query = signal('');
  /**
   * Compares from the first letter and minds capitals: "Zo" finds "Zoe", "zo" doesn't. An empty
   * query matches everybody, and contacts not yet read count as none, which keeps the button for
   * inviting all disabled.
   */
  protected readonly matches = computed(() => {
    const query = this.query();
    return (this.contacts.value() ?? []).filter(({ displayName }) => displayName.startsWith(query));
  });

  private readonly drawnParts = viewChildren(ListPartDirective);
  /**
   * Falls back to one part whenever the matches change, so a new search starts with a short list
   * again. It has to be a linked signal rather than a computed one because listMore() writes to
   * it.
   */
  protected readonly listed = linkedSignal({ source: this.matches, computation: () => PART });
  /**
   * With 30 matches the count goes 12, 24, 36; the slice stops at 30, which makes parts of 12, 12
   * and 6. The template shows the end marker only while the count is below the number of matches.
   */
  protected readonly parts = computed(() => inParts(this.matches().slice(0, this.listed()), PART));

  constructor() {
    // The outer function does nothing itself but return the one that empties the contacts. The
    // matches and parts are derived from them and become empty too.
    whileShown(() => () => this.contacts.update(() => []));
  }

  protected listMore(): void {
    // Grows only when the last part is completely drawn; otherwise an end marker still in view
    // could pile up parts faster than they appear. Without any part there is nothing to ask, and
    // the count stays.
    if (this.drawnParts().at(-1)?.isComplete()) this.listed.update((count) => count + PART);
  }

  /** Every match, drawn or not. */
  protected importAll(): Promise<boolean> {
    // The search narrows this too: if 4 of 30 contacts match, 4 are sent.
    return this.sendInvite(this.matches(), 'talent-dashboard/add-referrals');
  }

  protected inviteIndividual(contact: ReferralContact): Promise<boolean> {
    // A list of one, and no route to go to, so that others can be invited from the same list.
    return this.sendInvite([contact], null);
  }

  private sendInvite(contacts: ReferralContact[], navigateRoute: string | null): Promise<boolean> {
    return this.actions.run('invite-contacts', {
      // The id is read when the request is sent, not when the button is pressed.
      send: () => this.server.sendReferralInviteToContacts(contacts, this.user()?._id ?? ''),
      done: { heading: 'Success!', message: 'Invitation Sent', imgURL: 'assets/images/thumbs-up.png', navigateRoute },
    });
  }
}
