/*
 * Lets a business describe a shift on a card, searches for workers who are free for it and sends
 * an offer to the one that is picked. The user, the setup, the rates and the addresses are the
 * ground on which the card is composed. A search turns the card into a query, then filters and
 * sorts the reply into the list. An offer takes dates and times from the card as it is at that
 * moment, but skill and rate from the search. Both go through the same check and the same action
 * runner, and a successful offer resets card and list.
 */
import { Component, ElementRef, Injector, afterNextRender, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { nowInSeconds } from '@app/core/time/present';
import { LateBlock } from '@app/ui/page/late-block';
import { JobService } from '@app/shifts/calls/job-service';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../../business-frame-component';
import { findCardFault } from '../broadcast-card-check';
import type { BroadcastCardState, SkillRateTable } from '../broadcast-card-state';
import { BroadcastCardComponent } from '../broadcast-card/broadcast-card-component';
import { CompanyAddressesService } from '../company-addresses-service';
import { composedCards } from '../composed-cards';
import { NO_REPLY, postingRefusal } from '../posting-messages';
import { type PostingSetup, PostingSetupService } from '../posting-setup-service';
import { getRates } from '../rate-options';
import * as requests from './direct-hire-requests';
import { FoundWorkerComponent } from './found-worker-component';
import { type FoundWorker, type WorkerOrder, isTooSoon, sortWorkers, withSkill } from './found-workers';

const TOO_SOON = 'This Rostly has worked for another business within 14 days of this shift. Please search again.';

/** Where a business finds the workers who are free for a shift, and offers it to one of them. */
@Component({
  selector: 'app-direct-hire',
  imports: [
    BroadcastCardComponent,
    BusinessFrameComponent,
    FoundWorkerComponent,
    IonButton,
    ListPartDirective,
    LoadStateComponent,
    NothingFoundComponent,
    TranslatePipe,
  ],
  providers: [CompanyAddressesService],
  templateUrl: './direct-hire-page.html',
  styleUrl: './direct-hire-page.scss',
})
export class DirectHirePage {
  private readonly setups = inject(PostingSetupService);
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  private readonly injector = inject(Injector);
  private readonly check = new FormCheck();
  /**
   * Read as an element, since scrolling needs the DOM node behind the template's reference.
   */
  private readonly searchButton = viewChild<unknown, ElementRef<HTMLElement>>('search', { read: ElementRef });

  protected readonly addresses = inject(CompanyAddressesService);
  protected readonly userData = this.setups.user;
  /**
   * The loader is handed the value held so far. The field's type is written out because its
   * initializer refers to the field itself.
   */
  protected readonly setup: Load<PostingSetup> = new Load(() => this.setups.load(this.setup.value()));
  /**
   * True after a check that found a fault in the card itself. An objection to the worker alone
   * leaves it false.
   */
  protected readonly isRefused = signal(false);
  /** Null until a search has succeeded. */
  protected readonly rostlies = signal<readonly FoundWorker[] | null>(null);
  protected readonly workerCards = new LateBlock(() => import('./found-worker-component'));
  protected readonly order = signal<WorkerOrder>('rate');
  protected readonly orders = [
    ['rate', 'RATE'],
    ['proximity', 'OPEN_REQUESTS.PROXIMITY'],
    ['rating', 'OPEN_REQUESTS.RATING'],
  ] as const;
  /**
   * Each rule is copied with allowChange off, whatever the setup says. The card, the search and
   * the offered rate all read this copy, so they agree on what a skill pays. A skill without a
   * rule keeps its empty value.
   */
  protected readonly defaultRates = computed<SkillRateTable>(() => {
    const rates = Object.entries(this.setup.value()?.defaultRates ?? {});
    return Object.fromEntries(rates.map(([skill, rule]) => [skill, rule && { ...rule, allowChange: false }]));
  });
  /**
   * The business's own address goes first here, while the service lists it last. The order matters
   * wherever no address is marked as default, because getDefaultCompanyAddress then takes the
   * first. Duplicates are told by object identity: an equal copy would stay in the list.
   */
  protected readonly allAddressesOfCompany = computed(() => {
    const main = this.userData()?.address;
    return [...(main ? [main] : []), ...this.addresses.allAddressesOfCompany().filter((each) => each !== main)];
  });

  protected readonly composed = composedCards('direct-hire', () => {
    const [user, setup] = [this.userData(), this.setup.value()];
    const offered = { defaultRates: this.defaultRates(), addresses: this.allAddressesOfCompany(), isDirectHire: true };
    // Without both user and setup there is no ground, and the cards stay undefined. What is spread
    // later wins, so the locked rates replace those of the setup.
    return user && setup && { ...setup, ...offered, user };
  });
  protected readonly card = computed(() => this.composed.cards()?.[0]);

  /**
   * Follows the skill of the results, not the card's: choosing another skill after a search
   * doesn't change what the found workers are offered.
   */
  private readonly searchedRate = computed(
    () => getRates(this.defaultRates(), this.rostlies()?.at(0)?.targetted_skill.name ?? '').preselected,
  );

  protected async broadcastNow(): Promise<void> {
    const { card, user, entity } = this.current() ?? {};
    if (!card || !user || !entity) return;
    // The total of the job is reckoned with the skill's default rate, and with the card's own
    // where the skill has none.
    const rate = this.defaultRates()[card.selectedSkill]?.rate ?? card.rate.id;
    await this.actions.run('search-workers', {
      ask: () => this.isValidSingleBroadcast(card),
      send: async () => {
        // Empties an earlier list but leaves null as it is, so that "not searched yet" stays
        // distinct from "nobody found".
        this.rostlies.update((found) => found && []);
        const search =
          card.eventType === 'single'
            ? this.jobs.searchStaffersForJob(entity._id, requests.stafferSearchQuery(card, rate))
            : this.jobs.recurringShiftsDirectHireRequest(requests.recurringStafferSearchQuery(card, rate, user));
        // The code that draws the results is fetched alongside them. The search is done when both
        // have arrived, and fails if either does.
        const [workers] = await Promise.all([search, this.workerCards.fetch()]);
        return workers;
      },
      after: (workers) => {
        // `card` was read before the request, so the reply is matched with the skill and dates
        // that were searched, even if the form has changed meanwhile.
        this.rostlies.set(withSkill(workers, card.selectedSkill).filter((worker) => !isTooSoon(worker, entity, card)));
        this.sortJobs('rate');
        // The results begin below the screen's edge.
        afterNextRender(() => this.searchButton()?.nativeElement.scrollIntoView(), { injector: this.injector });
      },
      failed: (error) => postingRefusal(error),
      unknown: (error) => ({ heading: 'Error', message: serverErrorText(error) }),
    });
  }

  /**
   * Remembers the order for the page and sorts the list already held, without a new request.
   * Before the first search the list stays null.
   */
  protected sortJobs(order: WorkerOrder): void {
    this.order.set(order);
    this.rostlies.update((found) => found && sortWorkers(found, order));
  }

  /** What the hire button says and the offer holds. */
  protected offeredRate(worker: FoundWorker): number {
    return requests.offeredRate(this.searchedRate(), worker);
  }

  protected viewProfile({ _id }: FoundWorker): void {
    void this.nav.navigateForward(['/company-dashboard/view-profile', _id]);
  }

  protected async hireRostly(worker: FoundWorker): Promise<void> {
    const { card: shown, user, entity } = this.current() ?? {};
    if (!shown || !user || !entity) return;
    // The card may show another skill by now.
    const card = { ...shown, selectedSkill: worker.targetted_skill.name, rate: this.searchedRate() };
    // The job is built from the adjusted card, and the check below gets the same one, so what is
    // checked is what is offered.
    const job = requests.directHireShiftRequest(card, worker, user, entity);
    const isHired = await this.actions.run('direct-hire', {
      // The dates may have changed since the search filtered the list, so the worker is held
      // against the card once more.
      ask: () => this.isValidSingleBroadcast(card, isTooSoon(worker, entity, card) ? TOO_SOON : ''),
      send: () =>
        card.eventType === 'single'
          ? this.jobs.createShiftRequest(job)
          : this.jobs.createDirectHireShiftRequest(requests.recurringHireRequest(job, card, worker._id, user)),
      done: {
        heading: 'Request Created',
        message: 'Shift created. The Rostly will be sent a notification.',
        imgURL: 'assets/images/request-sent.png',
        navigateRoute: '/company-dashboard/home',
      },
      failed: (error) => postingRefusal(error),
      unknown: { message: NO_REPLY },
    });
    // Without success the card and the results stay, ready for another try.
    if (!isHired) return;
    this.composed.startAnew();
    this.rostlies.set(null);
  }

  /**
   * A fault in the card takes precedence over the objection, and either one makes the answer
   * false. The page jumps to the first fault only after the popup call has settled. A later check
   * without a fault takes the refusal back.
   */
  private async isValidSingleBroadcast(card: BroadcastCardState, objection = ''): Promise<boolean> {
    const fault = findCardFault(card, nowInSeconds(), this.userData()?.minimumShiftHours);
    const message = fault?.message ?? objection;
    if (message) await this.popups.tell('Error', message, 'incomplete');
    this.isRefused.set(fault !== null);
    if (fault) this.check.showFirstFault();
    return !message;
  }

  /**
   * Undefined as long as there is no user. Card and entity may be missing even then, so callers
   * test all three.
   */
  private current() {
    const user = this.userData();
    return user && { card: this.card(), user, entity: user.entityId };
  }
}
