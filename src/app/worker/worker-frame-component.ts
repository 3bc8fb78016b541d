import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';

/** Header, scrolling column and tab bar of a worker's page. */
@Component({
  selector: 'app-worker-frame',
  imports: [BottomBarComponent, ContractorHeaderComponent, IonContent, PullDownComponent],
  template: `
    <app-contractor-header
      [userData]="user()"
      [subTitle]="subTitle()"
      [showImg]="showImg()"
      [showUpcomingCount]="showUpcomingCount()"
    />
    <ion-content>
      @if (refresh(); as refresh) {
        <app-pull-down [refresh]="refresh" />
      }
      <div class="page" [class.reading]="!isWide()"><ng-content /></div>
    </ion-content>
    @if (alwaysShowsBar() || user()?.isSignupProcessComplete) {
      <app-bottom-bar [manualActiveTab]="tab()" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class WorkerFrameComponent {
  readonly subTitle = input.required<string>();
  readonly showImg = input(false);
  readonly showUpcomingCount = input(false);
  /** For cards side by side. */
  readonly isWide = input(false);
  /** The tab bar lights it up if it has one of that name. */
  readonly tab = input<string>();
  /** Also for a worker whose sign-up isn't complete. */
  readonly alwaysShowsBar = input(false);
  /** What pulling down does; without it the page can't be pulled. */
  readonly refresh = input<() => unknown>();

  protected readonly user = inject(SignedInUser).user;
}
