import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { RunOnce } from '@app/core/async/run-once';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { ONBOARDING_DASHBOARD } from './step-basics';
import { OnBoardingStepService, type ProfileStep } from './worker/on-boarding-step-service';

/**
 * A whole page of the worker's sign-up: "Back", the title with its help, one column of content, and the buttons that
 * stay in view. Content with the attribute `stepFooter` stands in their bar, before them.
 */
@Component({
  selector: 'app-step-frame',
  imports: [ContractorHeaderComponent, BottomBarComponent, PullDownComponent, HeaderComponent, IonButton, IonContent],
  template: `
    @if (subTitle()) {
      <app-contractor-header [subTitle]="subTitle()" [userData]="user()" [showImg]="showImg()" />
    } @else {
      <shared-header [showBackButton]="true" [backPath]="backPath()"
        ><ng-content select="app-logout-button"
      /></shared-header>
    }
    <ion-content>
      @if (refresh(); as refresh) {
        <app-pull-down [refresh]="refresh" />
      }
      <div class="page">
        <div class="title">
          @if (!subTitle()) {
            <h1 class="page-title">
              @if (lead()) {
                <span class="lead">{{ lead() + ' ' }}</span>
              }
              {{ heading() }}
            </h1>
          } @else if (help()) {
            <h2 class="page-title">{{ heading() }}</h2>
          }
          @if (help()) {
            <button
              type="button"
              class="icon-button"
              [attr.aria-label]="'About ' + heading()"
              (click)="showHelpPopup()"
            >
              <i class="fa fa-question-circle" aria-hidden="true"></i>
            </button>
          }
        </div>
        <ng-content />
      </div>
    </ion-content>
    <footer class="bottom-bar">
      <ng-content select="[stepFooter]" />
      @if (canWait()) {
        <ion-button class="later" fill="clear" (click)="completeLater()">Complete this later.</ion-button>
      }
      @if (button()) {
        <ion-button [disabled]="!canGoOn()" (click)="goOn.emit()">
          {{ button() }}
          <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      }
    </footer>
    @if (subTitle() && showsTabs()) {
      <app-bottom-bar />
    }
  `,
  styleUrl: './column.scss',
  styles: `
    :host {
      display: contents;
    }
    .title {
      display: flex;
      align-items: flex-start;
      gap: 4px;
    }
    .title:empty {
      display: none;
    }
    .lead {
      display: block;
      font-weight: 400;
    }
    .icon-button {
      margin-top: -7px;
      color: var(--r-text-2);
    }
    .bottom-bar {
      flex-wrap: wrap;
      gap: 8px 12px;
      padding-inline: max(20px, 50% - 280px);
    }
    .bottom-bar:empty {
      display: none;
    }
    .bottom-bar > .later {
      --padding-start: 2px;
      --padding-end: 2px;
      flex: none;
    }
  `,
})
export class StepFrameComponent {
  /** With a `subTitle` it shows only beside its help. */
  readonly heading = input('');
  /** A lighter line above the heading. */
  readonly lead = input('');
  /** The step's key in `stepHelpTexts`; without it there is no question mark. */
  readonly help = input('');
  /** Empty: one step back. */
  readonly backPath = input(ONBOARDING_DASHBOARD);
  /** Offers "Complete this later.", which returns to the dashboard and marks the `profileStep` as incomplete. */
  readonly canWait = input(false, { transform: booleanAttribute });
  readonly profileStep = input<ProfileStep>();
  /** The main button's text; empty for none. */
  readonly button = input('Next');
  readonly canGoOn = input(true);
  /** Makes it a page like those of a worker who has signed up: the worker's header with this title, and the tab bar. */
  readonly subTitle = input('');
  /** The worker's picture in that header. */
  readonly showImg = input(false);
  readonly showsTabs = input(true);
  /** What pulling down does; without it the page can't be pulled. */
  readonly refresh = input<() => unknown>();
  readonly goOn = output<void>();

  private readonly steps = inject(OnBoardingStepService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  protected readonly user = inject(SignedInUser).user;

  protected async showHelpPopup(): Promise<void> {
    const details = this.steps.stepDetails(this.help());
    if (details) await this.runOnce.run('step-help', () => this.popups.showModal(details));
  }

  protected completeLater(): void {
    const step = this.profileStep();
    if (step) this.steps.updateCompletionStatus(step, 'incomplete');
    void this.nav.navigateForward(ONBOARDING_DASHBOARD);
  }
}
