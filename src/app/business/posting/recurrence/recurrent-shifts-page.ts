/*
 * Loads what a business can choose from, shows the template form and posts what it emits. The form
 * appears once both the user and the setup are there. A completed template goes through the action
 * runner to the job service, and then a question offers another shift or the open requests.
 * Raising formsBegun replaces the form component with a new one.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { isPhone } from '@app/core/device/platform';
import type { RecurrentShiftTemplateRequest } from '@app/records/requests/posting-requests';
import { JobService } from '@app/shifts/calls/job-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { Questions } from '@app/ui/page/questions';
import { whileShown } from '@app/ui/page/while-shown';
import { NO_REPLY, OPEN_REQUESTS, recurrenceRefusal } from '../posting-messages';
import { type PostingSetup, PostingSetupService } from '../posting-setup-service';
import { TemplateFormComponent } from './template-form-component';

/** Where a business posts a shift that the server repeats weekly or daily. */
@Component({
  selector: 'app-recurrent-shifts',
  imports: [IonContent, LoadStateComponent, TemplateFormComponent],
  template: `
    <ion-content>
      <div class="page narrow">
        <!-- On desktops the frame has the heading. -->
        @if (isPhone()) {
          <h1 class="page-title">Recurring Shifts</h1>
        }
        <app-load-state [of]="setup" />
        @for (each of [formsBegun()]; track each) {
          @if (setups.user(); as user) {
            @if (setup.value(); as offered) {
              <app-template-form [setup]="offered" [user]="user" (completed)="broadcastShift($event)" />
            }
          }
        }
      </div>
    </ion-content>
  `,
})
export class RecurrentShiftsPage {
  private readonly jobs = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly nav = inject(NavController);
  private readonly form = viewChild(TemplateFormComponent);
  /**
   * Starts out aborted, so that until whileShown supplies a signal the page counts as not shown
   * and offerAnother does not navigate.
   */
  private visit = AbortSignal.abort();

  protected readonly isPhone = isPhone;
  protected readonly setups = inject(PostingSetupService);
  /**
   * The setup loaded before is handed to the service on each load; the explicit type is needed
   * because the initializer refers to its own field.
   */
  protected readonly setup: Load<PostingSetup> = new Load(() => this.setups.load(this.setup.value()));
  /** Each count is a new form. */
  protected readonly formsBegun = signal(0);

  constructor() {
    whileShown((visit) => void (this.visit = visit));
  }

  protected broadcastShift(template: RecurrentShiftTemplateRequest): Promise<boolean> {
    // Taken before sending, so that startAnew reaches the form that was submitted even if another
    // has replaced it by then.
    const form = this.form();
    return this.actions.run('post-template', {
      send: () => this.jobs.addRecurrentShiftTemplate(template),
      after: () => form?.startAnew(),
      done: () => this.offerAnother(),
      failed: recurrenceRefusal,
      unknown: { message: NO_REPLY },
    });
  }

  private async offerAnother(): Promise<void> {
    const answer = await this.questions.ask({
      heading: 'Success',
      message: 'Successfully created the shift',
      yes: 'Dismiss',
      no: 'Create new shift',
      imgURL: 'assets/images/request-sent.png',
    });
    // The loop tracks the count itself: going from 0 to 1 destroys the old form and creates a new
    // one, whichever answer was given.
    this.formsBegun.update((count) => count + 1);
    // The answer 'no' is the button for a new shift and stays here. Other answers lead to the open
    // requests, unless the page was left or the user is gone while the question was open.
    if (answer !== 'no' && !this.visit.aborted && this.setups.user()) await this.nav.navigateForward(OPEN_REQUESTS);
  }
}
