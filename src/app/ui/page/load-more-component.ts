/*
 * Shows one of three faces, chosen from the signals of the list it is given, or nothing when no
 * part is left. Each face leads to the same `more()`, which ignores calls while a request is under
 * way. Failure is tested first, so scrolling can't repeat a request that has just failed; a tap on
 * "Try again" sets the list to loading, and that takes the notice away.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { ListEndComponent } from '../lists/list-end-component';
import { LoadFailedComponent } from './load-failed-component';
import type { PagedLoad } from './paged-load';

/** Stands below a paged list and fetches its next part: when it comes into view or, given a `button`, on a tap. */
@Component({
  selector: 'app-load-more',
  imports: [IonButton, IonSpinner, ListEndComponent, LoadFailedComponent, TranslatePipe],
  template: `
    @let list = of();
    @if (list.moreHasFailed()) {
      <app-load-failed (retry)="list.more()">{{ 'LOAD.moreFailed' | translate }}</app-load-failed>
    } @else if (list.hasMore() && button()) {
      <ion-button fill="outline" (click)="list.more()">
        {{ button() }}
        @if (list.isLoading()) {
          <ion-spinner slot="end" aria-hidden="true" />
        }
      </ion-button>
    } @else if (list.hasMore()) {
      <!-- It may ask once more between a failure and its own going: trying again is for the reader to do. -->
      <app-list-end [delay]="delay()" (reached)="list.moreHasFailed() || list.more()" />
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    app-load-failed,
    ion-button {
      margin-top: 12px;
    }
    ion-button {
      justify-self: center;
    }
  `,
})
export class LoadMoreComponent {
  /**
   * Only these four members are read, so anything that has them will do.
   */
  readonly of = input.required<Pick<PagedLoad<unknown>, 'hasMore' | 'isLoading' | 'moreHasFailed' | 'more'>>();
  /**
   * Both the label and the switch: without a text the list end asks by itself.
   */
  readonly button = input('');
  /** Milliseconds in view before it asks. */
  readonly delay = input(200);
}
