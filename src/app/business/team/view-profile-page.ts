/*
 * Shows a business the profile of the worker named by the route's id: rating, work figures, police
 * check, badges, places worked and the public address. One load brings both the user and the jobs,
 * and the worker's parts of the page wait until a usable user has come out of it. If the load
 * fails because the profile doesn't exist, the page leaves by itself; other errors don't trigger
 * that.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { isNotFound } from '@app/core/server/is-not-found';
import { shiftClock } from '@app/core/places/clocks';
import { publicProfileAddress } from '@app/session/public-profile-address';
import { getProfilePic } from '@app/records/users/profile-picture';
import { UserService } from '@app/session/user-service';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { HelpService } from '@app/ui/documents/help-service';
import { goBack } from '@app/ui/headers/go-back';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { MilisecondsToHumanizePipe } from '@app/ui/pipes/miliseconds-to-humanize-pipe';
import { BusinessFrameComponent } from '../business-frame-component';
import { nameLine } from '../worker-names';
import { policeCheckOf } from './police-check';
import { WorkerPictureComponent } from './worker-picture-component';

/** A worker's profile as a business sees it. */
@Component({
  selector: 'app-view-profile',
  imports: [
    BusinessFrameComponent,
    HomeStafferBadgesComponent,
    LoadStateComponent,
    MilisecondsToHumanizePipe,
    TranslatePipe,
    WorkerPictureComponent,
  ],
  template: `
    <app-business-frame [showBackButton]="true">
      @let worker = staffer();
      <div class="main" [class.card]="worker">
        <div class="person">
          @if (worker) {
            <app-worker-picture [worker]="worker" />
          }
          <h1 [class.visually-hidden]="!worker">{{ worker ? nameLine(worker) : 'Profile' }}</h1>
          @if (worker) {
            @let raters = worker.numOfRatedUsers ?? -1;
            @if (raters >= 3) {
              <p><i class="fa fa-star" aria-hidden="true"></i> {{ 'PROFILE.Rating' | translate }} ({{ raters }})</p>
            } @else if (raters >= 0) {
              <p>{{ 'PROFILE.Rating' | translate }}: {{ 'PROFILE.Unrated' | translate }}!</p>
            }
            @if (worker.about) {
              <p class="secondary"><b>About</b>: {{ worker.about }}</p>
            }
            @if (worker.bio) {
              <p class="secondary"><b>Bio</b>: {{ worker.bio }}</p>
            }
          }
        </div>
        @if (worker) {
          <ul class="rows">
            <li class="row">
              <i class="fa fa-clock" aria-hidden="true"></i>Hours worked: {{ worker.hours_worked ?? 0 }}
            </li>
            <li class="row">
              <i class="fa fa-briefcase" aria-hidden="true"></i>Shifts: {{ worker.shifts_completed ?? 0 }}
            </li>
            @if (worker.numOfRecommendations; as count) {
              <li class="row"><i class="fa fa-thumbs-up" aria-hidden="true"></i>Recommendations: {{ count }}</li>
            }
            @let check = policeCheckOf(worker);
            <li class="row">
              <span class="chip" [class]="check.tone">
                <i class="fa" aria-hidden="true" [class]="check.icon"></i><b>RCMP Verified</b>
                {{ check.word }}
              </span>
            </li>
            @if (worker.averageShiftResponseTime; as time) {
              <li class="row"><i class="fa fa-bolt" aria-hidden="true"></i>ART: {{ time | milisecondsToHumanize }}</li>
            }
          </ul>
        }
      </div>
      <app-load-state [of]="profile" [shapes]="2" />
      @if (worker) {
        @if (worker.badges?.length) {
          <div class="card"><shared-home-staffer-badges [userData]="worker" /></div>
        }
        @let jobs = profile.value()?.jobs ?? [];
        @if (jobs.length) {
          <section class="card">
            <h2 class="card-title">{{ 'PROFILE.PLACES WORKED' | translate }}</h2>
            <ul class="places">
              @for (job of jobs; track $index) {
                <li class="row">
                  <img
                    class="picture square"
                    [src]="pictureOf(job.entity?.creator?.profileUrl)"
                    alt=""
                    loading="lazy"
                  />
                  <div class="grow">
                    <h3>{{ job.entity?.name }}</h3>
                    <p class="secondary skill">{{ job.skill }}</p>
                    <p class="secondary">{{ shiftClock(job).start('dddd MMMM Do') }}</p>
                  </div>
                </li>
              }
            </ul>
          </section>
        }
        <section class="card">
          <h2 class="card-title">Profile</h2>
          <a [href]="link()" (click)="$event.preventDefault(); openLink()">{{ link() }}</a>
        </section>
      }
    </app-business-frame>
  `,
  styles: `
    .main {
      display: grid;
      gap: 8px 32px;
    }
    .person {
      --size: 96px;
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 8px;
      text-align: center;
    }
    .fa-star {
      color: #d99a00;
    }
    .rows,
    .places {
      padding: 0;
    }
    h2 {
      margin-bottom: 8px;
    }
    .skill {
      text-transform: capitalize;
    }
    a {
      overflow-wrap: anywhere;
    }
    @media (min-width: 768px) {
      .main,
      .places {
        display: grid;
        grid-template-columns: 1fr 1fr;
      }
      .places > :nth-child(n + 3) {
        border-top: 1px solid var(--r-line);
      }
    }
  `,
})
export class ViewProfilePage {
  private readonly users = inject(UserService);
  private readonly help = inject(HelpService);
  private readonly route = inject(ActivatedRoute);
  /**
   * The snapshot is the starting value, so the id can be read at once, and later changes of the
   * route flow through the signal to the load.
   */
  private readonly params = toSignal(this.route.paramMap, { initialValue: this.route.snapshot.paramMap });
  private readonly id = computed(() => this.params().get('id') ?? '');

