/*
 * Shows a worker's availability and lets them change notice, radius and postal code in place.
 * Notice, radius and code each have a `SavedSwitch`, which reads the stored value from `userData`
 * and saves a new one through the signed-in user. The two lists save any choice directly. The
 * postal code passes through a draft first: `savePostalCode` checks the text on each input and
 * saves it only once it holds a code that fits the country of the worker's address.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { containsPostalCode, extractCountryFromStreetAddress } from '@app/core/places/addresses';
import { isAvailableToday } from '@app/core/time/time-checks';
import { thisMinute } from '@app/core/time/this-minute';
import { SignedInUser } from '@app/session/signed-in-user';
import type { UserRecord } from '@app/records/users/user-record';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { MilisecondsToHumanizePipe } from '@app/ui/pipes/miliseconds-to-humanize-pipe';
import { FocusAtOnceDirective } from '../focus-at-once-directive';
import { PreferenceChoiceComponent } from './preference-choice-component';
import { iWillWorkWithInThisRadius, noticeText, shiftNoticePeriod } from './preference-options';

/** How soon and how far a worker takes shifts. Each choice is saved as it is made. */
@Component({
  selector: 'app-work-preferences',
  imports: [FocusAtOnceDirective, MilisecondsToHumanizePipe, PreferenceChoiceComponent, TranslatePipe],
  template: `
    <ul class="card rows">
      <li class="row">
        {{ 'PROFILE.Availability' | translate }}:
        <b>{{ (isAvailableToday() ? 'PROFILE.Yes' : 'PROFILE.No') | translate }}</b>
      </li>
      @if (userData().averageShiftResponseTime; as time) {
        <li class="row">
          Response time: <b>{{ time | milisecondsToHumanize }}</b>
        </li>
      }
      <li class="row">
        Required shift notice:
        <app-preference-choice
          label="shift notice"
          [options]="notices"
          [value]="notice.position()"
          (chosen)="notice.set($event)"
        >
          {{ noticeText(notice.position()) }}
        </app-preference-choice>
      </li>
      <li class="row">
        {{ 'PROFILE.Work within' | translate }}
        <app-preference-choice
          label="radius"
          [options]="radii"
          [value]="radius.position()"
          (chosen)="radius.set($event)"
        >
          {{ radius.position() }} kms
        </app-preference-choice>
      </li>
      <li class="row">
        of postal code
        @if (isEditingPostalCode()) {
          <input
            #code
            appFocusAtOnce
            class="field"
            placeholder="Postal Code"
            aria-label="Postal code to work from"
            aria-describedby="work-code-fault"
            autocomplete="postal-code"
            [attr.aria-invalid]="!!codeFault()"
            [value]="postalCode()"
            (input)="savePostalCode(code.value)"
          />
        } @else {
          <button type="button" class="link" (click)="isEditingPostalCode.set(true)">
            <span class="visually-hidden">Edit postal code: </span>{{ savedCode.position() || 'NOT PROVIDED'
            }}<i class="fa fa-pen" aria-hidden="true"></i>
          </button>
        }
        @if (codeFault(); as fault) {
          <p id="work-code-fault" class="field-error">{{ fault }}</p>
        }
      </li>
    </ul>
  `,
  styleUrl: './preferences.scss',
})
export class WorkPreferencesComponent {
  readonly userData = input.required<UserRecord>();

  private readonly me = inject(SignedInUser);

  protected readonly notices = shiftNoticePeriod;
  protected readonly radii = iWillWorkWithInThisRadius;
  protected readonly noticeText = noticeText;
  protected readonly isAvailableToday = computed(() => isAvailableToday(this.userData(), thisMinute()));
  /**
   * The stored value is handed over as a function because a required input has no value yet while
   * the fields are set up. The second function builds the save for a chosen number of hours.
   */
  protected readonly notice = new SavedSwitch(
    () => this.userData().acceptShiftXhoursBefore,
    (hours) => ({ send: () => this.me.save({ acceptShiftXhoursBefore: hours }) }),
  );
  /**
   * The choice is in kilometres, as the texts of `radii` show, and is stored as that plain number.
   */
  protected readonly radius = new SavedSwitch(
    () => this.userData().iWillWorkWithInThisRadius,
    (kilometres) => ({ send: () => this.me.save({ iWillWorkWithInThisRadius: kilometres }) }),
  );
  /**
   * A missing code becomes an empty text, which the button shows as 'NOT PROVIDED'.
   */
  protected readonly savedCode = new SavedSwitch(
    () => this.userData().iWillWorkInThisPostalCode ?? '',
    (code) => ({ send: () => this.me.save({ iWillWorkInThisPostalCode: code }) }),
  );

  protected readonly isEditingPostalCode = signal(false);
  /**
   * The draft in the field. It can be overwritten by typing, and starts again from the saved code
   * whenever that position changes.
   */
  protected readonly postalCode = linkedSignal(this.savedCode.position);
  /**
   * A saved code counts as valid without a check. Each change of the position brings this back to
   * true, so an old fault doesn't stay beside a new code.
   */
  private readonly isPostalCodeValid = linkedSignal({ source: this.savedCode.position, computation: () => true });
  /**
   * Emptiness is tested first, so an emptied field asks for a code instead of calling it invalid.
   * The template shows the fault outside the field too: a worker without a code sees the request
   * before opening it.
   */
  protected readonly codeFault = computed(() => {
    if (!this.postalCode()) return 'Please enter postal code';
    return this.isPostalCodeValid() ? '' : 'Invalid postal code';
  });

  /** Closes the field with the first text that passes: what is typed on would be saved as well, half of it. */
  protected savePostalCode(typed: string): void {
    // An input event can still arrive after a code has passed and before the field is gone from
    // the page. It is dropped here, or it would start a second save.
    if (!this.isEditingPostalCode()) return;
    // The country is read from the street text of the address; without an address the lookup gets
    // an empty text.
    const passes = containsPostalCode(typed, extractCountryFromStreetAddress(this.userData().address?.street ?? ''));
    // Draft and verdict are stored for failing text as well, since `codeFault` reads both while
    // the worker goes on typing.
    this.postalCode.set(typed);
    this.isPostalCodeValid.set(passes);
    if (!passes) return;
    // Closing comes before saving, so that the guard above already holds while the save is under
    // way.
    this.isEditingPostalCode.set(false);
    void this.savedCode.set(typed);
  }
}
