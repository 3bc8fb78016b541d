/*
 * Lets a worker check name and address, choose a date of birth and send that date for a background
 * check. The form model starts from the signed-in user with an empty date, and the three lists
 * write their parts into it through `choose`. The form's validity is handed to the step frame,
 * whose event starts `confirm`. There the age is checked before anything is sent; a worker under
 * 18 is told so and may correct the date or sign out.
 */
import { Component, computed, inject } from '@angular/core';
import { form, readonly, required } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime, timeAt, wallClock, UTC } from '@app/core/time/time';
import { OwnClock } from '@app/session/own-clock';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { homeAddress } from '@app/records/onboarding/onboarding-progress';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignOut } from '@app/session/sign-out';
import { SignedInUser } from '@app/session/signed-in-user';
import { OutlineComponent } from '@app/ui/forms/outline-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { ONBOARDING_DASHBOARD, STEP_FAILED } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import { addressLineWithUnit, daysOf, isOfAge } from './background-check-rules';

/**
 * Shown after a successful request; its `navigateRoute` names the dashboard as the place to go on
 * to.
 */
const REQUEST_SENT = {
  heading: 'Request Sent',
  message:
    'Your Background check has been submitted for verification. It may take up to 5 minutes for the verification to complete.',
  btn: 'Continue',
  imgURL: 'assets/images/thumbs-up.png',
  navigateRoute: ONBOARDING_DASHBOARD,
};

/** The worker confirms name and address; only the date of birth is sent. */
@Component({
  selector: 'app-background-check',
  imports: [OutlineComponent, RouterLink, StepFrameComponent, TextFieldComponent, TranslatePipe],
  template: `
    <app-step-frame
      heading="Background Check"
      help="backgroundCheck"
      button="Confirm"
      [canGoOn]="details().valid()"
      (goOn)="confirm()"
    >
      <div class="names">
        <app-text-field
          isStep
          [label]="('ONBOARDING_STAFFER_INFORMATION.firstName' | translate) + '*'"
          [field]="details.firstName"
        />
        <app-text-field
          isStep
          [label]="'*' + ('ONBOARDING_STAFFER_INFORMATION.lastName' | translate)"
          [field]="details.lastName"
        />
      </div>
      <app-text-field
        isStep
        [label]="'*' + ('ONBOARDING_COMPANY_INFORMATION.email' | translate)"
        [field]="details.email"
      />
      <dl class="address">
        <dt class="caption">{{ 'ONBOARDING_STAFFER_INFORMATION.address' | translate }}*</dt>
        <dd>
          @if (model().address; as line) {
            {{ line }}
          } @else {
            <a routerLink="/onboarding-staffer/personal-information">Add your address first</a>
          }
        </dd>
      </dl>
      <fieldset>
        <legend class="field-label">Date of birth</legend>
        <app-outline #yearOutline [label]="'ADD_REFERENCE.Select Year' | translate" [isRaised]="!!model().year">
          <select
            #yearList
            class="control"
            [id]="yearOutline.controlId"
            (change)="choose({ year: yearList.value, month: '', day: '' })"
          >
            <option value="" hidden [selected]="!model().year"></option>
            @for (year of years; track year) {
              <option [selected]="year === model().year">{{ year }}</option>
            }
          </select>
        </app-outline>
        <app-outline #monthOutline [label]="'ADD_REFERENCE.Select Month' | translate" [isRaised]="!!model().month">
          <select
            #monthList
            class="control"
            [id]="monthOutline.controlId"
            (change)="choose({ month: monthList.value, day: '1' })"
          >
            <option value="" hidden [selected]="!model().month"></option>
            @for (month of months; track month.value) {
              <option [value]="month.value" [selected]="month.value === model().month">
                {{ 'ADD_REFERENCE.' + month.name | translate }}
              </option>
            }
          </select>
        </app-outline>
        <app-outline
          #dayOutline
          [label]="'ADD_REFERENCE.Select Day' | translate"
          [isRaised]="!!model().day"
          [disabled]="!days().length"
        >
          <select
            #dayList
            class="control"
            [id]="dayOutline.controlId"
            [disabled]="!days().length"
            (change)="choose({ day: dayList.value })"
          >
            <option value="" hidden [selected]="!model().day"></option>
            @for (day of days(); track day) {
              <option [selected]="day === model().day">{{ day }}</option>
            }
          </select>
        </app-outline>
      </fieldset>
    </app-step-frame>
  `,
  styles: `
    .names,
    fieldset {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(132px, 1fr));
      gap: 16px 12px;
    }

    legend {
      margin-bottom: 12px;
    }
    .address {
      padding: 8px 16px;
      border-radius: 12px;
      background: var(--r-sunk);
    }
    /* The links' own colour is too pale on this ground. */
    .address a {
      color: inherit;
      text-decoration: underline;
    }
  `,
})
export class BackgroundCheckPage {
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly signedIn = inject(SignedInUser);
  private readonly zone = inject(OwnClock).zone;
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly signOut = inject(SignOut);

