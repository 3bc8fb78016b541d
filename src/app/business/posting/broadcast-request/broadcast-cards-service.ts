/*
 * Keeps the shift cards a business is composing and the pay rates expected for them. The signed-in
 * user, the setup and the company's addresses join into the ground on which another card is made,
 * and every edit goes through one private method that replaces the whole list. An effect follows
 * the visible cards and asks for the rate of each skill and place not asked for yet.
 */
import { Service, computed, effect, inject, signal } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { nowInSeconds } from '@app/core/time/present';
import { SignedInUser } from '@app/session/signed-in-user';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { Load } from '@app/ui/page/load';
import type { BroadcastCardState, CredentialChoice } from '../broadcast-card-state';
import type { ComposingGround } from '../card-now';
import { CompanyAddressesService } from '../company-addresses-service';
import { composedCards } from '../composed-cards';
import { nextCard } from '../new-cards';
import { type BroadcastSetup, BroadcastSetupService } from './broadcast-setup-service';

type Job = Pick<BroadcastCardState, 'selectedSkill' | 'selectedCompanyAddress'>;

/** The shifts being composed. A deleted card stays in the list, hidden, until the next posting. */
@Service({ autoProvided: false })
export class BroadcastCardsService {
  private readonly setups = inject(BroadcastSetupService);
  private readonly util = inject(BroadcastJobsUtilService);
  private readonly addresses = inject(CompanyAddressesService).allAddressesOfCompany;
  private readonly user = inject(SignedInUser).user;

  readonly setup: Load<BroadcastSetup> = new Load(() => this.setups.load(this.setup.value()));
  private readonly ground = computed<ComposingGround | null | undefined>(() => {
    const [user, setup] = [this.user(), this.setup.value()];
    return user && setup && { ...setup, user, addresses: this.addresses() };
  });
  private readonly composed = composedCards('broadcast', this.ground);
  readonly broadcastRequestArray = computed(() => this.composed.cards() ?? []);
  readonly visible = computed(() => this.broadcastRequestArray().filter(({ show }) => show));
  /** What a skill is paid around an address, in dollars per hour. */
  private readonly averageRates = signal<Readonly<Partial<Record<string, number>>>>({});
  /**
   * A plain set and not a signal, so marking a key does not run the effect again.
   */
  private readonly asked = new Set<string>();

  constructor() {
    effect(() => this.visible().forEach((card) => void this.fetchExpectedRates(card)));
  }

  averageRate(card: BroadcastCardState): number | undefined {
    return this.averageRates()[jobKey(card)];
  }

  /** Another shift like the last one. */
  add(certificateRequired?: readonly CredentialChoice[]): void {
    // The last visible card is the model, as a deleted one may still stand at the end of the list.
    const [ground, last] = [this.ground(), this.visible().at(-1)];
    if (!ground || !last) return;
    const required = certificateRequired ?? ground.certificateRequired;
    this.change((cards) => [...cards, nextCard(last, { ...ground, certificateRequired: required }, nowInSeconds())]);
  }

  valueChanges(state: BroadcastCardState): void {
    this.change((cards) => cards.map((card) => (card.key === state.key ? state : card)));
  }

  deleteSingleShift(key: string): void {
    this.change((cards) => cards.map((card) => (card.key === key ? { ...card, show: false } : card)));
  }

  removeShiftFromArray(index: number): void {
    // The index counts hidden cards too: it is a place in broadcastRequestArray, not in visible.
    this.change((cards) => cards.toSpliced(index, 1));
  }

  dropHidden(): void {
    this.change((cards) => cards.filter(({ show }) => show));
  }

  dropPosted(posted: readonly BroadcastCardState[]): void {
    // Compares keys, not objects, so a posted card goes even if it was edited since, while one
    // added meanwhile stays.
    this.change((cards) => cards.filter(({ key, show }) => show && !posted.some((card) => card.key === key)));
  }

  /** There is always a card to fill in. */
  private change(change: (cards: readonly BroadcastCardState[]) => readonly BroadcastCardState[]): void {
    const cards = change(this.broadcastRequestArray());
    // With one visible and two hidden cards, deleting the visible one leaves three hidden, so the
    // list starts anew instead of being stored.
    if (cards.some(({ show }) => show)) this.composed.cards.set(cards);
    else this.composed.startAnew();
  }

  private async fetchExpectedRates(job: Job): Promise<void> {
    const key = jobKey(job);
    if (this.asked.has(key)) return;
    // Marked before the wait, so a run of the effect during the call does not ask twice. After a
    // failed call the mark stays and averageRate keeps giving undefined.
    this.asked.add(key);
    try {
      const { averageRate } = await this.util.getExpectedRates(job.selectedSkill, job.selectedCompanyAddress ?? {});
      this.averageRates.update((rates) => ({ ...rates, [key]: averageRate }));
    } catch (error) {
      logError(error);
    }
  }
}

/**
 * Without an address both coordinates are undefined, which join writes as nothing, so all such
 * jobs of one skill share a key. Addresses at the same coordinates share one too, and so one
 * request.
 */
function jobKey({ selectedSkill, selectedCompanyAddress: { latitude, longitude } = { street: '' } }: Job): string {
  return [selectedSkill, latitude, longitude].join();
}
