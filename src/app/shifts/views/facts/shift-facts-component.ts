import { Component, computed, inject, input } from '@angular/core';
import { calculateDistanceFromShift, fetchAddressesFromPatientList } from '@app/core/places/distances';
import { skillName } from '@app/core/skills/skill-name';
import { serverMarkup } from '@app/core/text/markup';
import { formatTime, nowInSeconds } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { getcalculatedPotentialEarning } from '../../rules/shift-earnings';
import { clockTime, humanizeShiftTime } from '../../rules/shift-texts';
import { hasStafferStartedAJob } from '../../rules/worker-shifts';
import { BulletinsService } from '../bulletins/bulletins-service';
import { ShiftMultiAddressListComponent } from '../shift-multi-address-list-component';

const LABELS = { starts: 'Your shift starts:', from: 'From', unit: 'Unit Number:' };

/**
 * What a worker's cards say of a shift: who, when, for how much and where. It stands in a `.card`, above the buttons.
 * A card adds things of its own: `[chips]` under the name, `[times]` in place of the times, `li` elements as further facts.
 */
@Component({
  selector: 'app-shift-facts',
  imports: [ShiftMultiAddressListComponent],
  templateUrl: './shift-facts-component.html',
  styleUrl: './shift-facts-component.scss',
})
export class ShiftFactsComponent {
  readonly shift = input.required<Shift>();
  readonly worker = input.required<Pick<UserRecord, '_id' | 'address'>>();
  /** Where a card's words differ. */
  readonly labels = input<Partial<typeof LABELS>>({});
  /** In place of the start's weekday and date. */
  readonly day = input<string>();
  /** In place of the shift's own start and end; empty to show `[times]`. */
  readonly times = input<string>();
  readonly hidesPicture = input(false);
  readonly hidesBusiness = input(false);

  private readonly popups = inject(PopupService);
  private readonly bulletins = inject(BulletinsService);

  protected readonly skill = skillName(() => this.shift().skill);
  protected readonly words = computed(() => ({ ...LABELS, ...this.labels() }));
  protected readonly facts = computed(() => {
    const [shift, worker] = [this.shift(), this.worker()];
    const { shiftStartTime: start, shiftEndTime: end, timeZone, entity } = shift;
    const distance = calculateDistanceFromShift(shift.companyAddress, worker.address);
    return {
      picture: getProfilePic(entity?.creator?.profileUrl),
      starts: humanizeShiftTime(start, hasStafferStartedAJob(worker._id, shift.staffersAndShifts), nowInSeconds()),
      day: this.day() ?? formatTime(start, 'dddd MMMM DD', timeZone),
      times: this.times() ?? `${clockTime(start, timeZone)} - ${clockTime(end, timeZone)}`,
      earning: getcalculatedPotentialEarning(shift),
      hasTransit: Number(shift.travelTime) > 0,
      distance: Number.isFinite(Number.parseFloat(distance)) ? distance : '',
      addresses: fetchAddressesFromPatientList(shift),
      siteNotes: shift.siteNotes || entity?.siteNotes,
      hasNotes: Boolean(shift.shiftNotes || entity?.siteNotes || entity?.bulletins?.length),
    };
  });

  viewNotes(kind: 'shift' | 'site'): Promise<void> {
    const [heading, notes] =
      kind === 'shift' ? ['Shift notes', this.shift().shiftNotes] : ['Site notes', this.facts().siteNotes];
    return this.popups.showModal({ heading, message: serverMarkup(notes ?? ''), btn: 'Dismiss' });
  }

  protected showBulletins(): Promise<void> {
    const { bulletins = [], _id } = this.shift().entity;
    return this.bulletins.viewShiftBulletins(bulletins, _id);
  }
}
