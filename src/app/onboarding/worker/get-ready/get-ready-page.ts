/*
 * Lists what a worker should have at hand, with a help popup for each row, and leads on to the
 * onboarding dashboard. The rows come from getReadyItems, and a tap on a row's question mark
 * passes that same item to detailModal(), which builds the popup from it. The page keeps no state
 * of its own: nothing is ticked off, and goOn() leads on whatever has been read. The last row is
 * special, because the template appends the link back to the slides to its description.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RunOnce } from '@app/core/async/run-once';
import { settings } from '@app/core/environment';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { ONBOARDING_DASHBOARD } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import { type GetReadyItem, getReadyItems } from './get-ready-texts';

/**
 * Plain text, with its spaces. It is encoded only where the link is built, so it can be reworded
 * here without thought for URL syntax.
 */
const SUPPORT_REQUEST = 'I have a support request as part of my onboarding process...';

/** What to have at hand before the dashboard's steps. */
@Component({
  selector: 'app-get-ready',
  imports: [RouterLink, StepFrameComponent],
  template: `
    <app-step-frame lead="Get" heading="Ready" button="I'm ready, lets do it" [backPath]="slides" (goOn)="goOn()">
      <p>
        This is the information you will need to create your account and start working.<br />
        If you have questions <a [href]="supportLink">we’re here to help.</a>
      </p>
      <ul class="rows">
        @for (item of items; track item.name) {
          <li class="row">
            <span class="sign">
              @if (item.icon) {
                <i class="fa" [class]="item.icon" aria-hidden="true"></i>
              } @else {
                <img [src]="'assets/images/' + item.picture" alt="" width="24" height="24" />
              }
            </span>
            <div class="grow">
              <h2 class="card-title">{{ item.name }}</h2>
              <p class="secondary">
                {{ item.description }}
                @if ($last) {
                  <a [routerLink]="slides"><u>check our onboarding materials again.</u></a>
                }
              </p>
            </div>
            <button
              type="button"
              class="icon-button"
              [attr.aria-label]="'About ' + item.name"
              (click)="detailModal(item)"
            >
              <i class="fa fa-question-circle" aria-hidden="true"></i>
            </button>
          </li>
        }
      </ul>
    </app-step-frame>
  `,
  styles: `
    .rows {
      padding: 0;
    }
    .row {
      align-items: flex-start;
      gap: 12px;
      padding: 12px 0;
    }
    .sign {
      display: grid;
      flex: none;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      background: var(--r-tint);
      color: var(--r-strong);
      font-size: 18px;
    }
    .icon-button {
      margin: -8px -12px 0 -8px;
      color: var(--r-text-2);
    }
  `,
})
export class GetReadyPage {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);

  /**
   * The shared list itself, not a copy. The template tracks rows by name, so two items must not
   * have the same one.
   */
  protected readonly items = getReadyItems;
  /**
   * Serves twice: as the frame's way back and as the link at the end of the last row, so both lead
   * to the introduction.
   */
  protected readonly slides = '/onboarding-staffer/instruction';
  protected readonly supportLink = `sms:${settings.opsPhoneNumber}?body=${encodeURIComponent(SUPPORT_REQUEST)}`;

  constructor() {
    recordStep(NavigationStep.STAFFER_GETREADY);
  }

  /**
   * Takes only the name and the help from the row's item; the description and the icon stay in the
   * list.
   */
  protected detailModal({ name, help }: GetReadyItem): Promise<void> {
    // The rows share the one key 'step-help', so the key does not tell which item was asked about.
    // In the popup's data the help is spread first and the heading and button text follow, so
    // these two would win over fields of the same name. For "References" the result is its message
    // with the heading "References" and the button "Got it".
    return this.runOnce.run('step-help', () =>
      this.popups.showDetails({ ...help, heading: name, btnText: 'Got it' }, 'get-ready'),
    );
  }

  /**
   * Checks nothing: the list is for reading, and no item has to be confirmed before the worker
   * goes on.
   */
  protected goOn(): void {
    void this.nav.navigateForward(ONBOARDING_DASHBOARD);
  }
}
