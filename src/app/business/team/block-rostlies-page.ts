/*
 * Lets a business pick one of its workers to block and lists those already blocked, with a button
 * to unblock them. The two lists have different sources: the workers on offer come from a load of
 * their own, the blocked ones from the signed-in user's record. Picking a worker stores an id,
 * which is looked up in the loaded list; submit sends that worker to the blocking service along
 * with callbacks that clear the choice and reload the list. The drop-down closes on a pick, on
 * Escape, on a click elsewhere or when focus leaves it.
 */
import { Component, type ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import { type BlockedParty, UserType } from '@app/records/users/user-record';
import { BlockingService } from '@app/session/blocking-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { BlockedListComponent } from '@app/ui/lists/blocked-list-component';
import { Load } from '@app/ui/page/load';
import { focusLeft } from '@app/ui/pickers/focus-left';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { BusinessFrameComponent } from '../business-frame-component';
import { fullName } from '../worker-names';
import { WorkerBoxComponent } from './worker-box-component';

@Component({
  selector: 'app-block-rostlies',
  imports: [
    BlockedListComponent,
    BusinessFrameComponent,
    IonButton,
    LoadStateComponent,
    TranslatePipe,
    WorkerBoxComponent,
  ],
  template: `
    <app-business-frame column="narrow" [heading]="'BLOCK_ROSTLIES.title' | translate" [refresh]="doRefresh">
      <app-load-state [of]="rostlies" [shapes]="1" />
      @if (rostlies.value(); as workers) {
        <button
          #chooser
          type="button"
          class="field"
          [attr.aria-expanded]="showStafferList()"
          (click)="showHideList($event)"
        >
          @if (selected(); as worker) {
            <img class="picture" [src]="pictureOf(worker.profileUrl)" alt="" />
            <span class="name">{{ nameOf(worker) }}</span>
          } @else {
            <span>{{ 'TEAMS.Select Rostly' | translate }}</span>
          }
          <i class="fa fa-chevron-down" aria-hidden="true"></i>
        </button>
        @if (showStafferList()) {
          <app-worker-box
            aria-label="Rostlies"
            [workers]="workers"
            (click)="$event.stopPropagation()"
            (focusout)="focusLeft($event) && showStafferList.set(false)"
          >
            <ng-template let-worker>
              <button type="button" class="row worker" (click)="selectStaffer(worker)">
                <img class="picture" [src]="pictureOf(worker.profileUrl)" alt="" />
                {{ nameOf(worker) }}
              </button>
            </ng-template>
          </app-worker-box>
        }
        <div class="actions">
          <ion-button (click)="submit()">
            <i slot="start" class="fa fa-ban" aria-hidden="true"></i>
            {{ 'BLOCK_ROSTLIES.Block Rostly' | translate }}
          </ion-button>
        </div>
      }
      @if (blockedUsers().length) {
        <app-blocked-list
          [heading]="'BLOCK_ROSTLIES.Blocked Rostlies' | translate"
          [entries]="blockedUsers()"
          (unblock)="unblock($event)"
        />
      } @else {
        <p class="empty-list secondary">
          <i class="fa fa-ban" aria-hidden="true"></i>
          {{ 'BLOCK_ROSTLIES.No Staffer Found' | translate }}
        </p>
      }
    </app-business-frame>
  `,
  styleUrl: './worker-row.scss',
  styles: `
    app-worker-box {
      margin-top: 12px;
    }
    .field {
      padding-block: 3px;
    }
    .name {
      flex: 1;
      text-transform: capitalize;
    }
  `,
  host: { '(click)': 'showStafferList.set(false)', '(keydown.escape)': 'closeList()' },
})
export class BlockRostliesPage {
  private readonly users = inject(UserService);
  private readonly blocking = inject(BlockingService);
  private readonly me = inject(SignedInUser);
  /**
   * Undefined until the workers have loaded, because the button is drawn inside that condition.
   */
  private readonly chooser = viewChild<ElementRef<HTMLElement>>('chooser');

  protected readonly rostlies = new Load(() =>
    this.users.listForBlockingRostlies<BlockedParty>(this.me.user()?.entityId?._id ?? ''),
  );
  /**
   * Holds the id and not the record, so that a reload of the list decides whether the choice still
   * stands.
   */
  private readonly selectedId = signal('');
  /** Gone once the list no longer offers the worker: after a lost answer only that tells of the block. */
  protected readonly selected = computed(() => this.rostlies.value()?.find(({ _id }) => _id === this.selectedId()));
  /**
   * The host's click handler sets this to false for any click that bubbles up to it. The worker
   * box stops its own clicks, so using the box does not close it by that route.
   */
  protected readonly showStafferList = signal(false);
  /**
   * Follows the user's record, so it changes when that record does, not when the list on offer is
   * reloaded. The name shown is the first name alone, or empty when there is none.
   */
  protected readonly blockedUsers = computed(() =>
    (this.me.user()?.blocked_list ?? []).map(({ _id, firstName = '', profileUrl }) => ({
      _id,
      name: firstName,
      profilePic: getProfilePic(profileUrl),
    })),
  );
  /**
   * A template reaches only members of its class, so the imported helpers are handed on here and
   * below.
   */
  protected readonly focusLeft = focusLeft;
  protected readonly pictureOf = getProfilePic;
  protected readonly nameOf = fullName;

  protected showHideList(tap: Event): void {
    // Without this the same click would go on to the host, which would close the list right after
    // it was opened.
    tap.stopPropagation();
    this.showStafferList.update((isShown) => !isShown);
  }

  protected selectStaffer(worker: BlockedParty): void {
    this.selectedId.set(worker._id);
    // The worker box keeps clicks from reaching the host, so a pick has to close the list itself.
    this.closeList();
  }

  protected closeList(): void {
    // Focus moves back before the list goes, since removing the focused button would drop the
    // keyboard user's place on the page. The check keeps Escape from pulling focus to the chooser
    // while the list is closed. A click elsewhere skips this method, so focus stays where the user
    // put it.
    if (this.showStafferList()) this.chooser()?.nativeElement.focus();
    this.showStafferList.set(false);
  }

  protected async submit(): Promise<void> {
    // Reads the looked-up worker rather than the stored id: someone who is no longer in the list
    // gives undefined, and nothing is sent.
    const blockedId = this.selected()?._id;
    if (!blockedId) return;
    await this.blocking.block(
      { blockedId, type: UserType.STAFFER },
      {
        // Clearing the id empties the chooser, so another tap on the button sends nothing until a
        // worker is picked again.
        after: () => this.selectedId.set(''),
        reload: () => this.rostlies.reload(),
        done: { heading: 'BLOCKED!', message: 'Rostly has been blocked', imgURL: 'assets/images/profile.png' },
      },
    );
  }

  protected unblock(blockedId: string): Promise<boolean> {
    // Reloads the workers on offer as well, so that the list can take in the one just unblocked.
    return this.blocking.unblock({ blockedId, type: UserType.STAFFER }, { reload: () => this.rostlies.reload() });
  }

  /**
   * An arrow function, because the frame receives it as a value and a plain method would lose
   * "this". allSettled makes the promise resolve even when the reload is rejected, so whoever
   * waits for the refresh sees it end.
   */
  protected readonly doRefresh = () => Promise.allSettled([this.me.reload()]);
}
