/*
 * Sets up the worker's drawer around a `NotificationFeed`, giving it an id from the route and a
 * way to leave, and adds the logo, the date and the message of the day. The reader and the
 * settings come from the feed, so the message appears once both are there. Leaving goes through
 * `drawerVisibility`, which dismisses the modal with the wanted route in its result and doesn't
 * navigate itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { serverMarkup } from '@app/core/text/markup';
import { formatTime, nowInSeconds } from '@app/core/time/time';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { type DrawerResult, NOTIFICATION_DRAWER } from '@app/ui/popups/notification-drawer';
import { PopupService } from '@app/ui/popups/popup-service';
import { NotificationCardsComponent } from '../list/notification-cards-component';
import { NotificationFeed } from '../list/notification-feed';

/** The worker's notification drawer; opened by the tab bar, which also does what follows its closing. */
@Component({
  selector: 'app-notification-list',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
    LoadStateComponent,
    NoContextFoundComponent,
    NotificationCardsComponent,
    SanitizeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './notification-list-component.html',
  styleUrl: './notification-list-component.scss',
})
export class NotificationListComponent {
  private readonly modals = inject(ModalController);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  /**
   * Taken from the route once, when the drawer is created; a later change of the query doesn't
   * reach it. A missing id is null in the map and becomes undefined here.
   */
  private readonly notificationId = inject(Router).routerState.snapshot.root.queryParamMap.get('id') ?? undefined;
  /**
   * Goes to false at the first closing and never back, so one instance serves one opening.
   */
  private isOpen = true;

  protected readonly feed = new NotificationFeed({
    isDrawer: true,
    notificationId: () => this.notificationId,
    // For the drawer, leaving for a route means closing with that route as the result.
    leaveFor: (route) => this.drawerVisibility(route),
  });
  /**
   * Stays null until the storage has answered.
   */
  protected readonly logo = signal<string | null>(null);
  /**
   * Worked out once per opening and in Toronto's time, whatever zone the device is in.
   */
  protected readonly currentDate = formatTime(nowInSeconds(), 'MMM DD, YYYY', 'America/Toronto');
  protected readonly message = computed(() => {
    const user = this.feed.reader();
    // Only a worker with an approved profile gets the message. A reader or settings still missing
    // give undefined as well.
    return user?.type === 'staffer' && user.profile_approved ? this.feed.settings()?.messageOfDay : undefined;
  });
  protected readonly nothing = { text: 'No notification found', imageUrl: 'assets/images/sorry1.png' };

  constructor() {
    const storage = inject(LocalStorageService);
    whileShown(async () => this.logo.set(await storage.getRostlyTextLogo()));
  }

  protected drawerVisibility(redirectPath?: string): void {
    // A second call, such as a double tap or a route chosen while the drawer is closing, ends
    // here, so the first path given is the one that counts. The flag is set before the dismissal
    // because that runs asynchronously.
    if (!this.isOpen) return;
    this.isOpen = false;
    const result: DrawerResult = { isOpen: false, redirectPath };
    // The id names the drawer itself, so another modal lying on top isn't dismissed in its place.
    void this.modals.dismiss(result, undefined, NOTIFICATION_DRAWER);
  }

  protected async showMessage(message: string): Promise<void> {
    const heading = 'Rostly: Message of the day';
    // The heading also serves as the key, so repeated taps on the message share one run.
    await this.runOnce.run(heading, () =>
      this.popups.showModal({ heading, message: serverMarkup(message), btn: 'Ok' }),
    );
  }
}
