/*
 * Loads the profile of the worker whose id is in the route and prepares it for the template. The
 * id feeds the load, the load feeds the checked worker, and the public address follows from that
 * worker, so a change of route renews them all in turn.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { publicProfileAddress } from '@app/session/public-profile-address';
import { getProfilePic } from '@app/records/users/profile-picture';
import { UserService } from '@app/session/user-service';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { HelpService } from '@app/ui/documents/help-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { MilisecondsToHumanizePipe } from '@app/ui/pipes/miliseconds-to-humanize-pipe';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { BusinessFrameComponent } from '../../business-frame-component';
import { nameLine } from '../../worker-names';
import { policeCheckOf } from '../police-check';
import { WorkerPictureComponent } from '../worker-picture-component';

/** A worker's profile as a business sees it. */
@Component({
  selector: 'app-view-profile',
  imports: [
    BusinessFrameComponent,
    HomeStafferBadgesComponent,
    LoadStateComponent,
    MilisecondsToHumanizePipe,
    MomentPipeUnixPipe,
    TranslatePipe,
    WorkerPictureComponent,
  ],
  templateUrl: './view-profile-page.html',
  styleUrl: './view-profile-page.scss',
})
export class ViewProfilePage {
  private readonly users = inject(UserService);
  private readonly help = inject(HelpService);
  private readonly route = inject(ActivatedRoute);
  /**
   * Starting from the snapshot spares the readers of this signal an undefined first value.
   */
  private readonly params = toSignal(this.route.paramMap, { initialValue: this.route.snapshot.paramMap });
  private readonly id = computed(() => this.params().get('id') ?? '');

  /**
   * Passing the id as `per` as well as reading it in the request ties the result to one worker.
   */
  protected readonly profile = new Load(() => this.users.getProfileInfo(this.id()), { per: this.id });
  /**
   * Null while nothing has loaded, and also for a user without a first name, so readers need just
   * one check.
   */
  protected readonly staffer = computed(() => {
    const user = this.profile.value()?.user;
    return user?.firstName ? user : null;
  });
  protected readonly link = computed(() => publicProfileAddress(this.staffer()?.username));
  /**
   * This and the next two fields lend imported functions to the template, which can't see the
   * module's imports.
   */
  protected readonly nameLine = nameLine;
  protected readonly policeCheckOf = policeCheckOf;
  protected readonly pictureOf = getProfilePic;

  /**
   * Reads the address at the moment of the click, so it belongs to the worker loaded by then.
   */
  protected openLink(): void {
    this.help.openAppBrowserLink(this.link());
  }
}
