/*
 * Draws a feed's notifications as cards, in stretches instead of all at once. A count limits how
 * many entries are taken, these are cut into parts, and each part's directive tells through
 * drawn() how many of its cards to render. Reaching the end marker raises the count, provided the
 * last part is complete. A staffer gets one kind of card and other readers the employer kind, but
 * choices on both go through one handler to the notification actions. Without a reader nothing is
 * drawn.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, input, signal, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inParts } from '@app/ui/lists/in-parts';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { NotificationActions } from '../actions/notification-actions';
import { EmployerNotificationCardComponent } from '../cards/employer-notification-card-component';
import { NotificationCardComponent } from '../cards/notification-card-component';
import type { Chosen } from '../cards/chosen';
import type { NotificationFeed } from './notification-feed';

/**
 * Both the size of a part and the step of the shown count, so the taken entries end on a part's
 * boundary unless the list itself runs out.
 */
const PART = 8;

/** The cards of a feed, of the reader's side; drawn as far as the reader has scrolled. */
@Component({
  selector: 'app-notification-cards',
  imports: [
    EmployerNotificationCardComponent,
    ListEndComponent,
    ListPartDirective,
    NotificationCardComponent,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    @if (feed().reader(); as reader) {
      @for (part of parts(); track $index) {
        <div class="card-part" [appListPart]="part.length" #near="listPart">
          @for (entry of part | slice: 0 : near.drawn(); track entry.notification._id) {
            @if (showsDays() && entry.day; as day) {
              <h2>
                <span class="chip" [class.today]="day === 'Today'">
                  {{ day === 'Today' || day === 'Yesterday' ? ('NOTIFICATIONS.' + day | translate) : day }}
                </span>
              </h2>
            }
            @if (reader.type === 'staffer') {
              <shared-notification-card
                [notification]="entry.notification"
                [userData]="reader"
                [settings]="feed().settings()"
                (click)="feed().cardClicked(entry.notification)"
                [act]="act"
              />
            } @else {
              <app-employer-notification-card
                [notification]="entry.notification"
                [userData]="reader"
                [settings]="feed().settings()"
                (click)="feed().cardClicked(entry.notification)"
                (chosen)="act($event)"
              />
            }
          }
        </div>
      }
      @if (hasMore()) {
        <app-list-end [delay]="0" (reached)="showMore()" />
      }
    }
  `,
  styles: `
    .card-part {
      display: flow-root;
    }
    h2 {
      display: flex;
      align-items: center;
      gap: 12px;
      margin: 8px 0 12px;
    }
    h2::after {
      content: '';
      flex: 1;
      border-top: 1px solid var(--r-line);
    }
    .chip {
      border: 1px solid var(--r-field);
      background: none;
      text-transform: uppercase;
    }
    .chip.today {
      border-color: transparent;
      background: var(--r-strong);
      color: #fff;
    }
  `,
})
export class NotificationCardsComponent {
  readonly feed = input.required<NotificationFeed>();
  readonly showsDays = input(false);

  private readonly actions = inject(NotificationActions);
  private readonly drawn = viewChildren(ListPartDirective);
  /**
   * This only grows: a reload of the list doesn't take the reader back to the first 8.
   */
  private readonly shown = signal(PART);

  /**
   * With 20 entries the count goes 8, 16, 24. The slice then stops at 20, the last part holds 4,
   * and hasMore turns false because 20 is not above 24.
   */
  protected readonly parts = computed(() => inParts(this.feed().entries().slice(0, this.shown()), PART));
  readonly hasMore = computed(() => this.feed().entries().length > this.shown());

  protected showMore(): void {
    // The last directive belongs to the newest part; while that is still drawing, the call changes
    // nothing. Without parts, at(-1) is undefined and the count stays too.
    if (this.drawn().at(-1)?.isComplete()) this.shown.update((count) => count + PART);
  }

  /**
   * An arrow field, because the template hands the bare function to the staffer's card, where a
   * method would lose its this.
   */
  protected readonly act = async ({ action, notification }: Chosen): Promise<void> => {
    const { reader, screen } = this.feed();
    const user = reader();
    if (user) await this.actions.run(action, notification, user, screen);
  };
}