  /**
   * The id is read inside the function, so a repeated load asks for the current worker. It is also
   * given as `per`, which ties the loaded value to that id.
   */
  protected readonly profile = new Load(() => this.users.getProfileInfo(this.id()), { per: this.id });
  /**
   * A user without a first name counts as no worker at all, so the template draws neither card nor
   * link for it. For a real one, the number of raters picks the rating line: 5 shows the rating
   * with the count, 2 shows "Unrated", and a missing number becomes -1 and shows no line.
   */
  protected readonly staffer = computed(() => {
    const user = this.profile.value()?.user;
    return user?.firstName ? user : null;
  });
  /**
   * Computed lazily: the template reads it just where a worker is present, so the username is not
   * asked of an absent one there.
   */
  protected readonly link = computed(() => publicProfileAddress(this.staffer()?.username));
  /**
   * Templates reach only members of the class, so the imported functions are made fields here.
   * This one is called per job, to write the day on which the shift started.
   */
  protected readonly shiftClock = shiftClock;
  /**
   * Shortens the last name for businesses: Ada Byron reads "ADA B.", or "ADA BYRON" when
   * `isFullName` is set.
   */
  protected readonly nameLine = nameLine;
  protected readonly policeCheckOf = policeCheckOf;
  protected readonly pictureOf = getProfilePic;

  constructor() {
    // Taken here and not inside the effect, because `inject` works during construction but throws
    // when an effect's callback runs later.
    const navigation = inject(NavController);
    effect(() => {
      // Only the load's error should wake this effect. `untracked` keeps signals that goBack may
      // read from becoming dependencies, which could otherwise send the user back a second time.
      if (isNotFound(this.profile.error())) untracked(() => goBack(navigation));
    });
  }

  /**
   * The template cancels the anchor's own navigation before calling this, so the address opens
   * through the help service and the app's page stays where it is. The `href` remains for display
   * and for copying.
   */
  protected openLink(): void {
    this.help.openAppBrowserLink(this.link());
  }
}
