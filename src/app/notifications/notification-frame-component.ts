import { Component, computed, inject, input } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { BottomBarComponent } from './tab-bar/bottom-bar-component';

/** The header and tab bar of the reader's side, around a page's `ion-content`. A business's header has no title. */
@Component({
  selector: 'app-notification-frame',
  imports: [BottomBarComponent, ContractorHeaderComponent, HeaderComponent],
  template: `
    @if (isWorker()) {
      <app-contractor-header [userData]="user()" [subTitle]="subTitle()" [showImg]="false" />
    } @else {
      <shared-header [showMenuOption]="true" />
    }
    <ng-content />
    @if (isWorker()) {
      <app-bottom-bar [manualActiveTab]="tab()" />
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
