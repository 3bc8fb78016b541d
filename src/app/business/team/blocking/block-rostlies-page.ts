/*
 * Lets a business block a worker from a drop-down and unblock those on its blocked list, on a page
 * with its own header and pull-to-refresh. A pick is kept as the worker's whole record until it is
 * sent or replaced. Blocking and unblocking go through the blocking service, which is given a
 * callback to reload the workers on offer. The blocked list is derived from the signed-in user's
 * record, which is also what a pull reloads.
 */
import { Component, type ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import { type BlockedParty, UserType } from '@app/records/users/user-record';
import { BlockingService } from '@app/session/blocking-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { BlockedListComponent } from '@app/ui/lists/blocked-list-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { fullName } from '../../worker-names';
import { WorkerBoxComponent } from '../worker-box-component';

@Component({
  selector: 'app-block-rostlies',
  imports: [
    BlockedListComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LoadStateComponent,
    TranslatePipe,
    WorkerBoxComponent,
  ],
  templateUrl: './block-rostlies-page.html',
  styleUrls: ['../../business-page.scss', '../worker-row.scss'],
  styles: `
    app-worker-box {
      margin-top: 4px;
      box-shadow: var(--r-float);
    }
  `,
  host: { '(click)': 'showStafferList.set(false)', '(keydown.escape)': 'closeList()' },
})
export class BlockRostliesPage {
  private readonly users = inject(UserService);
  private readonly blocking = inject(BlockingService);
  private readonly me = inject(SignedInUser);
  /**
   * Found by the name #chooser in the template. It may be undefined, so closeList() asks before
   * focusing it.
   */
  private readonly chooser = viewChild<ElementRef<HTMLElement>>('chooser');

  protected readonly rostlies = new Load(() =>
    this.users.listForBlockingRostlies<BlockedParty>(this.me.user()?.entityId?._id ?? ''),
  );
  /**
   * Keeps the record itself, so a reload of the workers leaves the choice as it is. It goes back
   * to null through the callback in submit().
   */
  protected readonly selected = signal<BlockedParty | null>(null);
  protected readonly showStafferList = signal(false);
  /**
   * A user without a blocked list gives an empty array, and a worker without a first name gets an
   * empty name.
   */
  protected readonly blockedUsers = computed(() =>
    (this.me.user()?.blocked_list ?? []).map(({ _id, firstName = '', profileUrl }) => ({
      _id,
      name: firstName,
      profilePic: getProfilePic(profileUrl),
    })),
  );
  protected readonly pictureOf = getProfilePic;
  protected readonly nameOf = fullName;

  protected showHideList(tap: Event): void {
    // The host closes the list on each click that reaches it; a toggling click that bubbled on
    // would undo its own opening.
    tap.stopPropagation();
    this.showStafferList.update((isShown) => !isShown);
  }

  protected selectStaffer(worker: BlockedParty): void {
    this.selected.set(worker);
    this.closeList();
  }

  protected closeList(): void {
    // Has to come before the list is hidden, while the focused row still exists. When the list is
    // already closed, Escape leaves the focus alone.
    if (this.showStafferList()) this.chooser()?.nativeElement.focus();
    this.showStafferList.set(false);
  }

  protected async submit(): Promise<void> {
    const blockedId = this.selected()?._id;
    // With nobody chosen the tap ends here, without a message or a request.
    if (!blockedId) return;
    await this.blocking.block(
      { blockedId, type: UserType.STAFFER },
      {
        // Run by the blocking service, not here. Until then the choice stays, so the same worker
        // can be sent again.
        after: () => this.selected.set(null),
        reload: () => this.rostlies.reload(),
        done: { heading: 'BLOCKED!', message: 'Rostly has been blocked', imgURL: 'assets/images/profile.png' },
      },
    );
  }

  protected unblock(blockedId: string): Promise<boolean> {
    return this.blocking.unblock({ blockedId, type: UserType.STAFFER }, { reload: () => this.rostlies.reload() });
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // allSettled turns a rejected reload into a normal result, so the line after it is still
    // reached.
    await Promise.allSettled([this.me.reload()]);
    // Ionic keeps the refresher open until complete() is called, so this has to wait for the
    // reload but must not depend on its success.
    await target.complete();
  }
}
