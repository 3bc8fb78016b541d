/*
 * Lays out a shift's date, hours, pay terms and place as a list of icons and texts, followed by
 * the address list, Covid status and notes where they apply. `facts` builds the list from the job
 * and the user's address, and the other computed values feed the optional blocks, which the
 * template leaves out when they are empty.
 */
import { Component, computed, input } from '@angular/core';
import { dollars } from '@app/core/money/money';
import { calculateDistanceFromShift, fetchAddressesFromPatientList } from '@app/core/places/distances';
import { shiftClock } from '@app/core/places/clocks';
import { rateFor } from '@app/records/shifts/rates';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { paidRate } from '@app/shifts/rules/shift-earnings';
import { shiftHours } from '@app/shifts/rules/shift-texts';
import { ShiftMultiAddressListComponent } from '@app/shifts/views/shift-multi-address-list-component';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';

/** When, where and on which terms the shift is worked. */
@Component({
  selector: 'app-invoiced-shift',
  imports: [SanitizeHtmlPipe, ShiftMultiAddressListComponent],
  template: `
    <ul class="facts">
      @for (fact of facts(); track fact.text) {
        <li><i class="fa" [class]="fact.icon" aria-hidden="true"></i>{{ fact.text }}</li>
      }
    </ul>
    @if (job().isMultiAddressShift) {
      <app-shift-multi-address-list [shiftAddressList]="shiftAddressList()" />
    }
    @if (covid(); as covid) {
      <p><b>Covid affected: </b>{{ covid }}</p>
    }
    @if (job().shiftNotes; as notes) {
      <div>
        <b>Shift notes: </b>
        <div [innerHTML]="notes | sanitizeHtml"></div>
      </div>
    }
    @if (siteNotes(); as notes) {
      <p><b>Site notes: </b>{{ notes }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      font-size: 15px;
      overflow-wrap: anywhere;
    }
  `,
})
export class InvoicedShiftComponent {
  readonly job = input.required<Shift & { siteNotes?: string }>();
  readonly user = input<UserRecord | null>();

  /**
   * Computed lazily: the template reads it for multi-address shifts alone, so other shifts don't
   * cause the call.
   */
  protected readonly shiftAddressList = computed(() => fetchAddressesFromPatientList(this.job()));
  /**
   * The entity's notes win. An empty text there falls through to the notes on the shift itself,
   * because this is `||` and not `??`.
   */
  protected readonly siteNotes = computed(() => this.job().entity.siteNotes || this.job().siteNotes);
  protected readonly covid = computed(() => {
    // Three states are kept apart: missing or null gives '', which hides the line, while an
    // explicit false reads 'Negative'.
    const isAffected = this.job().entity.isCovidAffected ?? null;
    return isAffected === null ? '' : isAffected ? 'Positive' : 'Negative';
  });
  protected readonly facts = computed(() => {
    const job = this.job();
    const distance = calculateDistanceFromShift(job.companyAddress, this.user()?.address);
    // `filter(Boolean)` drops an absent part together with its separator: '12 Main St' and 3 give
    // '12 Main St - 3 km away', and without a distance just '12 Main St'.
    const place = [job.companyAddress.street, distance && `${distance} km away`].filter(Boolean).join(' - ');
    // A false, undefined or empty text means that the fact doesn't apply. Without a travel time,
    // `Number(undefined) > 0` is false, so no allowance is listed. The template tracks by text, so
    // the wordings must stay distinct.
    const facts: [icon: string, text: string | false | undefined][] = [
      ['fa-calendar', `On ${shiftClock(job).start('dddd MMMM DD')}`],
      ['fa-clock', `From ${shiftHours(job)}`],
      ['fa-door-open', `Unit Number: ${job.unitNumber ?? ''}`],
      ['fa-money-bill', `${dollars(paidRate(rateFor('staffer', job), job.isStatPay))}/hour`],
      ['fa-bus', Number(job.travelTime) > 0 && `Transit allowance: ${job.travelTime} hr`],
      ['fa-mug-hot', job.break && `Unpaid break: ${job.break.unpaid || 'No'}`],
      ['fa-coins', job.isTipIncluded && 'Includes Tip'],
      ['fa-star', job.isStatPay && 'Stat Holiday Pay'],
      ['fa-map-marker-alt', !job.isMultiAddressShift && `At ${place}`],
    ];
    // Returning an empty array from `flatMap` removes the entry, and the order above is kept.
    return facts.flatMap(([icon, text]) => (text ? [{ icon, text }] : []));
  });
}
