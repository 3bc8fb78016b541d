/*
 * Shows a heading and a row for each blocked user, with picture, name and a button to unblock. It
 * changes nothing itself: a click emits the entry's id, and the row stays until the parent hands
 * in other `entries`.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * `_id` both tells the rows apart when the list changes and is what `unblock` emits, so it has to
 * be unique within one list.
 */
export interface BlockedUserEntry {
  _id: string;
  name: string;
  /** The picture's address. */
  profilePic: string;
}

/** The workers that a business has blocked, or the businesses that a worker has. */
@Component({
  selector: 'app-blocked-list',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2><i class="fa fa-ban" aria-hidden="true"></i> {{ heading() }}</h2>
    <ul class="card rows">
      @for (entry of entries(); track entry._id) {
        <li class="row">
          <img class="picture" [src]="entry.profilePic" alt="" loading="lazy" />
          <span class="grow">{{ entry.name }}</span>
          <ion-button size="small" fill="outline" (click)="unblock.emit(entry._id)">
            {{ 'IGNORE_CLIENT.unblock' | translate }}<span class="visually-hidden"> {{ entry.name }}</span>
          </ion-button>
        </li>
      }
    </ul>
  `,
  styles: `
    h2 {
      margin: 24px 0 12px;
    }
    .fa {
      color: var(--r-text-3);
      font-size: 18px;
    }
    .grow {
      text-transform: capitalize;
    }
  `,
})
export class BlockedListComponent {
  readonly heading = input.required<string>();
  readonly entries = input.required<readonly BlockedUserEntry[]>();
  /** The entry's id. */
  readonly unblock = output<string>();
}
