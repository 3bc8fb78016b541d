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
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom } from 'rxjs';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { Latest } from '@app/core/async/latest';
import { logError } from '@app/core/errors/log-error';
import { RunOnce } from '@app/core/async/run-once';
import { nowInSeconds, setDefaultZone } from '@app/core/time/time';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { LoadFailedComponent } from '@app/ui/page/load-failed-component';
import { BroadcastCardComponent } from '../broadcast-card/broadcast-card-component';
import { dateAt } from '../card-dates';
import { CompanyAddressesService } from '../company-addresses-service';
import { BroadcastCardsService } from './broadcast-cards-service';
import { BroadcastPostingService } from './broadcast-posting-service';
import { type BroadcastSetup, BroadcastSetupService } from './broadcast-setup-service';
import { BroadcastSummaryComponent } from './broadcast-summary-component';
import { CardCaptureService } from './card-capture-service';
import { firstCard, nextCard } from './new-cards';

const POSTING = 'broadcast-shifts';

/** Where a business composes shifts and offers them to every suitable worker. */
@Component({
  selector: 'app-broadcast-request',
  imports: [
    BroadcastCardComponent,
    BroadcastSummaryComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    LoadFailedComponent,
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
  private readonly once = inject(RunOnce);
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);
  protected readonly cards = inject(BroadcastCardsService);
  protected readonly addresses = inject(CompanyAddressesService);
  private readonly editors = viewChildren<BroadcastCardComponent, ElementRef<HTMLElement>>(BroadcastCardComponent, {
    read: ElementRef,
  });

  private readonly checkout = this.capture.prepare((source) => void this.onCardEntered(source));

  protected readonly userData = this.store.selectSignal(selectUser);
  /** Null while the page loads. */
  protected readonly setup = signal<BroadcastSetup | null>(null);
  protected readonly hasFailed = signal(false);
  protected readonly hasCCRequired = signal(false);
  protected readonly isPosting = computed(() => this.once.running(POSTING));

  private readonly visit = new Latest();

  ionViewWillEnter(): Promise<void> {
    return this.load();
  }

  ionViewWillLeave(): void {
    this.visit.end();
    void this.checkout.close();
  }

  ionViewDidLeave(): void {
    this.setup.set(null);
    this.cards.clear();
  }

  protected async load(): Promise<void> {
    const isCurrent = this.visit.begin();
    this.setup.set(null);
    this.hasFailed.set(false);
    try {
      const user = await firstValueFrom(this.store.select(selectUser).pipe(filter((user) => user !== null)));
      const setup = await this.setups.load(user);
      if (!isCurrent()) return;
      setDefaultZone(setup.tz);
      this.addresses.start();
      this.hasCCRequired.set(setup.hasCCRequired);
      this.startCards(setup, user);
    } catch (error) {
      logError(error);
      if (isCurrent()) this.hasFailed.set(true);
    }
  }

  protected async addNew(): Promise<void> {
    const [user, setup, isCurrent] = [this.userData(), this.setup(), this.visit.follow()];
    if (!user || !setup) return;
    await this.once.run('add-shift', async () => {
      const last = this.cards.visible().at(-1);
      if (!last || !(await this.posting.isValidSingleBroadcast(last, user))) return;
      const certificates = await this.setups.loadCertificateRequired(user.entityId?._id ?? '');
      if (!isCurrent()) return;
      const card = nextCard(
        this.cards.visible().at(-1) ?? last,
        this.addresses.allAddressesOfCompany(),
        certificates ?? setup.certificateRequired,
        dateAt(nowInSeconds(), setup.tz),
      );
      this.cards.add(card);
      afterNextRender(() => this.showLastCard(), { injector: this.injector });
    });
  }

  /** Asks for a payment card; the shifts are posted as soon as it is on file. */
  protected async sendRequest(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.isPosting()) await this.checkout.open(this.userData()?.email ?? '');
  }

  protected async broadcastNow(): Promise<void> {
    await this.once.run(POSTING, () => this.postCards());
  }

  private async onCardEntered(source: CheckoutSource): Promise<void> {
    await this.once.run(POSTING, async () => {
      const [user, isCurrent] = [this.userData(), this.visit.follow()];
      if (!user || !(await this.capture.save(source, user))) return;
      this.hasCCRequired.set(false);
      await this.postCards(isCurrent);
    });
  }

  /**
   * Ends when the business has closed the message about the outcome: until then nothing can be posted again. Whoever
   * has left the page meanwhile and come back composes other shifts, which nobody has asked to post.
   */
  private async postCards(isCurrent = this.visit.follow()): Promise<void> {
    const [user, setup] = [this.userData(), this.setup()];
    if (!user || !setup || !isCurrent()) return;
    const poster = { user, tz: setup.tz };
    if (!(await this.posting.checkIfLatestContractSigned(poster, setup.settings)) || !isCurrent()) return;
    this.cards.dropHidden();
    const cards = this.cards.broadcastRequestArray();
    for (const card of cards) {
      if (!(await this.posting.isValidSingleBroadcast(card, user))) return;
    }
    const isPosted = cards.length > 0 && (await this.posting.post(cards, poster));
    if (isPosted && isCurrent()) this.startCards(setup, user);
  }

  private startCards(setup: BroadcastSetup, user: UserRecord): void {
    this.setup.set(setup);
    this.cards.start(firstCard(setup, user, this.addresses.allAddressesOfCompany(), dateAt(nowInSeconds(), setup.tz)));
  }

  private showLastCard(): void {
    this.editors().at(-1)?.nativeElement.scrollIntoView({ behavior: 'smooth' });
  }
}
