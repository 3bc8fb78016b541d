/*
 * Shows a worker the attestation statements, collects the answers and test results, and submits
 * them. The user record decides the start: with the attested flag set the saved answers are
 * fetched, otherwise the opening of the form is reported and the answers start empty. That result
 * feeds an editable model, and a validating form is laid over the model when first needed.
 * Accepting takes two actions in turn: the answers are submitted, then the user record is marked
 * as attested. Leaving for the dashboard hangs on the second, so a failure there keeps the worker
 * here.
 */
import { Component, Injector, computed, inject, signal, untracked } from '@angular/core';
import { FormField, type SchemaFn, applyEach, form, required } from '@angular/forms/signals';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { logError } from '@app/core/errors/log-error';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime } from '@app/core/time/time';
import { isRefused } from '@app/ui/forms/shown-fault';
import { OwnClock } from '@app/session/own-clock';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { SignatureLineComponent } from '@app/ui/documents/signature-line-component';
import { FormDatePickerComponent } from '@app/ui/forms/form-date-picker-component';
import { OutlineComponent } from '@app/ui/forms/outline-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../../record-step';
import { ONBOARDING_DASHBOARD } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import {
  type AttestationForm,
  attestationAnswers,
  attestationForm,
  choicesOf,
  statements,
  type VssAttestationAnswers,
} from './attestation-answers';

const SUBMITTED = {
  heading: 'VSS and Immunization Attestation',
  message: 'VSS and Immunization Attestation complete and submitted',
  btn: 'Continue',
  imgURL: 'assets/images/request-sent.png',
};
/**
 * Shared by both actions, the submission and the marking, so the worker sees the same message
 * whichever of them fails.
 */
const NOT_SAVED = { heading: 'Error', message: 'Please try again later' };

