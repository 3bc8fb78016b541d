/*
 * Draws everything from its inputs and keeps no state of its own: the page around it passes the
 * heading and the flags, and projected content without a slot attribute lands below the heading
 * row. The host is laid out with display: contents, so it makes no box and the header and the
 * content behave like direct children of the host's parent. A pull goes the other way: the
 * refresher's event is handed to the object that the page passed, which also has to complete it,
 * as nothing here does.
 */
import { Component, input } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { HeaderComponent } from '@app/ui/headers/header-component';

/** Toolbar, title and reading column of the pages under Billing. Slots: "above" the title and "beside" it. */
@Component({
  selector: 'app-billing-frame',
  imports: [HeaderComponent, IonContent, IonHeader, IonRefresher, IonRefresherContent],
  template: `
    <ion-header class="ion-no-border"><shared-header [showBackButton]="showBackButton()" /></ion-header>
    <ion-content>
      @if (pulled()) {
        <ion-refresher slot="fixed" (ionRefresh)="pulled()?.refresh($event)"><ion-refresher-content /></ion-refresher>
      }
      <div class="page reading">
        <ng-content select="[above]" />
        <div class="head" [class.sticky]="keepsHeadInView()">
          <h1 class="page-title">{{ heading() }}</h1>
          <ng-content select="[beside]" />
        </div>
        <ng-content />
      </div>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px 8px;
      margin-bottom: 16px;
    }
    .sticky {
      position: sticky;
      z-index: 2;
      top: 0;
      margin: -8px -4px 8px;
      padding: 8px 4px;
      background: var(--ion-background-color);
    }
    h1 {
      margin: 0;
      text-transform: uppercase;
    }
  `,
})
export class BillingFrameComponent {
  readonly heading = input.required<string>();
  readonly showBackButton = input(false);
  /**
   * Pins the heading row to the top of the scrolling area; its opaque background and z-index keep
   * the content that scrolls beneath from showing through.
   */
  readonly keepsHeadInView = input(false);
  /** What pulling down fetches again; without it the page can't be pulled. */
  readonly pulled = input<{ refresh(pull: RefresherCustomEvent): Promise<void> }>();
}
