/*
 * Lets a business pay its unpaid invoices together. The loaded list and the chosen ids give the
 * selected invoices, from which both the total on the button and the payment are taken. With a
 * card on file the payment starts at once; otherwise the checkout opens first and its callback
 * carries on with the new card. Pressing pay fixes the selection before either path, so a later
 * reload cannot enlarge it.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { onResume } from '@app/core/device/platform';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { invoicesPart } from '@app/ui/money/invoice-lists';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { whileShown } from '@app/ui/page/while-shown';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService } from '../billing-service';
import { STATUS_LISTS, totalDue } from '../invoice-rules';
import { UnfoldingList } from '../unfolding-list';
import { ClientCheckboxInvoiceComponent } from './client-checkbox-invoice-component';

/** Further invoices come into reach once these are paid. */
const MOST_INVOICES = 100;
/**
 * Small, as it governs how the cards unfold and not how many invoices are requested.
 */
const CARDS_IN_A_PART = 4;

/** Pays several invoices with one charge: those that are listed and ticked, and no others. */
@Component({
  selector: 'app-pay-unpaid-invoices',
  imports: [
    DollarsPipe,
    BusinessFrameComponent,
    ClientCheckboxInvoiceComponent,
    IonButton,
    ListEndComponent,
    ListPartDirective,
    LoadStateComponent,
    NothingFoundComponent,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    <app-business-frame inCapitals [heading]="'INVOICES.title' | translate">
      <app-load-state [of]="invoices">
        <app-nothing-found>{{ 'INVOICES.no-invoice' | translate }}</app-nothing-found>
      </app-load-state>
      @for (part of cards.parts(); track $index) {
        <div class="card-part" [appListPart]="part.length" #near="listPart">
          @for (invoice of part | slice: 0 : near.drawn(); track invoice._id) {
            <app-client-checkbox-invoice
              [invoice]="invoice"
              [isChecked]="selectedInvoices().includes(invoice)"
              [disabled]="billing.isPaying()"
              (selectedInvoice)="selectInvoice(invoice)"
              (downloadInvoice)="billing.download(invoice)"
            />
          }
        </div>
      }
      @if (cards.hasMore()) {
        <app-list-end [delay]="100" (reached)="cards.more()" />
      }
      <!-- Far from the button that opens this page: its second tap must not pay. -->
      <footer foot class="bottom-bar">
        <ion-button (click)="pay()"> {{ 'INVOICES.Pay Now' | translate }} {{ totalAmount() | dollars }} </ion-button>
      </footer>
    </app-business-frame>
  `,
  styles: `
    footer > ion-button {
      max-width: 400px;
      margin: auto;
    }
  `,
})
export class PayUnpaidInvoicesPage {
  private readonly calls = inject(CompanyDashboardService);
  protected readonly billing = inject(BillingService);
  /**
   * The callback looks up the selection when the checkout returns a card, not when it was opened,
   * so invoices that have left the list by then are not paid.
   */
  private readonly checkout = inject(CheckoutService).prepare(({ id }) => this.payInvoices(id));

  protected readonly invoices = new PagedLoad<EmployerInvoice>(
    () => invoicesPart(this.calls.getInvoices(this.billing.entityId(), STATUS_LISTS.unpaid, 0, MOST_INVOICES), 0),
    // Also reloaded after a while in a bank's app, under the open checkout.
    { keyOf: ({ _id }) => _id, also: this.billing.user },
  );
  protected readonly cards = new UnfoldingList(() => this.invoices.value() ?? [], CARDS_IN_A_PART);

  /** Ids in the order of ticking; null, for all, until the business has ticked or pressed. No reload adds to them. */
  private readonly chosen = signal<readonly string[] | null>(null);
  /**
   * Null stands for the whole list, an empty array for nothing. Chosen ids that are no longer
   * listed drop out: with a and b chosen and a reload that brings b and c, the result is b.
   */
  protected readonly selectedInvoices = computed(() => {
    const listed = new Map(this.invoices.value()?.map((invoice) => [invoice._id, invoice]));
    // An id without an invoice yields an empty array, which flatMap removes.
    return (this.chosen() ?? [...listed.keys()]).flatMap((id) => listed.get(id) ?? []);
  });
  private readonly selectedIds = computed(() => this.selectedInvoices().map(({ _id }) => _id));
  /**
   * The sum is cut to cents, not its parts: 10.005 twice gives 20.01, where cutting first would
   * give 20.00.
   */
  protected readonly totalAmount = computed(() => totalDue(this.selectedInvoices()));

  constructor() {
    whileShown(() => {
      // Each time the page is shown, the selection starts again with the whole list.
      this.chosen.set(null);
      return () => void this.checkout.close();
    });
    // However new the list and short the absence: a payment without an answer may have gone through meanwhile.
    whileShown(() => onResume(() => void this.invoices.reload(), 0));
  }

  protected selectInvoice({ _id }: EmployerInvoice): void {
    // Starts from the visible selection, not from chosen, which may still be null. With a, b and c
    // listed and nothing chosen yet, unticking b stores a and c.
    const ids = this.selectedIds();
    this.chosen.set(ids.includes(_id) ? ids.filter((id) => id !== _id) : [...ids, _id]);
  }

  protected pay(): void {
    // Does nothing with an empty selection or while a payment is running.
    if (!this.selectedIds().length || this.billing.isPaying()) return;
    // Turns "all" into a fixed list of ids. Without this, an invoice that a reload brings in under
    // the open checkout would be charged too.
    this.chosen.set(this.selectedIds());
    if (this.billing.hasCreditCard()) this.payInvoices();
    else void this.checkout.open(this.billing.user()?.email ?? '');
  }

  /**
   * Runs either straight from pay, without a new card, or from the checkout's callback with the
   * new card's id.
   */
  private payInvoices(newCard?: string): void {
    const invoices = this.selectedInvoices();
    // Taken before the payment, so that what is removed afterwards is what was paid, whatever has
    // been ticked or reloaded since.
    const ids = this.selectedIds();
    // Checked again after pay, because a reload under the open checkout may have emptied the
    // selection.
    if (!invoices.length) return;
    void this.billing.payInvoices(invoices, newCard, {
      after: () => {
        this.invoices.update((listed) => listed.filter(({ _id }) => !ids.includes(_id)));
        // Back to the whole list: if a and b of a, b and c were paid, c is now ticked.
        this.chosen.set(null);
      },
      reload: () => this.invoices.reload(),
    });
  }
}