  /**
   * Name, e-mail and address come from the user record; the date parts start empty because the
   * worker has to choose them here. The address is one finished line, unit included: suite 5 of
   * type "condo" puts "Suite #: 5, " before the street. Without a street the line is empty.
   */
  protected readonly model = draft(() => {
    const user = this.signedIn.user();
    const { firstName = '', lastName = '', email = '' } = user ?? {};
    return {
      firstName,
      lastName,
      email,
      address: addressLineWithUnit(homeAddress(user)),
      year: '',
      month: '',
      day: '',
    };
  });
  /**
   * The address is required although the page has no input for it. A user without a street gets an
   * empty line, which keeps the form invalid while the template offers a link to the page where
   * the address is entered.
   */
  protected readonly details = form(this.model, ({ firstName, lastName, email, address, year, month, day }) => {
    for (const field of [firstName, lastName, email, address, year, month, day]) required(field);
    // The e-mail address is shown for confirmation and cannot be edited here.
    readonly(email);
  });

  /**
   * This year and the hundred before it, newest first: in 2024 the list runs from "2024" to
   * "1924". Years that make a worker too young are included, so such a date can be chosen and is
   * turned away by `confirm`.
   */
  protected readonly years = Array.from({ length: 101 }, (_, back) =>
    String(wallClock(nowInSeconds(), UTC).year - back),
  );
  /**
   * The year 2000 only serves to make a date in each month. `value` has two digits, such as "01",
   * and goes unchanged into the date of birth. `name`, such as "January", completes a translation
   * key in the template, so its wording must match those keys. UTC on both sides keeps the first
   * of a month from slipping into the month before.
   */
  protected readonly months = Array.from({ length: 12 }, (_, index) => {
    const first = timeAt({ year: 2000, month: index + 1 }, UTC);
    return { value: formatTime(first, 'MM', UTC), name: formatTime(first, 'MMMM', UTC) };
  });
  /**
   * Follows the chosen year and month: "2023" with "02" gives 28 days, "2024" with "02" gives 29.
   * With a year but no month yet there are 31, and with neither the list is empty, which disables
   * the day control.
   */
  protected readonly days = computed(() => daysOf(this.model().year, this.model().month));

  constructor() {
    recordStep(NavigationStep.STAFFER_ADD_BACKGROUND_CHECK);
  }

  /**
   * `day` is the one part that must be given, so each caller has to decide what happens to it. A
   * new year clears month and day, and a new month sets the day to "1", which exists in every
   * month. Without this, January 31 followed by February would leave a day that the list no longer
   * offers.
   */
  protected choose(part: { year?: string; month?: string; day: string }): void {
    this.model.update((before) => ({ ...before, ...part }));
  }

  /**
   * Checks no fields itself: it counts on year, month and day being filled, which the template
   * ties to `canGoOn` through the form's validity.
   */
  protected async confirm(): Promise<void> {
    const { year, month, day } = this.model();
    // The month already has two digits, but the days run from "1", so "7" must become "07".
    // `isOfAge` compares texts and is right only when both have the fixed form, as in
    // "1990-03-07".
    const dob = `${year}-${month}-${day.padStart(2, '0')}`;
    await this.actions.run('background-check', {
      // Today is taken in the user's own time zone, so the birthday counts from the worker's
      // midnight. Born "2006-05-07", the eighteenth birthday is "2024-05-07": on "2024-05-06" the
      // comparison fails and `refuseMinor` runs, a day later it passes. As `refuseMinor` resolves
      // to false, a minor's date is never approved by this check.
      ask: async () => isOfAge(dob, formatTime(nowInSeconds(), 'YYYY-MM-DD', this.zone())) || this.refuseMinor(),
      // The name and address on the page are not part of the request.
      send: () => this.server.addBackgroundCheck(this.signedIn.user()?._id ?? '', { dob }),
      reload: () => this.signedIn.reload(),
      done: REQUEST_SENT,
      failed: STEP_FAILED,
    });
  }

  /**
   * Tells the reason first, then offers a way on. The result is false for either answer: "Change"
   * leaves the worker on the page with the chosen date, "Logout" signs out before returning. The
   * narrow type `Promise<false>` records that no path here lets the request go ahead.
   */
  private async refuseMinor(): Promise<false> {
    await this.popups.tell('Sorry', 'You must be 18 years old to be contractor', 'sorry1');
    const answer = await this.questions.ask({
      heading: 'Warning',
      message: 'If you have entered the wrong date of birth by mistake, you can change it to proceed.',
      yes: 'Change',
      no: 'Logout',
    });
    // Awaited, so the refusal is returned only after signing out has finished.
    if (answer === 'no') await this.signOut.signOut();
    return false;
  }
}
