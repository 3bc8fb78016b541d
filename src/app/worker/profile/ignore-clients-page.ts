/*
 * Lets a worker block a company from a list of those on offer and unblock those already blocked.
 * The two lists have different sources: the offer is loaded through the user service, the blocked
 * ones come from the signed-in user's record. Blocking and unblocking therefore both hand over a
 * reload of the offer, while the blocked list follows the record by itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import { type BlockedParty, UserType } from '@app/records/users/user-record';
import { BlockingService } from '@app/session/blocking-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { BlockedListComponent } from '@app/ui/lists/blocked-list-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { WorkerFrameComponent } from '../worker-frame-component';

/**
 * The empty notice needs both lists to be empty: with nothing on offer but two clients blocked,
 * the page still shows those two and lets them be unblocked.
 */
@Component({
  selector: 'app-ignore-clients',
  imports: [
    BlockedListComponent,
    IonButton,
    LoadStateComponent,
    NoContextFoundComponent,
    TranslatePipe,
    WorkerFrameComponent,
  ],
  template: `
    <app-worker-frame subTitle="Blocked Clients">
      <app-load-state [of]="offered" [shapes]="1" [isEmpty]="!offered.value()?.length && !blocked().length">
        <app-no-context-found [noShiftsData]="{ text: 'No company found.', imageUrl: 'assets/images/sorry1.png' }" />
      </app-load-state>
      @if (offered.value()?.length) {
        <div class="card chooser">
          @let label = 'IGNORE_CLIENT.Choose Company' | translate;
          <select #list class="field" [attr.aria-label]="label" (change)="chosenId.set(list.value)">
            <option value="" disabled [selected]="!chosen()">{{ label }}</option>
            @for (business of offered.value(); track business._id) {
              <option [value]="business._id" [selected]="business === chosen()">
                {{ business.entityId?.name }}
              </option>
            }
          </select>
          <ion-button (click)="block()">{{ 'IGNORE_CLIENT.block' | translate }}</ion-button>
        </div>
      }
      @if (blocked().length) {
        <app-blocked-list heading="Blocked Clients" [entries]="blocked()" (unblock)="unblock($event)" />
      }
    </app-worker-frame>
  `,
  styles: `
    .chooser {
      display: grid;
      align-items: center;
      gap: 12px;

      @media (min-width: 768px) {
        grid-template-columns: 1fr 200px;
      }
    }
  `,
})
export class IgnoreClientsPage {
  private readonly users = inject(UserService);
  private readonly blocking = inject(BlockingService);
  private readonly user = inject(SignedInUser).user;

  /**
   * Reads the user's id inside the function, so a reload asks with the id of that moment.
   */
  protected readonly offered = new Load(() => this.users.listForBlockingClients<BlockedParty>(this.user()?._id ?? ''));
  /**
   * Holds an id and not the business, since a reload brings new objects and the choice has to be
   * found among them again.
   */
  protected readonly chosenId = signal('');
  /** Gone once the list no longer offers the business: after a lost answer only that tells of the block. */
  protected readonly chosen = computed(() => this.offered.value()?.find(({ _id }) => _id === this.chosenId()));
  /**
   * Computed from the record, so it changes as soon as the record does. A record without a list
   * gives no entries, and a client without a name gets empty text.
   */
  protected readonly blocked = computed(() =>
    (this.user()?.blocked_list ?? []).map(({ _id, entityId, profileUrl }) => ({
      _id,
      name: entityId?.name ?? '',
      profilePic: getProfilePic(profileUrl),
    })),
  );

  protected async block(): Promise<void> {
    // Goes through the chosen business and not the bare id: nothing happens if none was picked, or
    // if the picked one has since left the offer.
    const blockedId = this.chosen()?._id;
    if (!blockedId) return;
    await this.blocking.block(
      { blockedId, type: UserType.EMPLOYER },
      {
        // Drops the choice, so the list shows its label again and a second click on the button
        // blocks nobody.
        after: () => this.chosenId.set(''),
        // The offer has to be fetched anew, as a blocked client no longer belongs in it.
        reload: () => this.offered.reload(),
        done: { heading: 'Blocked!', message: 'Client has been blocked', imgURL: 'assets/images/alert.png' },
      },
    );
  }

  protected async unblock(blockedId: string): Promise<void> {
    // Gives no message of its own, only the reload, because unblocking changes who can be chosen
    // above.
    await this.blocking.unblock({ blockedId, type: UserType.EMPLOYER }, { reload: () => this.offered.reload() });
  }
}
