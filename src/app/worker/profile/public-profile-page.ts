/*
 * Lets a worker switch their public profile on or off, open its link and change the user name in
 * that link. The switch saves by itself, while the name is typed into a draft and goes to the
 * server on submit. Draft and editor state are kept apart from the user record: cancelling,
 * toggling and a successful save all go through `resetEditor`. After a save the record is fetched
 * again, and the link follows from its user name.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { publicProfileAddress } from '@app/session/public-profile-address';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { HelpService } from '@app/ui/documents/help-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../worker-frame-component';
import { FocusAtOnceDirective } from './focus-at-once-directive';

/** In a path, dots alone are folded away: the request would reach another call, and succeed. */
const NO_NAMES = ['', '.', '..'];

@Component({
  selector: 'app-public-profile',
  imports: [FocusAtOnceDirective, ToggleComponent, TranslatePipe, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Public Profile" [refresh]="doRefresh">
      <div class="card rows">
        <div class="row">
          @let label = 'PUBLIC_PROFILE.enable' | translate;
          <b class="grow" aria-hidden="true">{{ label }}</b>
          <shared-toggle
            [label]="label"
            [checked]="isPublic.position()"
            (toggleChange)="resetEditor(); isPublic.set($event.value)"
          />
        </div>
        @if (editing()) {
          <form class="row link-row" novalidate (submit)="$event.preventDefault(); save()">
            <label class="grow">
              <span class="field-label">Username:</span>
              <input
                #name
                appFocusAtOnce
                class="field"
                autocapitalize="off"
                [value]="typedName()"
                (input)="typedName.set(name.value)"
              />
            </label>
            <button type="button" class="icon-button" aria-label="Cancel" (click)="resetEditor()">
              <i class="fa fa-times" aria-hidden="true"></i>
            </button>
            <button type="submit" class="icon-button filled" aria-label="Save">
              <i class="fa fa-check" aria-hidden="true"></i>
            </button>
          </form>
        } @else if (me.user()?.enablePublicProfile) {
          <div class="row link-row">
            <p class="grow">
              <span class="field-label">{{ 'PUBLIC_PROFILE.link' | translate }}: </span>
              <a [href]="address()" (click)="$event.preventDefault(); help.openAppBrowserLink(address())">{{
                address()
              }}</a>
            </p>
            <button type="button" class="icon-button" aria-label="Edit user name" (click)="editing.set(true)">
              <i class="fa fa-pen" aria-hidden="true"></i>
            </button>
          </div>
        }
      </div>
    </app-worker-frame>
  `,
  styles: `
    .link-row {
      align-items: flex-end;
      gap: 4px;
      padding-block: 12px 16px;
    }
    .icon-button {
      margin-bottom: 4px;
      font-size: 18px;
    }
  `,
})
export class PublicProfilePage {
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  protected readonly help = inject(HelpService);
  protected readonly me = inject(SignedInUser);

  private readonly username = computed(() => this.me.user()?.username ?? '');
  /**
   * Built from the stored name, not the typed one, so the link doesn't change during editing.
   */
  protected readonly address = computed(() => publicProfileAddress(this.username()));
  protected readonly editing = signal(false);
  /**
   * Takes over a user name that changes in the record. It doesn't react when the name stays the
   * same, which is why `resetEditor` and `doRefresh` set it themselves.
   */
  protected readonly typedName = linkedSignal(this.username);
  /**
   * The toggle shows this position, whereas the link row asks the record itself whether the
   * profile is public.
   */
  protected readonly isPublic = new SavedSwitch(
    () => Boolean(this.me.user()?.enablePublicProfile),
    (enablePublicProfile) => ({ send: () => this.me.save({ enablePublicProfile }) }),
  );

  /**
   * A failed reload is logged and leaves the draft as typed; the promise still resolves, so the
   * caller sees no rejection. After a good one the draft is set back even if the user name is
   * unchanged. The editor stays open or closed as it was.
   */
  protected readonly doRefresh = (): Promise<void> =>
    this.me.reload().then(() => this.typedName.set(this.username()), logError);

  /**
   * Closing alone would keep the typed text, and the next tap on the pencil would bring it back.
   */
  protected resetEditor(): void {
    this.editing.set(false);
    this.typedName.set(this.username());
  }

  protected async save(): Promise<void> {
    // Read once, so that the name checked in `ask` is the one sent, even if the field changes in
    // between.
    const name = this.typedName();
    await this.actions.run('save-user-name', {
      ask: async () => {
        // An empty text, '.' and '..' are turned down with a popup; a name that merely contains a
        // dot, such as 'sam.b', passes.
        if (!NO_NAMES.includes(name)) return true;
        await this.popups.tell('Oh no!', 'Please enter a user name', 'sorry1');
        return false;
      },
      send: () => this.users.updateUserName(this.me.user()?._id ?? '', name),
      // This puts back the name the record holds at that moment. When the reload brings the new
      // one, the linked draft follows.
      after: () => this.resetEditor(),
      reload: () => this.me.reload(),
    });
  }
}
