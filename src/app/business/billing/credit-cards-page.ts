/*
 * Lists the payment cards of the signed-in user, changes the default one and adds new ones through
 * the vendor's checkout. The checkout is prepared once with a callback and opened on demand; the
 * id it hands back is sent to the server as the new card, after which the list loads again. Adding
 * also marks the signed-in user as having a card, and the billing service reads that same flag.
 * The page has to be showing for an open checkout to stay open.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { BusinessFrameComponent } from '../business-frame-component';

const failed = (): Message => ({
  heading: 'Error!',
  message: 'An error occured while adding your card',
  imgURL: 'assets/images/profile.png',
});

/** The cards on file. Their numbers go into the vendor's checkout and never through the app. */
@Component({
  selector: 'app-credit-cards',
  imports: [BusinessFrameComponent, IonButton, LoadStateComponent, TranslatePipe],
  template: `
    <app-business-frame inCapitals [heading]="'CREDIT_CARD.title' | translate" [refresh]="() => list.reload()">
      <app-load-state [of]="list" [shapes]="1" [isEmpty]="!list.value()?.cards?.length">
        <button type="button" class="first" (click)="openCheckout()">
          + {{ 'CREDIT_CARD.ADD A NEW CREDIT CARD' | translate }}
        </button>
      </app-load-state>
      @let held = list.value();
      @if (held && held.cards.length) {
        @for (source of held.cards; track source.id) {
          @if (source.card; as card) {
            <div class="card">
              <div>
                <p>
                  <i class="fa fa-wallet" aria-hidden="true"></i><b>XXXX XXXX XXXX {{ card.last4 }}</b>
                </p>
                <p><i class="fa fa-calendar" aria-hidden="true"></i>{{ card.exp_month }}/{{ card.exp_year }}</p>
                <p><i class="fa fa-lock" aria-hidden="true"></i>{{ card.brand }}</p>
              </div>
              @if (source.id !== held.defaultCard) {
                <ion-button fill="outline" size="small" (click)="setDefault(source.id)">
                  {{ 'CREDIT_CARD.MAKE DEFAULT' | translate }}
                </ion-button>
              }
            </div>
          }
        }
        <ion-button expand="block" (click)="openCheckout()">{{
          'CREDIT_CARD.ADD ANOTHER CARD' | translate
        }}</ion-button>
      }
    </app-business-frame>
  `,
  styles: `
    .first {
      width: 100%;
      min-height: 160px;
      padding: 16px;
      border: 2px dashed var(--r-field);
      border-radius: 16px;
      background: #fff;
      color: var(--r-strong);
      font-weight: 650;
    }
    .card {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-end;
      justify-content: space-between;
      gap: 12px;
    }
    p {
      padding-block: 2px;
      font-variant-numeric: tabular-nums;
    }
    .fa {
      width: 18px;
      margin-inline-end: 12px;
      color: var(--r-text-3);
    }
  `,
})
export class CreditCardsPage {
  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);
  private readonly user = this.signedIn.user;
  /**
   * Empty while there is no user, so the calls below get a string in either case.
   */
  private readonly userId = computed(() => this.user()?._id ?? '');
  /**
   * The callback uses the list, a field that is initialised further down, so it must not run while
   * the page is still being constructed. Its promise is dropped because the action runner reports
   * the outcome itself.
   */
  private readonly checkout = inject(CheckoutService).prepare(({ id }) => void this.addCard(id));

  /**
   * The request needs the user's id, hence the tie to the user signal next to the request itself.
   */
  protected readonly list = new Load(
    async () => {
      // The default comes as a card id beside the cards, not as a mark on one of them. The
      // template compares it with each id and leaves out the button on the one that matches.
      const { sources, default_source } = (await this.users.getCardList(this.userId())).cards;
      return { cards: sources.data, defaultCard: default_source };
    },
    { also: this.user },
  );

  constructor() {
    // Going back in the browser fires popstate, which closes the checkout; the same function is
    // returned to run when the visit ends. The listener is bound to the visit's signal, so it is
    // removed with the visit and repeated visits don't pile up listeners.
    whileShown((visit) => {
      const close = (): void => void this.checkout.close();
      addEventListener('popstate', close, { signal: visit });
      return close;
    });
  }

  protected openCheckout(): Promise<void> {
    return this.checkout.open(this.user()?.email ?? '');
  }

  protected setDefault(cardId: string): Promise<boolean> {
    return this.actions.run('set-default-card', {
      ask: {
        heading: 'Set Default Card',
        message: 'Are you sure you want to change your default card ?',
        yes: 'Yes',
        no: 'No',
      },
      send: () => this.users.setDefaultCard(this.userId(), cardId),
      // Nothing is marked locally: the button moves to the former default card once the reload has
      // brought the new default id.
      reload: () => this.list.reload(),
      failed,
    });
  }

  /**
   * Once the server has answered, the user is already marked as having a card, so the second half
   * of the reload short-circuits and just the list is fetched. Without an answer that mark is not
   * set, and a user who had no card before is fetched again as well.
   */
  private addCard(source: string): Promise<boolean> {
    return this.actions.run('add-card', {
      send: () => this.users.addCard(this.userId(), source),
      // The spread carries the other customer fields along; without it the new customer object
      // would hold the flag alone.
      after: () => this.signedIn.change({ customer: { ...this.user()?.customer, hasCreditCard: true } }),
      // Without an answer only the server knows whether there is a card on file now.
      reload: () => Promise.all([this.list.reload(), this.user()?.customer?.hasCreditCard || this.signedIn.reload()]),
      done: {
        heading: 'Congrats!',
        message: 'Successfully added payment details',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed,
    });
  }
}
