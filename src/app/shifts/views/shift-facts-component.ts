/*
 * Condenses a shift and the worker looking at it into the lines of a card. One computed object
 * gathers what has to be derived, such as the pay, the distance and the start in words, and the
 * template reads the rest straight from the shift. Inputs let a card override the words, the day
 * and the times, or hide the picture and the business name. The buttons at the bottom open the
 * notes in a popup, or hand the bulletins to their own service.
 */
import { Component, computed, inject, input } from '@angular/core';
import { calculateDistanceFromShift, fetchAddressesFromPatientList } from '@app/core/places/distances';
import { skillName } from '@app/core/skills/skill-name';
import { serverMarkup } from '@app/core/text/markup';
import { shiftClock } from '@app/core/places/clocks';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { BlankIfMissing } from '@app/ui/pictures/blank-if-missing';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { PopupService } from '@app/ui/popups/popup-service';
import { formattedRecurrentShiftDates } from '../rules/recurring-shifts';
import { evaluatePotentialEarning, getcalculatedPotentialEarning } from '../rules/shift-earnings';
import { shiftHours, humanizeShiftTime } from '../rules/shift-texts';
import { hasStafferStartedAJob } from '../rules/worker-shifts';
import { BulletinsService } from './bulletins/bulletins-service';
import { ShiftMultiAddressListComponent } from './shift-multi-address-list-component';

/**
 * The defaults, and through typeof also the list of words that a card may replace.
 */
const LABELS = { starts: 'Your shift starts:', from: 'From', unit: 'Unit Number:' };

/**
 * What a worker's cards say of a shift: who, when, for how much and where. It stands in a `.card`, above the buttons.
 * A card adds things of its own: `[times]` in place of the times, `li` elements as further facts.
 */
@Component({
  selector: 'app-shift-facts',
  imports: [BlankIfMissing, DollarsPipe, ShiftMultiAddressListComponent],
  template: `
    @let item = shift();
    @let shown = facts();
    <header class="card-head">
      @if (!hidesPicture()) {
        <img class="picture square" appBlankIfMissing [src]="shown.picture" alt="" width="44" height="44" />
      }
      <div>
        @if (hidesBusiness()) {
          <h2 class="skill">{{ skill() }}</h2>
        } @else {
          <h2>{{ item.entity?.name }}</h2>
          <p class="secondary skill">{{ skill() }}</p>
        }
      </div>
    </header>
    @if (shown.interval) {
      <p class="chips">
        <span class="chip">Recurring Shift</span>
        <span class="chip">{{ shown.interval }}</span>
      </p>
    }
    @if (item.subSkills?.length) {
      <p class="secondary">Subskill Required: {{ item.subSkills?.join(', ') }}</p>
    }
    <p class="starts secondary">{{ words().starts }} {{ shown.starts }}</p>
    <ul class="facts">
      <li class="when">
        <i class="fa fa-calendar" aria-hidden="true"></i>
        <b>On {{ shown.day }}</b>
      </li>
      <li class="when">
        <i class="fa fa-clock" aria-hidden="true"></i>
        @if (shown.times) {
          <b>
            {{ words().from }} <time>{{ shown.times }}</time>
          </b>
        }
        <ng-content select="[times]" />
      </li>
      <li>
        <i class="fa fa-dollar-sign" aria-hidden="true"></i>
        <b>Earning {{ shown.pay | dollars }}{{ shown.days }} &#64; {{ item.stafferRate || item.rate | dollars }}/hr</b>
      </li>
      @if (item.unitNumber) {
        <li><i class="fa fa-door-open" aria-hidden="true"></i>{{ words().unit }}&nbsp;{{ item.unitNumber }}</li>
      }
      @if (shown.hasTransit) {
        <li><i class="fa fa-bus" aria-hidden="true"></i>Transit allowance: {{ item.travelTime }} hr</li>
      }
      @if (item.break; as rest) {
        <li>
          <i class="fa fa-mug-hot" aria-hidden="true"></i>
          {{ rest.unpaid && rest.unpaid !== 'No break' ? rest.unpaid : 'No' }} unpaid break
        </li>
      }
      @if (item.isTipIncluded) {
        <li><i class="fa fa-coins" aria-hidden="true"></i>Includes Tip</li>
      }
      @if (item.isStatPay) {
        <li><i class="fa fa-gift" aria-hidden="true"></i>Stat Holiday Pay</li>
      }
      <li>
        @if (item.isMultiAddressShift) {
          <app-shift-multi-address-list [shiftAddressList]="shown.addresses" />
        } @else {
          <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
          <span
            >At <bdi>{{ item.companyAddress?.street }}</bdi>{{
              shown.distance && ' - ' + shown.distance + ' km away'
            }}</span
          >
        }
      </li>
      @if ((item.entity?.isCovidAffected ?? null) !== null) {
        <li>
          <i class="fa fa-virus" aria-hidden="true"></i>
          Covid affected: {{ item.entity.isCovidAffected ? 'Positive' : 'Negative' }}
        </li>
      }
      <ng-content />
    </ul>
    @if (shown.hasNotes) {
      <div class="notes">
        @if (item.shiftNotes) {
          <button type="button" class="link" (click)="viewNotes('shift')">Shift Notes</button>
        }
        @if (shown.siteNotes) {
          <button type="button" class="link" (click)="viewNotes('site')">Site Notes</button>
        }
        @if (item.entity.bulletins?.length) {
          <button type="button" class="link" (click)="showBulletins()">Shift Bulletins</button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: start;
      gap: 8px;
    }
    .skill {
      text-transform: capitalize;
    }
    .starts {
      margin-top: 4px;
      padding-top: 12px;
      border-top: 1px solid var(--r-line);
    }
    .when b {
      font-size: 18px;
      line-height: 24px;
    }
    .notes {
      display: flex;
      flex-wrap: wrap;
      gap: 0 20px;
      font-size: 14px;
    }
  `,
})
export class ShiftFactsComponent {
  readonly shift = input.required<Shift>();
  /**
   * The id decides whether this worker has already started the job, the address how far away it
   * is; nothing else of the user is needed.
   */
  readonly worker = input.required<Pick<UserRecord, '_id' | 'address'>>();
  /** Where a card's words differ. */
  readonly labels = input<Partial<typeof LABELS>>({});
  /** In place of the start's weekday and date. */
  readonly day = input<string>();
  /** In place of the shift's own start and end; empty to show `[times]`. */
  readonly times = input<string>();
  readonly hidesPicture = input(false);
  /**
   * The skill then moves up from the second line into the heading, so the card keeps one.
   */
  readonly hidesBusiness = input(false);