/** What a health-care worker attests about tuberculosis, immunity, credentials and the record check. */
@Component({
  selector: 'app-vss-attestation',
  imports: [
    FormDatePickerComponent,
    FormField,
    LoadStateComponent,
    OutlineComponent,
    SignatureLineComponent,
    StepFrameComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './vss-attestation-page.html',
  styleUrl: './vss-attestation-page.scss',
})
export class VssAttestationPage {
  private readonly server = inject(TalentDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly signedIn = inject(SignedInUser);
  private readonly zone = inject(OwnClock).zone;
  private readonly nav = inject(NavController);
  private readonly injector = inject(Injector);
  private readonly user = this.signedIn.user;
  private readonly check = new FormCheck();

  protected readonly statements = statements;
  protected readonly choicesOf = choicesOf;
  protected readonly clauses = [1, 2, 3, 4, 5, 6, 7, 8];
  /**
   * Taken once, when the page is made, and in the user's own time zone, so the day shown is the
   * worker's and not the UTC day.
   */
  protected readonly today = formatTime(nowInSeconds(), 'MM/DD/YYYY', this.zone());
  /**
   * The two patterns differ on purpose of use: `format` is how a picked date is written, as in
   * 03/09/2024, while `max` names the last day allowed as 2024-03-09.
   */
  protected readonly dateConfig = {
    format: 'MM/DD/YYYY',
    max: formatTime(nowInSeconds(), 'YYYY-MM-DD', this.zone()),
    showGoToCurrent: true,
  };
  /**
   * A missing user or name part becomes an empty text, so the list has two entries in either case
   * and the joins below never print "undefined".
   */
  private readonly names = computed(() => [this.user()?.firstName ?? '', this.user()?.lastName ?? '']);
  protected readonly name = computed(() => this.names().join(' '));
  /**
   * First letters in upper case with a space between: "ada" and "Lovelace" give "A L". `charAt(0)`
   * of an empty name is an empty text, so a missing part adds no letter, though the space stays.
   */
  protected readonly initials = computed(() =>
    this.names()
      .map((name) => name.charAt(0).toUpperCase())
      .join(' '),
  );

  /**
   * Both a missing user and a missing flag count as not attested. `getAttestation` and `isWaiting`
   * branch on this value, so they agree on whether there are saved answers to fetch.
   */
  protected readonly hasAttested = computed(() => Boolean(this.user()?.isVSSAndImmunizationAttested));
  protected readonly saved = new Load(() => this.getAttestation());
  /** Before the first attestation there is nothing to wait for. */
  protected readonly isWaiting = computed(() => this.hasAttested() && this.saved.isWaiting());
  /**
   * Set at the first refused attempt and not reset in this class.
   */
  protected readonly wasRefused = signal(false);
  protected readonly isRefused = isRefused;
  /**
   * Built from the loaded answers. `choose` writes to this model and the form reads the same one,
   * so there is no second copy to keep in step.
   */
  protected readonly model = draft(() => attestationForm(this.saved.value()));
  /**
   * Empty until the `attestation` getter is first read; afterwards it holds the one form of this
   * page.
   */
  private fields?: ReturnType<VssAttestationPage['makeFields']>;

  constructor() {
    recordStep(NavigationStep.STAFFER_VSS_ATTESTATION);
  }

  /** Made for the first explanation or test, or for the check: without them the page needs only the model. */
  protected get attestation() {
    // The first read may come from a template or another reactive reader. `untracked` keeps the
    // signals read while the form is being made from becoming dependencies of that reader. `??=`
    // keeps the result, so touched marks and errors stay on one form rather than vanish with a new
    // one at each read.
    return (this.fields ??= untracked(() => this.makeFields()));
  }

  /**
   * Copies the answers and the one changed answer instead of writing into them, because a signal
   * reports a change only for a new object. The spread keeps the answer's `reason`: switching a
   * statement from "true" to "false" and back leaves the explanation already typed. The tests pass
   * through untouched.
   */
  protected choose(field: (typeof statements)[number]['field'], value: string): void {
    this.model.update(({ answers, tests }) => ({
      answers: { ...answers, [field]: { ...answers[field], value } },
      tests,
    }));
  }

  protected async acceptVSS(): Promise<void> {
    // `ask` gives the verdict of `isComplete`, `send` submits, and `done` opens the confirmation
    // with `markAttested` as its callback. The user record is therefore not marked by the
    // submission itself but in an action of its own, started from the modal.
    await this.actions.run('attest', {
      ask: () => this.isComplete(),
      send: () => {
        // Read once and passed twice, so both time arguments of the submission are the same
        // second.
        const now = String(nowInSeconds());
        // The loaded answers go along with the edited model, so the conversion can draw on what
        // was stored before as well as on what is on the page.
        return this.server.submitAttestation(
          this.user()?._id ?? '',
          attestationAnswers(this.model(), this.saved.value()),
          now,
          now,
        );
      },
      done: () => this.popups.showModal(SUBMITTED, () => this.markAttested()),
      failed: NOT_SAVED,
    });
  }

  /**
   * Reading `attestation()` here makes the form if nothing on the page has needed it yet, so the
   * rules are checked even when the worker touched no field.
   */
  private async isComplete(): Promise<boolean> {
    if (this.attestation().valid()) return true;
    // Touching the form and setting `wasRefused` come before the message, so the page can already
    // show its faults when the worker returns to it. `showFirstFault` comes last, after `tell` has
    // resolved, and so does not compete with the popup.
    this.attestation().markAsTouched();
    this.wasRefused.set(true);
    await this.popups.tell('Error', 'Please complete all of the fields', 'sorry1');
    this.check.showFirstFault();
    return false;
  }

  /** Without this mark the attestation counts as missing, so the worker stays with the answers until it is saved. */
  private markAttested(): Promise<boolean> {
    // Runs under its own key, apart from 'attest'. Navigation sits in `done`, behind the saved
    // flag, and `void` drops the result of `navigateBack`, which nobody here uses.
    return this.actions.run('mark-attested', {
      send: () => this.signedIn.save({ isVSSAndImmunizationAttested: true }),
      done: async () => void (await this.nav.navigateBack(ONBOARDING_DASHBOARD)),
      failed: NOT_SAVED,
    });
  }

  /** Before the first attestation the server only notes that the form was opened. */
  private async getAttestation(): Promise<Partial<VssAttestationAnswers>> {
    const { _id = '' } = this.user() ?? {};
    // A reply without data becomes an empty object, so the model is built in the same way as
    // before a first attestation.
    if (this.hasAttested()) return (await this.server.getStafferAttestation<VssAttestationAnswers>(_id)).data ?? {};
    const documentViewed = { time: String(nowInSeconds()) };
    // Not awaited: the page opens with empty answers at once, and a failed note is logged instead
    // of turning the load into an error. The `catch` is needed because nobody else holds this
    // promise.
    this.server.createStafferAttestation({ staffer: _id, documentViewed }).catch(logError);
    return {};
  }

  /**
   * Lays the rules over `model`. The injector is passed explicitly because this runs on first use,
   * after construction, when there is no injection context for `form` to find.
   */
  private makeFields() {
    const rules: SchemaFn<AttestationForm> = ({ answers, tests }) => {
      for (const { field, explains } of statements) {
        required(answers[field].value);
        // A reason is due only for the answer that calls for one. If a statement's `explains` is
        // "true", answering "true" makes the reason required, and answering "false" lifts that
        // rule while leaving any text in place.
        required(answers[field].reason, { when: ({ valueOf }) => valueOf(answers[field].value) === explains });
      }
      // Applied to each entry of the list, so the rules follow the tests however many there are.
      applyEach(tests, ({ selectedSingleDate, result }) => {
        // Answers are texts, hence the comparison with 'true' and not with a boolean. The model is
        // read as a signal, so changing the `ts1` answer re-evaluates the rules: with "true" each
        // test needs a date and a result, with "false" or no answer neither is required.
        const wasTested = () => this.model().answers.ts1.value === 'true';
        required(selectedSingleDate, { when: wasTested });
        required(result, { when: wasTested });
      });
    };
    return form(this.model, rules, { injector: this.injector });
  }
}
