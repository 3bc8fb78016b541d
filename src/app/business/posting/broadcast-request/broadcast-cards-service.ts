import { Service, computed, inject } from '@angular/core';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { logError } from '@app/core/errors/log-error';
import type { BroadcastCardState } from '../broadcast-card-state';
import { Composed } from '../composed';

/** The shifts being composed, which stay until they are posted. A deleted card stays in the list, hidden, until the next posting. */
@Service({ autoProvided: false })
export class BroadcastCardsService {
  private readonly util = inject(BroadcastJobsUtilService);

  readonly broadcastRequestArray = inject(Composed).kept<readonly BroadcastCardState[]>('broadcast', []);
  readonly visible = computed(() => this.broadcastRequestArray().filter(({ show }) => show));
  readonly canDelete = computed(() => this.visible().length > 1);
  /** By the card's key: what its skill is paid around its address, in dollars per hour. */
  readonly averageRates = inject(Composed).kept<Readonly<Partial<Record<string, number>>>>('average-rates', {});

  /** The first card of a new list. */
  start(card: BroadcastCardState): void {
    this.broadcastRequestArray.set([card]);
    void this.fetchExpectedRates(card);
  }

  add(card: BroadcastCardState): void {
    this.broadcastRequestArray.update((cards) => [...cards, card]);
  }

  valueChanges(state: BroadcastCardState): void {
    const previous = this.broadcastRequestArray().find(({ key }) => key === state.key);
    if (!previous) return;
    this.broadcastRequestArray.update((cards) => cards.map((card) => (card === previous ? state : card)));
    const { selectedSkill, selectedCompanyAddress } = previous;
    if (state.selectedSkill !== selectedSkill || state.selectedCompanyAddress !== selectedCompanyAddress) {
      void this.fetchExpectedRates(state);
    }
  }

  deleteSingleShift(key: string): void {
    this.broadcastRequestArray.update((cards) =>
      cards.map((card) => (card.key === key ? { ...card, show: false } : card)),
    );
  }

  removeShiftFromArray(index: number): void {
    this.broadcastRequestArray.update((cards) => cards.toSpliced(index, 1));
  }

  dropHidden(): void {
    this.broadcastRequestArray.set(this.visible());
  }

  dropPosted(posted: readonly BroadcastCardState[]): void {
    this.broadcastRequestArray.set(this.visible().filter(({ key }) => !posted.some((card) => card.key === key)));
  }

  /** Without an answer the card has no average, never that of the skill or address it had before. */
  private async fetchExpectedRates({ key, selectedSkill, selectedCompanyAddress }: BroadcastCardState): Promise<void> {
    const keep = (rate?: number) => this.averageRates.update((rates) => ({ ...rates, [key]: rate }));
    keep();
    try {
      const { averageRate } = await this.util.getExpectedRates(selectedSkill, selectedCompanyAddress ?? {});
      const isCurrent = this.broadcastRequestArray().some(
        (card) =>
          card.key === key &&
          card.selectedSkill === selectedSkill &&
          card.selectedCompanyAddress === selectedCompanyAddress,
      );
      if (isCurrent) keep(averageRate);
    } catch (error) {
      logError(error);
    }
  }
}
