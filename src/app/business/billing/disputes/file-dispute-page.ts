/*
 * Takes a message about one worker's shift and files it as a dispute. The shift comes from the
 * notification service and not from the address, so a page opened without one goes back to the
 * notifications. Submitting runs through the action runner to the shared dispute service; success
 * clears the message and leaves the page, while a failure or a missing answer keeps the text for
 * another try.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { type DisputeToFile, NotificationService } from '@app/notifications/notification-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { BusinessFrameComponent } from '../../business-frame-component';
import { ShiftDisputes } from './shift-disputes';

const NOTIFICATIONS = '/company-dashboard/notifications';

/** Disputes one worker's shift, which a notification hands over. */
@Component({
  selector: 'app-file-dispute',
  imports: [BusinessFrameComponent, IonButton, TranslatePipe],
  template: `
    <app-business-frame inCapitals [heading]="'FILE_DISPUTE.title' | translate">
      @if (dispute(); as dispute) {
        <div class="card fields">
          <div>
            <p>
              {{ 'FILE_DISPUTE.rostly' | translate }} :
              <b>{{ dispute.staffer.firstName }} {{ dispute.staffer.lastName }}</b>
            </p>
            <p>
              {{ 'FILE_DISPUTE.jobType' | translate }} : <b>{{ 'SKILLS.' + dispute.skill | translate }}</b>
            </p>
          </div>
          <label>
            <span class="field-label">{{ 'HELP.Your Message' | translate }}</span>
            <textarea #typed class="field" rows="6" [value]="message()" (input)="message.set(typed.value)"></textarea>
          </label>
          <ion-button (click)="submit(dispute)">
            {{ 'FILE_DISPUTE.submit' | translate }}
          </ion-button>
        </div>
      }
    </app-business-frame>
  `,
  styleUrl: './dispute.scss',
  styles: `
    p {
      text-transform: uppercase;
    }
  `,
})
export class FileDisputePage {
  private readonly actions = inject(ActionRunner);
  private readonly disputes = inject(ShiftDisputes);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);

  protected readonly dispute = signal(this.notifications.disputeToFileData);
  /**
   * Names the shift and the worker together, as in s1:w1, since one shift can have several
   * workers. The message starts empty again when this text changes; a new hand-over object with
   * the same two ids keeps the draft.
   */
  private readonly subject = computed(() => `${this.dispute()?.jobId}:${this.dispute()?.staffer._id}`);
  /** What was typed about one worker is never sent about another. */
  protected readonly message = linkedSignal({ source: this.subject, computation: () => '' });

  constructor() {
    // The hand-over is read again at each showing, as the service may hold another one by then.
    // Replacing the address keeps the back button from returning to the empty page.
    whileShown(() => {
      this.dispute.set(this.notifications.disputeToFileData);
      if (!this.dispute()) void this.router.navigateByUrl(NOTIFICATIONS, { replaceUrl: true });
    });
  }

  protected async submit(dispute: DisputeToFile): Promise<void> {
    const message = this.message();
    if (!message) return;
    // The key includes the subject, so the runner can tell disputes about different workers apart.
    const isSent = await this.actions.run(`dispute-shift:${this.subject()}`, {
      // Where an earlier attempt had arrived without an answer, this can succeed without filing
      // again.
      send: () => this.disputes.file(dispute, message),
      // Needed because the message resets by itself only when the subject changes; shown again for
      // the same worker, the page would still hold the text already sent.
      after: () => this.message.set(''),
      failed: () => ({ heading: 'Sorry!', message: 'Something went wrong', imgURL: 'assets/images/sorry1.png' }),
      unknown: {
        message:
          'We got no answer from Rostly, so your dispute may or may not have been filed. ' +
          'The notification about this shift says whether it was: please look there before you try again.',
      },
    });
    if (isSent) await this.router.navigateByUrl(NOTIFICATIONS);
  }
}
