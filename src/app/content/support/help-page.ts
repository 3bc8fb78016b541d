/*
 * Offers the ways to reach support: a text message, a written report, a test notification and the
 * social pages. The type of the signed-in user decides the layout: a staffer gets the text link
 * and, once signup is complete, the bottom bar, while others get a heading instead of the link.
 * The report opens as a modal that receives the user, sends the letter and closes by itself, so
 * nothing comes back to this page except the promise of the popup.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { settings } from '@app/core/environment';
import { SignedInUser } from '@app/session/signed-in-user';
import { HelpService } from '@app/ui/documents/help-service';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { ReportIssueComponent } from './report-issue-component';

/** The ways to reach support. */
@Component({
  selector: 'app-help',
  imports: [BottomBarComponent, ContractorHeaderComponent, IonContent, TranslatePipe],
  template: `
    <app-contractor-header subTitle="Help" [userData]="user()" />
    <ion-content>
      <div class="page reading">
        @if (user()?.type === 'staffer') {
          <a class="card way" [href]="'sms:' + number()">
            <img src="assets/images/sms.png" alt="" />
            <b>{{ 'HELP.Text Us' | translate }}</b>
            <span class="link figures">{{ number() }}</span>
          </a>
        } @else {
          <h1 class="page-title">Help</h1>
        }
        <button type="button" class="card way" (click)="showModal()">
          <i class="fa fa-envelope" aria-hidden="true"></i>
          <b>{{ 'HELP.Contact Us' | translate }}</b>
        </button>
        <button type="button" class="card way" (click)="testNotification()">
          <img src="assets/images/alert.png" alt="" />
          <b>{{ 'HELP.Send Test Notification' | translate }}</b>
          <span class="secondary">{{ 'HELP.Notify' | translate }}</span>
        </button>
        <p class="follow">
          Follow us:
          @for (page of socialPages; track page.name) {
            <button
              type="button"
              class="icon-button filled"
              [attr.aria-label]="page.name"
              (click)="help.openAppBrowserLink(page.address)"
            >
              <i [class]="page.icon" aria-hidden="true"></i>
            </button>
          }
        </p>
      </div>
    </ion-content>
    @if (user()?.isSignupProcessComplete && user()?.type === 'staffer') {
      <app-bottom-bar />
    }
  `,
  styles: `
    .way {
      display: grid;
      grid-template-columns: 48px minmax(0, 1fr);
      align-items: center;
      gap: 2px 16px;
      width: 100%;
      color: inherit;
      text-align: start;
      text-decoration: none;

      > :first-child {
        width: 48px;
        color: var(--r-strong);
        font-size: 36px;
      }
      > img {
        grid-row: span 2;
      }
    }
    .link {
      min-height: 0;
    }
    .follow {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-top: 24px;
      padding-top: 24px;
      border-top: 1px solid var(--r-line);
    }
  `,
})
export class HelpPage {
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  protected readonly help = inject(HelpService);
  protected readonly user = inject(SignedInUser).user;
  /**
   * Looks up the number by the user's province and takes the entry 'Other' when the map has none
   * for it. A missing user, address or province is looked up as an empty string, so it ends at
   * 'Other' too unless the map has an entry for that key. The result is both dialled through the
   * sms: link and shown as text, so its format in the settings must suit both.
   */
  protected readonly number = computed(
    () => settings.phoneNumbers.get(this.user()?.address?.province ?? '') ?? settings.phoneNumbers.get('Other'),
  );
  /**
   * The name is the tracking key and the only accessible label of a button that shows just an
   * icon, so it must be unique and readable.
   */
  protected readonly socialPages = [
    { name: 'Twitter', icon: 'fab fa-twitter', address: settings.socialPages.twitter },
    { name: 'Facebook', icon: 'fab fa-facebook', address: settings.socialPages.facebook },
    { name: 'Instagram', icon: 'fab fa-instagram', address: settings.socialPages.instagram },
  ];

  /**
   * Opens the report under a key of RunOnce; the popup is created when RunOnce calls the function,
   * not before.
   */
  protected showModal(): Promise<unknown> {
    // The key userData must match the name of the required input in ReportIssueComponent, which
    // throws when it is read unset. The value is the user at the moment of the click, not the
    // signal.
    const report = { component: ReportIssueComponent, componentProps: { userData: this.user() } };
    // A tap on the backdrop closes the modal as well. The letter belongs to the component inside
    // it, so unsent text is not carried over to the next opening.
    const look = { label: 'Contact Us', cssClass: 'uploadImgModal', backdropDismiss: true };
    return this.runOnce.run('report-issue', () => this.popups.open({ ...report, ...look }));
  }

  /**
   * Passes neither a success nor a failure message, so whatever the user is told about the outcome
   * is left to the runner.
   */
  protected testNotification(): Promise<boolean> {
    return this.actions.run('test-notification', {
      send: () => this.help.sendTestPushNotification(this.user()?._id ?? ''),
    });
  }
}
