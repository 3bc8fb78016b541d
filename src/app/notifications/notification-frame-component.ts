import { Component, computed, inject, input } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { BottomBarComponent } from './tab-bar/bottom-bar-component';

/** The header and tab bar of the reader's side, around a page's `ion-content`. A business's header has no title. */
@Component({
  selector: 'app-notification-frame',
  imports: [BottomBarComponent, ContractorHeaderComponent, HeaderComponent, IonFooter, IonHeader],
  template: `
    <ion-header class="ion-no-border">
      @if (isWorker()) {
        <app-contractor-header [userData]="user()" [subTitle]="subTitle()" [showImg]="false" />
      } @else {
        <shared-header [showMenuOption]="true" />
      }
    </ion-header>
    <ng-content />
    @if (isWorker()) {
      <ion-footer class="ion-no-border">
        <app-bottom-bar [manualActiveTab]="tab()" />
      </ion-footer>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class NotificationFrameComponent {
  readonly subTitle = input.required<string>();
  readonly tab = input<string>();

  protected readonly user = inject(SignedInUser).user;

  readonly isWorker = computed(() => this.user()?.type === 'staffer');
}
