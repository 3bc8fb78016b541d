/*
 * Lets a worker edit a list of job references and sends them to the server in one save. The rows
 * live in a kept draft signal that the form is built on, so adding, removing and typing all change
 * the same data. Saving checks the form, then the rows as a whole, converts each row and, when
 * done, refills the draft from the user record before going back to the dashboard. For an approved
 * worker the fields are disabled and the add, remove and save controls are withheld.
 */
import { Component, inject } from '@angular/core';
import { applyEach, disabled, form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { SkillsService } from '@app/core/skills/skills-service';
import { nowInSeconds } from '@app/core/time/present';
import { OwnClock } from '@app/session/own-clock';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { keptDraft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { Load } from '@app/ui/page/load';
import { LoadFailedComponent } from '@app/ui/page/load-failed-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { backPathOf, ONBOARDING_DASHBOARD, STEP_FAILED } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import { type ReferenceChoices, ReferenceRowComponent } from './reference-row-component';
import { referenceRow, referenceRows, referencesFault, REQUIRED_REFERENCES, sentReference } from './reference-rules';
import { referenceSchema } from './reference-schema';

/**
 * Shown when the form's own validation fails; faults found across the rows bring their own text
 * instead.
 */
const INCOMPLETE = {
  heading: 'INCOMPLETE INFO!',
  message: 'Kindly fill all the required fields for the reference to be accepted',
  btn: 'GOT IT!',
  imgURL: 'assets/images/sorry1.png',
};

/** The people who can speak for a worker; saving has each of them e-mailed. Once approved, a worker only reads it. */
@Component({
  selector: 'app-add-reference',
  imports: [IonButton, LoadFailedComponent, ReferenceRowComponent, StepFrameComponent],
  template: `
    @let isApproved = !!user()?.profile_approved;
    <app-step-frame
      heading="References"
      profileStep="reference"
      [subTitle]="isApproved ? 'Add Reference' : ''"
      [help]="isApproved ? '' : 'references'"
      [button]="isApproved ? '' : 'Next'"
      [canWait]="!isApproved"
      [backPath]="backPathOf(user())"
      (goOn)="submitForm()"
    >
      <p>Tell us up to 3 of your most relevant job experiences</p>
      @if (choices.hasFailed()) {
        <app-load-failed (retry)="choices.reload()">We couldn't load the job titles.</app-load-failed>
      }
      @for (row of informationForm; track row; let position = $index) {
        <section role="group" [attr.aria-label]="'Reference ' + (position + 1)">
          <header>
            <h2 class="card-title">Reference {{ position + 1 }}</h2>
            @if (position >= required && !isApproved) {
              <button
                type="button"
                class="icon-button"
                aria-label="Remove reference"
                (click)="removeReference(position)"
              >
                <i class="fa fa-trash" aria-hidden="true"></i>
              </button>
            }
          </header>
          <app-reference-row [row]="row" [choices]="choices.value() ?? noChoices" />
        </section>
      }
      @if (!isApproved) {
        <ion-button fill="outline" (click)="addNewReference()"
          ><i class="fa fa-plus" slot="start" aria-hidden="true"></i>Add Another</ion-button
        >
      }
    </app-step-frame>
  `,
  styles: `
    section {
      padding-block: 4px 8px;
      border-top: 1px solid var(--r-line);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 52px;
    }
    .icon-button {
      color: var(--r-danger);
    }
  `,
})
export class AddReferencePage {
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly signedIn = inject(SignedInUser);
  /**
   * Held as a function and called at each check, so the zone is the one in force at that moment.
   */
  private readonly zone = inject(OwnClock).zone;
  private readonly skills = inject(SkillsService);
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  private readonly check = new FormCheck();

  protected readonly user = this.signedIn.user;
  protected readonly backPathOf = backPathOf;
  protected readonly required = REQUIRED_REFERENCES;
  /**
   * Stands in while the choices are loading or after they failed, so the rows can still be drawn,
   * with empty lists.
   */
  protected readonly noChoices: ReferenceChoices = { skills: [], healthcareSkills: [], subSkills: [] };
  protected readonly choices = new Load(() => this.fetchChoices());

  /**
   * The saved references supply the starting rows; the 'references' key names the draft.
   */
  private readonly rows = keptDraft('references', () => referenceRows(this.user()?.references));
  /**
   * The form keeps no copy of its own: field edits write into the rows signal, and setting that
   * signal changes the fields. The schema is applied per item, so rows added later are validated
   * as well.
   */
  protected readonly informationForm = form(this.rows, (rows) => {
    applyEach(rows, referenceSchema);
    // The condition reads the user signal, so the fields lock or unlock when the approval changes,
    // without rebuilding the form.
    disabled(rows, { when: () => Boolean(this.user()?.profile_approved) });
  });

  constructor() {
    recordStep(NavigationStep.STAFFER_ADD_REFERENCE);
  }

  protected addNewReference(): void {
    // The current length is the new row's zero-based position: with three rows present,
    // referenceRow receives 3. A new array is returned because a signal compares by reference and
    // would not notice a push.
    this.rows.update((rows) => [...rows, referenceRow(rows.length)]);
  }

  protected removeReference(position: number): void {
    // toSpliced returns a copy, which the signal needs in order to notify. The position is not
    // checked here; the template offers the button only from REQUIRED_REFERENCES onwards, which
    // keeps the required rows in place.
    this.rows.update((rows) => rows.toSpliced(position, 1));
  }

  protected async submitForm(): Promise<void> {
    await this.actions.run('save-references', {
      ask: () => this.isInOrder(),
      send: async () => {
        // Saving does not depend on the page's own load having worked: if the choices are absent
        // they are fetched again, since sentReference needs the healthcare skills for each row. If
        // that fetch fails too, the error is thrown before anything is sent.
        const { healthcareSkills } = this.choices.value() ?? (await this.fetchChoices());
        const references = this.rows().map((row) => sentReference(row, healthcareSkills));
        return this.server.addReferences(this.user()?._id ?? '', references);
      },
      reload: () => this.signedIn.reload(),
      done: async () => {
        // Relies on the user having been reloaded first. It replaces the draft with rows rebuilt
        // from the stored record, so the next visit does not start from the old edits.
        this.rows.set(referenceRows(this.user()?.references));
        await this.nav.navigateBack(ONBOARDING_DASHBOARD);
      },
      failed: STEP_FAILED,
    });
  }

  /**
   * Checks in two stages, each with its own popup. Field errors come first, so referencesFault
   * sees only rows that already satisfy the schema.
   */
  private async isInOrder(): Promise<boolean> {
    if (this.informationForm().invalid()) {
      this.informationForm().markAsTouched();
      // Awaited so that the first faulty field is pointed out after the popup call has finished,
      // not at the same time.
      await this.popups.showModal(INCOMPLETE);
      this.check.showFirstFault();
      return false;
    }
    // Gets all rows together with the present time and the zone, and gives back the message to
    // show, or nothing when the rows are in order.
    const fault = referencesFault(this.rows(), nowInSeconds(), this.zone());
    if (fault) await this.popups.tell('Sorry!', fault, 'sorry1');
    return !fault;
  }

  private async fetchChoices(): Promise<ReferenceChoices> {
    // The three requests run side by side, and one failure rejects them all, so callers get either
    // complete choices or an error, never a partial set.
    const [skills, healthcareSkills, subSkills] = await Promise.all([
      this.skills.getListOfAllSkills({ outputFormat: 'names' }),
      this.skills.getListOfAllSkills({ outputFormat: 'names', industriesToInclude: ['Healthcare'] }),
      this.users.getSubSkills(),
    ]);
    return { skills, healthcareSkills, subSkills: subSkills.map(({ name }) => name) };
  }
}
