import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { NotificationFrameComponent } from './notification-frame-component';

/** Whether pushes and text messages are sent; each switch is saved as it is moved. */
@Component({
  selector: 'app-notification-preferances',
  imports: [IonContent, NotificationFrameComponent, ToggleComponent, TranslatePipe],
  template: `
    @let title = 'Notification_Preference.title' | translate;
    <app-notification-frame #frame [subTitle]="title">
      <ion-content>
        <div class="page">
          @if (!frame.isWorker()) {
            <h1 class="page-title">{{ title }}</h1>
          }
          @for (row of rows; track row.name) {
            @let label = 'Notification_Preference.' + row.name | translate;
            <div class="card row">
              <i class="fa" [class]="row.icon" aria-hidden="true"></i>
              <span class="grow">{{ label }}</span>
              <shared-toggle
                [label]="label"
                [checked]="row.saved.position()"
                (toggleChange)="row.saved.set($event.value)"
              />
            </div>
          }
        </div>
      </ion-content>
    </app-notification-frame>
  `,
  styles: `
    .page {
      max-width: 768px;
    }
  `,
})
export class NotificationPreferancesPage {
  private readonly signedIn = inject(SignedInUser);

  protected readonly rows = [
    { name: 'Notifications', icon: 'fa-bell', saved: this.switchOf('enableNotifications') },
    { name: 'SMS', icon: 'fa-comment', saved: this.switchOf('enableSMS') },
  ];

  private switchOf(field: 'enableNotifications' | 'enableSMS'): SavedSwitch {
    const { user } = this.signedIn;
    return new SavedSwitch(
      () => Boolean(user()?.[field]),
      (isOn) => ({
        send: () => this.signedIn.save({ [field]: isOn }),
      }),
    );
  }
}