  private readonly popups = inject(PopupService);
  private readonly bulletins = inject(BulletinsService);

  /**
   * Takes a function rather than the value, so the required input is not read while the fields are
   * being set up.
   */
  protected readonly skill = skillName(() => this.shift().skill);
  /**
   * The later spread wins for each key: labels of { unit: 'Room:' } change that word and keep the
   * other two defaults.
   */
  protected readonly words = computed(() => ({ ...LABELS, ...this.labels() }));
  /**
   * Recalculated when the shift, the worker, the day or the times change, and shared by the
   * template and viewNotes.
   */
  protected readonly facts = computed(() => {
    const shift = this.shift();
    const worker = this.worker();
    // Without jobs the shift is treated as a single one, the same as a list of one.
    const { shiftStartTime: start, entity, jobs = [] } = shift;
    // This is text and need not hold a number. Below, '3.2' is kept and shown as ' - 3.2 km away',
    // while text that doesn't start with a number becomes '' and the template leaves the whole
    // phrase out.
    const distance = calculateDistanceFromShift(shift.companyAddress, worker.address);
    // Some choices here are easy to upset. Day and times fall back with ??, so an empty times
    // survives and makes room for the projected content, whereas siteNotes uses ||, so an empty
    // text gives way to the business's notes. Three jobs are priced by evaluatePotentialEarning
    // and add ' for 3 shifts'; one or none uses getcalculatedPotentialEarning and adds nothing.
    // The escaped character in the day's format is a no-break space, which keeps month and day
    // number on one line. A missing travelTime becomes NaN, which is not above 0, so no transit
    // line appears.
    return {
      picture: getProfilePic(entity.creator?.profileUrl),
      interval: formattedRecurrentShiftDates(shift),
      starts: humanizeShiftTime(start, hasStafferStartedAJob(worker._id, shift.staffersAndShifts), thisMinute()),
      day: this.day() ?? shiftClock(shift).start('dddd MMMM\u00A0DD'),
      times: this.times() ?? shiftHours(shift),
      pay: jobs.length > 1 ? evaluatePotentialEarning(shift) : getcalculatedPotentialEarning(shift),
      days: jobs.length > 1 ? ` for ${jobs.length} shifts` : '',
      hasTransit: Number(shift.travelTime) > 0,
      distance: Number.isFinite(Number.parseFloat(distance)) ? distance : '',
      addresses: fetchAddressesFromPatientList(shift),
      siteNotes: shift.siteNotes || entity.siteNotes,
      hasNotes: Boolean(shift.shiftNotes || entity.siteNotes || entity.bulletins?.length),
    };
  });

  /**
   * Public, unlike the other handlers, so a card that holds a reference to this component can open
   * the notes too.
   */
  viewNotes(kind: 'shift' | 'site'): Promise<void> {
    // Heading and text are chosen as a pair. Site notes come from facts() rather than the shift,
    // so the popup shows the same text that decided whether its button appears, including the
    // fallback to the business.
    const [heading, notes] =
      kind === 'shift' ? ['Shift notes', this.shift().shiftNotes] : ['Site notes', this.facts().siteNotes];
    // The notes may carry markup, so they pass through serverMarkup instead of going in as a plain
    // string; missing notes become an empty message.
    return this.popups.showModal({ heading, message: serverMarkup(notes ?? ''), btn: 'Dismiss' });
  }

  protected showBulletins(): Promise<void> {
    // The id is the business's, not the shift's: the viewer later sends it along with the
    // bulletin. A business without bulletins gives an empty list rather than undefined.
    const { bulletins = [], _id } = this.shift().entity;
    // The returned promise settles once the list is shown, not when it is closed.
    return this.bulletins.viewShiftBulletins(bulletins, _id);
  }
}
