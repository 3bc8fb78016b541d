/*
 * Lets a signed-in business edit shift cards, add more and post them. The cards are held by a
 * service that the component provides for itself, so they live as long as it does. Posting is
 * reached directly through `broadcastNow`, or through the checkout, whose callback saves the
 * payment card and then calls the same method. Longer actions copy the abort signal of the current
 * showing when they start and look at it after a wait, so that work begun in an earlier showing
 * can stop.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import type { BroadcastCardState } from '../broadcast-card-state';
import { BroadcastCardComponent } from '../broadcast-card/broadcast-card-component';
import { CompanyAddressesService } from '../company-addresses-service';
import { BroadcastCardsService } from './broadcast-cards-service';
import { BroadcastPostingService } from './broadcast-posting-service';
import { BroadcastSetupService } from './broadcast-setup-service';
import { BroadcastSummaryComponent } from './broadcast-summary-component';
import { CardCaptureService } from './card-capture-service';

/** Where a business composes shifts and offers them to every suitable worker. */
@Component({
  selector: 'app-broadcast-request',
  imports: [
    BroadcastCardComponent,
    BroadcastSummaryComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    LoadStateComponent,
    TranslatePipe,
  ],
  providers: [BroadcastCardsService, CompanyAddressesService],
  templateUrl: './broadcast-request-page.html',
  styleUrl: './broadcast-request-page.scss',
})
export class BroadcastRequestPage {
  private readonly setups = inject(BroadcastSetupService);
  private readonly posting = inject(BroadcastPostingService);
  private readonly capture = inject(CardCaptureService);
  private readonly actions = inject(ActionRunner);
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);
  protected readonly cards = inject(BroadcastCardsService);
  protected readonly addresses = inject(CompanyAddressesService);
  /**
   * Read as elements instead of component instances, because `showLastCard` needs a DOM node to
   * scroll to.
   */
  private readonly editors = viewChildren<BroadcastCardComponent, ElementRef<HTMLElement>>(BroadcastCardComponent, {
    read: ElementRef,
  });

  /**
   * The handler is handed over while the page is being built; `sendRequest` later only opens the
   * checkout. `void` drops the promise, as nothing waits for the posting that follows.
   */
  private readonly checkout = inject(CheckoutService).prepare((source) => void this.onCardEntered(source));
  private readonly formCheck = new FormCheck();
  /** Whoever has left the page and come back may have changed the shifts: nothing that was begun before posts them. */
  private visit = AbortSignal.abort();

  protected readonly userData = this.store.selectSignal(selectUser);
  protected readonly setup = this.cards.setup;
  /**
   * The user record in the store is consulted as well as the setup: once it says that a card is on
   * file, the requirement is gone, even though the loaded setup still holds `hasCCRequired: true`.
   */
  protected readonly hasCCRequired = computed(
    () => this.setup.value()?.hasCCRequired && !this.userData()?.customer?.hasCreditCard,
  );
  /**
   * Spans both stages, saving the payment card and posting. `sendRequest` and `onCardEntered` turn
   * back while it is true.
   */
  protected readonly isPosting = computed(() => this.capture.isSaving() || this.posting.isPosting());
  /** The key of the card that was last found at fault. */
  protected readonly refused = signal('');

  constructor() {
    whileShown((visit) => {
      this.visit = visit;
      return () => void this.checkout.close();
    });
  }

  protected async addNew(): Promise<void> {
    const user = this.userData();
    const visit = this.visit;
    const last = this.cards.visible().at(-1);
    if (!user || !last) return;
    await this.actions.run('add-shift', {
      overlay: false,
      // Only the last visible card has to pass before another is added; the ones above it are
      // checked when everything is posted.
      ask: () => this.passes([last], user),
      send: () => this.setups.loadCertificateRequired(user.entityId?._id ?? ''),
      // `certificates` is undefined when the requirements couldn't be loaded, because the setup
      // service turns that failure into undefined.
      after: (certificates) => {
        if (visit.aborted) return;
        this.cards.add(certificates);
        // The new card has no element until the next render. The injector is passed along because
        // this runs after a wait, outside any injection context.
        afterNextRender(() => this.showLastCard(), { injector: this.injector });
      },
    });
  }

  /** Asks for a payment card; the shifts are posted as soon as it is on file. */
  protected async sendRequest(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.isPosting()) await this.checkout.open(this.userData()?.email ?? '');
  }

  protected async broadcastNow(): Promise<void> {
    const user = this.userData();
    const setup = this.setup.value();
    const visit = this.visit;
    if (!user || !setup) return;
    // Declared outside the callback so that `dropPosted` gets the same list that was checked and
    // handed over, not whatever the page holds by then.
    let cards: readonly BroadcastCardState[] = [];
    const isPosted = await this.posting.post(user, async () => {
      // The order counts: the contract comes first, then hidden cards are dropped, and only then
      // is the list taken.
      if (!(await this.posting.checkIfLatestContractSigned(user, setup.settings)) || visit.aborted) return [];
      this.cards.dropHidden();
      cards = this.cards.broadcastRequestArray();
      return (await this.passes(cards, user)) ? cards : [];
    });
    if (isPosted) this.cards.dropPosted(cards);
  }

  private async onCardEntered(source: CheckoutSource): Promise<void> {
    const user = this.userData();
    const visit = this.visit;
    if (!user || this.isPosting()) return;
    if ((await this.capture.save(source, user)) && !visit.aborted) await this.broadcastNow();
  }

  /** Tells the first fault, and then leads to its field. */
  private async passes(cards: readonly BroadcastCardState[], user: UserRecord): Promise<boolean> {
    // The old mark is cleared before anything is checked. With cards A, B and C and a fault in B,
    // A passes, B's key is stored and C isn't looked at. An empty list passes.
    this.refused.set('');
    for (const card of cards) {
      if (await this.posting.isValidSingleBroadcast(card, user)) continue;
      this.refused.set(card.key);
      this.formCheck.showFirstFault();
      return false;
    }
    return true;
  }

  private showLastCard(): void {
    this.editors().at(-1)?.nativeElement.scrollIntoView({ behavior: 'smooth' });
  }
}
