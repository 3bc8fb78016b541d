/*
 * Presents an offered shift, or a group of them, as a card, and tells the parent what the worker
 * chose. What the card shows is derived from the `shift` and `worker` inputs through computed
 * values, with `view` as the centre: the applied state is looked up with it, and it is what
 * `details` hands to the parent. Declining, hiding and blocking are only announced as outputs, so
 * the parent has to act on them. Maps, timings, unit numbers and the question about several places
 * are opened from here through services.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { formattedRecurrentShiftDates } from '@app/shifts/rules/recurring-shifts';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { skillName } from '@app/core/skills/skill-name';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { thisMinute } from '@app/core/time/this-minute';
import { UtilService } from '@app/shifts/util-service';
import { ListStepDirective } from '@app/ui/lists/list-step-directive';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { Questions } from '@app/ui/page/questions';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { type AvailableShiftView, isAlayacareShift, type ShiftViewer, viewOf } from './available-shift-view';
import { type Choice, ChoiceListComponent } from './choice-list-component';
import { UnpaidBreakComponent } from './unpaid-break-component';

/**
 * `chooseFromMenu` compares by identity, so the menu must offer these very objects; an equal copy
 * of this one would count as blocking the client.
 */
const HIDE_CLIENT: Choice = { id: 0, value: 'Filter out this client' };
const BLOCK_CLIENT: Choice = { id: 1, value: 'Dont show this client' };

/** One offered shift, or a group of them, on the worker's home. */
@Component({
  selector: 'app-available-shift-card',
  imports: [
    ChoiceListComponent,
    DollarsPipe,
    IonButton,
    ListStepDirective,
    SanitizeHtmlPipe,
    TranslatePipe,
    UnpaidBreakComponent,
  ],
  templateUrl: './available-shift-card-component.html',
  styleUrl: './available-shift-card-component.scss',
})
export class AvailableShiftCardComponent {
  readonly shift = input.required<OfferedShift>();
  /**
   * May be undefined, and the view is then made without a worker.
   */
  readonly worker = input<ShiftViewer>();
  /** Whether the worker may apply by themselves. */
  readonly isApproved = input(false);

  readonly details = output<AvailableShiftView>();
  readonly decline = output<void>();
  /** On this device only. */
  readonly hideClient = output<void>();
  readonly blockClient = output<void>();

  private readonly appliedShifts = inject(AppliedShifts);
  private readonly formats = inject(TalentJobFormatService);
  private readonly names = inject(ShiftNames);
  private readonly questions = inject(Questions);
  private readonly utils = inject(UtilService);

  /**
   * Reading the inputs inside `computed` makes the view anew whenever the shift or the worker
   * changes; the current minute is taken along at each run.
   */
  protected readonly view = computed(() => viewOf(this.shift(), this.worker(), thisMinute()));
  /** Two businesses may want a cook on the same day. */
  protected readonly name = computed(() => `${this.names.of(this.shift())}, ${this.shift().entity.name}`);
  /**
   * Passes a function, not the skill itself: field initialisers run before Angular has set the
   * inputs, and reading a required input that early throws.
   */
  protected readonly skill = skillName(() => this.shift().skill);
  /**
   * Depends on both the view and the store of applied shifts, so a new view is looked up again.
   */
  protected readonly isApplied = computed(() => this.appliedShifts.isApplied(this.view()));
  protected readonly isAlayacare = computed(() => isAlayacareShift(this.shift()));
  /**
   * `Boolean` turns a missing flag into false, so such a shift counts as a single one.
   */
  protected readonly isGroup = computed(() => Boolean(this.shift().recurringShift.isTrue));
  protected readonly recurrence = computed(() => formattedRecurrentShiftDates(this.shift()));

  protected readonly showMenu = signal(false);
  protected readonly menu = [HIDE_CLIENT, BLOCK_CLIENT];

  /**
   * Closes the menu before telling the parent, which may take the card away in response. Whatever
   * is not the hiding choice blocks the client.
   */
  protected chooseFromMenu(choice: Choice): void {
    this.showMenu.set(false);
    if (choice === HIDE_CLIENT) this.hideClient.emit();
    else this.blockClient.emit();
  }

  protected openMap(): void {
    const { companyAddress, entity } = this.shift();
    this.utils.launchAddressOnMap(companyAddress.latitude ?? 0, companyAddress.longitude ?? 0, entity.name);
  }

  protected viewTimings(): void {
    void this.formats.viewRecurringProperties(this.shift(), 'Timings', false);
  }

  protected viewUnitNumbers(): void {
    void this.formats.viewRecurringProperties(this.shift(), 'Unit Numbers', true);
  }

  /**
   * Waits for the answer and opens the details only on "yes"; any other answer leaves the worker
   * on the card. The view is read after the wait, so the parent gets the one that is current by
   * then, not the one from when the question was asked.
   */
  protected async explainPlaces(): Promise<void> {
    const answer = await this.questions.ask({
      heading: 'This is a shift in multiple locations',
      message:
        'This shift requires you to commute to different locations to be completed so it is recommended that you ' +
        'have your own vehicle',
      yes: 'See details',
      no: 'Go back',
      imgURL: 'assets/images/pin-pointer.png',
      about: this.names.of(this.shift()),
    });
    if (answer === 'yes') this.details.emit(this.view());
  }
}
